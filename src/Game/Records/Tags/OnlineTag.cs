/*
 * Turns operations on tags into named server actions with a list of fields; answers come back only
 * through the success and failure callbacks. The methods build their fields and hand them to Ask,
 * which does the sending. No state is kept here, so a caller that must remember a like or a report
 * logs it itself, as TagLogs does before it calls.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>The tags that the server keeps: comments and better lines pinned to positions of online games.</summary>
public static class OnlineTag
{
    /// <summary>
    /// Read from the save at each use, so a request carries the id that is valid when it is built.
    /// </summary>
    internal static Field Owner => ("owner_id", SaveData.GenerateId);

    /// <summary>
    /// The row supplies both sides: its own rank and name become player1, the enemy's become
    /// player2, while owner_rank and name are those of the player who writes.
    /// </summary>
    public static void InsertOnlineTag(OnlineRecordDto row, int tag_trun, string tag_process, string tag_comment, Action<OnlineTagJson> success, Action failure) =>
        Ask("InsertOnlineTag",
        [
            ("platform", row.platform), ("order_id", row.play_order), ("play_id", row.play_id), Owner, ("owner_rank", SaveData.OnlineRank), ("name", SaveData.UserName),
            ("player1_rank", row.rank), ("player2_rank", row.rank_enemy), ("player1_name", row.name), ("player2_name", row.name_enemy), ("tag_trun", tag_trun),
            ("tag_process", tag_process), ("tag_comment", tag_comment), Field.Debug, Field.AppVer, ("komaoti_type", row.komaoti_type),
        ], success, failure);

    /// <summary>The newest tags of all players.</summary>
    public static void GetOnlineTagAllList(Action<OnlineTagJson> success, Action failure) =>
        Ask("GetOnlineTagAllList", [("ng_id", SaveData.OnlineTagNGLog), Field.HighestHandicap], success, failure);

    public static void GetOnlineTagOwnerList(Action<OnlineTagJson> success, Action failure) => Ask("GetOnlineTagOwnerList", [Owner, Field.HighestHandicap], success, failure);

    /// <summary>
    /// The reply has a type of its own; TagLikeReward takes like_count less like_get from it.
    /// </summary>
    public static void GetOnlineTagOwnerLikeList(Action<OnlineTagLikeJson> success, Action failure) => Ask("GetOnlineTagOwnerLikeList", [Owner], success, failure);

    /// <summary>The tags of one game, from whichever side they were written.</summary>
    public static void GetOnlineTagPlayList(string? play_id, Action<OnlineTagJson> success, Action failure) =>
        Ask("GetOnlineTagPlayList", [("play_id", play_id)], success, failure);

    public static void UpdateOnlineTagOwner(OnlineTagDto tag, int tag_trun, string tag_process, string tag_comment, Action<OnlineTagJson> success, Action failure) =>
        Ask("UpdateOnlineTagOwner", [.. Naming(tag), ("name", tag.name), ("tag_trun", tag_trun), ("tag_process", tag_process), ("tag_comment", tag_comment)],
            success, failure);

    public static void UpdateOnlineTagLikeUP(OnlineTagDto tag, Action<OnlineTagJson> success, Action failure) => Ask("UpdateOnlineTagLikeUP", Naming(tag), success, failure);

    public static void UpdateOnlineTagNG(OnlineTagDto tag, Action<OnlineTagJson> success, Action failure) => Ask("UpdateOnlineTagNG", Naming(tag), success, failure);

    public static void UpdateOnlineTagDelete(OnlineTagDto tag, Action<OnlineTagJson> success, Action failure) => Ask("UpdateOnlineTagDelete", Naming(tag), success, failure);

    /// <summary>
    /// An existing tag is named by its own id together with the id of its game.
    /// </summary>
    private static Field[] Naming(OnlineTagDto tag) => [("id", tag.id), ("play_id", tag.play_id)];

    /// <summary>
    /// T follows from the success callback, so that callback's parameter type decides how the reply
    /// is read.
    /// </summary>
    private static void Ask<T>(string action, Field[] fields, Action<T> success, Action failure) where T : MessagePackObjectBase =>
        WebRequestExtensions.SendWebRequest(Url.OnlineTag(action), fields, success, failure);
}
