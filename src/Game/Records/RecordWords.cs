using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>How lists and dialogs word what a record says. Stored numbers may be any, so nothing is looked up unchecked.</summary>
public static class RecordWords
{
    /// <summary>The user, also before a name is chosen.</summary>
    public static string User => SaveData.UserName is { Length: > 0 } name ? name : Localization.GetText("play.you");

    /// <summary>The computer's level, or the word for a person.</summary>
    public static string Opponent(int level) => level < 0 ? Localization.GetText("records.person") : PlayerNames.Level((int)OpponentType(level));

    /// <summary>A level of the computer without the word for it; beyond the last, the last.</summary>
    public static string LevelName(int level) =>
        level <= 0 ? Language.Pick("入門", "Beginner", "入门") : ((int)OpponentType(level)).ToString(CultureInfo.InvariantCulture);

    public static PlayerType OpponentType(int level) => (PlayerType)Math.Clamp(level, (int)PlayerType.Player, (int)PlayerType.Cpu15);

    /// <summary>Empty for an even game.</summary>
    public static string Handicap(int teai) => teai is > 0 and <= Kyokumen.TeaiNameMaxCount ? Localization.GetText(Kyokumen.TeaiNameStringKeyList[teai]) : "";

    public static string Moves(int count) => Localization.GetText("1433", count);

    public static string Date(string? stored) => DateTimeConverter.StringToDateTime(stored) is var date && date != default ? date.ToPattern() : "-";

    /// <summary>A time of the server's, as this machine's clock showed it.</summary>
    public static string ServerDate(string? sent, string pattern) =>
        DateTimeConverter.StringToDateTime(sent) is var date && date != default ? DateTimeConverter.DateTimeToString(ServerZone.ToDevice(date), pattern) : "-";
}
