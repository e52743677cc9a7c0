using System.Globalization;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>
/// The log of the games on this machine, an entry a game: "date,player type,first,result" followed by "_". Records against each level are
/// counted from it.
/// </summary>
public static class TaikyokuLogManager
{
    /// <summary>The moves of a game in the text that slots, the server and shared problems keep.</summary>
    public static string KifuToString(IEnumerable<GameProgram.Te> te) => KifuUtility.KifuToString(te);

    /// <summary>Reads such a text. Earlier versions could write a king by the other name of its number.</summary>
    /// <exception cref="FormatException">The text ends within a move or names no square.</exception>
    public static List<GameProgram.Te> StringToKifu(string data) => KifuUtility.StringToKifu(WithKings(data));

    /// <summary>Reads a text that may be damaged, from a slot or from the server: none unless every move of it can be played.</summary>
    public static List<GameProgram.Te>? StringToLegalKifu(string data, int teai)
    {
        string text = WithKings(data);
        var moves = KifuUtility.StringToLegalKifu(text, new GameProgram(teai).kyokumen);
        return moves.Count * KifuUtility.MoveLength == text.Length ? moves : null;
    }

    /// <summary>The log as it is stored.</summary>
    public static string LogData { get => SaveData.LogDataNewOriginal; set => SaveData.LogDataNewOriginal = value; }

    /// <summary>The log of earlier versions, read and never written.</summary>
    public static string LogDataOld { get => SaveData.LogDataOriginal; set => SaveData.LogDataOriginal = value; }

    public static string Write(TaikyokuLogData entry) => string.Create(
        CultureInfo.InvariantCulture,
        $"{entry.date.ToPattern()},{(int)entry.playerType},{entry.sente},{entry.result}_");

    /// <summary>Entries that can't be read are left out.</summary>
    public static IEnumerable<TaikyokuLogData> Read(string text)
    {
        foreach (string entry in text.Split('_'))
        {
            if (entry.Split(',') is [var date, var type, var sente, var result]
                && DateTimeConverter.TryRead(date, out var day)
                && Number(type, out int player) && Number(sente, out int side) && Number(result, out int outcome))
            {
                yield return new TaikyokuLogData(day, (PlayerType)player, side, outcome);
            }
        }

        static bool Number(string text, out int number) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
    }

    /// <summary>Adds a game.</summary>
    public static void SetKyokumenLogData(TaikyokuLogData entry) => LogData += Write(entry);

    /// <summary>All games, the oldest first.</summary>
    public static List<TaikyokuLogData> GetKyokumenLogData() =>
    [
        // There the entry level stood for a person.
        .. Read(LogDataOld).Select(static entry => entry.playerType == PlayerType.Cpu0 ? entry with { playerType = PlayerType.Player } : entry),
        .. Read(LogData),
    ];

    /// <summary>Forgets every game.</summary>
    public static void TaikyokuLogDataRefresh()
    {
        SaveData.Store.Delete("LogData");
        SaveData.Store.Delete("LogDataNew");
        SaveData.Store.FlushSoon();
    }

    private static string WithKings(string data) => data.Replace("PROMOTED", "OU", StringComparison.Ordinal);
}
