/*
 * Gives each request a typed method that passes its address, fields and callbacks to
 * SendWebRequest. The caller keeps the results, as nothing is stored here.
 */
using Shogi.Game.Backend;
using Shogi.Wire;
using static Shogi.Game.Backend.WebRequestExtensions;

namespace Shogi.Game.Help;

/// <summary>What this feature asks of the server.</summary>
internal static class HelpCalls
{
    public static void GetJosekiList(Action<JosekiListJson> success, Action failure) =>
        SendWebRequest(Url.JosekiLearn("GetJosekiLearn"), [Field.GenerateId, Field.Debug], success, failure);

    public static void GetJosekiKifu(int id, Action<JosekiKifuJson> success, Action failure) =>
        SendWebRequest(Url.JosekiLearn("GetJosekiKifu"), [Field.GenerateId, ("id", id)], success, failure);

    /// <summary>
    /// There is no failure callback: without a usable reply TipsManager keeps the list it has.
    /// </summary>
    public static void GetTips(Action<TipsJson> success) => SendWebRequest(Url.Tips("GetTips"), [], success);

    /// <summary>
    /// The reply's content is dropped. Success alone matters, as the caller then clears its mark
    /// for sending.
    /// </summary>
    public static void UpdateFirstDayActivities(string record, Action success) => SendWebRequest<MessagePackObjectBase>(
        Url.FirstDayActivities("UpdateFirstDayActivities"), [Field.GenerateId, ("firstDayActivitiesData", record)], _ => success());
}
