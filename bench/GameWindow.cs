using System.Collections;
using System.Diagnostics;
using Shogi.Game;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Bench;

/// <summary>The whole game in a real window of 720 x 1280, with sound, a profile on the disk and all that greets a player, and a routine in the player's place.</summary>
internal static class GameWindow
{
    public static void Run(Func<App, WindowHost, IEnumerator> player)
    {
        var folder = Directory.CreateTempSubdirectory("shogi-bench-");
        Run(player, folder.FullName);
        folder.Delete(recursive: true);
    }

    public static void Run(Func<App, WindowHost, IEnumerator> player, string profile)
    {
        // Waiting for the display's own rhythm is no work.
        Environment.SetEnvironmentVariable("vblank_mode", "0");
        using var preferences = new FilePreferences(profile);
        Log.Echo = false;
        Log.Written += TellErrors;
        try
        {
            using var host = new WindowHost("bench", "shogi-bench", "1", profile, preferences, new SKSizeI(App.CanvasWidth, App.CanvasHeight));
            var app = new App(host, host.Sound, preferences, Features.Scenes());
            Features.Begin(app);
            app.Persistent.Run(Play(app, host));
            host.Run(app);
            app.Close();
        }
        catch (NoWindowException exception)
        {
            Console.WriteLine(exception.Message);
        }
        Log.Written -= TellErrors;

        IEnumerator Play(App app, WindowHost host)
        {
            try { yield return player(app, host); }
            finally { host.Quit(); }
        }
    }

    /// <summary>Waits until a text key, a name or a square can be reached, in the given state if there is one. A dialog over it is closed.</summary>
    public static IEnumerator Await(string what, string? state = null, Action<Sighting>? then = null)
    {
        int covered = 0;
        for (double end = App.Current.Clock.RealTime + 60; App.Current.Clock.RealTime < end;)
        {
            yield return Wait.RealSeconds(.05);
            if (new SightSearch(App.Current, Localization.TextOrNull).Find(what) is not [var seen, ..]) continue;
            // A dialog that is only coming may yet show the very thing.
            covered = DialogOf(seen.Target) is { } over && over != DialogOf(seen.Node) ? covered + 1 : 0;
            if (covered % 8 == 7) DialogOpenClose.CloseTop();
            if (!seen.Ready || (state ?? seen.State) != seen.State) continue;
            then?.Invoke(seen);
            yield break;
        }
        Console.WriteLine($"{what} has not come; to be seen: {string.Join(" | ", Sight.All(App.Current).Where(static seen => !seen.Covered).Select(static seen => seen.Text))}");
        App.Current.Host.Quit();
    }

    public static IEnumerator Click(params string[] things)
    {
        foreach (string what in things)
        {
            yield return Await(what, then: static seen =>
            {
                App.Current.Input.PointerDown(0, seen.Middle);
                App.Current.Input.PointerUp(0, seen.Middle);
            });
        }
    }

    /// <summary>Through a new player's first steps and the pop-ups that follow, until the title is left in peace.</summary>
    public static IEnumerator Settle()
    {
        yield return Click("common.skip");
        do
        {
            yield return Await("title.computer");
            yield return Wait.RealSeconds(2);
        }
        while (DialogOpenClose.IsAnyOpen);
    }

    /// <summary>Tells three times what share of a core the whole process takes.</summary>
    public static IEnumerator TellLoad(string what, double seconds)
    {
        List<string> shares = [];
        for (int round = 0; round < 3; round++)
        {
            var (before, watch) = (Environment.CpuUsage.TotalTime, Stopwatch.StartNew());
            yield return Wait.RealSeconds(seconds);
            shares.Add($"{(Environment.CpuUsage.TotalTime - before) / watch.Elapsed:P1}");
        }
        Console.WriteLine($"{what}: {string.Join(", ", shares)} of a core");
    }

    private static Node? DialogOf(Node? node) => node is null or DialogOpenClose ? node : DialogOf(node.Parent);

    private static void TellErrors(LogLevel level, string text)
    {
        if (level == LogLevel.Error) Console.Error.WriteLine(text);
    }
}
