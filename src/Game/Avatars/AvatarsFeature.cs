using Shogi.Game.Art.Sprites;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Avatars;

/// <summary>Lets the server's tables and pictures take the place of those that came with the game.</summary>
public sealed class AvatarsFeature : Feature
{
    public override void Start(App app)
    {
        MasterDataController.AvatarsArrived += SetAvatar;
        MasterDataController.AvatarSetsArrived += SetAvatarSets;
        MasterDataController.BattleCardsArrived += SetBattleCard;
        app.Persistent.Attach<Fetcher>();
    }

    private static void SetAvatar(IReadOnlyList<MasterAvatarMpo> rows)
    {
        AvatarManager.Replace(rows.Select(static row => new AvatarMaster(row.id, row.category, row.category_id, row.sex, row.sub_hair, row.price,
            row.name, row.name_en, row.name_cn, row.sprite_name_1, row.sprite_name_2, row.sub_value, row.face_pos_x, row.face_pos_y)), []);
        // A new row may come with a new picture.
        AddressableManager.LookAgain();
        Log.Info("アバターのマスターデータの設定");
    }

    private static void SetAvatarSets(IReadOnlyList<MasterAvatarSetMpo> rows) =>
        AvatarManager.Replace([], rows.Select(static row => new AvatarManager.AvatarShopSetMaster(
            row.id, row.item1, row.item2, row.item3, row.item4, row.item5, row.item6, row.set_name, row.set_name_en, row.set_name_cn, row.sex, row.discount_rate)));

    private static void SetBattleCard(IReadOnlyList<MasterBattleCardMpo> rows)
    {
        BattleCardMaster.CardMasterDataList = [.. rows.Select(static row => new BattleCardData(row.id, row.index, row.sprite_name, row.rank_jp, row.rank_en, row.get_type))];
        Log.Info("対局カードのマスターデータの設定");
    }

    /// <summary>Fetches what a picture had to be drawn without. What could not be had is tried again for every new screen.</summary>
    private sealed class Fetcher : Component
    {
        protected override void Awake()
        {
            SpriteStore.Missed += AddressableManager.Want;
            App.Current.Scenes.Loaded += Retry;
        }

        protected override void OnDestroyed()
        {
            SpriteStore.Missed -= AddressableManager.Want;
            App.Current.Scenes.Loaded -= Retry;
        }

        private static void Retry(string scene) => AddressableManager.LookAgain();
    }
}
