using System.Globalization;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Hands one record to other programs, as a file or through the clipboard.</summary>
public sealed class KifuExport
{
    private readonly ExportedGame _game;

    private KifuExport(KifuData record, string owner, string opponent)
    {
        if (owner.Length == 0) owner = "Player1";
        var end = DateTimeConverter.StringToDateTime(record.insertDataTtime);
        _game = new ExportedGame(record, record.order == 0 ? (owner, opponent) : (opponent, owner), end == default ? DateTimeConverter.DateTimeNow() : end);
    }

    /// <summary>A game from a slot: the user's own, unless it names its players.</summary>
    public static KifuExport OfLocal(KifuData record) => record.player1Name.Length > 0
        ? new(record, record.player1Name, record.player2Name)
        : new(record, SaveData.UserName, record.level < 0 ? "Guest" : "CPU Level" + record.level.ToString(CultureInfo.InvariantCulture));

    /// <summary>An online game, whose title is the opponent's name. It may be another player's.</summary>
    public static KifuExport OfOnline(KifuData record) => new(record, record.player1Name.Length > 0 ? record.player1Name : SaveData.UserName, record.title ?? "");

    public string GetKifTextToKifuData() => KifText.Write(_game);

    public string GetCsaTextToKifuData() => CsaText.Write(_game);

    /// <summary>The new file's path, or none when it couldn't be written.</summary>
    public string? ExportKif() => Write("KIF", GetKifTextToKifuData(), ".kif");

    /// <inheritdoc cref="ExportKif"/>
    public string? ExportCsa() => Write("CSA", GetCsaTextToKifuData(), ".csa");

    public void ClipBoardKifExport() => App.Current.Host.Clipboard = GetKifTextToKifuData();

    public void ClipBoardCsaExport() => App.Current.Host.Clipboard = GetCsaTextToKifuData();

    private static string? Write(string folder, string text, string extension)
    {
        try { return KifuCSAConverter.WriteGroup(folder, "Kifu", text, extension); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The record was not exported: {exception.Message}");
            return null;
        }
    }
}
