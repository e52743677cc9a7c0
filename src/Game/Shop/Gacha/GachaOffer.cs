using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Shop;

/// <summary>A gacha as the server has told it.</summary>
public sealed record GachaOffer(MstGachaEventDto Row, IReadOnlyList<MstGachaRarityDto> RarityList, IReadOnlyList<GachaProvisionPercentDto> Provisions)
{
    public GachaOffer(GachaEventJson gacha, MstGachaEventDto row) : this(row, gacha.rarityList ?? [], gacha.gachaProvisionPercentDtoList ?? [])
    {
    }

    /// <summary>The first line of its description.</summary>
    public string Name => Row.gacha_description.Split('\n', 2) is [var name, _] ? name : Localization.GetText("1217");

    public string Help => Row.gacha_description.Split('\n', 2)[^1]
        .Replace("{0}", $"{Row.redundant_raibow_zevovu}", StringComparison.Ordinal)
        .Replace("{1}", $"{Row.redundant_gold_zevovu}", StringComparison.Ordinal)
        .Replace("{2}", $"{Row.redundant_silver_zevovu}", StringComparison.Ordinal);

    /// <summary>Until when, by this machine's clock.</summary>
    public string Period => Localization.GetText("1259", DateTimeConverter.DateTimeToString(ServerZone.ToDevice(Row.gacha_end_datetime), "M/d HH:mm"));

    public bool IsHeld => Row.start_datetime <= ServerZone.Now && ServerZone.Now <= Row.gacha_end_datetime;

    /// <summary>Null where the catalogue has no such part.</summary>
    public IEnumerable<AvatarMaster?> PickUps => Row.pick_up.Split('_').Select(static id => Part(GachaHistory.Number(id)));

    /// <summary>The best first.</summary>
    public IEnumerable<(GachaProvisionPercentDto Prize, AvatarMaster Part)> Prizes =>
        from prize in Provisions
        orderby prize.rarity descending, prize.item_id
        let part = Part(prize.item_id)
        where part is not null
        select (prize, part);

    public static AvatarMaster? Part(int id) => AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(id);

    /// <summary>What choosing a prize for bonus points would give now.</summary>
    public GachaResult ResultOf(GachaProvisionPercentDto prize, AvatarMaster part) =>
        new(part, Row.ClassOf(prize.rarity), !part.IsOwned, part.IsOwned ? Row.ZevovuFor(prize.rarity) : 0);
}
