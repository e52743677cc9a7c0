using System.Collections;
using Shogi.Game;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Bench;

/// <summary>The whole game in a real window of 720 x 1280, with a routine in the player's place.</summary>
internal static class GameWindow
{
    public static void Run(Func<App, WindowHost, IEnumerator> player)
    {
        // Waiting for the display's own rhythm is no work.
        Environment.SetEnvironmentVariable("vblank_mode", "0");
        Game.Shell.TitleManager.Greets = false;
        var preferences = new MemoryPreferences();
        var folder = Directory.CreateTempSubdirectory("shogi-bench-");
        Log.Echo = false;
        Log.Written += TellErrors;
        try
        {
            using var host = new WindowHost("bench", "shogi-bench", "1", folder.FullName, preferences, new SKSizeI(App.CanvasWidth, App.CanvasHeight));
            var app = new App(host, new SilentSound(), preferences, Features.Scenes());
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
        folder.Delete(recursive: true);

        IEnumerator Play(App app, WindowHost host)
        {
            try { yield return player(app, host); }
            finally { host.Quit(); }
        }
    }

    /// <summary>Waits until a text key, a name or a square can be reached, in the given state if there is one.</summary>
    public static IEnumerator Await(string what, string? state = null, Action<Sighting>? then = null)
    {
        for (double end = App.Current.Clock.RealTime + 60; App.Current.Clock.RealTime < end;)
        {
            yield return Wait.RealSeconds(.05);
            if (new SightSearch(App.Current, Localization.TextOrNull).Find(what) is not [{ Ready: true } seen, ..] || (state ?? seen.State) != seen.State) continue;
            then?.Invoke(seen);
            yield break;
        }
        Console.WriteLine($"{what} has not come");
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

    private static void TellErrors(LogLevel level, string text)
    {
        if (level == LogLevel.Error) Console.Error.WriteLine(text);
    }
}
