using System.Diagnostics;
using Shogi.Game;
using Shogi.Game.Shell;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>Builds every screen of the game in a real window of 720 x 1280, and draws it again and again.</summary>
internal sealed class ScreensBenchmark : IBenchmark
{
    private const int Warmup = 80, Frames = 120;

    public string Name => "screens";

    public void Run() => GameWindow.Run(Visit);

    private static System.Collections.IEnumerator Visit(App app, WindowHost host)
    {
        var scenes = Features.Scenes().Names;
        yield return GameWindow.Click("common.skip");
        // The first visit of a screen also loads its code and its pictures.
        var firstVisits = new Dictionary<string, double>();
        foreach (var (round, scene) in scenes.Select(scene => (1, scene)).Concat(scenes.Select(scene => (2, scene))))
        {
            long clicked = Stopwatch.GetTimestamp();
            app.Scenes.Load(scene);
            yield return null;
            double built = Stopwatch.GetElapsedTime(clicked).TotalMilliseconds;
            firstVisits.TryAdd(scene, built);
            var times = new List<double>();
            for (int i = 0; i < Warmup + Frames; i++)
            {
                App.Touch();
                yield return null;
                if (i >= Warmup) times.Add(host.Work.TotalMilliseconds);
            }
            times.Sort();
            if (round == 1) continue;
            Console.WriteLine($"{scene}: built and drawn in {firstVisits[scene]:F0} ms, again in {built:F0} ms; {times[Frames / 2]:F1} ms a frame, "
                + $"one in twenty over {times[Frames * 19 / 20]:F1} ms{(app.Scenes.Active == scene ? "" : $" (it has led to {app.Scenes.Active})")}");
        }
    }
}
