/*
 * Drives the tsume mode through a real window as a coroutine. It turns pages of the stage list 20
 * times, then plays 12 stages by feeding the solver's own hint back as the player's move. Frame
 * and transition times collect in four lists, which are printed as median and maximum once the
 * window run returns.
 */
using System.Collections;
using System.Diagnostics;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>Solves mates in five in a real window: how long "next" takes, and the frames while the defender and the answer are worked out.</summary>
internal sealed class TsumeBenchmark : IBenchmark
{
    /// <summary>
    /// Twelve stages from 10994 to 11005, so the run straddles 11000.
    /// </summary>
    private const int Stages = 12, First = 11000 - Stages / 2;

    private readonly List<double> _next = [], _answer = [], _defence = [], _pages = [];

    public string Name => "tsume";

    private static TumeshogiGameController Game => TsumeMode.Current!.Game;

    public void Run()
    {
        GameWindow.Run(Solve);
        Print("from \"next\" to the next board, fades included", _next);
        Print("frames while the answer is worked out", _answer);
        Print("frames while the defender thinks", _defence);
        Print("frames that show another page of stages", _pages);
    }

    private static void Print(string what, List<double> times)
    {
        if (times.Count == 0) return;
        // Sorting puts the median at Count / 2, for an even count the upper of the middle two, and
        // the longest at the end.
        times.Sort();
        Console.WriteLine($"{what}: {times[times.Count / 2]:F1} ms, the longest of {times.Count} {times[^1]:F1} ms");
    }

    private static IEnumerator Frames(WindowHost host, List<double> times, Func<bool> going)
    {
        // The condition is tested before each frame, so nothing is recorded if the work is already
        // done. The time is read after the yield, once a frame has passed.
        while (going())
        {
            yield return null;
            times.Add(host.Work.TotalMilliseconds);
        }
    }

    private IEnumerator Solve(App app, WindowHost host)
    {
        yield return Wait.Until(() => app.Scenes.Active == Scene.Title);
        SaveData.SetStageClear((int)Difficulty.Hard, First - 1);
        (SaveData.IsFirstFavoritesHelp, StageSelectManager.CurrentTabIndex) = (false, (int)Difficulty.Hard);
        app.Scenes.Load(Scene.StageSelect);
        for (int page = 0; page < 20; page++)
        {
            yield return Wait.RealSeconds(.2);
            app.Scenes.Root!.Tree().OfType<StageSelectScreen>().Single().Manager.LeftButton();
            yield return null;
            _pages.Add(host.Work.TotalMilliseconds);
        }

        StageSelectManager.StageStart(new(Difficulty.Hard, First));
        yield return Arrival(null);
        for (int stage = 0; stage < Stages; stage++)
        {
            Game.Answer.Show();
            while (!Game.gameEnd)
            {
                yield return Frames(host, _answer, static () => Game.HintTe is null);
                Game.Move(Game.HintTe!.Value);
                yield return Wait.While(static () => Game.komaMoving);
                // Ends when the game ends, the reply starts to move or the turn returns to the
                // player; the next wait lets that reply finish before gameEnd is tested again.
                yield return Frames(host, _defence, static () => !Game.gameEnd && !Game.komaMoving && !Game.IsPersonToMove);
                yield return Wait.While(static () => Game.komaMoving);
            }
            yield return Wait.RealSeconds(.5);
            // The old mode is kept so that Arrival can tell its successor from it. The half-second
            // pause above stays outside the measured time.
            var (watch, mode) = (Stopwatch.StartNew(), (StageMode)TsumeMode.Current!);
            mode.NextStage();
            yield return Arrival(mode);
            _next.Add(watch.Elapsed.TotalMilliseconds);
        }

        // The first test comes first for a reason: with null passed in, it keeps Game from being
        // read before a mode exists.
        static Wait Arrival(TsumeMode? left) => Wait.Until(() => TsumeMode.Current != left && Game.IsSetUp && ScreenFadeManager.Instance.Alpha == 0);
    }
}
