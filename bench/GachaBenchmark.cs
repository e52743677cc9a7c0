/*
 * Plays two performances of ten cards in the real window and collects the host's work time for
 * each frame. Sampling covers one second of the waiting box, then everything from the click until
 * the phase is Finished. The sorted samples give the median, the slow frames and the worst one.
 */
using System.Collections;
using Shogi.Game.Shop;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>The performance of ten draws in a real window, from the waiting box to the last card: 60 frames a second leave 16.7 ms for one.</summary>
internal sealed class GachaBenchmark : IBenchmark
{
    public string Name => "gacha";

    public void Run() => GameWindow.Run(Draw);

    private static IEnumerator Draw(App app, WindowHost host)
    {
        yield return GameWindow.Settle();
        foreach (int first in (int[])[653, 701])
        {
            // Mixes the cases by index: i % 5 / 2 gives classes 0, 0, 1, 1, 2 and over again, and
            // each third card from i = 0 has false and 2 where the others have true and 0. Card 6,
            // for instance, gets class 0, false and 2.
            GachaResult[] results = [.. Enumerable.Range(0, 10).Select(i => new GachaResult(GachaOffer.Part(first + i)!, (GachaClass)(i % 5 / 2), i % 3 > 0, i % 3 > 0 ? 0 : 2))];
            var show = new GachaPerformance(results, promotePercent: 100, app.Scenes.Root!.Children[0]);
            show.OpenOnce();
            yield return Wait.RealSeconds(.5);
            var (times, before) = (new List<double>(), Environment.CpuUsage.TotalTime);
            // The sample is added after the yield, when the frame has run.
            for (double start = app.Clock.RealTime; app.Clock.RealTime < start + 1; times.Add(host.Work.TotalMilliseconds)) yield return null;
            yield return GameWindow.Click("gacha.screen");
            for (; show.Now != GachaPerformance.Phase.Finished; times.Add(host.Work.TotalMilliseconds)) yield return null;
            times.Sort();
            Console.WriteLine($"{times.Count} frames: {times[times.Count / 2]:F1} ms a frame, one in twenty over {times[times.Count * 19 / 20]:F1}, the worst {times[^1]:F1}; "
                + $"{times.Count(static time => time > 1000 / 60.0)} over 16.7 ms; {(Environment.CpuUsage.TotalTime - before).TotalMilliseconds / times.Count:F1} ms of processor time a frame");
            show.Close();
            yield return Wait.RealSeconds(1);
        }
    }
}
