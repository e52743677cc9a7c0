/*
 * Gives developers a dialog that opens records by number and shows samples. AddTo puts its button
 * on a screen, and each click builds a new dialog around the list shown at that moment. The list
 * tools feed their answers through GamePages.Show, so these appear in the screen's own list, while
 * the others open a replay or a review directly.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>For developers: any record by its number, and samples that need no server.</summary>
internal sealed class BrowserTools : ColumnDialog
{
    /// <summary>
    /// One field serves all the tools: as a number for the record ids, as plain text for the play
    /// id.
    /// </summary>
    private readonly UiTextField _id;

    private BrowserTools(GamePages? pages) : base("Records")
    {
        _id = Body.Put(new UiTextField(0, 0, Body.Width, 76, "id", 100));
        Tool("Replay from the play history", () => OnlineRecord.GetHistoryKifuList(Number, Replay));
        Tool("Review a sample", static () => OnlineKansouGameController.Open(Sample(0), RecordHistory.Return));
        // Without a list on the screen there is nowhere to show an answer, so these tools are left
        // out.
        if (pages is not null)
        {
            Tool("List by record id", () => pages.Show((success, failure) => OnlineRecord.GetOnlineRecordListID([Number], success, failure)));
            Tool("List by play id", () => pages.Show((success, failure) => OnlineRecord.GetOnlineRecordPlayIDOnlyList(_id.Text, 0, 1, success, failure)));
            Tool("List two samples", () => pages.Show(static (success, _) => success(new OnlineRecordJson { onlineRecordList = [Sample(0), Sample(1)] })));
        }
        Body.Buttons(CloseButton());
        // Each click on the settings button makes another dialog, so a closed one is destroyed
        // rather than kept.
        Closed += Destroy;
    }

    /// <summary>
    /// Read when a tool runs, not when the dialog is built. Text that yields no number counts as 0,
    /// and the question is still asked.
    /// </summary>
    private int Number => Numbers.Read(_id.Text) ?? 0;

    /// <summary>Puts the button that opens them on a screen's curtain.</summary>
    /// <param name="pages">The list of online games that is shown, if any.</param>
    public static void AddTo(Node screen, Func<GamePages?> pages)
    {
        // The list is passed as a function because the screen may show another one, or none, by
        // the time of the click.
        if (Developer.DebugMode) screen.Add(new UiButton(100, 12, 72, 72, Icon.Settings) { Name = "browser.tools", Clicked = () => screen.Add(new BrowserTools(pages())).Open() });
    }

    /// <summary>
    /// The side doubles as the result: Sample(0) is a win for side 0, Sample(1) a loss for side 1.
    /// </summary>
    private static OnlineRecordDto Sample(int side) => new()
    {
        play_id = "sample",
        generate_id = "e",
        generate_id_enemy = "f",
        name = "e",
        name_enemy = "f",
        play_order = side,
        result = side,
        kifu = KifuUtility.KifuToString(RecordBatchCheck.KifuStageData[1].kifu),
        play_count = RecordBatchCheck.KifuStageData[1].count,
        play_time = 245,
        senkei_id = "46,201",
        insert_datetime = "2017-09-26T16:40:54",
    };

    private static void Replay(HistoryKifuJson reply)
    {
        // An empty or missing list and moves that can't be read all end in the same message; only
        // the first game is used.
        if (reply.historyKifuList is not [var game, ..] || TaikyokuLogManager.StringToLegalKifu(game.kifu ?? "", 0) is not { } moves)
        {
            UiToast.Fail("browser.none.other");
            return;
        }
        // A negative result is passed on as 2, a draw.
        KifuPlay.Open(new KifuData(
            game.id, moves, game.level, game.result < 0 ? 2 : game.result, playType: -1, game.play_time, game.play_count, game.play_order, game.play_unique, game.oute_count,
            title: "", game.insert_datetime, checkmate: null, teai: 0), 1);
    }

    private void Tool(string text, Action use) => Body.Put(new UiButton(text) { Clicked = CloseAnd(use) });
}
