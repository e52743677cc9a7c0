using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Stage;
using VK;

namespace Shogi.Game.Events;

/// <summary>The sets of missions, each named after the version that brought it. A player keeps the set of the day of the registration.</summary>
public static class BeginnerMissionVersions
{
    public const string FallbackMissionVer = "5.8.3";
    public const int MaxMissionCount = 5;

    private static readonly Dictionary<string, Func<BeginnerMission[]>> entries = new()
    {
        [FallbackMissionVer] = static () => [new OnlineBattleMission(3), new DailyTsumeMission(1), new PlayTsumeMission(3), new LoginMission(3)],
        ["5.8.5"] = static () =>
        [
            new KomaRuleMission(1), new BasicRuleMission(1), new PlayTsumeMission(1), new JosekiLearnMission(HelpJosekiLearnParent.idList_general.Count),
            new PlayCPUMission(1),
        ],
    };

    /// <summary>The id of the server's rewards, for the play history.</summary>
    public static int Mission_id { get; set; } = 1;

    /// <summary>The player's set; the first call chooses it.</summary>
    public static string TargetVersion(string? appVersion = null)
    {
        if (SaveData.BegMissionVer.Length > 0) return SaveData.BegMissionVer;
        string? newest = Version.TryParse(appVersion ?? ApplicationExtensions.Version, out var app)
            ? entries.Keys.Where(key => new Version(key) <= app).MaxBy(static key => new Version(key)) : null;
        return SaveData.BegMissionVer = newest ?? FallbackMissionVer;
    }

    public static BeginnerMission[] Create(string key)
    {
        var missions = entries.GetValueOrDefault(key, entries[FallbackMissionVer])();
        if (missions.Length is 0 or > MaxMissionCount) Log.Error($"ビギナーミッションの個数が不正です mission_Ver:{key} count:{missions.Length}");
        foreach (var (slot, mission) in missions.Index()) mission.Slot = slot;
        if (missions.DistinctBy(static mission => mission.Type).Count() < missions.Length)
            Log.Error($"ビギナーミッションの種別が重複しています mission_Ver:{key}");
        return missions;
    }
}
