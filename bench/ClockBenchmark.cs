using System.Collections;
using Shogi.Game.LocalGame;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>What a game costs in a real window while a clock runs and nobody moves. The target is under 8 % of a core.</summary>
internal sealed class ClockBenchmark : IBenchmark
{
    public string Name => "clock";

    public void Run() => GameWindow.Run(static (app, _) => Watch(app));

    private static IEnumerator Watch(App app)
    {
        CPUTimer.TimeLimitSetting = 2;
        yield return GameWindow.Settle();
        yield return GameWindow.Click("title.computer", "setup.persons", "setup.start");
        // Meanwhile the runtime compiles the frame's code for good.
        yield return Wait.RealSeconds(15);
        yield return GameWindow.TellLoad("a running clock", 8);
        yield return GameWindow.Click("7g", "7f");
        yield return Wait.RealSeconds(1);
        yield return GameWindow.Click("3c");
        yield return Wait.RealSeconds(5);
        yield return GameWindow.TellLoad("the same with a piece that stands chosen", 8);

        app.Scenes.Load(Scene.Title);
        var friend = new Friend();
        yield return friend.Meet();
        yield return Wait.RealSeconds(15);
        yield return GameWindow.TellLoad("a running clock online, with the hub and the opponent in the same process", 8);
        yield return friend.Part();
    }
}
