using System.Collections;
using System.Diagnostics;
using Shogi.Game.LocalGame;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>What a game costs in a real window while a clock runs and nobody moves. The target is under 8 % of a core.</summary>
internal sealed class ClockBenchmark : IBenchmark
{
    public string Name => "clock";

    public void Run() => GameWindow.Run(static (_, _) => Watch());

    private static IEnumerator Watch()
    {
        CPUTimer.TimeLimitSetting = 2;
        yield return GameWindow.Click("common.skip", "title.computer", "setup.persons", "setup.start");
        // Meanwhile the runtime compiles the frame's code for good.
        yield return Wait.RealSeconds(15);
        for (int round = 0; round < 3; round++)
        {
            var (before, watch) = (Environment.CpuUsage.TotalTime, Stopwatch.StartNew());
            yield return Wait.RealSeconds(10);
            Console.WriteLine($"a running clock: {(Environment.CpuUsage.TotalTime - before) / watch.Elapsed:P1} of a core");
        }
    }
}
