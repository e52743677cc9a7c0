/*
 * Opens the avatar shop twice in a running game window and prints the time to build it, the work
 * per frame while scrolling, and the growth in memory. Browse is a coroutine that the window
 * advances, a yield of null letting one frame pass. For each visit it loads the scene and hands
 * over to ScrollThroughAllTabs, which goes through every tab from top to bottom so that each tile
 * comes into sight.
 */
using System.Collections;
using System.Diagnostics;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>The shop in a real window: built within 0.2 s, scrolled at under 8 ms a frame, and all its tiles seen for under 60 MB.</summary>
internal sealed class ShopBenchmark : IBenchmark
{
    /// <summary>Six rows a second, as a wheel that is kept turning.</summary>
    private const float StepAFrame = 15;

    public string Name => "shop";

    public void Run() => GameWindow.Run(Browse);

    private static IEnumerator Browse(App app, WindowHost host)
    {
        yield return GameWindow.Settle();
        // Taken once, before the first visit, so the figure after the second visit contains the
        // growth of both.
        long before = Environment.WorkingSet;
        foreach (string visit in (string[])["first", "second"])
        {
            var watch = Stopwatch.StartNew();
            app.Scenes.Load(Scene.AvatarShop);
            // The load is followed by two frames before the watch is read, so that the scene has
            // been both built and drawn.
            yield return null;
            yield return null;
            Console.WriteLine($"{visit} visit: built and drawn in {watch.ElapsedMilliseconds} ms");
            // While a gacha is held, a click on this button is needed to get to the shop's tabs
            // and list.
            if (Game.Shop.GachaEventManager.Held is not null) yield return GameWindow.Click("gacha.toShop");
            yield return ScrollThroughAllTabs(app, host);
            Console.WriteLine($"every tile seen: {(Environment.WorkingSet - before) / 1_000_000} MB more than on the title");
        }
    }

    private static IEnumerator ScrollThroughAllTabs(App app, WindowHost host)
    {
        T Find<T>() => app.Persistent.Parent!.Tree().OfType<T>().First();
        var (tabs, list) = (Find<UiTabs>(), Find<UiList>());
        var (times, changes) = (new List<double>(), new List<double>());
        for (int tab = 0; tab < tabs.Count; tab++)
        {
            tabs.Choose(tab);
            yield return null;
            // Kept apart from the scrolling times, as the frame after a change of tab has to set
            // up the new list.
            changes.Add(host.Work.TotalMilliseconds);
            yield return Wait.RealSeconds(.3);
            // A list that fits its window has no range and adds no scrolling frames. Offset and
            // Range are read anew each frame.
            while (list.Offset < list.Range)
            {
                list.Offset += StepAFrame;
                yield return null;
                times.Add(host.Work.TotalMilliseconds);
            }
        }
        times.Sort();
        Console.WriteLine($"another tab: at most {changes.Max():F0} ms; scrolling: {times[times.Count / 2]:F1} ms a frame, on average {times.Average():F1}, "
            + $"one in twenty over {times[times.Count * 19 / 20]:F1}, the worst {times[^1]:F1}");
    }
}
