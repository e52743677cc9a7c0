/*
 * Visits each scene but the start scene twice in one window and prints the second visit beside the
 * build time of the first. WayTo runs as a routine of its own and leads to the scene, while Visit
 * waits for the Loaded event that tells of its arrival. Then Visit collects the work time of 110
 * frames. A scene that does not come, or does not stay, ends the run with an exception.
 */
using System.Collections;
using Shogi.Game;
using Shogi.Game.Help;
using Shogi.Game.Online;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>Builds every screen of the game in a real window of 720 x 1280, for a player with records, and draws it again and again.</summary>
internal sealed class ScreensBenchmark : IBenchmark
{
    private const int Warmup = 50, Frames = 60;

    /// <summary>
    /// Shared by both routines: WayTo meets the friend to reach the online game, and Visit parts
    /// from it after measuring, which leaves the record that the online review opens.
    /// </summary>
    private readonly Friend _friend = new();

    public string Name => "screens";

    public void Run() => GameWindow.Run(Visit);

    private IEnumerator Visit(App app, WindowHost host)
    {
        yield return GameWindow.Settle();
        RecordsBenchmark.Fill();
        // The review needs the game that has been played online.
        string[] scenes = [.. Features.Scenes().Names.Where(static scene => scene != Scene.Start).OrderBy(static scene => scene == Scene.OnlineKansouGame)];
        // The first visit of a screen also loads its code and its pictures.
        var firstVisits = new Dictionary<string, double>();
        (string Scene, long Frame) loaded = default;
        // An online game loaded while no match is on is noted under an empty name, which matches
        // no scene, so the wait goes on.
        app.Scenes.Loaded += scene => loaded = (scene == Scene.OnlineGame && !OnlineManager.IsMatching ? "" : scene, app.Clock.Frame);
        foreach (string scene in scenes.Concat(scenes))
        {
            // Cleared before the way starts, so that an earlier arrival cannot be taken for this
            // one.
            loaded = default;
            var way = app.Persistent.Run(WayTo(scene));
            // The second condition waits one frame beyond the load, so that the first sample
            // covers the frame in which the scene was built.
            for (double end = app.Clock.RealTime + 30; loaded.Scene != scene || loaded.Frame == app.Clock.Frame;)
            {
                if (app.Clock.RealTime > end) throw new TimeoutException($"The way to {scene} has led to {app.Scenes.Active}");
                yield return null;
            }
            var times = new List<double>();
            while (times.Count < Warmup + Frames)
            {
                // The sample comes before the yield, so times[0] belongs to the loading frame.
                // Touch asks for a new picture each time, as a screen at rest would give nothing
                // to measure.
                times.Add(host.Work.TotalMilliseconds);
                App.Touch();
                yield return null;
            }
            if (app.Scenes.Active != scene) throw new InvalidOperationException($"{scene} has led on to {app.Scenes.Active}");
            // The way may still have steps to do after its scene has loaded, such as beginning the
            // online game, and they must be over before the friend parts.
            yield return way;
            if (scene == Scene.OnlineGame) yield return _friend.Part();
            // Some of a screen is built only in its first step.
            double built = times[0] + times[1];
            // TryAdd succeeds only on the first visit, which is stored without a report; the
            // second fails here and goes on to print both.
            if (firstVisits.TryAdd(scene, built)) continue;
            // Leaves out the 50 warm-up frames and sorts the other 60, so index 30 is the median
            // and index 57 the bound for one in twenty.
            double[] later = [.. times.Skip(Warmup).Order()];
            Console.WriteLine($"{scene}: built and drawn in {firstVisits[scene]:F0} ms, again in {built:F0} ms; {later[Frames / 2]:F1} ms a frame, "
                + $"one in twenty over {later[Frames * 19 / 20]:F1} ms");
        }
    }

    /// <summary>Some screens must be handed what they show.</summary>
    private IEnumerator WayTo(string scene)
    {
        // The default loads a scene directly. The other cases go through the game's own entry
        // points, which supply the stage, record or match, and some need a click before the scene
        // appears.
        switch (scene)
        {
            case Scene.TumeshogiGame: StageSelectManager.StageStart(new(Difficulty.Hard, 1)); break;
            case Scene.KifuPlay: KifuPlaySetUpManager.KifuPlayGo(1); break;
            case Scene.KansouGame: KansouGameController.Open(KifuLocalUserDataManager.KifuLoad(1)!); break;
            case Scene.OnlineGame: yield return _friend.Meet(); break;
            case Scene.JosekiLearn:
                HelpManager.Open(HelpManager.TransitionType.BeginnerMission, HelpManager.HelpModeType.Joseki);
                yield return Wait.While(static () => SceneChanger.IsChanging);
                yield return GameWindow.Click("UiHeroCard");
                break;
            case Scene.OnlineKansouGame:
                RecordHistory.OpenOnlineRecordScene();
                yield return GameWindow.Click("browser.replay");
                break;
            default: App.Current.Scenes.Load(scene); break;
        }
    }
}
