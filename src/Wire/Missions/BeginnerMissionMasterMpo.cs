/*
 * Pairs an item type with a volume for each of five missions and for clearing them all, and
 * carries the player's own progress along. Missions count from 0 here, while the progress object
 * counts its clear flags from 1.
 */
namespace Shogi.Wire;

/// <summary>The rewards of a newcomer's missions.</summary>
[MessagePackObject]
public sealed class BeginnerMissionMasterMpo
{
    [Key(0)] public int active { get; set; }

    /// <summary>From the registration.</summary>
    [Key(1)] public int duration_seconds { get; set; }

    [Key(2)] public int mission0_item_type { get; set; }
    [Key(3)] public int mission0_item_volume { get; set; }
    [Key(4)] public int mission1_item_type { get; set; }
    [Key(5)] public int mission1_item_volume { get; set; }
    [Key(6)] public int mission2_item_type { get; set; }
    [Key(7)] public int mission2_item_volume { get; set; }
    [Key(8)] public int mission3_item_type { get; set; }
    [Key(9)] public int mission3_item_volume { get; set; }
    [Key(10)] public int all_clear_item_type { get; set; }
    [Key(11)] public int all_clear_item_volume { get; set; }

    /// <summary>Tickets in place of a part that is owned.</summary>
    [Key(12)] public int convert_ticket_num { get; set; }

    /// <summary>
    /// May be null, so check it before reading the flags.
    /// </summary>
    [Key(13)] public UserBeginnerMissionMpo? user_beginner_mission_mpo { get; set; }
    /// <summary>
    /// Keys 14 and 15 stand apart from the other missions: renumbering them to follow mission 3
    /// would shift the later positions.
    /// </summary>
    [Key(14)] public int mission4_item_type { get; set; }
    [Key(15)] public int mission4_item_volume { get; set; }
    [Key(16)] public int id { get; set; }
}
