/*
 * Describes pictures of the mating problems: the stage list and its tabs, solved and failed
 * boards, the tutorial and the daily run. Views pairs a name with the way to that screen, and
 * Pages turns the pairs into pages. Page starts at the stage list with the save that Player fills
 * in, follows the way and takes the picture. Stage, Daily and EndOfRun return the game they were
 * given, so a further step can be chained to them.
 */
using Shogi.Game.Store;
using Shogi.Game.Tests.Tsume;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The mating problems as the running game shows them.</summary>
public class TsumeSheet : IScreenSheet
{
    private static readonly (string Name, Action<Headless> Go)[] Views =
    [
        ("stages", static _ => { }),
        ("stages-reached", static game => game.Find<StageSelectScreen>().Manager.ReachRates.Initialize(new() { stage_progress_3 = [.. Enumerable.Repeat(12.345f, 101)] })),
        ("favourites", static game => game.Tap("tsume.favorites")),
        ("history", static game => game.Tap("tsume.history")),
        ("calendar", Calendar),
        ("solved", static game => Stage(game).Solve()),
        ("failed", static game => Stage(game).Fail()),
        ("unlock", static game => Stage(game).Tap("tsume.answer")),
        ("answer", static game =>
        {
            game.Tap(game.Find<UiTabs>().Children[(int)Difficulty.Hard]);
            // Player marks set 2 as cleared up to 10030, so 10031 is the next problem there.
            // NextBoard wraps the tap because it brings up a new board.
            game.NextBoard(() => game.Tap("stage.10031"));
            game.Tap("tsume.answer");
            game.Tap("tsume.answer.pay");
        }),
        ("daily", static game => Daily(game).Solve()),
        ("tutorial-text", static game => game.NextBoard(() => game.Tap("tsume.learn"))),
        ("tutorial", static game =>
        {
            game.NextBoard(() => game.Tap("tsume.learn"));
            game.Read();
            // Touches the square that the first move of the solution starts from, once the text
            // has been read.
            game.Touch(Solving.Problem.Origin(Solving.Problem.lastTeBuf[0]));
        }),
        ("daily-end", static game => EndOfRun(game)),
        ("daily-reward", static game =>
        {
            EndOfRun(game).Tap("tsume.daily.collect");
            game.Wait(1.5);
        }),
    ];

    public IEnumerable<ScreenPage> Pages => Views.Select(static view => Page(view.Name, view.Go));

    private static Headless Stage(Headless game)
    {
        // One past the 236 that Player stores as cleared in set 1.
        game.NextBoard(() => game.Tap("stage.237"));
        return game;
    }

    private static Headless Daily(Headless game)
    {
        game.NextBoard(() => game.Tap("daily.start"));
        return game;
    }

    private static Headless EndOfRun(Headless game)
    {
        Daily(game);
        // There is a current mode only once Daily has started the run, and the cast fails for any
        // other kind of mode.
        var run = ((DailyMode)TsumeMode.Current!).Run;
        run.Pass(370);
        while (run.DailyNowTurn < DailyRun.DailyStageMax - 2) run.Advance();
        // The loop above stops two turns short of the maximum, which leaves only the end of the
        // run to be solved here.
        game.SolveRun();
        return game;
    }

    private static void Calendar(Headless game)
    {
        // Adds today's stamp, as those from Player end yesterday. Saved before the way back to the
        // title, so that the calendar opens with it.
        new DailyStamp(Difficulty.Normal, 372).Save(LoginTimer.NowDateTime);
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Title);
        game.Tap("tsume.daily");
    }

    private static ScreenPage Page(string name, Action<Headless> go) => new("tsume-" + name, camera =>
    {
        using var game = Solving.AtStages(Player, camera.Player());
        go(game);
        game.Wait(.8);
        camera.Take(game);
    });

    private static void Player()
    {
        (SaveData.Diamond, SaveData.DailyTsumeSetting, SaveData.DailyTsumeHelpCheck, StageSelectManager.CurrentTabIndex) = (120, 1, 1, 1);
        foreach (var (set, cleared, favorites) in ((int, int, string)[])[(0, 412, "12_340"), (1, 236, "15_207_237"), (2, 10030, "8_10002")])
        {
            SaveData.SetStageClear(set, cleared);
            SaveData.SetTsumeFavoritesStage(set, favorites);
        }
        // Stages 23 to 230 in steps of 23, with the difficulty going round 1, 2, 0.
        for (int i = 1; i <= 10; i++) IncorrectStageHistory.Add(new((Difficulty)(i % 3), 23 * i));
        // From an odd day the step is 2, so this stamps days 1, 3, 5 up to 23 ago and leaves gaps
        // in the calendar. Yesterday gets 231.
        for (int ago = 1; ago < 25; ago += 1 + ago % 2) new DailyStamp((Difficulty)(ago % 3), 200 + 31 * ago).Save(LoginTimer.NowDateTime.AddDays(-ago));
    }
}
