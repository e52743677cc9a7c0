using System.Globalization;

namespace Shogi.Server.Hosting;

/// <summary>The time in its two forms: stamps (seconds since 1970, UTC) for the tables, wall times of the server's zone for games and calendars.</summary>
internal sealed class ServerClock(TimeProvider time, TimeZoneInfo zone)
{
    /// <summary>Between the zones where a day begins first and last. A machine that travels, or takes its zone for another, is no further from the time before.</summary>
    public static readonly TimeSpan Zones = TimeSpan.FromHours(26);

    public long Stamp => time.GetUtcNow().ToUnixTimeSeconds();

    public DateTime Now => Wall(Stamp);

    /// <summary>Today as a number such as 20260131, for what happens once a day.</summary>
    public int Day => int.Parse(Now.ToString("yyyyMMdd", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    public TimeSpan Offset => zone.GetUtcOffset(time.GetUtcNow());

    /// <summary>A stamp of something past. One that lies ahead was set by a clock that was wrong, and counts as long ago.</summary>
    public long Past(long stamp) => stamp > StampBefore(-Zones) ? 0 : stamp;

    public long StampBefore(TimeSpan age) => Stamp - (long)age.TotalSeconds;

    public DateTime Wall(long stamp) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(stamp), zone).DateTime;

    public long StampOf(DateTime wall)
    {
        wall = DateTime.SpecifyKind(wall, DateTimeKind.Unspecified);
        return new DateTimeOffset(wall, zone.GetUtcOffset(wall)).ToUnixTimeSeconds();
    }

    /// <summary>A wall time for a record's text.</summary>
    public static string Text(DateTime wall) => wall.ToString(Protocol.TimePattern, CultureInfo.InvariantCulture);

    /// <summary>A wall time for a record's date: marked as UTC, so that no machine on its way shifts it.</summary>
    public static DateTime Date(DateTime wall) => DateTime.SpecifyKind(wall, DateTimeKind.Utc);
}
