using System.Globalization;

namespace Shogi.Server.Hosting;

/// <summary>The machine's time, unless the checks in real windows have chosen another day for game and server: the calendar decides what they meet.</summary>
public sealed class ShiftedTime : TimeProvider
{
    /// <summary>Whole seconds in the setting SHOGI_CLOCK_AHEAD; zero without it.</summary>
    public static TimeSpan Ahead { get; } =
        TimeSpan.FromSeconds(int.TryParse(Environment.GetEnvironmentVariable("SHOGI_CLOCK_AHEAD"), CultureInfo.InvariantCulture, out int seconds) ? seconds : 0);

    public static ShiftedTime Instance { get; } = new();

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + Ahead;
}
