using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Shop;

/// <summary>Asks whether to put on at once what the player has just got. The server hears of it later, from the dressing room or an online game.</summary>
public sealed class AvatarChangeDialog : RewardDialog
{
    private readonly FigureOnDisc _figure;
    private IReadOnlyList<AvatarMaster> _parts = [];
    private int _bodyType;

    public AvatarChangeDialog() : base(Localization.Label("shop.bought"))
    {
        _figure = Body.Put(new FigureOnDisc(0, 0, 150, 1.05f));
        Body.Paragraph(Localization.Label("shop.wear"), gap: 28);
        Body.Buttons(
            new UiButton(Localization.Label("shop.wear.no")) { Clicked = Close },
            new UiButton(Localization.Label("shop.wear.yes"), ButtonKind.Primary) { Clicked = AvatarChangeButton });
    }

    private AvatarData Dressed => _parts.Aggregate(AvatarManager.AvatarOf(_bodyType), static (avatar, part) => avatar.Wearing(part));

    /// <summary>An effect needs a whole body, and a pair of glasses, which anybody may wear, is no reason to take one off.</summary>
    public static bool CanPutOn(AvatarMaster part) => NeedsWholeBody(part)
        ? AvatarChangeManager.FirstWholeBody is not null
        : part.sex != AvatarSex.Any || Outfit.BodyTypeFor(part.sex, part) == AvatarChangeManager.BodyType;

    /// <summary>An effect needs a whole body under it, and the default one may not be the player's.</summary>
    public AvatarChangeDialog Initialize(AvatarMaster part) => Initialize(
        part.sex, NeedsWholeBody(part) && SaveData.OnlineIconWholeBody == "" && AvatarChangeManager.FirstWholeBody is { } body ? [body, part] : [part]);

    public AvatarChangeDialog Initialize(AvatarManager.AvatarShopSetMaster set) => Initialize(set.sex, [.. set.avatarMasterList.OfType<AvatarMaster>()]);

    /// <summary>Makes the avatar on show the player's, with its body type.</summary>
    public void AvatarChangeButton()
    {
        SaveData.OnlineIconSexType = _bodyType;
        AvatarManager.AvatarDataSave(Dressed);
        Close();
    }

    private AvatarChangeDialog Initialize(int sex, IReadOnlyList<AvatarMaster> parts)
    {
        (_parts, _bodyType) = (parts, Outfit.BodyTypeFor(sex, parts));
        _figure.Avatar.Initialize(Dressed);
        return this;
    }

    private static bool NeedsWholeBody(AvatarMaster part) => part is { Category: AvatarCategory.Effect, sex: AvatarSex.WholeBody };
}
