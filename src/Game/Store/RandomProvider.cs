using System.Security.Cryptography;

namespace Shogi.Game.Store;

/// <summary>A generator for every thread, so that draws on different threads share nothing.</summary>
public static class RandomProvider
{
    private static readonly ThreadLocal<Random> ThreadLocalRandom = new(() => new Random(GetRandomSeed()));

    public static Random GetThreadRandom() => ThreadLocalRandom.Value!;

    /// <summary>Makes this thread's draws the same in every run, for pictures that must not change by chance.</summary>
    public static void Seed(int seed) => ThreadLocalRandom.Value = new Random(seed);

    private static int GetRandomSeed() => BitConverter.ToInt32(RandomNumberGenerator.GetBytes(4));
}
