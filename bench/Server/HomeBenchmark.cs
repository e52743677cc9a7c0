/*
 * Runs the published game as a child process in two ways and prints medians. Alone loads this
 * assembly into it as a startup hook, which starts only the server, prints three numbers and
 * exits. Title starts the whole game on a new profile and watches its error output for the request
 * that marks the title. All folders lie under one scratch folder, which is deleted at the end.
 */
using System.Diagnostics;

namespace Shogi.Bench;

/// <summary>The server inside: from its start to its first five answers, and how long a new player waits for the title with it.</summary>
internal sealed class HomeBenchmark : IBenchmark
{
    private const int Runs = 7;

    public string Name => "home";

    public void Run()
    {
        if (Published.Game is not { } game)
        {
            Console.WriteLine("This needs the published game: start it with bench/run");
            return;
        }
        var scratch = Directory.CreateTempSubdirectory("shogi-home-");
        string Folder(string name) => Path.Combine(scratch.FullName, name);
        // Both passes use the same folders server0 to server6, so the second pass starts on what
        // the first one left there.
        foreach (string start in (string[])["first", "second"])
        {
            int[][] runs = [.. Enumerable.Range(0, Runs).Select(run => Alone(game, Folder($"server{run}")))];
            // Column 0 is the elapsed time, 1 the processor time and 2 the memory, in the order in
            // which the hook prints them. Of seven sorted runs the element at index 3 is the
            // median.
            int Median(int column) => runs.Select(run => run[column]).Order().ElementAt(Runs / 2);
            Console.WriteLine($"{start} start to five answers: {Median(0)} ms (best {runs.Min(static run => run[0])}), {Median(1)} ms of processor time, {Median(2)} MB more");
        }
        // A run without a title gives -1 and sorts to the front, so looking at waits[0] is enough
        // to notice even one failure.
        long[] waits = [.. Enumerable.Range(0, Runs).Select(run => Title(game, Folder($"profile{run}"))).Order()];
        Console.WriteLine(waits[0] < 0
            ? "The game shows no title: is there a display?"
            : $"a new profile to the title, registered and with the settings: {waits[Runs / 2]} ms (best {waits[0]})");
        scratch.Delete(recursive: true);
    }

    private static int[] Alone(string game, string folder)
    {
        using var process = Process.Start(new ProcessStartInfo(game)
        {
            RedirectStandardOutput = true,
            Environment = { ["DOTNET_STARTUP_HOOKS"] = typeof(HomeBenchmark).Assembly.Location, [StartupHook.FolderVariable] = folder },
        })!;
        // Reads to the end before waiting: a child whose output pipe is full would never exit.
        string told = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return [.. told.Trim().Split(' ').Select(StringHandler.ToInt)];
    }

    /// <summary>The title asks for the settings once it has been built.</summary>
    private static long Title(string game, string profile)
    {
        var watch = Stopwatch.StartNew();
        using var process = Process.Start(new ProcessStartInfo(game, ["--profile", profile]) { RedirectStandardError = true })!;
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        // Killing the game after 20 seconds closes its error output, so ReadLine gives null, the
        // loop ends and the result stays -1.
        using var ending = patience.Token.Register(process.Kill);
        long waited = -1;
        while (waited < 0 && process.StandardError.ReadLine() is { } line)
            if (line.Contains("/GetGeneralList 200", StringComparison.Ordinal)) waited = watch.ElapsedMilliseconds;
        process.Kill();
        process.WaitForExit();
        return waited;
    }
}
