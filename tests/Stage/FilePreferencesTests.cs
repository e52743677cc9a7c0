/*
 * Checks that a preferences folder survives restarts, damage, blocked writes, a second owner and a
 * killed process. Each test gets its own temporary folder, opens FilePreferences on it, often
 * disposes it, and opens it again to see what reached the disk. Time is mostly fed in through
 * Step, so delays of seconds cost nothing. Log lines about preferences are gathered in a list,
 * which lets tests assert that trouble was reported once or not at all. One test starts this same
 * test program as a second process, which shares the folder through an environment variable.
 */
using System.Diagnostics;
using System.Globalization;

namespace Shogi.Stage.Tests;

public sealed class FilePreferencesTests : IDisposable
{
    private const string WriterFolder = "SHOGI_TEST_PREFERENCES_WRITER";

    /// <summary>
    /// In the child process the variable names the parent's folder, so both work on the same files.
    /// Otherwise every test instance makes a folder of its own.
    /// </summary>
    private readonly string _folder = Environment.GetEnvironmentVariable(WriterFolder) ?? Directory.CreateTempSubdirectory("preferences").FullName;
    private readonly List<string> _log = [];

    /// <summary>
    /// This property hides System.IO.Path inside the class, which is why that type is written out
    /// in full here.
    /// </summary>
    private string Path => System.IO.Path.Combine(_folder, "preferences.txt");

    public FilePreferencesTests() => Log.Written += Listen;

