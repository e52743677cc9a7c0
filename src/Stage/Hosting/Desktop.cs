using System.Runtime.ExceptionServices;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Starts an app in a window, with everything a program on a desktop needs around it.</summary>
public static class Desktop
{
    /// <summary>Runs until the window closes and returns the process's exit code.</summary>
    /// <param name="name">Title of the window until the app gives it another.</param>
    /// <param name="id">Name of the data folder and of the window's class.</param>
    /// <param name="icon">Draws the window's icon, 128 x 128.</param>
    /// <param name="textOfKey">The text that a key stands for, null for what is no key: checks of the window ask for texts by their keys.</param>
    public static int Run(
        string name, string id, string version, string[] arguments, SceneRegistry scenes, Action<App> begin, Action<SKCanvas> icon, Func<string, string?> textOfKey)
    {
        if (arguments is ["--help"])
        {
            Terminal.Out.WriteLine(CommandLine.Help);
            return 0;
        }
        Surroundings.Prepare();
        CommandLine line;
        try
        {
            line = CommandLine.Parse(arguments);
        }
        catch (FormatException exception)
        {
            Terminal.Error.WriteLine($"{exception.Message}\n{CommandLine.Help}");
            return 2;
        }
        string folder = line.Profile ?? Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), id);
        var preferences = OpenProfile(name, folder);
        if (preferences is null) return 1;
        using var profile = preferences as IDisposable;
        using var log = new LogFile(folder);
        try
        {
            using var host = new WindowHost(name, id, version, folder, preferences, new SKSizeI(line.Width, line.Height)) { Icon = icon };
            host.CatchSignals();
            ExceptionHandling.SetUnhandledExceptionHandler(exception =>
            {
                host.Fail(exception);
                return true;
            });
            TaskScheduler.UnobservedTaskException += static (_, e) => Log.Error("A task failed that nobody waited for", e.Exception);
            var app = new App(host, host.Sound, preferences, scenes);
            app.Scenes.Loaded += static scene => Log.Info($"Scene {scene}");
            if (Environment.GetEnvironmentVariable(Watcher.Switch) == "1") app.Persistent.Attach(new Watcher(textOfKey));
            begin(app);
            host.Run(app);
            app.Close();
            if (host.Failure is null) return 0;
            ExceptionDispatchInfo.Throw(host.Failure);
        }
        catch (NoWindowException exception)
        {
            Log.Error(exception.Message);
        }
        catch (Exception exception)
        {
            Log.Error("The app has failed", exception);
            Notice.Crashed(name, CrashReport.Write(folder, $"{id} {version}", exception));
        }
        return 1;
    }

    /// <summary>Null, and the player has been told, when another process uses the profile or it can't be read.</summary>
    private static IPreferences? OpenProfile(string name, string folder)
    {
        try
        {
            return WritableOrNot(name, folder);
        }
        catch (UnreadableProfileException exception)
        {
            Notice.Unreadable(name, exception);
            return null;
        }
    }

    private static IPreferences? WritableOrNot(string name, string folder)
    {
        try
        {
            return new FilePreferences(folder);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            if (exception is IOException && CanWrite(folder))
            {
                Notice.InUse(name, folder);
                return null;
            }
            Log.Warning($"The profile cannot be written: {exception.Message}");
            return FilePreferences.ReadOnly(folder);
        }
    }

    private static bool CanWrite(string folder)
    {
        try
        {
            string probe = Path.Combine(folder, Path.GetRandomFileName());
            File.WriteAllText(probe, "");
            File.Delete(probe);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
