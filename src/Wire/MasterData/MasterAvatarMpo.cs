/*
 * Describes one avatar part, a row of the avatar table in MasterDataMpo. The keys are positions in
 * an array, so a member can't be moved or removed without shifting what the other end reads, and a
 * new one takes key 16.
 */
namespace Shogi.Wire;

/// <summary>A part of an avatar.</summary>
[MessagePackObject]
public sealed class MasterAvatarMpo
{
    [Key(0)] public int id { get; set; }
    [Key(1)] public int sort { get; set; }
    [Key(2)] public int category { get; set; }
    [Key(3)] public int category_id { get; set; }
    [Key(4)] public int sale { get; set; }
    [Key(5)] public int sex { get; set; }
    [Key(6)] public int sub_hair { get; set; }
    [Key(7)] public int price { get; set; }
    [Key(8)] public string name { get; set; } = "";
    [Key(9)] public string name_en { get; set; } = "";
    [Key(10)] public string name_cn { get; set; } = "";
    /// <summary>
    /// Both names start empty, so a shorter array leaves them empty and not null.
    /// </summary>
    [Key(11)] public string sprite_name_1 { get; set; } = "";
    [Key(12)] public string sprite_name_2 { get; set; } = "";
    [Key(13)] public int face_pos_x { get; set; }
    [Key(14)] public int face_pos_y { get; set; }
    [Key(15)] public int sub_value { get; set; }
}
