/*
 * Tests what surrounds the game at start and at failure: command line parsing, the log file and
 * crash reports. Each test writes into its own temporary folder, and the limits on size and number
 * are checked on the files left there.
 */
namespace Shogi.Stage.Tests.Hosting;

public sealed class ProgramTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("shogi-program-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// A profile of "error" marks arguments that must be refused. Null and a size of 0 by 0 stand
    /// for options not given.
    /// </summary>
    [Theory]
    [InlineData("", null, 0, 0)]
    [InlineData("--size 480x320", null, 480, 320)]
    [InlineData("--profile /a/b --size 720x1280", "/a/b", 720, 1280)]
    [InlineData("--size 720", "error", 0, 0)]
    [InlineData("--size 0x-5", "error", 0, 0)]
    [InlineData("--profile", "error", 0, 0)]
    [InlineData("--colour red", "error", 0, 0)]
    public void CommandLineIsReadOrRefused(string text, string? profile, int width, int height)
    {
        string[] arguments = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (profile == "error") Assert.Throws<FormatException>(() => CommandLine.Parse(arguments));
        else Assert.Equal(new CommandLine(profile is null ? null : Path.GetFullPath(profile), width, height), CommandLine.Parse(arguments));
    }

    [Fact]
    public void LogStaysSmallAndKeepsTheFirstOfManyEqualLines()
    {
        // Standard error belongs to the whole process, so it is silenced during the flood of lines
        // and put back afterwards.
        var terminal = Console.Error;
        Console.SetError(TextWriter.Null);
        using (new LogFile(_folder))
        {
            for (int i = 0; i < 1000; i++) Log.Info("the same");
            Log.Info("another");
        }
        string[] lines = File.ReadAllLines(Path.Combine(_folder, "log.txt"));
        // The first equal line, one line counting the other 999, and "another".
        Assert.Equal(3, lines.Length);
        Assert.Contains("999", lines[1], StringComparison.Ordinal);

        // 30 lines of 50,000 characters are about 1.5 MB, far above what the two files together
        // may hold, so old text has to be dropped.
        using (new LogFile(_folder))
            for (int i = 0; i < 30; i++) Log.Info(i + new string('x', 50_000));
        Console.SetError(terminal);
        Assert.Equal(["log.old.txt", "log.txt"], Directory.GetFiles(_folder).Select(Path.GetFileName).Order());
        Assert.All(Directory.GetFiles(_folder), path => Assert.InRange(new FileInfo(path).Length, 0, 400_000));
    }

    [Fact]
    public void LogOnAFullDiskEndsQuietly()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only there is a disk that is always full");
        File.CreateSymbolicLink(Path.Combine(_folder, "log.txt"), "/dev/full");
        // Dispose runs twice here, once under Record.Exception and once by the using, and neither
        // may throw.
        using var log = new LogFile(_folder);
        Log.Info("no room");
        Log.Info("no room");
        Assert.Null(Record.Exception(log.Dispose));
    }

    [Fact]
    public void OnlyTheLatestCrashesAreKept()
    {
        for (int i = 0; i < 9; i++) File.WriteAllText(Path.Combine(_folder, $"crash-20200101-00000{i}.txt"), "");
        string path = CrashReport.Write(_folder, "shogi 1", new InvalidOperationException("why"))!;
        Assert.Contains("why", File.ReadAllText(path), StringComparison.Ordinal);
        // Ten reports were there with the new one, so the oldest five went.
        Assert.Equal(5, Directory.GetFiles(_folder).Length);
        // A report that can't be written gives null, so that a crash is not followed by another.
        Assert.Null(CrashReport.Write(Path.Combine(_folder, "missing"), "shogi 1", new InvalidOperationException()));
    }
}
