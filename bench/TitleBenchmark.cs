using System.Collections;
using Shogi.Game.Shell;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>What the full title costs in a real window: under 5 % of a core while its banners slide, under 3 % at rest.</summary>
internal sealed class TitleBenchmark : IBenchmark
{
    public string Name => "title";

    public void Run() => GameWindow.Run(static (app, _) => Watch(app));

    private static IEnumerator Watch(App app)
    {
        yield return GameWindow.Settle();
        // Meanwhile the runtime compiles the frame's code for good.
        yield return Wait.RealSeconds(15);
        var slider = app.Scenes.Root!.Tree().OfType<BannerSlideController>().Single();
        // Two rests and two slides.
        yield return GameWindow.TellLoad($"the title with {slider.Children.Count(static slide => slide.Children[0].Active)} sliding banners", 8.8);
        slider.RefreshActiveBanners();
        slider.StopSlideLoop();
        yield return GameWindow.TellLoad("the title at rest", 6);
    }
}
