using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Ui;

namespace Shogi.Game.Shop;

/// <summary>The fitting room: whatever is for sale can be put on, and nothing is kept unless it is bought on the way out.</summary>
public sealed class AvatarTryManager : AvatarChangeManager
{
    private const int BuyType = 2;

    /// <summary>The player wants to leave in parts that aren't paid for.</summary>
    public event Action<Offer>? Asked;

    public event Action? Bought;

    public override bool IsTriedNotBought(AvatarMaster part) => part.CanBeBought;

    public override void TapBackButton() => TryLeaveCheck();

    public void TryLeaveCheck()
    {
        var offer = Offer.Of([.. Worn(AvatarCategory.Hair, AvatarCategory.Cushion).Where(static part => part.CanBeBought)]);
        if (offer.Parts.Count > 0) Asked?.Invoke(offer);
        else TryLeaveNo();
    }

    public static void TryLeaveNo() => SceneChanger.SceneBack();

    /// <summary>Buys the parts and makes the tried avatar the player's.</summary>
    public void TryBuy(IReadOnlyList<AvatarMaster> parts)
    {
        var offer = Offer.Of(parts);
        if (!offer.Buy(GameHistory.DiamondUseType.TryAvatar, BuyType, -1, "試着室", offer.Ids)) return;
        // A whole body or an effect isn't sold here, and must not come along for nothing.
        var own = AvatarManager.AvatarLoad();
        foreach (var part in Worn(AvatarCategory.WholeBody, AvatarCategory.Effect).Where(static part => part.CanBeBought).ToArray())
            Avatar.SetAvatarCategoryID(part.Category, own.GetAvatarCategoryID(part.Category));
        AvatarManager.AvatarDataSave(Avatar);
        AvatarCatalogRefresh();
        Bought?.Invoke();
    }

    protected override void Keep()
    {
    }

    protected override bool Lists(AvatarMaster part) => Fits(part) && (part.price >= 1 || part.MayBeWorn);

    private IEnumerable<AvatarMaster> Worn(AvatarCategory first, AvatarCategory last) =>
        Enum.GetValues<AvatarCategory>().Where(category => category >= first && category <= last)
            .Select(category => AvatarManager.GetAvatarMaster(category, Avatar.GetAvatarCategoryID(category))).OfType<AvatarMaster>();
}
