namespace Shogi.Game.Store;

/// <summary>Whether the system is too old for secure connections. A desktop has no such level and counts as new.</summary>
public static class AndroidApiLevel
{
    public const int AndroidVersion = 999;

    private const int OldestGood = 26;

    public static bool IsOlder => AndroidVersion < OldestGood;
}
