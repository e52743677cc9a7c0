using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>Reads the server's answer to "may I play, and where?".</summary>
internal static class ServerCheck
{
    /// <summary>The dialog that says why not; null when the player may.</summary>
    public static Action? Refusal(Answer<OnlineInfoJson> answer, bool handicapRoom) => answer.Reply?.onlineInfoList switch
    {
        _ when answer.Error == Protocol.Blocked => static () => OnlineNotice.Tell("online.barred", "online.barred.text"),
        null when FullMaintenance.IsServerMaintenance => static () => OnlineNotice.Maintenance(Localization.GetText("1338", FullMaintenance.MaintenanceEndTime)),
        not [not null, ..] => OnlineNotice.CommunicationFailed,
        [{ online_ver: > SaveData.OnlineLocalVersion }, ..] => OnlineNotice.Update,
        // A game that runs goes on, whatever is closed.
        _ when Developer.DebugMode || answer.Reply!.server_no > 0 => null,
        [{ maintenance: not 0 } row, ..] => () => OnlineNotice.Maintenance(Language.Pick(row.message_jp ?? "", row.message_en ?? "", row.message_cn ?? "")),
        [{ komaochi: not 1 }, ..] when handicapRoom => static () => OnlineNotice.Tell("online.closed", "online.closed.text"),
        _ => null,
    };

    /// <summary>The hub of a game to go back to, 0 for none. That of the last room counts only while the room is saved here.</summary>
    public static int HubToResume(OnlineInfoJson info) => info.server_no > 0 ? info.server_no : SavedRoom.Exists ? Math.Max(0, info.server_no_result) : 0;

    public static int HubToSearch(OnlineInfoJson info) => Math.Max(0, Matching.FriendMode ? info.friend_server_no : info.mst_server_no);
}
