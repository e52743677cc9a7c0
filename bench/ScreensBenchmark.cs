using Shogi.Game;
using Shogi.Game.Shell;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Bench;

/// <summary>Draws every screen of the game again and again in a real window of 720 x 1280.</summary>
internal sealed class ScreensBenchmark : IBenchmark
{
    private const int Warmup = 80, Frames = 120;

    public string Name => "screens";

    public void Run()
    {
        // Waiting for the display's own rhythm is no work.
        Environment.SetEnvironmentVariable("vblank_mode", "0");
        var preferences = new MemoryPreferences();
        var folder = Directory.CreateTempSubdirectory("shogi-screens-");
        try
        {
            using var host = new WindowHost("bench", "shogi-bench", "1", folder.FullName, preferences, new SKSizeI(App.CanvasWidth, App.CanvasHeight));
            var app = new App(host, new SilentSound(), preferences, Features.Scenes());
            Features.Begin(app);
            app.Persistent.Run(Visit(app, host));
            host.Run(app);
            app.Close();
        }
        catch (NoWindowException exception)
        {
            Console.WriteLine(exception.Message);
        }
        folder.Delete(recursive: true);
    }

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
        host.Quit();
    }
}
