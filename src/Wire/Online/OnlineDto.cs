/*
 * Holds a player's profile, either filled by the deserializer through the empty constructor and
 * the setters, or copied from a RoomMember.
 */
namespace Shogi.Wire;

/// <summary>A player's online profile.</summary>
[MessagePackObject]
public sealed class OnlineDto
{
    /// <summary>
    /// With two constructors, the attribute tells MessagePack which one to use.
    /// </summary>
    [SerializationConstructor]
    public OnlineDto()
    {
    }

    /// <summary>
    /// Grade becomes rank and Ver becomes app_ver. The id, language, koban and douka stay at 0 or
    /// null, as a member has none of them, and generate_id is only as good as the member's, which
    /// is empty after a read from the wire.
    /// </summary>
    public OnlineDto(RoomMember member)
    {
        (generate_id, name, app_ver, rank, rate) = (member.GenerateId, member.Name, member.Ver, member.Grade, member.Rate);
        (count_all, count_win, win_consective, tactics) = (member.Count_All, member.Count_Win, member.Win_Consective, member.Tactics);
        (log_battle, icon, battle_card) = (member.Log_Battle, member.Icon, member.Battle_Card);
    }

    [Key(0)] public int id { get; set; }
    [Key(1)] public string? generate_id { get; set; }
    [Key(2)] public string? name { get; set; }
    [Key(3)] public string? language { get; set; }
    [Key(4)] public string? app_ver { get; set; }
    [Key(5)] public int rank { get; set; }
    [Key(6)] public int rate { get; set; }
    [Key(7)] public int count_all { get; set; }
    [Key(8)] public int count_win { get; set; }
    [Key(9)] public int win_consective { get; set; }

    /// <summary>The id of the favourite opening.</summary>
    [Key(10)] public int tactics { get; set; }

    /// <summary>The last ten results, each "opponent's rank_result,".</summary>
    [Key(11)] public string? log_battle { get; set; }

    /// <summary>The avatar.</summary>
    [Key(12)] public string? icon { get; set; }

    /// <summary>
    /// Key 13 is unused; the array still has a place for it, so the numbers after it must stay.
    /// </summary>
    [Key(14)] public int koban { get; set; }
    [Key(15)] public int douka { get; set; }
    [Key(16)] public int battle_card { get; set; }
}
