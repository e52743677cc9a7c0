/*
 * Describes pictures of the statistics tabs, the weekly report and the share panel. Page starts a
 * game, writes one invented record with Fill, runs the page's action and takes the picture. Tab
 * builds on Page for the statistics: it visits the screen, picks a tab, jumps to one of its pages
 * and may tap once more. As Fill comes before the action, an action can still overwrite what it
 * wrote.
 */
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Records;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The statistics, the weekly report and the share panel.</summary>
public class StatisticsSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Tab("stats", "stats.computer"),
        Tab("stats-pieces", "stats.computer", 1),
        Tab("stats-openings", "stats.computer", 2),
        Tab("stats-everybody", "stats.computer", 3, "stats.everybody"),
        Tab("stats-levels", "stats.computer", 4),
        Tab("stats-delete", "stats.computer", 4, "stats.delete"),
        Tab("stats-online", "stats.online"),
        Tab("stats-online-rook", "stats.online", 1),
        Tab("stats-week", "stats.weekly"),
        Page("stats-no-week", static game =>
        {
            // Blanks the week that Fill has just stored, and does so before the visit, so the
            // screen opens without a report.
            SaveData.SetWeeklyReportData((int)WeeklyReport.WeekType.Current, "");
            StatisticsTests.Visit(game);
            game.Tap("stats.weekly");
        }),
        Page("weekly", static _ => WeeklyReportDialog.Open(null)),
        Page("share", static _ => PostSNSController.DisplayPostSNS(ShareTests.Record(SampleGames.SidePawn), practice: true)),
        Page("share-online", static _ => PostSNSController.DisplayPostSNS(ShareTests.Record("5756FU5354FU", 1, 1, 3, 24), practice: false)),
        Page("share-saved", static game =>
        {
            PostSNSController.DisplayPostSNS(ShareTests.Record(SampleGames.SidePawn), practice: true);
            game.Tap("step.back");
            game.Tap("share.post");
        }),
    ];

    private static ScreenPage Tab(string name, string tab, int page = 0, string? tap = null) => Page(name, game =>
    {
        StatisticsTests.Visit(game);
        game.Tap(tab);
        // The tab is tapped first, since the jump is meant for the page controller of the tab then
        // showing.
        game.Find<PageController>().JumpPage(page);
        game.Wait(.4);
        if (tap is not null) game.Tap(tap);
        game.Settle();
    });

    private static ScreenPage Page(string name, Action<Headless> then) => new(name, camera =>
    {
        using var game = GameTest.Start(camera.Player());
        // Chosen by the page's name, so renaming stats-everybody would leave it without these
        // rows.
        if (name.Contains("everybody", StringComparison.Ordinal))
        {
            // Old rows go first, so the picture rests on the twelve stored here. Their two figures
            // fall from 900 and 500 to 460 and 170.
            GameTest.Server.Execute("delete from opening_days");
            for (int i = 0; i < 12; i++) StatisticsTests.Store(online: false, SenkeiData.All[i * 11].Id, i, 900 - 40 * i, 500 - 30 * i);
        }
        Fill();
        then(game);
        game.Wait(.8);
        camera.Take(game);
    });

    /// <summary>
    /// Writes fixed figures, mostly by formula, so that lists and charts have uneven but repeatable
    /// contents.
    /// </summary>
    private static void Fill()
    {
        (SaveData.CpuCountAll, SaveData.CpuCountWin, SaveData.CpuBestWinConsective) = (248, 142, 9);
        (SaveData.CpuTotleTe, SaveData.CpuTotleOute, SaveData.CpuTotleEnemyOute, SaveData.CpuTotleThinkTime) = (23800, 1500, 1200, 84800);
        (SaveData.OnlineCountAll, SaveData.OnlineCountWin, SaveData.OnlineTotleTe, SaveData.OnlineRate) = (12345, 6001, 1_300_000, 1482);
        // Index pairs each count with its position. Online gets the mirrored type and fifty times
        // the games: 124 goes to type 0 for the computer, and 6200 to type 7 online.
        foreach (var (file, games) in ((int[])[124, 9, 17, 34, 41, 12, 5, 6]).Index())
        {
            SaveData.SetCpuHishaSuziCount((SaveData.HishaSuziType)file, games);
            SaveData.OnlineHishaSuziRecord((SaveData.HishaSuziType)(7 - file), games * 50);
        }
        // Whole-number division, so a piece must not be 0. Piece 4 would get 1000 - 90 = 910.
        foreach (int piece in Figures.Pieces) SaveData.SetCpuKomaCount(piece, 4000 / piece - piece % 3 * 90);
        // Takes every eleventh opening up to index 143, so the table needs at least 144 entries.
        // The counts run 60, 30, 20 down to 4.
        for (int i = 0; i < 14; i++)
        {
            SaveData.SetCpuSenkeiCount(SenkeiData.All[i * 11].Id, 60 / (i + 1));
            // The second value reaches 0 at i = 12 and is held there. The last is 1 only for i =
            // 3, 7 and 11, and otherwise 0.
            SaveData.TakeoverRecordGameRecord(i, new RecordDataJson(i, Math.Max(0, 24 - 2 * i), i, i % 4 / 3).ToJSON());
        }
        // The first value is 1 for games 3, 4, 8, 9 and 13, and the second cycles from 9 down to
        // 6. The report below gets the first nine entries as one list and all fourteen as the
        // other.
        WeeklyData.Entry[] week = [.. Enumerable.Range(0, 14).Select(static game => new WeeklyData.Entry(game % 5 / 3, 9 - game % 4, 46))];
        SaveData.SetWeeklyReportData((int)WeeklyReport.WeekType.Current, new WeeklyData(WeeklyReport.GetLastMonday(), week[..9], week).Write());
    }
}
