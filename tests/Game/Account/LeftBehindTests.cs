using System.Reflection;
using Shogi.Game.Account;
using Shogi.Game.Store;

namespace Shogi.Game.Tests.Account;

/// <summary>The device that a save leaves is erased, so whoever adds a saved value decides: a line in SnapshotMembers.cs, or a word here.</summary>
public sealed class LeftBehindTests : GameTest
{
    private const BindingFlags Static = BindingFlags.Public | BindingFlags.Static;

    private static readonly string[] StayBehind =
    [
        // Of this device, or of its dealings with the server.
        "Server", "Secret", "TransferUid", "TransferName", "SaveHasMoved", "GoogleSignInId", "SignInWithAppleUserId", "EditorUserId", "SocialRateUnsent",
        "MasterVersionRecord", "OldSaveDataGenerateId", "DeleteAccountStatus", "SetTopicSubscribed", "ShishiodoshiGetPoint",
        "ZevovuAtStake", "ZevovuKeepUntil",
        // The server says them again.
        "HintVideoCoolTimeSeconds", "KomaochiReward", "KifuMaintenance", "KifuUpdateAppVer", "KifuForceUpdateAppVer", "RankingMaintenance", "RankingUpdateAppVer",
        "RankingForceUpdateAppVer", "AdLastData",
        // Reports that wait to be sent.
        "DailyTsumeActionsData", "FavoritesHelpActionsData", "FirstDayActivitiesData", "IsFirstDayActivities", "UseKansouData", "WeeklyReportActionsData",
        "KifuSetUpActivitiesData", "BeginnerMissionActivitiesData",
        // What was shown, and when.
        "ResultInterstitialPlayCount", "TipsLastShowIndex", "NotPlayedShishiodoshiDateTime", "NotPlayedBoxDateTime", "NotPlayedStackShogiDateTime",
        "NotPlayedGachaAvatarDateTime",
        // Whose the tower's best score is; there the time of the last game tells it.
        "StackShogiPeriod", "StackShogiOtherPeriod",
        // Matters only until the next bonus.
        "LoginBonusBefore",
        // They travel in another form, or in part.
        "OnlineBattleLogIndex", "OnlineBattleLogRecord", "LogDataOriginal", "UserEventRewardRecord",
    ];

    [Fact]
    public void EverySavedValueTravelsOrIsKnownToStayBehind()
    {
        var writers = typeof(SaveData).GetMethods(Static).Where(static method => method.ReturnType == typeof(void) && method.GetParameters() is { Length: > 0 } values
            && values.All(static value => Sample(value.ParameterType) is not null)).ToList();
        string[] wrong = [.. writers.Where(static writer => IsLost(writer) != StayBehind.Contains(NameOf(writer))).Select(NameOf)];
        Assert.True(wrong.Length == 0, $"Each of these belongs either into SnapshotMembers.cs or into StayBehind: {string.Join(", ", wrong)}");
    }

    private static string NameOf(MethodInfo writer) => writer.Name.Replace("set_", "", StringComparison.Ordinal);

    private static bool IsLost(MethodInfo writer)
    {
        SaveData.Open(new Profile());
        writer.Invoke(null, [.. writer.GetParameters().Select(static value => Sample(value.ParameterType))]);
        string[] keys = [.. SaveData.Store.All.Keys];
        SaveData.GenerateId = "old";
        string text = UserSaveData.Save().ToJSON();
        SaveData.Open(new Profile());
        Assert.True(SaveData.Replace(UserSaveData.FromJSON(text)!.Load));
        return !keys.All(SaveData.Store.Has);
    }

    private static object? Sample(Type type) => type.IsEnum ? Enum.ToObject(type, 1)
        : Array.Find<object>([1, 1L, 1f, 1.0, true, "1_1", new DateTime(2026, 1, 2)], sample => sample.GetType() == type);
}
