using Shogi.Game.Avatars;
using Shogi.Game.Store;

namespace Shogi.Game.Shop;

/// <summary>An avatar as a preview shows it.</summary>
public sealed record Outfit(AvatarData Avatar, bool DecorationOff = false, bool FoodOff = false)
{
    /// <summary>A part on the player's own avatar of a body type on which it can be seen.</summary>
    public static Outfit Of(AvatarMaster part) => new(AvatarManager.AvatarOf(BodyTypeFor(part.sex, part)).Wearing(part));

    /// <summary>The body type that shows these parts: a whole body hides what a person wears.</summary>
    public static int BodyTypeFor(int sex, params IEnumerable<AvatarMaster> parts)
    {
        int bodyType = sex > AvatarSex.Any ? sex : AvatarChangeManager.BodyType;
        if (bodyType != AvatarSex.WholeBody || parts.All(static part => part.Category > AvatarCategory.Accessory2)) return bodyType;
        // Which person lies under a whole body isn't kept. It is a woman when only she has ever been chosen.
        return SaveData.OnlineIconMale == "" && SaveData.OnlineIconFemale != "" ? AvatarSex.Female : AvatarSex.Male;
    }

    /// <summary>A set on a plain figure, with nothing beside it that isn't in the set.</summary>
    public static Outfit Of(AvatarManager.AvatarShopSetMaster set)
    {
        AvatarMaster[] parts = [.. set.avatarMasterList.OfType<AvatarMaster>()];
        bool Lacks(AvatarCategory category) => parts.All(part => part.Category != category);
        return new Outfit(parts.Aggregate(AvatarManager.AvatarLoad("", set.sex), static (avatar, part) => avatar.Wearing(part)),
            Lacks(AvatarCategory.Decoration), Lacks(AvatarCategory.Food));
    }

    public void ShowOn(FigureOnDisc figure) => figure.Avatar.Initialize(Avatar, DecorationOff, FoodOff);
}
