using System.Globalization;

namespace Shogi.Wire;

/// <summary>A platform account, the game account that it is linked to, and its standing. Without a link the ids are empty.</summary>
[MessagePackObject]
public sealed class UserSocialDto
{
    [Key(0)] public string? google { get; set; } = "";
    [Key(1)] public string? apple { get; set; } = "";
    [Key(2)] public string? generate_id { get; set; } = "";
    [Key(3)] public int unused { get; set; }
    [Key(4)] public int rate { get; set; }
    [Key(5)] public string? ng_message { get; set; } = "";
    [Key(6)] public string? ng_datetime { get; set; } = "";

    /// <summary>1 for a player who is blocked.</summary>
    [Key(7)] public int ng { get; set; }

    [Key(8)] public int delete_request { get; set; }
    [Key(9)] public int count_all { get; set; }

    /// <summary>When the block ends; the zero date when nobody has said.</summary>
    public DateTime GetNGDatetime() => DateTime.TryParse(ng_datetime, CultureInfo.InvariantCulture, out var end) ? end : default;

    public string? GetId(SocialType type) => type switch { SocialType.GoogleSignIn => google, SocialType.SignInWithApple => apple, _ => null };
}
