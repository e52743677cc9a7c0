using System.Globalization;
using Shogi.Game.Backend;

namespace Shogi.Game.Tests.Wandering;

/// <summary>No logged error, no cover that stays, no screen without a way back and no balance below zero, whatever is touched and whatever happens.</summary>
public sealed class WanderTests() : GameTest(greets: true)
{
    /// <summary>It goes the same way every time, so a failure is no accident. Any change of a screen may change that way.</summary>
    [Fact]
    public void AShortWalkMeetsNoFault()
    {
        var inspector = Walk(Asked("SHOGI_SEED", 1), Asked("SHOGI_STEPS", 3000), pace: 80, repeatable: true);
        Assert.InRange(Features.Scenes().Names.Count(inspector.HasReached), 8, int.MaxValue);
    }

    /// <summary>With the hub and the game's own computer players, whose threads make each run a little different: <c>tests/Game/shake walk</c>.</summary>
    [Fact(Explicit = true)]
    public void ALongWalkMeetsNoFault() => Walk(Asked("SHOGI_SEED", 1), Asked("SHOGI_STEPS", 20_000), pace: 250, repeatable: false);

    internal static int Asked(string name, int usual) => Environment.GetEnvironmentVariable(name) is { } text ? int.Parse(text, CultureInfo.InvariantCulture) : usual;

    private static Inspector Walk(int seed, int steps, int pace, bool repeatable)
    {
        var dice = new Random(seed);
        using var world = new World(dice, new Profile(), new DateTime(2026, 4, 15, 12, 0, 0).AddDays(9 * (seed % 40))) { Repeatable = repeatable, Thinks = !repeatable && seed % 4 == 0 };
        using var inspector = new Inspector(world);
        using var rival = new Rival(new Random(seed), static () => Connection.Instance!.Address());
        var (wanderer, fate) = (new Wanderer(dice, world, inspector), new Fate(dice, world, inspector, pace));
        if (repeatable) Server.Setting(8, "int2", 1);
        fate.NextPlayer();
        while (wanderer.Steps < steps && !(repeatable && inspector.Faults.Count > 0))
        {
            wanderer.Step();
            fate.Step();
            if (world.Sky != World.Weather.Away) rival.Step();
        }
        world.Turn(World.Weather.Fine);
        Console.WriteLine($"seed {seed}: {wanderer.Steps} steps, trail {inspector.Trail:x8}, {wanderer.WaysHome} ways home, until {world.Now:yyyy/MM/dd}");
        if (!repeatable)
        {
            Console.WriteLine($"{string.Join(", ", fate.Strokes)}, {Server.Query<int>("select count(*) from online_records")[0] / 2} online games\n{inspector.Report}");
        }
        Assert.True(inspector.Faults.Count == 0, string.Join("\n\n", inspector.Faults));
        return inspector;
    }
}
