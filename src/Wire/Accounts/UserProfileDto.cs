/*
 * Carries a player's public profile as a MessagePack array in which the key number is the slot, so
 * changing a number changes the format on the wire. Strings start empty, not null.
 */
namespace Shogi.Wire;

/// <summary>What everybody may see of a player.</summary>
[MessagePackObject]
public sealed class UserProfileDto
{
    [Key(0)] public string user_name { get; set; } = "";
    [Key(1)] public int rank { get; set; }
    [Key(2)] public int rate { get; set; }
    [Key(3)] public int count_all { get; set; }
    [Key(4)] public int count_win { get; set; }
    [Key(5)] public int winning_streak { get; set; }
    [Key(6)] public int win_rate { get; set; }
    [Key(7)] public string log_battle { get; set; } = "";
    [Key(8)] public string icon { get; set; } = "";
    [Key(9)] public int battle_card { get; set; }
}
