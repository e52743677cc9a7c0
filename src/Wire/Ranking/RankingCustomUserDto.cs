/*
 * Packs a player's profile as an array in which each value is found by its key number alone, so
 * renumbering a key shifts what the other end reads. A new object holds empty texts, not nulls.
 */
namespace Shogi.Wire;

/// <summary>The profile of a player in a ranking.</summary>
[MessagePackObject]
public sealed class RankingCustomUserDto
{
    [Key(0)] public int id { get; set; }
    [Key(1)] public string generate_id { get; set; } = "";
    [Key(2)] public string name { get; set; } = "";
    [Key(3)] public int rank { get; set; }
    [Key(4)] public int rate { get; set; }
    [Key(5)] public int count_all { get; set; }
    [Key(6)] public int count_win { get; set; }
    [Key(7)] public int win_consective { get; set; }
    [Key(8)] public int tactics { get; set; }
    [Key(9)] public string log_battle { get; set; } = "";
    [Key(10)] public string icon { get; set; } = "";
    [Key(11)] public int battle_card { get; set; }
}
