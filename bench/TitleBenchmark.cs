using System.Collections;
using System.Diagnostics;
using Shogi.Game.Shell;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>What the full title costs in a real window while its banners slide and its clocks run. The target is under 5 % of a core.</summary>
internal sealed class TitleBenchmark : IBenchmark
{
    public string Name => "title";

    public void Run() => GameWindow.Run(static (app, _) => Watch(app));

    private static IEnumerator Watch(App app)
    {
        yield return GameWindow.Click("common.skip");
        DailyFortune.Draw(Random.Shared);
        // Meanwhile the runtime compiles the frame's code for good.
        yield return Wait.RealSeconds(18);
        var slider = app.Scenes.Root!.Tree().OfType<BannerSlideController>().Single();
        Console.WriteLine($"{slider.Children.Count(static slide => slide.Children[0].Active)} banners");
        for (int round = 0; round < 3; round++)
        {
            var (before, watch) = (Environment.CpuUsage.TotalTime, Stopwatch.StartNew());
            // Two rests and two slides.
            yield return Wait.RealSeconds(8.8);
            Console.WriteLine($"the title: {(Environment.CpuUsage.TotalTime - before) / watch.Elapsed:P1} of a core");
        }
    }
}
