/*
 * Fill writes saved games, a long log and weekly figures into the profile, and Measure then walks
 * through the screens that show them. Opening times each step from the call to the first frame
 * after it. The steps depend on their order, because Part searches the scene that is active at
 * that moment. After the single screens come three replays with their analysis, the review, and
 * the time it takes to leave a replay while the engine works.
 */
using System.Collections;
using System.Diagnostics;
using Shogi.Game.AI;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>The screens of the records in a real window, with a hundred full slots, one of them damaged, and a log of 10,000 games.</summary>
internal sealed class RecordsBenchmark : IBenchmark
{
    private const int Moves = 120, Games = 3;

    public string Name => "records";

    public void Run() => GameWindow.Run(Measure);

    private static IEnumerator Measure(App app, WindowHost host)
    {
        yield return GameWindow.Settle();
        // Comes before the first screen of the records is opened, so that they are built from full
        // data.
        Fill();
        yield return Opening("the list", () => app.Scenes.Load(Scene.KifuplaySetUp));
        yield return Opening("the recent games", () => Part<UiHeader>().ActionButton.Click());
        yield return Opening("the statistics", () => app.Scenes.Load(Scene.Record));
        yield return Opening("their table of levels", () => Part<PageView>().JumpTo(4, slide: false));
        yield return Opening("their online tab", () => Tab(1));
        yield return Opening("their weekly tab", () => Tab(2));
        yield return Opening("the weekly report", static () => WeeklyReportDialog.Open(null));
        app.Scenes.Load(Scene.KifuplaySetUp);
        yield return Wait.RealSeconds(.3);
        yield return Opening("the share panel", static () => PostSNSController.DisplayPostSNS(KifuLocalUserDataManager.KifuLoad(1)!, practice: true));
        // The button is looked up while the arguments are evaluated, so the search is not in the
        // measured time; only its Click is.
        yield return Opening("its saved picture", Part<SharePanel>().Tree().OfType<UiButton>().Last().Click);
        for (int slot = 1; slot <= Games; slot++)
        {
            // KifuPlayGo hands the game over and leads to the replay by itself. Once that has
            // settled, the same scene is loaded directly, so the time holds no fade.
            KifuPlaySetUpManager.KifuPlayGo(slot);
            yield return Wait.RealSeconds(.6);
            yield return Opening("the replay", () => app.Scenes.Load(Scene.KifuPlay));
            yield return Analysis();
        }
        KansouGameController.Open(KifuLocalUserDataManager.KifuLoad(1)!);
        yield return Wait.RealSeconds(.6);
        yield return Opening("the review", () => app.Scenes.Load(Scene.KansouGame));

        app.Scenes.Load(Scene.KifuPlay);
        // One second lets the analysis get under way, so that leaving has to interrupt it.
        yield return Wait.RealSeconds(1);
        var leaving = Stopwatch.StartNew();
        Part<KifuPlayScreen>().Game.BackScene();
        // Read as soon as BackScene returns, which shows how long the player's frame is held up;
        // the engine may take longer to stop and is waited for separately.
        double asked = leaving.Elapsed.TotalMilliseconds;
        yield return KifuSituationAnalyzer.WaitEngineIdle();
        Console.WriteLine($"leaving during the analysis: the fade begins after {asked:F1} ms, the engine is idle after {leaving.Elapsed.TotalMilliseconds:F0} ms");

        // First throws if the active scene holds no such part, so the step that brings it up must
        // have run.
        T Part<T>() => app.Scenes.Root!.Tree().OfType<T>().First();

        void Tab(int tab)
        {
            Part<UiTabs>().Selected = tab;
            Part<UiTabs>().Changed!();
        }

        // The open graph grows while the record is stepped back and forth at its end.
        IEnumerator Analysis()
        {
            app.Scenes.Load(Scene.KifuPlay);
            // Looked up only after Load, because they belong to the scene it has just built.
            var (screen, analyzer) = (Part<KifuPlayScreen>(), app.Scenes.Root!.Find<KifuSituationAnalyzer>()!);
            var watch = Stopwatch.StartNew();
            var frames = new List<double>();
            // Jumps to the last move, so that the first Left below has a move to take back.
            app.Input.KeyDown(new KeyEvent(Key.End));
            screen.Graph.Open();
            while (!analyzer.IsCompleted)
            {
                // A key goes down each tenth frame, by turns: Left at 0, 20 and 40, Right at 10,
                // 30 and 50. The record so swings between its last two positions.
                if (frames.Count % 10 == 0) app.Input.KeyDown(new KeyEvent(frames.Count % 20 == 0 ? Key.Left : Key.Right));
                yield return null;
                frames.Add(host.Work.TotalMilliseconds);
            }
            frames.Sort();
            // Of 400 sorted frames, index 200 is the median and index 380 the bound that one in
            // twenty exceeds.
            Console.WriteLine(
                $"graph of {analyzer.AnalyzedCount} moves: {watch.Elapsed.TotalSeconds:F1} s in {frames.Count} frames; "
                + $"stepping meanwhile {frames[frames.Count / 2]:F1} ms a frame, one in twenty over {frames[frames.Count * 19 / 20]:F1} ms");
        }
    }

