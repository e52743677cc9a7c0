using System.Globalization;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;
using static Shogi.Game.Backend.GameHistory;

namespace Shogi.Game.Shop;

/// <summary>The server's present box. What it hands over is credited here, whether or not a window still waits for it.</summary>
public static class Present
{
    /// <summary>Those that were credited in this run: the account and the present's id.</summary>
    private static readonly HashSet<(string, int)> Received = [];

    private static readonly HandOver<MessagePackObjectBase> Receipt = new("present", static (_, call) =>
    {
        Received.Add((SaveData.GenerateId, Number("presentId")));
        GetItem((PresentKind)Number("kind"), Number("count"));

        int Number(string field) => int.Parse(call[field], CultureInfo.InvariantCulture);
    });

    private static Field Player => new("generateId", SaveData.GenerateId);

    public static bool IsReceived(PresentDto present) => Received.Contains((SaveData.GenerateId, present.id));

    /// <summary>A part that the game doesn't know could not become the player's.</summary>
    public static bool IsKnown(PresentDto present) => (PresentKind)present.itemId != PresentKind.Avatar || GachaOffer.Part(present.count) is not null;

    /// <summary>First fetches a present whose reply was lost: the server lists that no longer.</summary>
    public static void LoadPresentList(Action<List<PresentDto>> success, Action failure)
    {
        if (Receipt.IsOpen) Receipt.Resume(_ => List(), List);
        else List();

        void List() => Load("LoadPresentList", presents =>
        {
            // The operator may have added a part while the game ran.
            if (presents.TrueForAll(IsKnown)) success(presents);
            else MasterDataController.Load(_ => success(presents), () => success(presents));
        }, failure);
    }

    public static void LoadPresentHistoryList(Action<List<PresentDto>> success, Action failure) => Load("LoadPresentHistoryList", success, failure);

    public static void GetPresent(PresentDto present, Action success, Action failure) =>
        Receipt.Send(Url.Present("GetPresent"), [Player, ("presentId", present.id)], _ => success(), failure, [("kind", present.itemId), ("count", present.count)]);

    /// <summary>The balance that a kind goes to; null for parts, frames and what isn't known.</summary>
    public static (ItemType Item, int TypeId)? BalanceOf(PresentKind kind) => kind switch
    {
        PresentKind.Diamond => (ItemType.Diamond, (int)DiamondGetType.Gift),
        PresentKind.Sakin => (ItemType.Sakin, (int)SakinGetType.Gift),
        PresentKind.Zevovu => (ItemType.Zevovu, (int)ZevovuGetType.Gift),
        PresentKind.AvatarTicket => (ItemType.AvatarTicket, (int)AvatarTicketGetType.Gift),
        PresentKind.GachaTicket => (ItemType.GachaTicket, (int)GachaTicketGetType.Gift),
        _ => null,
    };

    private static void Load(string action, Action<List<PresentDto>> success, Action failure) =>
        WebRequestExtensions.SendWebRequest<PresentJson>(Url.Present(action), [Player], reply => success([.. reply.presentList?.OfType<PresentDto>() ?? []]), failure);

    private static void GetItem(PresentKind kind, int count)
    {
        if (BalanceOf(kind) is var (item, typeId)) Balances.Grant(item, Math.Max(0, count), new Reason(typeId));
        else if (kind == PresentKind.Avatar) AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(count)?.Own();
        else if (kind == PresentKind.BattleCard) BattleCardMaster.Grant(count);
        SoundManager.PlaySE(SoundName.Se.SE_Item_Get);
    }
}
