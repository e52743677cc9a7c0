/*
 * Checks the life of components, routines and scenes, and the way back from background work.
 * Components and routines write what happens to them into a list, and the tests step a Headless
 * game and compare the order. App.Load serves as the count of what is still held, so a leak shows
 * as a difference between two readings.
 */
using System.Collections;

namespace Shogi.Stage.Tests;

public class LifeTests
{
    /// <summary>
    /// Static because Attach&lt;Witness&gt;() has no way to hand over a list. Every Witness writes
    /// here, those of the scene test too, so a test that reads it has to clear it first.
    /// </summary>
    private static readonly List<string> Seen = [];

    private sealed class Witness : Component
    {
        protected override void Awake() => Seen.Add("awake");
        protected override void OnEnabled() => Seen.Add("enabled");
        protected override void Start() => Seen.Add("start");
        protected override void Step() => Seen.Add("step");
        protected override void LateStep() => Seen.Add("late");
        protected override void OnDisabled() => Seen.Add("disabled");
        protected override void OnDestroyed() => Seen.Add("destroyed");
    }

    [Fact]
    public void ComponentsLiveInOrder()
    {
        using var game = new Headless(new SceneRegistry());
        Seen.Clear();
        var node = new Node { Active = false };
        node.Attach<Witness>();
        game.App.Persistent.Add(node);
        game.Step();
        // Under an inactive node not even Awake runs, though the node has been added and a step
        // has passed.
        Assert.Empty(Seen);

        node.Active = true;
        // Switching on runs Awake and OnEnabled at once, while Start waits for the next step.
        Assert.Equal(["awake", "enabled"], Seen);
        game.Step();
        game.Step();
        node.Active = false;
        game.Step();
        node.Active = true;
        game.Step();
        node.Destroy();
        game.Step();
        // Start comes once, before the first Step, and not again after the second "enabled".
        // Destroying an active node disables it first, so "disabled" precedes "destroyed".
        Assert.Equal(["awake", "enabled", "start", "step", "late", "step", "late", "disabled", "enabled", "step", "late", "disabled", "destroyed"], Seen);
        Assert.False(node.Alive);
    }

    [Fact]
    public void RoutinesWaitNestAndEndWithTheirOwner()
    {
        using var game = new Headless(new SceneRegistry());
        var log = new List<string>();
        var node = game.App.Persistent.Add(new Node());
        var routine = node.Run(Outer());
        // Run carries a routine to its first yield at once, so "begin" is there before any step.
        Assert.Equal(["begin"], log);
        game.Wait(.45);
        Assert.Equal(["begin"], log);
        // That makes .55 s, past the wait of .5. The nested Inner runs to its end, and then Outer
        // goes on to "back".
        game.Wait(.1);
        Assert.Equal(["begin", "inner", "back"], log);
        node.Destroy();
        // Destroying the owner runs the routine's finally block at once, without another step.
        Assert.Equal("ended", log[^1]);
        Assert.True(routine.IsDone);

        Routine? self = null;
        self = game.App.Persistent.Run(StopsItself());
        game.Step();
        game.Step();
        Assert.True(self.IsDone);
        Assert.Equal("stopped", log[^1]);
        Assert.Equal(0, game.App.Load.Routines);
        Assert.Empty(game.Errors);

        IEnumerator Outer()
        {
            try
            {
                log.Add("begin");
                yield return Wait.Seconds(.5);
                yield return Inner();
                log.Add("back");
                yield return Wait.Until(() => false);
            }
            finally { log.Add("ended"); }
        }

        IEnumerator Inner()
        {
            log.Add("inner");
            yield break;
        }

        IEnumerator StopsItself()
        {
            try
            {
                // Run returns only after this first yield, so self is assigned by the time the
                // next line uses it.
                yield return null;
                // A routine that stops itself still runs up to its next yield; there it ends
                // through finally, and "went on" is never logged.
                self!.Stop();
                yield return null;
                log.Add("went on");
            }
            finally { log.Add("stopped"); }
        }
    }

    [Fact]
    public void AThousandScenesLeaveNothingBehind()
    {
        var scenes = new SceneRegistry();
        scenes.Add("a", Build);
        scenes.Add("b", Build);
        using var game = new Headless(scenes);
        game.App.Scenes.Load("a");
        game.Step();
        // Taken with scene "a" built and stepped once. The loop ends on i = 999, which loads "a"
        // again, so the two readings compare the same state.
        var before = game.App.Load;
        for (int i = 0; i < 1000; i++)
        {
            game.App.Scenes.Load(i % 2 == 0 ? "b" : "a");
            game.Step();
        }
        Assert.Equal(before, game.App.Load);
        Assert.Empty(game.Errors);

        static void Build(Node root)
        {
            var child = root.Add(new Node());
            child.Attach<Witness>();
            child.Run(Forever());
        }

        static IEnumerator Forever()
        {
            while (true) yield return null;
        }
    }

    [Fact]
    public void AwaitComesBackToTheFrameLoop()
    {
        using var game = new Headless(new SceneRegistry());
        int thread = Environment.CurrentManagedThreadId;
        // Doubles as the signal that the await has come back, 0 meaning not yet.
        int seen = 0;
        Ask();
        // The continuation needs the frame loop to run, so the game is stepped until it has
        // arrived, for at most one second.
        game.WaitFor(() => seen != 0, 1);
        Assert.Equal(thread, seen);

        async void Ask()
        {
            await game.App.Background.Run(() => Thread.Sleep(5));
            seen = Environment.CurrentManagedThreadId;
        }
    }
}
