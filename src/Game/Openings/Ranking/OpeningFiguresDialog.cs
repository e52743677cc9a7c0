/*
 * Gathers opening statistics as plain text in a scrolling column: the favourite and the player's
 * own counts from the save data, filled at once, and the server's rows, filled when the reply
 * comes. The test button puts fixed rows both into this text and into the ranking behind the
 * dialog. Open is the only way in, since the constructor is private.
 */
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Openings;

/// <summary>For developers: the figures behind the ranking and the favourite opening as plain text, and rows to try the ranking with.</summary>
internal sealed class OpeningFiguresDialog : UiDialog
{
    /// <summary>
    /// The row with id 0 holds the total the ranking divides by, so 30 games of formation 46 make a
    /// share of .3. The last row has no wins and tests a rate of 0.
    /// </summary>
    private static readonly SenkeiRateDto[] TestRows =
    [
        Row(0, 100, 50), Row(46, 30, 14), Row(264, 24, 15), Row(201, 18, 9), Row(32, 12, 8), Row(6, 6, 0),
    ];

    private readonly UiParagraph _daily;

    private OpeningFiguresDialog(SenkeiRankManager ranking) : base(40, 130, 640, 1020)
    {
        var column = Sheet.Add(new UiScrollView(32, 32, 576, 840)).Content.Add(new UiColumn(0, 0, 576));
        column.Paragraph(OpenSenkeiBest(), 20, align: TextAlign.Left);
        column.Paragraph(UserSenkeiData(), 20, align: TextAlign.Left);
        _daily = column.Paragraph("", 20, align: TextAlign.Left);
        Sheet.Add(new UiButton(32, 896, 280, 92, "Test") { Clicked = Test });
        Sheet.Add(new UiButton(328, 896, 280, 92, Localization.Label("common.close"), ButtonKind.Primary) { Clicked = Close });
        // The reply comes after the constructor has returned, perhaps when the dialog is already
        // gone.
        SenkeiRate.GetSenkeiRateList(0, reply => DailySenkeiData(reply.senkeiRateList ?? []));

        void Test()
        {
            DailySenkeiData(TestRows);
            ranking.Show(TestRows);
        }
    }

    public static void Open(Node screen, SenkeiRankManager ranking)
    {
        var dialog = screen.Add(new OpeningFiguresDialog(ranking));
        // Closing destroys the dialog, so the next opening builds a new one with the figures of
        // that moment.
        dialog.Closed += dialog.Destroy;
        dialog.Open();
    }

    private static SenkeiRateDto Row(int id, int count, int win) => new() { senkei_id = id, count = count, win = win };

    /// <summary>
    /// Gives an empty text when the saved id belongs to no known formation.
    /// </summary>
    private static string OpenSenkeiBest() => SenkeiData.Find(SaveData.SenkeiIDBest) is not { } best ? ""
        : $"戦型ベスト\n{best.Name(0)}\nSaveData.OnlineTactics : {SaveData.OnlineTactics}\n"
            + $"SaveData.SenkeiCountLoad(SaveData.OnlineTactics) : {SaveData.SenkeiCountLoad(SaveData.OnlineTactics)}";

    private static string UserSenkeiData() => "戦型　回数\n" + string.Concat(
        SenkeiData.All.Where(static row => SaveData.SenkeiCountLoad(row.Id) > 0).Take(1).Select(static row => $"{row.Name(0)}　{SaveData.SenkeiCountLoad(row.Id)}\n"));

    private void DailySenkeiData(IReadOnlyList<SenkeiRateDto> rows)
    {
        // Empty rows leave the former text standing, and a dialog already destroyed is not
        // touched.
        if (!Alive || rows.Count == 0) return;
        _daily.Text = "戦型　回数　勝利数\n" + string.Concat(
            from row in rows let formation = SenkeiData.Find(row.senkei_id) where formation is not null select $"{formation.Name(0)}　{row.count}　{row.win}\n");
    }
}
