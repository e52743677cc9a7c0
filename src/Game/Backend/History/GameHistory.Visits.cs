/*
 * Reports events, missions and the player's choices in help and navigation, through the same Of
 * and Send as the reports on the purse. Figures come from the caller, except that InsertUserEvent
 * adds the saved user name and the daily report reads its counters from SaveData at the moment of
 * the call. PlayerDataSend therefore writes DailyActiveTime before it asks for that report. Of
 * names a field after its parameter; keys written by hand stand where no parameter has the wanted
 * name or type.
 */
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Backend;

// Events, missions, and the ways that players take.
public static partial class GameHistory
{
    /// <summary>
    /// The action ends in 2, unlike the method's name, so a search for one doesn't lead to the
    /// other. The user name is the one saved when the call is made.
    /// </summary>
    public static void InsertUserEvent(int event_id, int event_sub_id, int event_sub_count, int item_id, int item_num, string item_name,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertUserEvent2", [Field.GenerateId, Of(event_id), Of(event_sub_id), Of(event_sub_count), Of(item_id), Of(item_num), Of(item_name), Field.Debug,
            Field.AppVer, ("user_name", SaveData.UserName)], success, failure);

    /// <summary>The counters of the day as they are saved now.</summary>
    public static void InsertOrUpdateUserDataDaily(Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertOrUpdateUserDataDaily", [Field.GenerateId, ("cpu", SaveData.DailyCpuBattleCount), ("online", SaveData.DailyOnlineBattleCount),
            ("tsume", SaveData.DailyTsumeBattleCount), ("active_count", SaveData.DailyLoginCount), ("active_time", (int)SaveData.DailyActiveTime),
            ("login_count", SaveData.TotalLogin), Field.AppVer], success, failure);

    public static void InsertEventErrorLog(int event_type, int event_rest_time, int result, string error_log,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertEventErrorLog", [Field.GenerateId, Of(event_type), Of(event_rest_time), Of(result), Of(error_log), Field.AppVer], success, failure);

    /// <summary>
    /// Shares event_type and result with the error log above, but the remaining time is keyed
    /// rest_time here and event_rest_time there. The parameter names keep that difference, so
    /// making them alike would alter a form.
    /// </summary>
    public static void InsertEventPlayLog(int send_type, int event_type, int rest_time, int result,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertEventPlayLog", [Field.GenerateId, Of(send_type), Of(event_type), Of(rest_time), Of(result), Field.AppVer], success, failure);

    /// <summary>While the server doesn't want it nothing is sent, and neither action is called.</summary>
    public static void InsertDrawDivineHistory(int draw_type, int divine_result, int recommended_mode, int play_video, int shown_immersive_ad,
        Action<MessagePackObjectBase>? success = null, Action? failure = null)
    {
        // Only the exact value 1 lets the report through. With any other number the method ends
        // before a form is built, so a caller mustn't rely on either action to continue its own
        // flow.
        if (ServerSave.CanSendDivineHistory != 1) return;
        Send("InsertDrawDivineHistory", [Field.GenerateId, Of(draw_type), Of(divine_result), Of(play_video), Of(shown_immersive_ad), Field.AppVer,
            Of(recommended_mode)], success, failure);
    }

    /// <summary>
    /// Always sends five flags, clear_mission0 to clear_mission4, whatever the length of the list.
    /// Missing entries count as false and those after the fifth are ignored: [true, false, true]
    /// gives true, false, true, false, false. A null list throws while the form is being built,
    /// before anything is sent.
    /// </summary>
    public static void InsertBeginnerMissionHistory(string install_datetime, int mission_id, IReadOnlyList<bool> cleared,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertBeginnerMissionHistory", [Field.GenerateId, Of(mission_id),
            .. Enumerable.Range(0, 5).Select(i => (Field)($"clear_mission{i}", cleared.ElementAtOrDefault(i))), Of(install_datetime),
            Field.Debug], success, failure);

    public static void InsertOnlineInductionHistory(int pushed_online, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertOnlineInductionHistory", [Field.GenerateId, Of(pushed_online), Field.Debug], success, failure);

    /// <summary>
    /// The key is written by hand because Of would take the whole expression, cast included, as the
    /// name. The enum travels as its number, so renumbering its members changes what a report
    /// means.
    /// </summary>
    public static void InsertTsumeNavigationHistory(TsumeNavigationType navigation_type,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertTsumeNavigationHistory", [Field.GenerateId, ("navigation_type", (int)navigation_type), Field.Debug, Field.AppVer], success, failure);

    public static void InsertBeginnerHelpHistory(int explain, int transition, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertBeginnerHelpHistory", [Field.GenerateId, Field.Debug, Of(explain), Of(transition), Field.AppVer], success, failure);

    /// <summary>
    /// Carries both mission_id and before_mission_id, two integers side by side that the compiler
    /// can't tell apart if a caller swaps them.
    /// </summary>
    public static void InsertDailyMissionHistory(int all_clear, int action_type, int mission_id, int before_mission_id, int change_count,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertDailyMissionHistory", [Field.GenerateId, Field.Debug, Of(all_clear), Of(action_type), Of(mission_id), Of(before_mission_id),
            Of(change_count), Field.AppVer], success, failure);

    /// <summary>
    /// The activities arrive as one prepared text in a single field. Past Protocol.LongestReport
    /// characters the end is cut off, wherever that falls, so a structured text may arrive
    /// incomplete.
    /// </summary>
    public static void InsertBeginnerMissionActivitiesHistory(string activities_data, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertBeginnerMissionActivitiesHistory", [Field.GenerateId, Of(activities_data), Field.Debug, Field.AppVer], success, failure);

    public static void InsertCheckSenkeiHistory(int senkei_id, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertCheckSenkeiHistory", [Field.GenerateId, Of(senkei_id), Field.Debug, Field.AppVer], success, failure);

    public static void InsertKifuSetUpActivitiesHistory(string activities_data, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertKifuSetUpActivitiesHistory", [Field.GenerateId, Of(activities_data), Field.Debug, Field.AppVer], success, failure);

    /// <summary>
    /// The key here is actions_data, not activities_data as in the two activities reports, and it
    /// comes from the parameter's name.
    /// </summary>
    public static void InsertWeeklyReportActionHistory(string actions_data, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertWeeklyReportActionHistory", [Field.GenerateId, Of(actions_data), Field.Debug, Field.AppVer], success, failure);

    public static void InsertDailyTsumeActionHistory(string actions_data, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertDailyTsumeActionHistory", [Field.GenerateId, Of(actions_data), Field.Debug, Field.AppVer], success, failure);

    public static void InsertFavoritesHelpActionHistory(string actions_data, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertFavoritesHelpActionHistory", [Field.GenerateId, Of(actions_data), Field.Debug, Field.AppVer], success, failure);
}