    public void Dispose()
    {
        // The log event outlives the test, so without this the finished instance would go on
        // collecting lines from later tests.
        Log.Written -= Listen;
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void ACacheOutlivesTheProcessBesideTheValuesAndAFailedWriteLeavesNoOlderOne()
    {
        const string key = "tables@https://host:1";
        using (var written = new FilePreferences(_folder))
        {
            written.SetCache(key, "older");
            written.SetInt("coins", 1);
        }
        // Cached text is kept out of the preferences file itself.
        Assert.DoesNotContain("older", File.ReadAllText(Path), StringComparison.Ordinal);
        using var read = new FilePreferences(_folder);
        Assert.Equal(("older", ""), (read.GetCache(key), read.GetCache("tables")));
        // New content goes to a .new file first, so a directory of that name makes the next cache
        // write fail. Single also proves that one key made one cache file.
        Directory.CreateDirectory(Directory.GetFiles(System.IO.Path.Combine(_folder, "cache")).Single() + ".new");
        read.SetCache(key, "newer");
        // After the failed write the answer is empty, not "older": a stale cache must not pass for
        // the current one.
        Assert.Equal("", read.GetCache(key));
    }

    [Fact]
    public void EveryKindComesBackUnchanged()
    {
        // These need an exact round trip: 16777217 already rounds to 16777216 as a float, and NaN
        // compares equal here because the assertion uses Equals.
        var floats = new[] { 0.1f, -1e-38f, float.MaxValue, 16777217f, float.PositiveInfinity, float.NaN };
        // Each text also serves as its own key, so tabs, line breaks and backslashes have to be
        // escaped in both places. "end\t3" looks like the closing line of the file and must not be
        // taken for it.
        var texts = new[] { "", "飛車🐉", "a\tb\\t\r\nc\\", "end\t3", " ", "1_2,3" };
        using (var written = new FilePreferences(_folder))
        {
            written.SetInt("least", int.MinValue);
            for (int i = 0; i < floats.Length; i++) written.SetFloat("float" + i, floats[i]);
            foreach (var text in texts) written.SetText(text, text);
            // Half a surrogate pair has no UTF-8 form, so it comes back as the replacement
            // character U+FFFD.
            written.SetText("half a character", "\ud83d!");
            written.SetInt("gone", 1);
            written.Delete("gone");
        }
        using var read = new FilePreferences(_folder);
        Assert.Equal(int.MinValue, read.GetInt("least"));
        // The fallback of -7 is none of the stored values, so a lost entry can't pass unnoticed.
        Assert.Equal(floats, floats.Select((_, i) => read.GetFloat("float" + i, -7)));
        Assert.Equal(texts, texts.Select(text => read.GetText(text, "absent")));
        Assert.Equal("\ufffd!", read.GetText("half a character"));
        Assert.False(read.Has("gone"));
        Assert.Empty(_log);
    }

    [Fact]
    public void ManyChangesCostOneWriteSoonAfter()
    {
        using var preferences = new FilePreferences(_folder);
        for (int frame = 0; frame < 50; frame++)
        {
            preferences.SetInt("a" + frame, frame);
            preferences.SetInt("b" + frame, frame);
            preferences.Step(0.016);
        }
        // 50 frames of 0.016 s make 0.8 s of steady changes, none of which has caused a write yet.
        Assert.Equal(0, preferences.WriteCount);
        preferences.Step(0.3);
        for (int frame = 0; frame < 100; frame++) preferences.Step(0.1);
        Assert.Equal(1, preferences.WriteCount);

        for (int i = 0; i < 100; i++)
        {
            preferences.SetInt("hurried" + i, i);
            // FlushSoon only asks for a write: a hundred requests, one Step and a Flush together
            // add a single write to the count.
            preferences.FlushSoon();
        }
        preferences.Step(0.016);
        preferences.Flush();
        Assert.Equal(2, preferences.WriteCount);
        Assert.Contains("hurried99", File.ReadAllText(Path));
    }

    /// <summary>
    /// The number tells how many of the two values can be rescued. A last line without its line
    /// break may be cut short, so "Ha" is dropped; a missing end line loses nothing; one bad line
    /// costs only itself; and an unknown version in the header is still read.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("PNG\0\u0001\n\n", 0)]
    [InlineData("preferences 1\nint\tcoins\t1234\ntext\tname\tHa", 1)]
    [InlineData("preferences 1\nint\tcoins\t1234\ntext\tname\tHana\n", 2)]
    [InlineData("preferences 1\nint\tcoins\t1234\nint\tbad\t12x4\ntext\tname\tHana\nend\t3\n", 2)]
    [InlineData("preferences 2\nint\tcoins\t1234\nend\t1\n", 1)]
    public void DamagedFileIsKeptAndReadAsFarAsItGoes(string content, int values)
    {
        File.WriteAllText(Path, content);
        // The second start must find the same values and add no log line, so damage is reported
        // once and the rescued values last.
        for (int start = 1; start <= 2; start++)
        {
            using var preferences = new FilePreferences(_folder);
            Assert.Equal(values > 0 ? 1234 : 0, preferences.GetInt("coins"));
            Assert.Equal(values > 1 ? "Hana" : "", preferences.GetText("name"));
            Assert.Contains("preferences.txt.damaged1", Assert.Single(_log));
        }
        Assert.Equal(content, File.ReadAllText(Path + ".damaged1"));
    }

    [Fact]
    public void ASaveThatCannotBeReadIsNotDamagedAndKeepsItsPlace()
    {
        // No user can read this one, not even root.
        Directory.CreateDirectory(Path);
        Assert.Throws<UnreadableProfileException>(() => new FilePreferences(_folder));
        Assert.Throws<UnreadableProfileException>(() => FilePreferences.ReadOnly(_folder));
        // Nothing was renamed or set aside, unlike with a damaged file.
        Assert.Equal([Path], Directory.GetDirectories(_folder));
        Directory.Delete(Path);
        // This opens only if the two failed attempts above let go of the folder, since a profile
        // takes one owner at a time.
        using var preferences = new FilePreferences(_folder);
        Assert.Empty(preferences.Troubles);
    }

    [Fact]
    public void ProfileHasOneOwner()
    {
        using (var first = new FilePreferences(_folder))
        {
            first.SetInt("a", 1);
            first.Flush();
            // The second owner is turned away while the first is open, and the next one succeeds
            // once Dispose has released the folder.
            Assert.ThrowsAny<IOException>(() => new FilePreferences(_folder));
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path));
        }
        using var second = new FilePreferences(_folder);
        Assert.Equal(1, second.GetInt("a"));
    }

    [Fact]
    public void FailedWriteIsToldOnceAndTriedAgain()
    {
        using var preferences = new FilePreferences(_folder);
        // The directory sits where the new file would be written, so saving fails until it is
        // deleted.
        var obstacle = Directory.CreateDirectory(Path + ".new");
        preferences.SetInt("coins", 5);
        Assert.False(preferences.Flush());
        // Four seconds of failure are not yet shown to the player as trouble; after seven they
        // are. The log still holds one line despite the repeated attempts.
        for (int second = 0; second < 4; second++) preferences.Step(1);
        Assert.False(preferences.Flush());
        Assert.Empty(preferences.Troubles);
        for (int second = 0; second < 3; second++) preferences.Step(1);
        preferences.Flush();
        Assert.Single(_log);
        Assert.Equal([ProfileTrouble.NotSaving], preferences.Troubles);
        Assert.False(File.Exists(Path));
        obstacle.Delete();
        preferences.Step(1);
        Assert.True(preferences.Flush());
        Assert.Contains("coins\t5", File.ReadAllText(Path));
    }

    [Fact]
    public async Task TheLastWriteWaitsForAnotherProgramToLetGo()
    {
        var preferences = new FilePreferences(_folder);
        var obstacle = Directory.CreateDirectory(Path + ".new");
        preferences.SetInt("coins", 5);
        // The obstacle goes away on another thread while Dispose is still trying, so Dispose has
        // to keep at it for at least 300 ms.
        var release = Task.Delay(300, TestContext.Current.CancellationToken).ContinueWith(_ => obstacle.Delete(), TestContext.Current.CancellationToken);
        preferences.Dispose();
        await release;
        Assert.Contains("coins\t5", File.ReadAllText(Path));
    }

    [Fact]
    public void ReadOnlyProfileIsReadAndLeftAsItIs()
    {
        using (var earlier = new FilePreferences(_folder)) earlier.SetInt("coins", 5);
        string before = File.ReadAllText(Path);
        using (var preferences = FilePreferences.ReadOnly(_folder))
        {
            Assert.Equal(5, preferences.GetInt("coins"));
            Assert.Equal([ProfileTrouble.ReadOnly], preferences.Troubles);
            preferences.SetInt("coins", 6);
            // Changes to a read-only profile never reach the disk: Flush answers false, and
            // Dispose leaves the file as it was too.
            Assert.False(preferences.Flush());
        }
        Assert.Equal(before, File.ReadAllText(Path));
    }

    [Fact]
    public void KilledWriterLeavesTheOldOrTheNewFile()
    {
        int last = 0;
        for (int run = 0; run < 4; run++)
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
            // When the tests run under the dotnet host, the process path is the host alone, and it
            // needs the test assembly as its first argument.
            if (System.IO.Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(FilePreferencesTests).Assembly.Location);
            start.ArgumentList.Add("-method");
            start.ArgumentList.Add($"{typeof(FilePreferencesTests).FullName}.{nameof(WriteUntilKilled)}");
            start.Environment[WriterFolder] = _folder;
            using var writer = Process.Start(start)!;
            // Waits until the child has stored a value above the last one, so at least one write
            // of this run is complete. The pause grows from 3 to 6 ms over the runs, which shifts
            // the moment of the kill.
            var patience = Stopwatch.StartNew();
            while (Stored() <= last && !writer.HasExited && patience.Elapsed < TimeSpan.FromMinutes(1)) Thread.Sleep(3 + run);
            writer.Kill();
            // The folder stays owned until the process is gone, so opening it sooner could fail.
            writer.WaitForExit();

            using var preferences = new FilePreferences(_folder);
            int value = preferences.GetInt("0");
            Assert.True(value > last, $"{value} after {last}");
            // The child gives all 2000 keys the same number before each flush, so two different
            // numbers would mean a half-written file.
            for (int i = 1; i < 2000; i++) Assert.Equal(value, preferences.GetInt(i.ToString(CultureInfo.InvariantCulture)));
            last = value;
        }
        Assert.Empty(_log);
    }

    /// <summary>The other process of the test above; does nothing in an ordinary run.</summary>
    [Fact]
    public void WriteUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(WriterFolder) is null) return;
        using var preferences = new FilePreferences(_folder);
        var patience = Stopwatch.StartNew();
        // Counting goes on from the stored value, so numbers rise from run to run. Two minutes
        // outlast the parent's one-minute wait.
        for (int value = preferences.GetInt("0") + 1; patience.Elapsed < TimeSpan.FromMinutes(2); value++)
        {
            for (int i = 0; i < 2000; i++) preferences.SetInt(i.ToString(CultureInfo.InvariantCulture), value);
            preferences.Flush();
        }
    }

    private void Listen(LogLevel level, string line)
    {
        // The log is shared by the whole process, so lines on other subjects are left out.
        if (line.Contains("preferences", StringComparison.Ordinal)) _log.Add(line);
    }

    /// <summary>
    /// Takes the third field of the line after the header, so "int\t0\t57" gives 57; without a file
    /// it is 0.
    /// </summary>
    private int Stored() => File.Exists(Path) ? int.Parse(File.ReadLines(Path).ElementAt(1).Split('\t')[2], CultureInfo.InvariantCulture) : 0;
}
