using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Starts an app in a window, with everything a program on a desktop needs around it.</summary>
public static class Desktop
{
    /// <summary>Returns the process's exit code.</summary>
    public static int Run(string name, string id, string version, string[] arguments, SceneRegistry scenes, Action<App> begin)
    {
        Surroundings.Prepare();
        CommandLine line;
        try
        {
            line = CommandLine.Parse(arguments);
        }
        catch (FormatException exception)
        {
            Console.Error.WriteLine($"{exception.Message}\n{CommandLine.Help}");
            return 2;
        }
        string folder = line.Profile ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), id);
        using var preferences = new FilePreferences(folder);
        using var host = new WindowHost(name, id, version, folder, preferences, new SKSizeI(line.Width, line.Height));
        var app = new App(host, host.Sound, preferences, scenes);
        begin(app);
        host.Run(app);
        app.Close();
        return 0;
    }
}
