namespace Shogi.Wire;

/// <summary>What the server knows of an avatar: the parts by their number within the category, without face and head.</summary>
[MessagePackObject]
public sealed class AvatarDto
{
    [Key(0)] public int hair { get; set; }
    [Key(1)] public int body { get; set; }
    [Key(2)] public int accessory1 { get; set; }
    [Key(3)] public int accessory2 { get; set; }
    [Key(4)] public int cushion { get; set; }
    [Key(5)] public int decoration { get; set; }
    [Key(6)] public int food { get; set; }

    /// <summary>The whole body.</summary>
    [Key(7)] public int special { get; set; }

    [Key(8)] public int effect { get; set; }

    /// <summary>The body type.</summary>
    [Key(9)] public int type { get; set; }
}
