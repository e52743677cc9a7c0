/*
 * Lists the reports that games may send and the fields stored from each. HistoryActions.Map goes
 * through All and registers a route under GameHistory for each entry, so adding an entry is enough
 * to accept a new report. On a call, the listed fields are read from the form and written as one
 * JSON object into the history table, in the order given here. Form fields that are not listed are
 * left out of that JSON.
 */
namespace Shogi.Server.History;

/// <summary>The reports that games send, with what is kept of each. A field is a number unless a $ marks it as a text.</summary>
internal static class Reports
{
    /// <summary>
    /// HistoryActions compares the action with this constant and stores the day with this report
    /// alone. The upsert on account and day then keeps one row a day, each later report replacing
    /// the earlier. Other reports have a null day, which conflicts with nothing, so each adds a
    /// row.
    /// </summary>
    public const string Daily = "InsertOrUpdateUserDataDaily";

    /// <summary>
    /// HistoryActions splits the fields at every single space, so a doubled space would make a
    /// field without a name. Where a list runs over two strings, the first must end in a space, or
    /// two names would join into one. "tag_id $play_id debug $app_ver" becomes an object such as
    /// {"tag_id":5,"play_id":"a","debug":0,"app_ver":"b"}: the $ is taken off the name and makes
    /// the value a text. A text field listed without it would be read as a number. Listeners are
    /// matched by the exact action name, so a renamed action loses its listener without an error.
    /// </summary>
    public static readonly (string Action, string Fields)[] All =
    [
        ("InsertGameNormal2", "level timelimit result play_count play_time finish_type debug sub_int $sub_string $app_ver teai is_ibisha $senkei_data"),
        ("InsertGameStage", "difficult number result play_count play_time answer matta_count matta_count_day favorites debug sub_int $sub_string $app_ver"),
        ("InsertTsumeShogiPlayingTime", "play_game_time stay_result_time $app_ver"),
        ("InsertKifu2", "$kifu level result play_count play_time play_order play_unique oute_count "
            + "matta_use tsumi_max $tsumi_info debug sub_int $sub_string $app_ver teai"),
        ("InsertDiamondUse", "$type_name type_id use_num rest_num play_level play_count tsume_difficult "
            + "tsume_number kifu_use kifu_max debug sub_int $sub_string $app_ver"),
        ("InsertDiamondUseSimple", "type_id use_num rest_num $app_ver debug"),
        ("InsertVideo", "$type_name type_id get_type get_num play_level play_count debug sub_int $sub_string $app_ver"),
        ("InsertAvatarBuy", "type avatar_id $avatar_name $set_info price gold_have debug sub_int $sub_string $app_ver ticket ticket_have"),
        ("InsertUserEvent2", "event_id event_sub_id event_sub_count item_id item_num $item_name debug $app_ver $user_name"),
        ("InsertZevovuUseHistory", "$room_id $play_id $generate_id_enemy $user_name use_type use_num rank rate play_count play_time debug other1 other2 $app_ver"),
        ("InsertTagHistory", "tag_id $play_id debug $app_ver"),
        ("InsertDailyTsume", "moves end_type play_count play_time debug sub_int $sub_string $app_ver"),
        ("InsertDiamondGet", "type_id get_num rest_num $app_ver debug place_id $get_place"),
        ("InsertSakinGet", "type_id get_num rest_num $app_ver debug"),
        ("InsertSakinUse", "type_id use_num rest_num $app_ver debug"),
        ("InsertZevovuGet", "type_id get_num rest_num $app_ver debug"),
        ("InsertZevovuUse", "type_id use_num rest_num $app_ver debug"),
        (Daily, "cpu online tsume active_count active_time login_count $app_ver"),
        ("InsertReportNGUser", "type_id $name_enemy $freedom_description $play_id"),
        ("InsertPostSNS", "$generate_id_enemy friend rank rank_enemy result play_order play_count final_board platform debug $app_ver"),
        ("InsertAvatarTicketGetHistory", "type_id get_num rest_num $app_ver debug"),
        ("InsertGachaTicketGetHistory", "type_id get_num rest_num $app_ver debug"),
        ("InsertOnlinePredictMove", "$room_id $play_id $app_ver move_count"),
        ("InsertEventErrorLog", "event_type event_rest_time result $error_log $app_ver"),
        ("InsertEventPlayLog", "send_type event_type rest_time result $app_ver"),
        ("InsertDrawDivineHistory", "draw_type divine_result play_video shown_immersive_ad $app_ver recommended_mode"),
        ("InsertPlayStackShogiHistory", "$app_ver score koma_count _continue play_time debug"),
        ("InsertGachaHistories", "$gold_type_name gold_type_id gold_use_num gold_rest_num avatar_get_type $avatar_ids $avatar_names ticket_use ticket_have "
            + "gachaticket_use gachaticket_have zevovu_type_id zevovu_get_num zevovu_rest_num $avatar_datas $zevovu_datas debug $app_ver"),
        ("InsertBeginnerMissionHistory", "mission_id clear_mission0 clear_mission1 clear_mission2 clear_mission3 clear_mission4 $install_datetime debug"),
        ("InsertOnlineInductionHistory", "pushed_online debug"),
        ("InsertTsumeNavigationHistory", "navigation_type debug $app_ver"),
        ("InsertMatchingSearchHistory", "search debug $app_ver"),
        ("InsertBeginnerHelpHistory", "debug explain transition $app_ver"),
        ("InsertDailyMissionHistory", "debug all_clear action_type mission_id before_mission_id change_count $app_ver"),
        ("InsertNormalKansouHistory", "$kansouData $app_ver"),
        ("InsertBeginnerMissionActivitiesHistory", "$activities_data debug $app_ver"),
        ("InsertCheckSenkeiHistory", "senkei_id debug $app_ver"),
        ("InsertKifuSetUpActivitiesHistory", "$activities_data debug $app_ver"),
        ("InsertWeeklyReportActionHistory", "$actions_data debug $app_ver"),
        ("InsertDailyTsumeActionHistory", "$actions_data debug $app_ver"),
        ("InsertFavoritesHelpActionHistory", "$actions_data debug $app_ver"),
    ];
}
