namespace Shogi.Tools.EngineTrainer;

/// <summary>How many threads long computing may take.</summary>
internal static class Threads
{
    public static ParallelOptions Options { get; } = new() { MaxDegreeOfParallelism = 3 };
}
