using Shogi.Game.Avatars;

namespace Shogi.Game.Shop;

/// <summary>An avatar as a preview shows it.</summary>
public sealed record Outfit(AvatarData Avatar, bool DecorationOff = false, bool FoodOff = false)
{
    /// <summary>A part on the player's own avatar of a body type on which it can be seen.</summary>
    public static Outfit Of(AvatarMaster part)
    {
        int bodyType = part.sex > AvatarSex.Any ? part.sex : AvatarChangeManager.BodyType;
        if (bodyType == AvatarSex.WholeBody && part.Category <= AvatarCategory.Accessory2) bodyType = AvatarSex.Male;
        return new Outfit(AvatarManager.AvatarOf(bodyType).Wearing(part));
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
