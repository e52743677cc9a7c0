using Shogi.Game.Backend;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>The finished online games that the server keeps. Lists come without moves, the newest first, in pages counted from 0.</summary>
public static class OnlineRecord
{
    public static void GetOnlineRecordList(string generate_id, int platform, int days, int page, Action<OnlineRecordJson>? success = null, Action? failure = null) =>
        Ask("GetOnlineRecordListDays", [("generate_id", generate_id), ("platform", platform), ("days", days), ("page", page), Field.HighestHandicap], success, failure);

    /// <param name="ids">Each an id, "_" and a platform.</param>
    public static void GetOnlineRecordListGenerateIDHst(IEnumerable<string> ids, int days, int page, Action<OnlineRecordJson>? success = null, Action? failure = null) =>
        Ask("GetOnlineRecordListGenerateIDHst", [("generateIdHstJoin", string.Join(',', ids)), ("days", days), ("page", page), Field.HighestHandicap], success, failure);

    /// <summary>One record with its moves.</summary>
    public static void GetOnlineRecordKifuList(int id, int platform, Action<OnlineRecordJson>? success = null, Action? failure = null) =>
        Ask("GetOnlineRecordKifuListAddPlatform", [("id", id), ("platform", platform), Field.HighestHandicap], success, failure);

    /// <summary>Of each of these games the side that built a formation.</summary>
    /// <param name="play_id_list">Joined by commas.</param>
    public static void GetOnlineRecordPlayIdList(string play_id_list, int senkei_id, int page, Action<OnlineRecordJson>? success = null, Action? failure = null) =>
        Ask("GetOnlineRecordPlayIdList", [("play_id_list", play_id_list), ("senkei_id", senkei_id), ("page", page), Field.HighestHandicap], success, failure);

    /// <summary>Games of the players whose names begin so.</summary>
    public static void GetOnlineRecordListMatchName(string name, int page, Action<OnlineRecordJson>? success = null, Action? failure = null) =>
        Ask("GetOnlineRecordListMatchName", [("name", name), ("page", page), Field.HighestHandicap], success, failure);

    /// <summary>One side of a game with its moves.</summary>
    public static void GetOnlineRecordPlayIDOnlyList(string play_id, int platform, int play_order, Action<OnlineRecordJson>? success = null, Action? failure = null) =>
        Ask("GetOnlineRecordPlayIDOnlyList", [("play_id", play_id), ("platform", platform), ("play_order", play_order)], success, failure);

    /// <summary>For developers.</summary>
    public static void GetOnlineRecordListID(IEnumerable<int> ids, Action<OnlineRecordJson>? success = null, Action? failure = null) =>
        Ask("GetOnlineRecordListID", [("idJoin", string.Join(',', ids))], success, failure);

    /// <summary>For developers: a game against the computer from the play history.</summary>
    public static void GetHistoryKifuList(int id, Action<HistoryKifuJson>? success = null, Action? failure = null) => Ask("GetHistoryKifuList", [("id", id)], success, failure);

    /// <summary>A player's latest games with their moves.</summary>
    public static void GetOnlineRecordAllKifuList(string generate_id, int platform, Action<OnlineRecordJson>? success = null, Action? failure = null) =>
        Ask("GetOnlineRecordAllKifuList", [("generate_id", generate_id), ("platform", platform), Field.HighestHandicap], success, failure);

    /// <summary>Offers one side of a finished game. The server takes games from its hub alone, so it refuses.</summary>
    public static void SendOnlineRecord(OnlineRecordDto game, Action<OnlineRecordJson>? success = null, Action? failure = null) => Ask("Send",
    [
        ("play_id", game.play_id), ("generate_id", game.generate_id), ("generate_id_enemy", game.generate_id_enemy), ("name", game.name), ("name_enemy", game.name_enemy),
        ("play_order", game.play_order), ("kifu", game.kifu), ("rank", game.rank), ("rank_enemy", game.rank_enemy), ("result", game.result),
        ("play_count", game.play_count), ("play_time", game.play_time), ("senkei_id", game.senkei_id), ("avatar", game.avatar), ("avatar_enemy", game.avatar_enemy),
        Field.AppVer, ("platform", game.platform), ("platform_enemy", game.platform_enemy),
    ], success, failure);

    private static void Ask<T>(string action, Field[] fields, Action<T>? success, Action? failure) where T : MessagePackObjectBase =>
        WebRequestExtensions.SendWebRequest(Url.OnlineRecord(action), fields, success, failure);
}
