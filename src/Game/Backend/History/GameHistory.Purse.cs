/*
 * Reports to the server what the player has gained or spent: a method here fills a form and hands
 * it to Send, in the class's main part, together with the action it belongs to. Of takes a form
 * key from the source text of its argument, so a parameter's name is also the key that is sent,
 * and renaming one changes the report. Send shortens values to Protocol.LongestReport characters
 * before they go out. Nothing here changes or checks a balance, so the caller passes the figures
 * as they are to be reported.
 */
using Shogi.Wire;

namespace Shogi.Game.Backend;

// What was gained and spent. Balances reports its own changes: see there before calling one of these.
public static partial class GameHistory
{
    /// <summary>
    /// The full report. Its leading string separates it from the short overload below, which goes
    /// to another action and carries only the three figures.
    /// </summary>
    public static void InsertDiamondUse(string type_name, int type_id, int use_num, int rest_num, int play_level, int play_count, int tsume_difficult,
        int tsume_number, int kifu_use, int kifu_max, int sub_int, string sub_string, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertDiamondUse", [Field.GenerateId, Of(type_name), Of(type_id), Of(use_num), Of(rest_num), Of(play_level), Of(play_count), Of(tsume_difficult),
            Of(tsume_number), Of(kifu_use), Of(kifu_max), Field.Debug, Of(sub_int), Of(sub_string), Field.AppVer], success, failure);

    /// <summary>
    /// A call with (3, 50, 120) sends type_id 3, use_num 50 and rest_num 120. The action's name
    /// differs from the method's, so the two overloads can't be told apart by method name alone.
    /// </summary>
    public static void InsertDiamondUse(int type_id, int use_num, int rest_num, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertDiamondUseSimple", [Field.GenerateId, Of(type_id), Of(use_num), Of(rest_num), Field.AppVer, Field.Debug], success, failure);

    /// <summary>
    /// The VideoType overload ends here too: it passes a title and the enum's number, with zeros
    /// for get_type, get_num and sub_int and an empty sub_string.
    /// </summary>
    public static void InsertVideo(string type_name, int type_id, int get_type, int get_num, int play_level, int play_count, int sub_int, string sub_string,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertVideo", [Field.GenerateId, Of(type_name), Of(type_id), Of(get_type), Of(get_num), Of(play_level), Of(play_count), Field.Debug, Of(sub_int),
            Of(sub_string), Field.AppVer], success, failure);

    public static void InsertAvatarBuy(int type, int avatar_id, string avatar_name, string set_info, int price, int gold_have, int sub_int, string sub_string,
        int ticket, int ticket_have, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertAvatarBuy", [Field.GenerateId, Of(type), Of(avatar_id), Of(avatar_name), Of(set_info), Of(price), Of(gold_have), Field.Debug, Of(sub_int),
            Of(sub_string), Field.AppVer, Of(ticket), Of(ticket_have)], success, failure);

    /// <summary>
    /// place_id goes out as 0 in every call. It has no parameter, so its key is written by hand,
    /// and the place is told only by the text in get_place.
    /// </summary>
    public static void InsertDiamondGet(int type_id, int get_num, int rest_num, string get_place,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertDiamondGet", [Field.GenerateId, Of(type_id), Of(get_num), Of(rest_num), Field.AppVer, Field.Debug, ("place_id", 0),
            Of(get_place)], success, failure);

    public static void InsertSakinGet(int type_id, int get_num, int rest_num, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertSakinGet", [Field.GenerateId, Of(type_id), Of(get_num), Of(rest_num), Field.AppVer, Field.Debug], success, failure);

    /// <summary>
    /// Apart from the action, this form differs from that of InsertSakinGet only in its key use_num
    /// instead of get_num, which follows from the parameter's name.
    /// </summary>
    public static void InsertSakinUse(int type_id, int use_num, int rest_num, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertSakinUse", [Field.GenerateId, Of(type_id), Of(use_num), Of(rest_num), Field.AppVer, Field.Debug], success, failure);

    public static void InsertZevovuGet(int type_id, int get_num, int rest_num, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertZevovuGet", [Field.GenerateId, Of(type_id), Of(get_num), Of(rest_num), Field.AppVer, Field.Debug], success, failure);

    public static void InsertZevovuUse(int type_id, int use_num, int rest_num, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertZevovuUse", [Field.GenerateId, Of(type_id), Of(use_num), Of(rest_num), Field.AppVer, Field.Debug], success, failure);

    public static void InsertAvatarTicketGetHistory(int type_id, int get_num, int rest_num,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertAvatarTicketGetHistory", [Field.GenerateId, Of(type_id), Of(get_num), Of(rest_num), Field.AppVer, Field.Debug], success, failure);

    public static void InsertGachaTicketGetHistory(int type_id, int get_num, int rest_num,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertGachaTicketGetHistory", [Field.GenerateId, Of(type_id), Of(get_num), Of(rest_num), Field.AppVer, Field.Debug], success, failure);

    /// <summary>
    /// One report covers payment, tickets and what was received. Its success action takes no
    /// argument, so the lambda drops the reply, and a caller that needs it can't get it here. The
    /// lists come as ready-made text, and Send's limit applies to each separately: a long
    /// avatar_datas loses its tail while avatar_ids may still be whole.
    /// </summary>
    public static void InsertGachaHistories(string gold_type_name, int gold_type_id, int gold_use_num, int gold_rest_num, int avatar_get_type,
        string avatar_ids, string avatar_names, int ticket_use, int ticket_have, int gachaticket_use, int gachaticket_have, int zevovu_type_id,
        int zevovu_get_num, int zevovu_rest_num, string avatar_datas, string zevovu_datas, Action? success = null, Action? failure = null) =>
        Send("InsertGachaHistories", [Field.GenerateId, Of(gold_type_name), Of(gold_type_id), Of(gold_use_num), Of(gold_rest_num), Of(avatar_get_type),
            Of(avatar_ids), Of(avatar_names), Of(ticket_use), Of(ticket_have), Of(gachaticket_use), Of(gachaticket_have), Of(zevovu_type_id),
            Of(zevovu_get_num), Of(zevovu_rest_num), Of(avatar_datas), Of(zevovu_datas), Field.Debug, Field.AppVer], _ => success?.Invoke(), failure);
}
