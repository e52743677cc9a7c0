namespace Shogi.Wire;

/// <summary>The missions that a newcomer has cleared, 1 each.</summary>
[MessagePackObject]
public sealed class UserBeginnerMissionMpo
{
    [Key(1)] public int clear_1 { get; set; }
    [Key(2)] public int clear_2 { get; set; }
    [Key(3)] public int clear_3 { get; set; }
    [Key(4)] public int clear_4 { get; set; }
    [Key(5)] public int all_clear { get; set; }
    [Key(6)] public int clear_5 { get; set; }
}