    /// <summary>Until the first picture is drawn.</summary>
    private static IEnumerator Opening(string what, Action open)
    {
        // The first figure ends when the call returns, the second after one more frame. The pause
        // afterwards keeps what is left of this step out of the next one's time.
        var watch = Stopwatch.StartNew();
        open();
        double built = watch.Elapsed.TotalMilliseconds;
        yield return null;
        Console.WriteLine($"{what}: built in {built:F0} ms, drawn after {watch.Elapsed.TotalMilliseconds:F0} ms");
        yield return Wait.RealSeconds(.3);
    }

    /// <summary>Fills every slot for a saved game, and the statistics.</summary>
    public static void Fill()
    {
        // Also called by ScreensBenchmark. It overwrites records and statistics of the current
        // profile, so it belongs in a temporary one.
        SaveData.KifuExtention = SaveData.KifuExtentionMax;
        // Each move takes MoveLength characters, so this cuts a game after exactly 120 moves.
        // Shorter lines are passed over, since slicing them would throw.
        const int length = Moves * KifuUtility.MoveLength;
        foreach (string game in File.ReadLines(Assets.PathOf("books/games.txt")).Where(static line => line.Length >= length).Take(SaveData.UserKifuMax))
            KifuLocalUserDataManager.KifuSave(new KifuLocalUserData { kifu = game[..length], count = Moves, insertDatetime = "2026/12/24 21:03:44" }, "矢倉");
        // Broken off after its first character, the record cannot be read. It goes into slot 4,
        // just behind the three that are replayed, and after the saves, which would otherwise
        // overwrite it.
        SaveData.UserKifuRecord(Games + 1, "{");
        // One written entry is repeated without a separator, so the log's format must allow
        // entries to be simply joined.
        TaikyokuLogManager.LogData = string.Concat(Enumerable.Repeat(TaikyokuLogManager.Write(new(new DateTime(2026, 12, 24), PlayerType.Cpu3, 0, 0)), 10_000));
        WeeklyData.Entry[] week = [.. Enumerable.Range(0, 500).Select(static game => new WeeklyData.Entry(game % 3, 4, 46))];
        // Dated with the Monday that WeeklyReport itself works out, so that the entries belong to
        // the week stored as current.
        SaveData.SetWeeklyReportData((int)WeeklyReport.WeekType.Current, new WeeklyData(WeeklyReport.GetLastMonday(), week, week).Write());
        // The Id serves as the count too, which gives the formations different numbers to show.
        foreach (var opening in SenkeiData.All) SaveData.SetCpuSenkeiCount(opening.Id, opening.Id);
    }
}
