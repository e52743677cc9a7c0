using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Shop;

/// <summary>The dressing room: the player picks a body type and puts on what is his or hers. Every change is saved at once.</summary>
public class AvatarChangeManager : CatalogManager
{
    private bool _avatarChanged;

    /// <summary>The player has asked for whole bodies or effects, and has none.</summary>
    public event Action<CatalogTab>? NoneOwned;

    public static int BodyType => SaveData.OnlineIconSexType is AvatarSex.Male or AvatarSex.Female ? SaveData.OnlineIconSexType : AvatarSex.WholeBody;

    /// <summary>Null while the player has none.</summary>
    public static AvatarMaster? FirstWholeBody =>
        AvatarManager.AvatarMasterList.Where(static part => part is { Category: AvatarCategory.WholeBody, MayBeWorn: true }).MinBy(static part => part.categoryID);

    public override void Choose(AvatarMaster part, bool shop) => AvatarSet(part);

    public void AvatarSet(AvatarMaster part)
    {
        if (Wears(part)) return;
        Avatar = Avatar.Wearing(part);
        Keep();
        SaveData.HasChangedAvatar = 1;
        SoundManager.PlaySE(SoundName.Se.SE_Avatar_Change);
        _avatarChanged = true;
        AvatarCatalogRefresh();
    }

    public override void CatalogTabChangeButton(CatalogTab tab)
    {
        bool refused = tab == CatalogTab.Effect && !Offers(tab);
        base.CatalogTabChangeButton(refused ? Tab : tab);
        if (refused) NoneOwned?.Invoke(tab);
    }

    public void AvatarSexTypeChangeButton(int bodyType)
    {
        if (bodyType == BodyType) return;
        var first = FirstWholeBody;
        if (bodyType == AvatarSex.WholeBody && first is null)
        {
            NoneOwned?.Invoke(CatalogTab.WholeBody);
            return;
        }
        if (bodyType == AvatarSex.WholeBody) Tab = CatalogTab.WholeBody;
        else if (BodyType == AvatarSex.WholeBody) Tab = CatalogTab.Hair;
        SaveData.OnlineIconSexType = bodyType;
        if (SaveData.OnlineIcon == "")
        {
            var standard = AvatarManager.AvatarLoad();
            // The default whole body may be one that the player hasn't.
            AvatarManager.AvatarDataSave(bodyType == AvatarSex.WholeBody ? standard.Wearing(first!) : standard);
        }
        SaveData.Store.FlushSoon();
        Avatar = AvatarManager.AvatarLoad();
        _avatarChanged = true;
        AvatarCatalogRefresh();
    }

    public static void ShopButton() => SceneChanger.SceneChangeStart(Scene.AvatarShop);

    public virtual void TapBackButton()
    {
        if (_avatarChanged) AvatarManager.SendAvatarData();
        _avatarChanged = false;
        SceneChanger.SceneBack();
    }

    protected static bool Fits(AvatarMaster part) => part.sex == AvatarSex.Any || part.sex == BodyType;

    protected virtual void Keep() => AvatarManager.AvatarDataSave(Avatar);

    protected override bool Lists(AvatarMaster part) => Fits(part) && part.MayBeWorn;

    /// <summary>A man or a woman has a tab for effects only on a server that has one for them.</summary>
    protected override IEnumerable<CatalogTab> FindTabs()
    {
        if (BodyType == AvatarSex.WholeBody) return [CatalogTab.WholeBody, CatalogTab.Decoration, CatalogTab.Effect];
        bool effects = AvatarManager.AvatarMasterList.Any(static part => part is { Category: AvatarCategory.Effect, IsRemove: false } && Fits(part));
        return effects ? [.. PersonTabs, CatalogTab.Effect] : PersonTabs;
    }
}
