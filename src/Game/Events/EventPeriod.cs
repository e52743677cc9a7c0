using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using VK;

namespace Shogi.Game.Events;

/// <summary>When the drawers or the fountain run: strictly between two wall times of the server.</summary>
public readonly record struct EventPeriod(DateTime Start, DateTime End)
{
    public EventPeriod(string? start, string? end) : this(DateTimeConverter.StringToDateTime(start), DateTimeConverter.StringToDateTime(end))
    {
    }

    /// <summary>The last second in it.</summary>
    public DateTime Last => End == default ? End : End.AddSeconds(-1);

    /// <summary>By this machine's clock.</summary>
    public TimeSpan Rest => End - ServerZone.Now;

    public static EventPeriod Of(UserEventMaster row) => new(row.start_dateTime, row.end_dateTime);

    public static EventPeriod Of(ShishiodoshiEventMaster row) => new(row.start_dateTime, row.end_dateTime);

    /// <summary>"Until 1/8 23:59", as the player's own clock will show that time of the server.</summary>
    public static TextSource Until(DateTime last) => new(() => Localization.GetText("1259", Written(last, "M/d H:mm")));

    public static string Written(DateTime server, string pattern = "yyyy/MM/dd HH:mm") => DateTimeConverter.DateTimeToString(ServerZone.ToDevice(server), pattern);

    public bool Holds(DateTime time) => Start < time && time < End;

    /// <summary>Whether a row that asks for this version of the game takes part at that time.</summary>
    public bool Admits(DateTime time, string? appVersion) => Holds(time) && ApplicationExtensions.CompareVersion(appVersion, ApplicationExtensions.Version) is 0 or -1;

    public override string ToString() => $"{Written(Start.AddSeconds(1))} ～ {Written(Last)}";
}
