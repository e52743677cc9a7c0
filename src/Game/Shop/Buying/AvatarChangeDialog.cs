using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Shop;

/// <summary>Asks whether to put on at once what the player has just got. The server hears of it later, from the dressing room or an online game.</summary>
public sealed class AvatarChangeDialog : RewardDialog
{
    private readonly FigureOnDisc _figure;
    private IReadOnlyList<AvatarMaster> _parts = [];
    private int _sex;

    public AvatarChangeDialog() : base(Localization.Label("shop.bought"))
    {
        _figure = Body.Put(new FigureOnDisc(0, 0, 150, 1.05f));
        Body.Paragraph(Localization.Label("shop.wear"), gap: 28);
        Body.Buttons(
            new UiButton(Localization.Label("shop.wear.no")) { Clicked = Close },
            new UiButton(Localization.Label("shop.wear.yes"), ButtonKind.Primary) { Clicked = AvatarChangeButton });
    }

    private int BodyType => _sex > AvatarSex.Any ? _sex : SaveData.OnlineIconSexType;

    private AvatarData Dressed => _parts.Aggregate(AvatarManager.AvatarOf(BodyType), static (avatar, part) => avatar.Wearing(part));

    public static bool CanPutOn(AvatarMaster part) => !NeedsWholeBody(part) || AvatarChangeManager.FirstWholeBody is not null;

    public AvatarChangeDialog Initialize(AvatarMaster part)
    {
        (_parts, _sex) = ([part], part.sex);
        // An effect needs a whole body under it, and the default one may not be the player's.
        if (NeedsWholeBody(part) && SaveData.OnlineIconWholeBody == "" && AvatarChangeManager.FirstWholeBody is { } body) _parts = [body, part];
        (_parts.Count > 1 ? new Outfit(Dressed) : Outfit.Of(part)).ShowOn(_figure);
        return this;
    }

    public AvatarChangeDialog Initialize(AvatarManager.AvatarShopSetMaster set)
    {
        (_parts, _sex) = ([.. set.avatarMasterList.OfType<AvatarMaster>()], set.sex);
        _figure.Avatar.Initialize(Dressed);
        return this;
    }

    /// <summary>Changes to the body type that the parts are for.</summary>
    public void AvatarChangeButton()
    {
        SaveData.OnlineIconSexType = BodyType;
        AvatarManager.AvatarDataSave(Dressed);
        Close();
    }

    private static bool NeedsWholeBody(AvatarMaster part) => part is { Category: AvatarCategory.Effect, sex: AvatarSex.WholeBody };
}
