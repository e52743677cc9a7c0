using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Shogi.Bench;

/// <summary>Starts the published game: how long until the first screen can be used, and what it costs while nobody touches it.</summary>
internal sealed partial class StartBenchmark : IBenchmark
{
    public string Name => "start";

    public void Run()
    {
        string? program = Published.Game;
        if (program is null || !OperatingSystem.IsLinux())
        {
            Console.WriteLine("This needs the published game: start it with bench/run");
            return;
        }
        var profile = Directory.CreateTempSubdirectory("shogi-start-");
        // The first start fills caches of the system and is not what people wait for every day.
        var times = Enumerable.Range(0, 6).Select(_ => Start(program, profile.FullName, rest: 0)).ToArray();
        if (times.Any(double.IsNaN)) Console.WriteLine("The game shows no picture: is there a display?");
        else
        {
            Console.WriteLine($"first picture: {times[0]:F0} ms the first time, then {times.Skip(1).Order().ElementAt(2):F0} ms");
            Start(program, profile.FullName, rest: 10);
        }
        profile.Delete(recursive: true);
    }

    private static double Start(string program, string profile, int rest)
    {
        string log = Path.Combine(profile, "log.txt");
        File.Delete(log);
        using var game = Process.Start(new ProcessStartInfo(program, ["--profile", profile]) { RedirectStandardError = true })!;
        game.ErrorDataReceived += static (_, _) => { };
        game.BeginErrorReadLine();
        double shown = double.NaN;
        for (var waited = Stopwatch.StartNew(); double.IsNaN(shown) && waited.Elapsed.TotalSeconds < 15 && !game.HasExited; Thread.Sleep(50))
            if (File.Exists(log) && FirstPicture().Match(Read(log)) is { Success: true } match) shown = double.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture);
        if (rest > 0)
        {
            Thread.Sleep(5000);
            game.Refresh();
            var before = game.TotalProcessorTime;
            Thread.Sleep(rest * 1000);
            game.Refresh();
            Console.WriteLine($"at rest: {(game.TotalProcessorTime - before).TotalSeconds / rest:P1} of a core, {game.WorkingSet64 / 1_000_000} MB");
        }
        if (!game.HasExited) Process.Start("kill", game.Id.ToString(CultureInfo.InvariantCulture)).WaitForExit();
        game.WaitForExit();
        return shown;
    }

    private static string Read(string path)
    {
        using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }

    [GeneratedRegex(@"First picture after (\d+) ms")]
    private static partial Regex FirstPicture();
}
