using System.Globalization;
using Shogi.Game.Store;

namespace Shogi.Game.Backend;

/// <summary>The server's times are wall times of its own zone. Whoever holds one against this machine's clock converts here first.</summary>
public static class ServerZone
{
    /// <summary>Ahead of UTC, as the last reply said; null before the first.</summary>
    public static TimeSpan? Offset { get; private set; }

    /// <summary>What the server's clock shows when this machine's is right.</summary>
    public static DateTime Now => DateTimeConverter.DateTimeNow() + Lead;

    private static TimeSpan Lead => Offset - TimeZoneInfo.Local.GetUtcOffset(DateTimeConverter.DateTimeNow()) ?? TimeSpan.Zero;

    /// <summary>What this machine's clock shows at a time of the server. The zero date stays.</summary>
    public static DateTime ToDevice(DateTime server) =>
        server == default ? server : new DateTime(Math.Clamp(server.Ticks - Lead.Ticks, 0, DateTime.MaxValue.Ticks));

    internal static void Note(string header)
    {
        if (header is ['+' or '-', .. var size] && TimeSpan.TryParseExact(size, @"hh\:mm", CultureInfo.InvariantCulture, out var offset))
            Offset = header[0] == '-' ? -offset : offset;
    }
}
