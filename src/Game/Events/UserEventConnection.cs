using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The server's actions for the drawers and the fountain. What the fountain hands over is credited here, before any screen hears of it.</summary>
public static class UserEventConnection
{
    private static readonly HandOver<UserEventMasterJson> Fetch = new("events", static (reply, _) => FountainRewards.CreditVisit(reply)) { GoesWithoutKey = true };
    private static readonly HandOver<ShishiodoshiRewardJson> Check = new("fountain", static (reply, _) => FountainRewards.RewardAction(reply));
    private static readonly HandOver<ShishiodoshiEventDataJson> Boost = new("boost", static (reply, _) => FountainRewards.Credit(reply.shishiodoshiEventData))
    {
        // Its clip has been watched.
        IsOwed = static _ => true,
    };

    private static string FetchUrl => Url.UserEvent("GetUserEventMaster");
    private static Field[] FetchForm => [Field.Debug, Field.GenerateId, Field.AppVer, ("active_type", SaveData.BeginnerMissionActiveType)];

    /// <summary>Only looks: nothing is handed over in this reply.</summary>
    public static void GetUserEventMasterList(Action<UserEventMasterJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(FetchUrl, FetchForm, success, failure);

    public static void GetUserEventHistoryList(int eventId, Action<UserEventHistoryJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.UserEvent("GetUserEventHistory"), [Field.GenerateId, ("event_id", eventId)], success, failure);

    public static void InsertUserEvent(int eventId, int subId, int subCount, int itemId, int itemNum, string itemName, int openType) =>
        WebRequestExtensions.SendWebRequest<MessagePackObjectBase>(Url.UserEvent("InsertUserEvent"),
        [
            Field.GenerateId, ("event_id", eventId), ("event_sub_id", subId), ("event_sub_count", subCount), ("item_id", itemId), ("item_num", itemNum),
            ("item_name", itemName), ("open_type", openType), Field.Debug, Field.AppVer, ("user_name", SaveData.UserName),
        ]);

    public static void CheckShiShiodoshiReward(int lap, int points, Action<ShishiodoshiRewardJson>? success = null, Action? failure = null) =>
        Check.Send(Url.UserEvent("CheckShiShiodoshiReward"), [Field.Debug, Field.GenerateId, ("lap", lap), ("now_get_point", points)], success, failure);

    /// <summary>Sees to the boost for an earlier clip, if it has had no answer, so that the next clip is a call of its own.</summary>
    public static void SettleBoost(Action next, Action failure)
    {
        if (Boost.IsOpen) Boost.Resume(_ => next(), () => (Boost.IsOpen ? failure : next)());
        else next();
    }

    /// <summary>Doubles a win. If the last boost has had no answer, this asks for that one's.</summary>
    public static void PresentMaterial(Action<ShishiodoshiEventDataJson>? success = null, Action? failure = null) =>
        Boost.Send(Url.UserEvent("PresentMaterial"), [Field.GenerateId, Field.Debug], success, failure);

    /// <summary>The title's fetch, which also collects what the fountain owes.</summary>
    internal static void CollectUserEventMasterList(Action<UserEventMasterJson> success, Action failure)
    {
        Check.Resume();
        Boost.Resume();
        // The repeated reply to an open call is credited but not shown: its time and its events are those of the past.
        if (Fetch.IsOpen) Fetch.Resume(_ => Afresh(), Afresh);
        else Afresh();

        void Afresh()
        {
            if (Fetch.IsOpen) failure();
            else Fetch.Send(FetchUrl, FetchForm, success, failure);
        }
    }
}
