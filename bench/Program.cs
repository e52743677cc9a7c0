using System.Diagnostics;
using Shogi.Bench;

var known = typeof(IBenchmark).Assembly.GetTypes()
    .Where(type => type.IsClass && !type.IsAbstract && type.IsAssignableTo(typeof(IBenchmark)))
    .Select(type => (IBenchmark)Activator.CreateInstance(type)!)
    .OrderBy(benchmark => benchmark.Name, StringComparer.Ordinal)
    .ToList();
var chosen = args.Length == 0 ? known : known.Where(benchmark => args.Contains(benchmark.Name)).ToList();
if (chosen.Count < args.Length)
{
    Console.Error.WriteLine($"Known benchmarks: {string.Join(' ', known.Select(benchmark => benchmark.Name))}");
    return 2;
}

// Each in a process of its own: a game that has run leaves its statics, its memory and its way of resuming an await behind.
if (chosen is not [var only])
{
    return chosen.Count(benchmark =>
    {
        using var alone = Process.Start(Path.Combine(AppContext.BaseDirectory, "Shogi.Bench"), benchmark.Name);
        alone.WaitForExit();
        return alone.ExitCode != 0;
    });
}

// Long computing in the background waits while this file names a running process.
var quiet = Path.Combine(Path.GetTempPath(), "shogi-measuring");
File.WriteAllText(quiet, $"{Environment.ProcessId}");
Console.CancelKeyPress += (_, _) => File.Delete(quiet);
try
{
    Console.WriteLine($"== {only.Name}");
    only.Run();
}
finally { File.Delete(quiet); }
return 0;
