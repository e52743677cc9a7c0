using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The server's actions for the live events.</summary>
public static class UserEventConnection
{
    private static readonly HandOver<UserEventMasterJson> Fetch = new("events", static (_, _) => { });

    private static string FetchUrl => Url.UserEvent("GetUserEventMaster");
    private static Field[] FetchForm => [Field.Debug, Field.GenerateId, Field.AppVer, ("active_type", SaveData.BeginnerMissionActiveType)];

    /// <summary>Only looks: nothing is handed over in this reply.</summary>
    public static void GetUserEventMasterList(Action<UserEventMasterJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(FetchUrl, FetchForm, success, failure);

    /// <summary>The title's fetch, which also collects what the fountain owes.</summary>
    internal static void CollectUserEventMasterList(Action<UserEventMasterJson> success, Action failure)
    {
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
