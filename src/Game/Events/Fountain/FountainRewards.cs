using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>Credits what the fountain hands over, whether or not a screen is there, and keeps it for the next that can show it.</summary>
public static class FountainRewards
{
    /// <summary>In place of a part's id when tickets were given.</summary>
    private const int Converted = -3;

    private static readonly List<Prize> Unshown = [];
    private static int threshold;
    private static (ShishiodoshiEventMaster Event, Prize? Prize)? endedLap;

    public static bool HasNews => Unshown.Count > 0 || endedLap is not null;

    public static AvatarMaster? LapAvatar(List<ShishiodoshiLapEndAvatarDto>? candidates) =>
        AvatarManager.GetShishiodoshiAvatarCheck((candidates ?? []).OrderBy(static row => row.reward_order).Select(static row => row.avatar_id));

    public static Prize? LapEndPrize(ShishiodoshiEventMaster master, int laps) =>
        master is { lap_end_reward_type: >= 0 and <= (int)ItemType.AvatarTicket, lap_end_reward_volume: > 0 } && laps > 0
            ? new Prize((ItemType)master.lap_end_reward_type, laps * master.lap_end_reward_volume)
            : null;

    /// <summary>The dialog of the steps that were credited since the last one; null without any.</summary>
    public static PrizeDialog? TakeSteps()
    {
        if (Unshown.Count == 0) return null;
        var dialog = new PrizeDialog(Localization.Label("fountain.got"), [.. Unshown], Localization.Label("984", threshold));
        Unshown.Clear();
        threshold = 0;
        return dialog;
    }

    /// <summary>A lap that has ended since the last visit, with what it gave.</summary>
    public static (ShishiodoshiEventMaster Event, Prize? Prize)? TakeLap()
    {
        var lap = endedLap;
        endedLap = null;
        return lap;
    }

    /// <summary>Books the fountain of a fetch. It never throws: the rest of the reply is still to be taken.</summary>
    internal static void CreditVisit(UserEventMasterJson reply) => UserEventManager.Guard(() =>
    {
        if (reply.shishiodoshiEventData is not { } record) return;
        var master = ShishiodoshiEventManager.Choose(record, DateTimeConverter.StringToDateTime(reply.serverDateTime))
            // One that is over may still pay its laps.
            ?? record.shishiodoshiEventMasterList?.Find(static row => row.max_point > 0);
        // The lap first: it clears the markers that the steps of the new one may set.
        if (master is not null) ShishiodoshiReset(master, FountainState.Of(master, record).Lap, record.reward_data?.lap_end_reward_get_count ?? 0);
        Credit(record);
    });

    internal static void Credit(ShishiodoshiEventDto? record)
    {
        if (record?.reward_data is { } due) RewardAction(due, record.lap_end_avatar_list, record.rewrad_avatar_id_list);
    }

    internal static void RewardAction(ShishiodoshiRewardJson reply) => RewardAction(reply, reply.lapEndAvatarList, reply.rewradAvatarIdList);

    private static void RewardAction(ShishiodoshiRewardJson due, List<ShishiodoshiLapEndAvatarDto>? lapParts, List<int>? firstParts)
    {
        int tickets = 0, koban = 0, sakin = 0;
        foreach (var row in due.shishiodoshiRewardList ?? [])
        {
            threshold = Math.Max(threshold, row.min_point);
            switch ((ItemType)row.item_type)
            {
                case ItemType.Diamond: koban += row.item_count; break;
                case ItemType.Sakin: sakin += row.item_count; break;
                case ItemType.AvatarTicket: tickets += row.item_count; break;
                case ItemType.Avatar: SaveData.ShishiodoshiGetLastLapReward = Give(LapAvatar(lapParts), due.convert_avatar_volume); break;
                case ItemType.FirstShishiodoshiAvatar:
                    SaveData.ShishiodoshiGetFirstReward = Give(AvatarManager.GetShishiodoshiAvatarCheck(firstParts ?? []), due.convert_first_avatar_volume);
                    break;
                default: Log.Error("ししおどしイベントの報酬がおかしい"); break;
            }
        }
        Pay(ItemType.AvatarTicket, tickets, (int)GameHistory.AvatarTicketGetType.ShishiodoshiEvent);
        Pay(ItemType.Diamond, koban, (int)GameHistory.DiamondGetType.ShishiodoshiEvent);
        Pay(ItemType.Sakin, sakin, (int)GameHistory.SakinGetType.ShishiodoshiEvent);

        int Give(AvatarMaster? part, int instead)
        {
            if (part is null) tickets += instead;
            else
            {
                part.Own();
                Unshown.Add(new Prize(part));
            }
            return part?.id ?? Converted;
        }

        static void Pay(ItemType item, int amount, int reason)
        {
            if (amount <= 0) return;
            Balances.Grant(item, amount, new Reason(reason));
            Unshown.Add(new Prize(item, amount));
        }
    }

    /// <summary>An event that is seen for the first time has no lap to celebrate, unless the player has already helped to end one.</summary>
    private static void ShishiodoshiReset(ShishiodoshiEventMaster master, int nowLap, int laps)
    {
        bool known = master.event_id == SaveData.ShishiodoshiLastEventId, newLap = !known || SaveData.ShishiodoshiLastLap < nowLap;
        (SaveData.ShishiodoshiLastEventId, SaveData.ShishiodoshiLastLap) = (master.event_id, nowLap);
        if (laps <= 0 && !(known && newLap)) return;
        if (newLap) SaveData.ShishiodoshiGetFirstReward = SaveData.ShishiodoshiGetLastLapReward = 0;
        var prize = LapEndPrize(master, laps);
        endedLap = (master, prize ?? endedLap?.Prize);
        if (prize is null) return;
        Balances.Grant(prize.Item, prize.Amount, new Reason(prize.Item switch
        {
            ItemType.Diamond => (int)GameHistory.DiamondGetType.ShishiodoshiEndLap,
            ItemType.Sakin => (int)GameHistory.SakinGetType.ShishiodoshiEndLap,
            ItemType.Zevovu => (int)GameHistory.ZevovuGetType.ShishiodoshiEndLap,
            _ => (int)GameHistory.AvatarTicketGetType.ShishiodoshiEndLap,
        }));
    }
}
