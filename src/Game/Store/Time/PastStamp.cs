namespace Shogi.Game.Store;

/// <summary>
/// Stamps of something past that seem to lie ahead, because the machine's clock or a server's was wrong then, or is now. Such a stamp holds nothing
/// up. Nothing that was earned is erased for it either: it may be right, and today wrong.
/// </summary>
public static class PastStamp
{
    /// <summary>Between the zones where a day begins first and last: a flight to the west sets every clock back, and starts no day twice.</summary>
    private static readonly TimeSpan Zones = TimeSpan.FromHours(26);

    /// <summary>Time zones can't explain it.</summary>
    public static bool IsImpossible(DateTime past, DateTime now) => past - now > Zones;
}
