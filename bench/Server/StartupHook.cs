using System.Diagnostics;
using Shogi.Bench;
using Shogi.Game.Store;
using Shogi.Server.Hosting;

/// <summary>
/// The runtime calls this before the published game's own start, when <see cref="HomeBenchmark"/> asks it to: so the server that is measured is the
/// one compiled ahead, with nothing beside it. The runtime demands this name, outside any namespace.
/// </summary>
internal static class StartupHook
{
    public const string FolderVariable = "SHOGI_BENCH_FOLDER";

    public static void Initialize()
    {
        // The game has loaded the system's tables of languages before it starts its server, and does so without one too.
        DateTimeConverter.UseEverywhere();
        var (memory, processor, watch) = (Environment.WorkingSet, Environment.CpuUsage.TotalTime, Stopwatch.StartNew());
        Answer().GetAwaiter().GetResult();
        Console.WriteLine($"{watch.ElapsedMilliseconds} {(int)(Environment.CpuUsage.TotalTime - processor).TotalMilliseconds} {(Environment.WorkingSet - memory) / 1_000_000}");
        Environment.Exit(0);
    }

    private static async Task Answer()
    {
        var host = await ServerHost.Start(new ServerOptions(Environment.GetEnvironmentVariable(FolderVariable)!) { ChecksFile = true });
        using var caller = new Caller($"http://127.0.0.1:{host.Port}");
        string? secret = await caller.Call("/User/Register", "language=English&appVer=5.9.0&model=bench", null);
        await Task.WhenAll(Caller.Visit.Skip(1).Select(call => caller.Call(call.Path, call.Form, secret)));
    }
}
