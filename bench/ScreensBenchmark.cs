using Shogi.Game;
using Shogi.Game.Shell;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>Draws every screen of the game again and again in a real window of 720 x 1280.</summary>
internal sealed class ScreensBenchmark : IBenchmark
{
    private const int Warmup = 80, Frames = 120;

    public string Name => "screens";

    public void Run() => GameWindow.Run(Visit);

    private static System.Collections.IEnumerator Visit(App app, WindowHost host)
    {
        var scenes = Features.Scenes().Names;
        // The first round only warms up what all screens share.
        foreach (var (round, scene) in scenes.Select(scene => (1, scene)).Concat(scenes.Select(scene => (2, scene))))
        {
            app.Scenes.Load(scene);
            var times = new List<double>();
            for (int i = 0; i < Warmup + Frames; i++)
            {
                App.Touch();
                yield return null;
                if (i >= Warmup) times.Add(host.Work.TotalMilliseconds);
            }
            times.Sort();
            if (round == 2) Console.WriteLine($"{scene}: {times[Frames / 2]:F1} ms a frame, one in twenty over {times[Frames * 19 / 20]:F1} ms");
        }
    }
}
