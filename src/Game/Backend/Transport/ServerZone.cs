using System.Globalization;
using Shogi.Game.Store;

namespace Shogi.Game.Backend;

/// <summary>The server's times are wall times of its own zone. Whoever holds one against this machine's clock converts here first.</summary>
public static class ServerZone
{
    private static (string Name, TimeZoneInfo? Rules) zone = ("", null);

    /// <summary>Ahead of UTC, as the last reply said; null before the first.</summary>
    public static TimeSpan? Offset { get; private set; }

    /// <summary>What the server's clock shows when this machine's is right.</summary>
    public static DateTime Now => DateTimeConverter.DateTimeNow() + Lead;

    private static TimeSpan Lead => Offset - TimeZoneInfo.Local.GetUtcOffset(DateTimeConverter.DateTimeNow()) ?? TimeSpan.Zero;

    /// <summary>What this machine's clock shows at a time of the server, also beyond a change to summer time in either place. The zero date stays.</summary>
    public static DateTime ToDevice(DateTime server)
    {
        if (server == default) return server;
        // A zone that this machine doesn't know is taken to change its clocks together with its own.
        if (zone.Rules is not { } rules) return At(server.Ticks - Lead.Ticks);
        var utc = DateTime.SpecifyKind(At(server.Ticks - rules.GetUtcOffset(DateTime.SpecifyKind(server, DateTimeKind.Unspecified)).Ticks), DateTimeKind.Utc);
        return At(utc.Ticks + TimeZoneInfo.Local.GetUtcOffset(utc).Ticks);

        static DateTime At(long ticks) => new(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks));
    }

    internal static void Note(string offsetHeader, string name)
    {
        if (offsetHeader is not ['+' or '-', .. var size] || !TimeSpan.TryParseExact(size, @"hh\:mm", CultureInfo.InvariantCulture, out var offset)) return;
        Offset = offsetHeader[0] == '-' ? -offset : offset;
        if (name != zone.Name) zone = (name, Find(name));
    }

    /// <summary>The name becomes that of a file, and comes from outside.</summary>
    private static TimeZoneInfo? Find(string name) =>
        name.Length > 0 && !Path.IsPathRooted(name) && !name.Contains("..", StringComparison.Ordinal) && TimeZoneInfo.TryFindSystemTimeZoneById(name, out var rules) ? rules : null;
}
