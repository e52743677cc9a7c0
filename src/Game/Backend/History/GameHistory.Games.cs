/*
 * Reports finished games, solved problems and related actions to the server, one method for each
 * kind of report. Each method lists its fields and hands them to Send with the name of the
 * request; the result comes back only through the success and failure callbacks. Account, version
 * and debug mark mostly come from Field instead of the caller. Of is given just the value, while a
 * field whose name differs from the parameter is written as a pair, as is_ibisha is for isIbisha.
 * Many neighbouring parameters are ints, so swapped arguments still compile; check their order at
 * each call.
 */
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Backend;

// Games, problems and reviews.
public static partial class GameHistory
{
    /// <summary>
    /// The request is named InsertGameNormal2, unlike the method, so a search for one won't find
    /// the other. The call starts with seven ints in a row, from level to sub_int.
    /// </summary>
    public static void InsertGameNormal(int level, int timelimit, int result, int play_count, int play_time, int finish_type, int sub_int, string sub_string,
        int teai, int isIbisha, string senkeiData, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertGameNormal2", [Field.GenerateId, Of(level), Of(timelimit), Of(result), Of(play_count), Of(play_time), Of(finish_type), Field.Debug,
            Of(sub_int), Of(sub_string), Field.AppVer, Of(teai), ("is_ibisha", isIbisha), ("senkei_data", senkeiData)], success, failure);

    /// <summary>
    /// A problem is told by difficult and number together. favorites is a bool and is written as a
    /// pair with its name, while the ints and the text around it go through Of.
    /// </summary>
    public static void InsertGameStage(int difficult, int number, int result, int play_count, int play_time, int answer, int matta_count, int matta_count_day,
        bool favorites, int sub_int, string sub_string, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertGameStage", [Field.GenerateId, Of(difficult), Of(number), Of(result), Of(play_count), Of(play_time), Of(answer), Of(matta_count),
            Of(matta_count_day), ("favorites", favorites), Field.Debug, Of(sub_int), Of(sub_string), Field.AppVer], success, failure);

    /// <summary>
    /// Sends two separate times, one for play and one for the stay at the result. Unlike
    /// InsertGameStage it carries no Field.Debug.
    /// </summary>
    public static void InsertTsumeShogiPlayingTime(int play_game_time, int stay_result_time,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertTsumeShogiPlayingTime", [Field.GenerateId, Of(play_game_time), Of(stay_result_time), Field.AppVer], success, failure);

    /// <summary>
    /// Goes out as InsertKifu2. Nine ints stand between kifu and tsumi_info, so named arguments
    /// make a call easier to check.
    /// </summary>
    public static void InsertKifu(string kifu, int level, int result, int play_count, int play_time, int play_order, int play_unique, int oute_count,
        int matta_use, int tsumi_max, string tsumi_info, int sub_int, string sub_string, int teai,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertKifu2", [Field.GenerateId, Of(kifu), Of(level), Of(result), Of(play_count), Of(play_time), Of(play_order), Of(play_unique), Of(oute_count),
            Of(matta_use), Of(tsumi_max), Of(tsumi_info), Field.Debug, Of(sub_int), Of(sub_string), Field.AppVer, Of(teai)], success, failure);

    /// <summary>
    /// Here the caller's generate_id is sent, not the stored one as in the other reports, so the
    /// caller must pass the right account. The player's name still comes from the save.
    /// historyAIType travels under the name other1, and other2 is a constant 0.
    /// </summary>
    public static void InsertZevovuUseHistory(string room_id, string play_id, string generate_id, string generate_id_enemy, int use_type, int use_num, int rank,
        int rate, int play_count, int play_time, int historyAIType, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertZevovuUseHistory", [Of(room_id), Of(play_id), Of(generate_id), Of(generate_id_enemy), ("user_name", SaveData.UserName), Of(use_type),
            Of(use_num), Of(rank), Of(rate), Of(play_count), Of(play_time), Field.Debug, ("other1", historyAIType), ("other2", 0),
            Field.AppVer], success, failure);

    /// <summary>
    /// Takes one tag for one game, so several tags need a call each.
    /// </summary>
    public static void InsertTagHistory(int tag_id, string play_id, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertTagHistory", [Field.GenerateId, Of(tag_id), Of(play_id), Field.Debug, Field.AppVer], success, failure);

    /// <summary>
    /// Has no number for the problem as InsertGameStage does; moves and end_type describe it
    /// instead.
    /// </summary>
    public static void InsertDailyTsume(int moves, int end_type, int play_count, int play_time, int sub_int, string sub_string,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertDailyTsume", [Field.GenerateId, Of(moves), Of(end_type), Of(play_count), Of(play_time), Field.Debug, Of(sub_int), Of(sub_string),
            Field.AppVer], success, failure);

    /// <summary>
    /// The reporting player is taken from the save, but the reported one is known only by
    /// name_enemy and play_id. Neither version nor debug mark goes along.
    /// </summary>
    public static void InsertReportNGUser(int type_id, string name_enemy, string freedom_description, string play_id,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertReportNGUser", [Field.GenerateId, Of(type_id), Of(name_enemy), Of(freedom_description), Of(play_id)], success, failure);

    /// <summary>The stored id is sent, whichever is given.</summary>
    public static void InsertPostSNS(string generate_id, string generate_id_enemy, int friend, int rank, int rank_enemy, int result, int play_order,
        int play_count, int final_board, int platform, int debug, string app_ver, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertPostSNS", [Field.GenerateId, Of(generate_id_enemy), Of(friend), Of(rank), Of(rank_enemy), Of(result), Of(play_order), Of(play_count),
            Of(final_board), Of(platform), Of(debug), Of(app_ver)], success, failure);

    /// <summary>
    /// Both the room and the game are sent, and move_count follows the version. There is no debug
    /// mark.
    /// </summary>
    public static void InsertOnlinePredictMove(string room_id, string play_id, int move_count,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertOnlinePredictMove", [Field.GenerateId, Of(room_id), Of(play_id), Field.AppVer, Of(move_count)], success, failure);

    /// <summary>
    /// The underscore is there because continue is a keyword of C#, so the parameter can't have the
    /// plain name.
    /// </summary>
    public static void InsertPlayStackShogiHistory(int score, int koma_count, int _continue, int play_time,
        Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertPlayStackShogiHistory", [Field.GenerateId, Field.AppVer, Of(score), Of(koma_count), Of(_continue), Of(play_time),
            Field.Debug], success, failure);

    /// <summary>
    /// Only search is the caller's; account, debug mark and version are filled in here.
    /// </summary>
    public static void InsertMatchingSearchHistory(int search, Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertMatchingSearchHistory", [Field.GenerateId, Of(search), Field.Debug, Field.AppVer], success, failure);

    /// <summary>Sends the notes about reviews that are waiting; the caller empties them on success.</summary>
    public static void InsertNormalKansouHistory(Action<MessagePackObjectBase>? success = null, Action? failure = null) =>
        Send("InsertNormalKansouHistory", [Field.GenerateId, ("kansouData", SaveData.UseKansouData), Field.AppVer], success, failure);
}
