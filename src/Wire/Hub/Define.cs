namespace Shogi.Wire;

/// <summary>The numbers on which game and hub must agree. Times are seconds.</summary>
public static class Define
{
    public const int MemberMax = 2;
    public const char SplitId = '_';

    /// <summary>Stands for the password of a game between strangers.</summary>
    public const string NoFriend = "0";

    public const int LongestPassword = 64;

    /// <summary>The error text of a Join whose password is taken. Trying again doesn't help.</summary>
    public const string RoomFull = "full";

    /// <summary>From the message that starts a game until its first clock runs. The players' cards are shown for as long.</summary>
    public const float FirstClockDelay = 3;

    /// <summary>For line and animation: a move may come this long after the clock has shown 0.</summary>
    public const float Grace = 1;

    /// <summary>So long a player may be away from a running game.</summary>
    public const float LongestAbsence = 180;

    public const float LongThoughtTime = 90;

    /// <summary>Between two calls of OnCheckAlive.</summary>
    public const float CheckAliveEvery = 3;
}
