using Shogi.Game.Backend;
using Shogi.Game.Store;

namespace Shogi.Game.Tests.Backend;

public sealed class ServerZoneTests : GameTest
{
    private static readonly DateTime Now = new(2026, 3, 1, 12, 0, 0), End = new(2026, 3, 31, 23, 59, 59);

    private readonly string? _zone = Environment.GetEnvironmentVariable("TZ");

    public override void Dispose()
    {
        base.Dispose();
        Move(_zone);
    }

    /// <summary>Summer time begins in New York on 8 March and in Berlin and London on 29 March; in Tokyo never.</summary>
    [Theory]
    [InlineData("America/New_York", "Asia/Tokyo", "2026/03/31 10:59")]
    [InlineData("Asia/Tokyo", "America/New_York", "2026/04/01 12:59")]
    [InlineData("Europe/London", "Europe/Berlin", "2026/03/31 22:59")]
    // Of a zone that isn't known it is taken that its clocks change together with these. A name is no way to another file.
    [InlineData("Europe/London", "somewhere", "2026/03/31 22:59")]
    [InlineData("Europe/London", "../zoneinfo/Asia/Tokyo", "2026/03/31 22:59")]
    public void ATimeOfTheServerIsRightBeyondAChangeToSummerTime(string here, string there, string shown)
    {
        Move(here);
        DateTimeConverter.Machine = static () => Now;
        var server = Server.Running;
        Server.Away = true;
        var zone = char.IsUpper(there[0]) ? TimeZoneInfo.FindSystemTimeZoneById(there) : TimeZoneInfo.CreateCustomTimeZone(there, TimeSpan.FromHours(1), null, null);
        server.Options = server.Options with { Zone = zone };
        Server.Away = false;
        using var game = Start(KnownPlayer());
        Assert.Equal(shown, ServerZone.ToDevice(End).ToMinutePattern());
    }

    private static void Move(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }
}
