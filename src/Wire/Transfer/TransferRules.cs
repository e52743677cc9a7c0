namespace Shogi.Wire;

/// <summary>What game and server agree on about a save that moves.</summary>
public static class TransferRules
{
    public const int Shortest = 4, LongestName = 32, LongestPassword = 8;

    /// <summary>The error for a uid that the server has never heard of. It says nothing about where the save is.</summary>
    public const string UnknownUid = "unknown uid";
}
