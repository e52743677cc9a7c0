/*
 * Turns rows of server settings into assignments on SaveData, ServerSave and OnlineGameParameter.
 * Two tables tie a row's id and a column, counted from 1, to a setter, one table for numbers and
 * one for texts. Apply takes each row through the numbers, then the texts, then the handler that
 * another feature may have put in Others for that id. Handlers must be registered before Apply
 * runs, since a row is not kept for later. GeneralRow skips a column that lies beyond what was
 * sent, so the setting keeps its earlier value.
 */
using Shogi.Stage;

namespace Shogi.Game.Store;

/// <summary>What each row of the server's settings changes.</summary>
public static class GeneralRows
{
    // Row, column, setting.
    private static readonly (int Row, int Column, Action<int> Set)[] Numbers =
    [
        (2, 1, value => ServerSave.RateDialogShowCount = value),
        (4, 1, value => ServerSave.NewAppRateActive = value),
        (5, 3, value => ServerSave.ServerDivineCoolTime = value),
        (6, 1, value => SaveData.PriceHint = value),
        (6, 2, value => SaveData.HintOnePlay = value),
        (6, 3, value => SaveData.SaleHint = value),
        (7, 1, value => ServerSave.ServerUrlButtonUse2 = value),
        (8, 1, value => SaveData.OnlineServerVersion = value),
        (8, 2, value => SaveData.OnlineMaintenance = value),
        (9, 1, value => ServerSave.TitleRateDialogShowCount = value),
        (9, 2, value => ServerSave.TitleRateDialogActive = value),
        (10, 1, value => SaveData.SetUpSelection = value),
        (11, 1, value => ServerSave.BattleCardAutoChange = value),
        (15, 3, value => ServerSave.DoubleHandtFix = value),
        (15, 4, value => ServerSave.FisherDefaultTime = value),
        (15, 5, value => ServerSave.FisherAddTime = value),
        (16, 3, value => ServerSave.SearchAgainDialog = value),
        (17, 2, value => ServerSave.OnlineMatchingForceEscapeUse = value),
        (17, 3, value => ServerSave.OnlineMatchingForceEscapeTime = value),
        (18, 1, value => ServerSave.ZevovuEnableTurn = value),
        (18, 2, value => ServerSave.ZevovuSituationUse = value),
        (18, 3, value => ServerSave.ZevovuVeskaronUse = value),
        (19, 1, value => ServerSave.RankingUseSetting = value),
        (19, 2, value => ServerSave.RankingSendSetting = value),
        (23, 1, value => ServerSave.TitleGameButtonType = value),
        (23, 2, value => ServerSave.OnlineStatusButton = value),
        (24, 5, value => ServerSave.SocialManagerActive = value),
        (25, 1, value => ServerSave.OnlineTagUse = value),
        (25, 2, value => ServerSave.OnlineTagLikeGetNum = value),
        (29, 1, value =>
        {
            // The recording call gets no value handed to it, so the new one is set first.
            ServerSave.OnlineForceReconnectUse = value;
            ServerSave.RecordOnlineForceReconnectUseSave();
        }),
        (29, 2, value => OnlineGameParameter.FRMoveTe = value),
        (29, 3, value => OnlineGameParameter.FRCheckAlive = value),
        (30, 1, value => SaveData.HintVideoCoolTimeSeconds = value),
        (32, 1, value => SaveData.KifuMaintenance = value),
        (32, 2, value => SaveData.RankingMaintenance = value),
        (33, 1, value => SaveData.KomaochiReward = value),
        (33, 2, value => ServerSave.MinimumGettingKomaochiRewardMoveCount = value),
        (34, 1, value => ServerSave.GreetingStartPercent = value),
        (34, 2, value => ServerSave.GreetingEndPercent = value),
        (34, 3, value => ServerSave.AutoResignation = value),
        (34, 4, value => ServerSave.EnemyPredict = value),
        (34, 5, value => ServerSave.RankUpBalloonPoint = value),
        (35, 1, value => ServerSave.EventHistoryCheck = value),
        (37, 1, value => ServerSave.DisplayGachaTutorialDayFromFirstLogin = value),
        (37, 2, value => ServerSave.IsOnTsumeShogiHintByVideo = value),
        (37, 5, value => ServerSave.DisplayRecommendModeProb = value),
        (40, 1, value => ServerSave.MoveArrow = value),
        (40, 2, value => ServerSave.MoveBalloon = value),
        (40, 3, value => ServerSave.HelpBackHst = value),
        (40, 4, value => ServerSave.HelpHst = value),
        (40, 5, value => ServerSave.IsShowJoseki = value),
        (41, 1, value => ServerSave.TsumeMattaStage = value),
        (41, 2, value => ServerSave.TsumeMattaDay = value),
        (41, 3, value => ServerSave.NormalMattaStage = value),
        (41, 4, value => ServerSave.NormalMattaDay = value),
        (42, 1, value => ServerSave.ForcedDisplayFavoritesHelp = value),
    ];

