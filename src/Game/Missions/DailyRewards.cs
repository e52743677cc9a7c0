using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Wire;
using static Shogi.Game.Backend.GameHistory;
using static Shogi.Game.Missions.DailyMissionManager;

namespace Shogi.Game.Missions;

/// <summary>
/// Reports the missions that are reached and pays them when the server has answered. The reward and the mark that it was given are set in one
/// frame, and so saved together; no screen is needed for it.
/// </summary>
public static class DailyRewards
{
    private static bool isClearRequesting;

    public static event Action<DailyPayout>? Paid;

    /// <summary>The report of days past is on its way.</summary>
    public static bool IsCatchingUp { get; private set; }

    private static List<Claim> Unreported
    {
        get => [.. SaveData.DailyMissionUnreported.Split(',').Select(Claim.Read).OfType<Claim>()];
        set => SaveData.DailyMissionUnreported = string.Join(',', value.Select(static claim => claim.Text));
    }

    public static void ClearReachedMissions()
    {
        var reached = Slots.Where(static slot => SaveData.GetDailyMissionProgress(slot) == Reached).ToDictionary(static slot => slot, Claim.Of);
        if (isClearRequesting || reached.Count == 0) return;
        string day = SaveData.DMEndDateTime;
        isClearRequesting = true;
        ClearDailyMissions(reached.Values, () =>
        {
            isClearRequesting = false;
            // A day that has begun meanwhile has taken them over as yesterday's, and another save has missions of its own.
            if (day != SaveData.DMEndDateTime || dailyMissionDtos.Count == 0) return;
            foreach (int slot in reached.Keys) SaveData.SetDailyMissionProgress(slot, Rewarded);
            List<Prize> allClear = [.. PayAllClear()];
            if (Enumerable.Range(1, MissionNum).All(static slot => SaveData.GetDailyMissionProgress(slot) == Rewarded))
                allClear.Add(Pay(new(0, dailyMissionDtos[^1].reward_type, dailyMissionDtos[^1].reward_volume)));
            var payout = new DailyPayout([.. reached.Values.Select(Pay)], allClear);
            SetMissionData();
            Paid?.Invoke(payout);
        }, static () => isClearRequesting = false);
    }

    /// <summary>Before the slots are cleared for a new day: notes what is still owed for the stored one.</summary>
    internal static void KeepYesterday()
    {
        var entries = Enumerable.Range(0, MissionNum).Select(GetMissionData).ToArray();
        Claim[] owed = [.. entries.Index().Where(static row => row.Item.State == Reached)
            .Select(static row => new Claim(row.Item.Id, row.Item.RewardType, row.Item.RewardVolume, Hard: row.Index == MissionNum - 1))];
        if (owed.Length == 0) return;
        Unreported = [.. Unreported, .. owed];
        if (entries.Any(static entry => entry.State == 0)) return;
        // There is room for one only.
        PayAllClear();
        var (_, _, type, volume) = GetMissionData(MissionNum);
        SaveData.DailyMissionAllClearReward = Numbers.Join('_', type, volume);
    }

    /// <summary>Reports what days past have left. It stays noted until it is paid.</summary>
    internal static void CatchUp()
    {
        Claim[] sent = [.. Unreported.Take(DailyMissionJson.MostReported)];
        if (IsCatchingUp || sent.Length == 0) return;
        IsCatchingUp = true;
        ClearDailyMissions(sent, () =>
        {
            IsCatchingUp = false;
            if (!Unreported.Take(sent.Length).SequenceEqual(sent)) return;
            Unreported = Unreported[sent.Length..];
            var payout = new DailyPayout([.. sent.Select(Pay)], PayAllClear());
            Paid?.Invoke(payout);
        }, static () => IsCatchingUp = false);
    }

    private static void ClearDailyMissions(IEnumerable<Claim> claims, Action success, Action failure) => WebRequestExtensions.SendWebRequest<MessagePackObjectBase>(
        Url.DailyMission("ClearDailyMissions"),
        [Field.GenerateId, ("clear_mission_id", Numbers.Join('_', claims.Select(static claim => claim.Id))), Field.Debug, Field.AppVer], _ => success(), failure);

    /// <summary>The reward for all three that a day past has left, if any.</summary>
    private static Prize[] PayAllClear()
    {
        if (Numbers.Split(SaveData.DailyMissionAllClearReward, '_') is not [var type, var volume]) return [];
        SaveData.DailyMissionAllClearReward = "";
        return [Pay(new(0, type, volume))];
    }

    private static Prize Pay(Claim claim)
    {
        int volume = Math.Max(0, claim.Volume);
        var dust = claim.Hard ? SakinGetType.DailyMissionDifficult : SakinGetType.DailyMissionEasy;
        if (claim.Type == (int)ItemType.Diamond) Balances.Grant(ItemType.Diamond, volume, new Reason((int)DiamondGetType.DailyMission));
        else if (claim.Type == (int)ItemType.Sakin) Balances.Grant(ItemType.Sakin, volume, new Reason((int)dust));
        return PrizeOf(claim.Type, volume);
    }

    /// <summary>A reward as it is shown: whatever isn't gold dust looks like koban.</summary>
    public static Prize PrizeOf(int type, int volume) => new(type == (int)ItemType.Sakin ? ItemType.Sakin : ItemType.Diamond, volume);

    private sealed record Claim(int Id, int Type, int Volume, bool Hard = false)
    {
        public string Text => Numbers.Join('_', Id, Type, Volume, Hard ? 1 : 0);

        public static Claim? Read(string text) => Numbers.Split(text, '_') is [var id, var type, var volume, var hard] ? new(id, type, volume, hard == 1) : null;

        public static Claim Of(int slot)
        {
            var mission = dailyMissionDtos[slot - 1];
            return new(mission.mission_id, mission.reward_type, mission.reward_volume, mission.difficulty == 1);
        }
    }
}
