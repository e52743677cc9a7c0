using System.Security.Cryptography;

namespace Shogi.Game.Store;

/// <summary>A generator for every thread, so that draws on different threads share nothing.</summary>
public static class RandomProvider
{
    private static readonly ThreadLocal<Random> ThreadLocalRandom = new(() => new Random(GetRandomSeed()));

    /// <summary>A check that must go the same way every time puts its dice here, for all threads.</summary>
    public static Random? Loaded { get; set; }

    public static Random GetThreadRandom() => Loaded ?? ThreadLocalRandom.Value!;

    /// <summary>Makes this thread's draws the same in every run, for pictures that must not change by chance.</summary>
    public static void Seed(int seed) => ThreadLocalRandom.Value = new Random(seed);

    private static int GetRandomSeed() => BitConverter.ToInt32(RandomNumberGenerator.GetBytes(4));
}
