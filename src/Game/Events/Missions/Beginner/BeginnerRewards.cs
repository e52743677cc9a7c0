using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Stage;
using static Shogi.Game.Backend.GameHistory;
using static Shogi.Game.Events.BeginnerMissionType;

namespace Shogi.Game.Events;

/// <summary>Credits the rewards of the beginner's missions and remembers which were given.</summary>
public static class BeginnerRewards
{
    /// <summary>The older form of the record has a flag for each of these.</summary>
    private static readonly BeginnerMissionType[] legacyRewardedSlotOrder = [OnlineBattle, DailyTsume, PlayTsume, Login];

    /// <summary>A reward as it is promised. A part that the catalogue doesn't have shows nothing.</summary>
    public static Prize PrizeOf(ItemType type, int value) =>
        type == ItemType.Avatar ? new(AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(value))
        : type is >= ItemType.Diamond and <= ItemType.AvatarTicket ? new(type, value) : new(part: null);

    /// <summary>Credits one reward and tells what was given: tickets in the place of a part that is owned, null for what is unknown.</summary>
    public static Prize? GetMissionReward(ItemType type, int value, int ticketsForOwnedPart)
    {
        int reason = type switch
        {
            ItemType.Diamond => (int)DiamondGetType.BeginnerMission,
            ItemType.Sakin => (int)SakinGetType.BeginnerMission,
            ItemType.Zevovu => (int)ZevovuGetType.BeginnerMission,
            ItemType.AvatarTicket => (int)AvatarTicketGetType.BeginnerMission,
            _ => 0,
        };
        if (type == ItemType.Avatar) return GetPart(value, ticketsForOwnedPart);
        if (reason == 0 || value <= 0) return null;
        Balances.Grant(type, value, new Reason(reason));
        return new(type, value);
    }

    public static SortedDictionary<BeginnerMissionType, bool> LoadRewardedData()
    {
        SortedDictionary<BeginnerMissionType, bool> state = [];
        if (SaveData.BegMissionRewardData.Length == 0)
        {
            foreach (var (type, part) in legacyRewardedSlotOrder.Zip(SaveData.RewardedBeginnerMissionData.Split('_')))
                if (Numbers.Split(part, '=') is [var flag]) state[type] = flag == 1;
        }
        foreach (string part in SaveData.BegMissionRewardData.Split('_'))
            if (Numbers.Split(part, '=') is [var type, var flag]) state[(BeginnerMissionType)type] = flag == 1;
        return state;
    }

    public static bool HasAlreadyGotReward(BeginnerMission mission) => LoadRewardedData().GetValueOrDefault(mission.Type);

    /// <summary>Records those of a set that have just been credited. What was recorded before stays.</summary>
    public static void SetGetRewardData(IEnumerable<BeginnerMission> missions, IReadOnlyList<BeginnerMission> credited)
    {
        var state = LoadRewardedData();
        foreach (var mission in missions) state[mission.Type] = state.GetValueOrDefault(mission.Type) || credited.Contains(mission);
        SaveData.RewardedBeginnerMissionData = Numbers.Join('_', legacyRewardedSlotOrder.Select(type => state.GetValueOrDefault(type) ? 1 : 0));
        if (state.GetValueOrDefault(OnlineBattle)) SaveData.HasClearTaikyokuCountBeginnerMission = 1;
        SaveData.BegMissionRewardData = string.Join('_', state.Select(static entry => Numbers.Join('=', (int)entry.Key, entry.Value ? 1 : 0)));
    }

    private static Prize? GetPart(int id, int ticketsForOwnedPart)
    {
        if (PrizeOf(ItemType.Avatar, id).Part is not { } part)
        {
            Log.Error("アバターが見つかりませんでした。");
            return null;
        }
        if (part.IsOwned) return GetMissionReward(ItemType.AvatarTicket, ticketsForOwnedPart, 0);
        part.Own();
        InsertAvatarBuy((int)AvatarGetType.BeginnerMission, part.id, part.name, "", 0, SaveData.Diamond, 0, "", 0, SaveData.AvatarTicket);
        return new(part);
    }
}