    /// <summary>
    /// Numbers and texts are counted apart, so the same row and column may stand in both tables:
    /// row 2, column 1 is a count above and a title here. A text that was sent as null reaches its
    /// setter as "", which overwrites the old text; only a column past the end of the list leaves
    /// it alone.
    /// </summary>
    private static readonly (int Row, int Column, Action<string> Set)[] Texts =
    [
        (1, 4, text => ServerSave.StorePageText = text),
        (1, 5, text => ServerSave.SupportAddress = text),
        (2, 1, text => ServerSave.RateDialogTitleJP = text),
        (2, 2, text => ServerSave.RateDialogMessageJP = text),
        (2, 3, text => ServerSave.RateDialogRateButtonJP = text),
        (4, 1, text => ServerSave.RateDialogTitleJP2 = text),
        (4, 2, text => ServerSave.RateDialogMessageJP2 = text),
        (4, 3, text => ServerSave.RateDialogRateButtonJP2 = text),
        (4, 4, text => ServerSave.NewAppRateIntervalList = text),
        (7, 1, text => ServerSave.ServerButtonTitleString2 = text),
        (7, 2, text => ServerSave.ServerButtonUrlString2 = text),
        (7, 3, text => ServerSave.ServerButtonTitleStringEN2 = text),
        (9, 1, text => ServerSave.RateDialogTitleJP4 = text),
        (9, 2, text => ServerSave.RateDialogMessageJP4 = text),
        (9, 3, text => ServerSave.RateDialogRateButtonJP4 = text),
        (25, 1, text => ServerSave.OnlineTagEnableVersion = text),
        (32, 1, text => SaveData.KifuUpdateAppVer = text),
        (32, 2, text => SaveData.RankingUpdateAppVer = text),
        (32, 3, text => SaveData.KifuForceUpdateAppVer = text),
        (32, 4, text => SaveData.RankingForceUpdateAppVer = text),
        (35, 1, text =>
        {
            // A number that travels as a text. "12" sets 12, while "" or "abc" can't be parsed and
            // leaves the setting as it was. The number column of the same place in row 35 sets
            // EventHistoryCheck instead.
            if (int.TryParse(text, out int value)) ServerSave.CanSendDivineHistory = value;
        }),
        (38, 1, text => ServerSave.ShowOnlineInductionLevel = text),
        (38, 2, text => ServerSave.ShowOnlineInductionCount = text),
    ];

    /// <summary>
    /// Rows that also concern another feature, which puts its part here: 1 app update, 3 two-step prompt, 8 maintenance message,
    /// 21 what's new, 29 reconnection times.
    /// </summary>
    public static Dictionary<int, Action<GeneralRow>> Others { get; } = [];

    /// <summary>Applies the rows in their order. One that fails is logged and keeps nobody waiting.</summary>
    public static void Apply(IEnumerable<GeneralRow> rows)
    {
        // When two rows have the same id, both are applied and the later one wins in the columns
        // it holds. An id found in neither table nor Others does nothing, so the server may send
        // rows this program doesn't know.
        foreach (var row in rows)
        {
            // Each entry has its own guard, so a setter that throws costs one column and not the
            // rest of the row. Row 6 with the numbers 10 and 20 sets PriceHint to 10 and
            // HintOnePlay to 20; column 3 is more than the count of 2, so SaleHint stays.
            foreach (var (_, column, set) in Numbers.Where(entry => entry.Row == row.Id)) Guard(row, () => row.Int(column, set));
            // Row 2 with the texts "A" and null sets the title to "A" and the message to "", and
            // leaves the button text.
            foreach (var (_, column, set) in Texts.Where(entry => entry.Row == row.Id)) Guard(row, () => row.Text(column, set));
            // Runs last, so a handler finds this row's table settings already made. It gets the
            // whole row and picks its columns itself. Rows 3 and 21 have no entry in the tables
            // and act only through their handler.
            if (Others.TryGetValue(row.Id, out var other)) Guard(row, () => other(row));
        }
    }

    /// <summary>
    /// The work comes as a delegate so that reading the column happens inside the guard too, not
    /// just the setter. The message names the row but not the column.
    /// </summary>
    private static void Guard(GeneralRow row, Action apply) => Log.Guard($"Row {row.Id} of the server's settings failed", apply);
}
