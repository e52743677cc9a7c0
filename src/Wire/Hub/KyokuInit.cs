namespace Shogi.Wire;

/// <summary>A game as it stands: rule, members, moves and clocks. Times are seconds.</summary>
[MessagePackObject]
public sealed class KyokuInit
{
    /// <summary>The moves so far as a record text.</summary>
    [Key(0)] public string? ReproductionKyokuData { get; set; }

    [Key(1)] public KyokuState State { get; set; }

    /// <summary>What each clock begins with.</summary>
    [Key(2)] public float DefaultUserHaveTime { get; set; }

    /// <summary>What a move brings.</summary>
    [Key(3)] public float OnePlayTime { get; set; }

    /// <summary>The clocks at this moment, by side: the first mover's first.</summary>
    [Key(4)] public float[]? OnePlayUseHaveTime { get; set; }

    /// <summary>By seat.</summary>
    [Key(5)] public RoomMember[]? Members { get; set; }

    /// <summary>The password, or <see cref="Define.NoFriend"/>.</summary>
    [Key(6)] public string? Friend { get; set; }

    /// <summary>The seat that moves first, and gives the handicap.</summary>
    [Key(7)] public int FirstPlayer { get; set; }

    [Key(8)] public int Teai { get; set; }
    [Key(9)] public int TimeLimitType { get; set; }
    [Key(10)] public int TimeLimitNum { get; set; }

    /// <summary>1 in a handicap room.</summary>
    [Key(11)] public int RoomType { get; set; }

    /// <summary>The clock of the side to move; 0 among friends, who may think as long as their clock allows.</summary>
    [Key(12)] public float RestStartTime { get; set; }

    [Key(13)] public float LongThoughtTime { get; set; }

    /// <summary>The fountain's total before this game.</summary>
    [Key(14)] public int ShishiodoshiNowPoint { get; set; }
}
