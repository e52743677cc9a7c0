/*
 * Describes one card frame, a row of the last table in MasterDataMpo; id and index travel as
 * separate numbers.
 */
namespace Shogi.Wire;

/// <summary>A frame for the player's card.</summary>
[MessagePackObject]
public sealed class MasterBattleCardMpo
{
    [Key(0)] public int id { get; set; }
    [Key(1)] public int index { get; set; }
    [Key(2)] public string sprite_name { get; set; } = "";
    [Key(3)] public string rank_jp { get; set; } = "";
    [Key(4)] public string rank_en { get; set; } = "";
    [Key(5)] public int get_type { get; set; }
}
