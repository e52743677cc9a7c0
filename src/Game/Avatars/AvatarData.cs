using System.Globalization;

namespace Shogi.Game.Avatars;

/// <summary>What an avatar wears: for each category the categoryID of a part. It belongs to whoever holds it; <c>with { }</c> makes a copy.</summary>
public sealed record AvatarData(int hair, int face, int head, int body, int accessory1, int accessory2, int decoration, int food, int cushion, int wholeBody, int effect)
{
    public int hair { get; set; } = hair;
    public int face { get; set; } = face;
    public int head { get; set; } = head;
    public int body { get; set; } = body;

    /// <summary>0 for none.</summary>
    public int accessory1 { get; set; } = accessory1;

    /// <summary>0 for none.</summary>
    public int accessory2 { get; set; } = accessory2;

    public int decoration { get; set; } = decoration;
    public int food { get; set; } = food;
    public int cushion { get; set; } = cushion;

    /// <summary>Below 1 for none. A whole body hides hair, face, head, body and accessories, which keep their values.</summary>
    public int wholeBody { get; set; } = wholeBody;

    /// <summary>0 for none.</summary>
    public int effect { get; set; } = effect;

    /// <summary>The sex of a part; 0 when there is no such part.</summary>
    public static int GetAvatarSexType(AvatarCategory category, int categoryID) => Last(category, categoryID)?.sex ?? 0;

    public int GetAvatarCategoryID(AvatarCategory category) => category switch
    {
        AvatarCategory.Hair => hair,
        AvatarCategory.Face => face,
        AvatarCategory.Head => head,
        AvatarCategory.Body => body,
        AvatarCategory.Accessory1 => accessory1,
        AvatarCategory.Accessory2 => accessory2,
        AvatarCategory.Decoration => decoration,
        AvatarCategory.Food => food,
        AvatarCategory.Cushion => cushion,
        AvatarCategory.WholeBody => wholeBody,
        AvatarCategory.Effect => effect,
        _ => -1,
    };

    public void SetAvatarCategoryID(AvatarCategory category, int categoryID)
    {
        switch (category)
        {
            case AvatarCategory.Hair: hair = categoryID; break;
            case AvatarCategory.Face: face = categoryID; break;
            case AvatarCategory.Head: head = categoryID; break;
            case AvatarCategory.Body: body = categoryID; break;
            case AvatarCategory.Accessory1: accessory1 = categoryID; break;
            case AvatarCategory.Accessory2: accessory2 = categoryID; break;
            case AvatarCategory.Decoration: decoration = categoryID; break;
            case AvatarCategory.Food: food = categoryID; break;
            case AvatarCategory.Cushion: cushion = categoryID; break;
            case AvatarCategory.WholeBody: wholeBody = categoryID; break;
            case AvatarCategory.Effect: effect = categoryID; break;
        }
    }

    /// <summary>The master id of what is worn in a category; 0 when no row matches.</summary>
    public int GetAvatarFullIndex(AvatarCategory category) => Last(category, GetAvatarCategoryID(category))?.id ?? 0;

    /// <summary>A copy that wears this part as well.</summary>
    public AvatarData Wearing(AvatarMaster part)
    {
        var copy = this with { };
        copy.SetAvatarCategoryID(part.Category, part.categoryID);
        return copy;
    }

    /// <summary>The avatar text, as it is stored and sent: 11_2_6_5_0_0_1_1_1_-1_0_</summary>
    public string ToText() => string.Concat(new[] { hair, face, head, body, accessory1, accessory2, decoration, food, cushion, wholeBody, effect }
        .Select(static value => value.ToString(CultureInfo.InvariantCulture) + AvatarManager.splitCharAvatar));

    private static AvatarMaster? Last(AvatarCategory category, int categoryID) =>
        AvatarManager.AvatarMasterList.LastOrDefault(row => row.Category == category && row.categoryID == categoryID);
}
