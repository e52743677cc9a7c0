namespace Shogi.Wire;

[MessagePackObject]
public sealed class NewsDto
{
    [Key(0)] public int id { get; set; }

    /// <summary>0 is the title.</summary>
    [Key(1)] public int spot { get; set; }

    /// <summary>Its picture: 0 none, 1 a banner, 2 a gacha's.</summary>
    [Key(2)] public int type { get; set; }

    [Key(3)] public int avatar_active { get; set; }
    [Key(4)] public string message_jp { get; set; } = "";
    [Key(5)] public string message_en { get; set; } = "";
    [Key(6)] public string message_cn { get; set; } = "";
    [Key(7)] public string header_image { get; set; } = "";

    /// <summary>Two ids joined by _.</summary>
    [Key(8)] public string avatar_id { get; set; } = "";
}
