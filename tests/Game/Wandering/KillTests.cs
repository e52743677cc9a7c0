using System.Diagnostics;
using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Tests.Wandering;

/// <summary>A wanderer in a process of its own, with a profile on the disk and the server inside, is killed again and again: <c>tests/Game/shake kill</c>.</summary>
public sealed class KillTests() : GameTest(greets: true)
{
    private const string FrameKey = "wanderer.frame", Folder = "SHOGI_VICTIM";
    private const int KillsOfOnePlayer = 8, FramesOfOneRun = 100_000;

    [Fact(Explicit = true)]
    public void NothingThatWasShownAsEarnedIsLost()
    {
        var (kills, first) = (WanderTests.Asked("SHOGI_KILLS", 1000), WanderTests.Asked("SHOGI_SEED", 1));
        var dice = new Random(first);
        var folder = Directory.CreateTempSubdirectory("shogi-kills-");
        var (faults, earnings, atOnce) = (new List<string>(), 0, 0);
        for (int kill = 0; kill < kills; kill++)
        {
            string home = Path.Combine(folder.FullName, $"{kill / KillsOfOnePlayer}");
            if (!Directory.Exists(home))
            {
                using var fresh = new FilePreferences(home);
                Fate.Furnish(fresh, kill / KillsOfOnePlayer);
            }
            // Every other kill comes at the worst moment, right behind the picture of something earned.
            var (said, prompt) = Kill(home, first + kill, dice, lurks: kill % 2 == 0);
            string[][] shown = [.. said.Select(static line => line.Split('\t')).Where(static words => words is ["shown", _, _, "."])];
            (earnings, atOnce) = (earnings + shown.Length, atOnce + (prompt ? 1 : 0));
            foreach (string fault in said.Where(static line => line.StartsWith("FAULT", StringComparison.Ordinal)).Concat(Losses(home, shown.LastOrDefault())))
            {
                faults.Add($"kill {first + kill}: {fault}");
                Console.WriteLine($"{faults[^1]}\n{string.Join('\n', said.TakeLast(45))}");
            }
            if (kill % 20 == 19 || kill == kills - 1) Console.WriteLine($"{kill + 1} kills, {atOnce} right behind an earning, {earnings} earnings shown, {faults.Count} faults");
        }
        folder.Delete(recursive: true);
        Assert.Empty(faults);
    }

    /// <summary>The other process. Its profile always holds the number of the frame, and it tells of every frame that has changed the earnings.</summary>
    [Fact(Explicit = true)]
    public void Victim()
    {
        string? home = Environment.GetEnvironmentVariable(Folder);
        Assert.SkipWhen(home is null, "Only the killer starts it");
        int seed = WanderTests.Asked("SHOGI_SEED", 1), frame = seed % 10_000 * FramesOfOneRun;
        var dice = new Random(seed);
        using var profile = new FilePreferences(home);
        using var world = new World(dice, profile, TimeProvider.System.GetLocalNow().DateTime) { Home = home };
        using var inspector = new Inspector(world);
        using var rival = new Rival(dice, static () => Connection.Instance!.Address());
        var wanderer = new Wanderer(dice, world, inspector);
        SaveData.Open(profile);
        string earned = Earnings.Line;
        profile.SetInt(FrameKey, ++frame);
        world.FramePassed += () =>
        {
            if (Earnings.Line is var now && now != earned) Console.WriteLine($"shown\t{frame}\t{earned = now}\t.");
            if (Connection.HomeTrouble != HomeTrouble.None) inspector.Complain($"The server inside: {Connection.HomeTrouble}");
            profile.SetInt(FrameKey, ++frame);
        };
        Console.WriteLine("starts");
        world.Start();
        // The limit ends one whose killer has died.
        while (wanderer.Steps < 5000)
        {
            wanderer.Step();
            rival.Step();
            if (wanderer.Steps % 10 == 0) Console.WriteLine("steps");
        }
    }

    /// <summary>The moment is counted in steps and then in milliseconds, so that a busy machine doesn't kill only at the start.</summary>
    private static (List<string> Said, bool Prompt) Kill(string home, int seed, Random dice, bool lurks)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, "-noColor", "-explicit", "only", "-method", $"{typeof(KillTests).FullName}.{nameof(Victim)}"])
        {
            RedirectStandardOutput = true,
            Environment = { [Folder] = home, ["SHOGI_SEED"] = seed.ToString(CultureInfo.InvariantCulture) },
        };
        using var victim = Process.Start(start)!;
        var (said, prompt) = (new List<string>(), false);
        int tens = lurks ? 25 : dice.Next(4) == 0 ? 0 : dice.Next(15), earnings = lurks ? dice.Next(1, 3) : int.MaxValue;
        while (true)
        {
            string line = victim.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"It has ended by itself:\n{string.Join('\n', said)}");
            if (line != "steps") said.Add(line);
            if (prompt = line.StartsWith("shown", StringComparison.Ordinal) && --earnings == 0) break;
            if (line is not ("starts" or "steps") || tens-- > 0) continue;
            Thread.Sleep(dice.Next(line == "starts" ? 1000 : 100));
            break;
        }
        victim.Kill();
        said.AddRange(victim.StandardOutput.ReadToEnd().Split('\n'));
        victim.WaitForExit();
        return (said, prompt);
    }

    /// <summary>The file is written as a whole, so one of a later frame has all of the earlier ones.</summary>
    private static IEnumerable<string> Losses(string home, string[]? shown)
    {
        using var profile = FilePreferences.ReadOnly(home);
        SaveData.Open(profile);
        if (profile.Troubles.Contains(ProfileTrouble.Damaged)) yield return "the profile is damaged";
        if (shown is not [_, var number, var earned, _]) yield break;
        int frame = int.Parse(number, CultureInfo.InvariantCulture);
        if (profile.GetInt(FrameKey) <= frame && Earnings.Line != earned) yield return $"shown in frame {frame}: {earned}, on the disk from frame {profile.GetInt(FrameKey)}: {Earnings.Line}";
    }
}
