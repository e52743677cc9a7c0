using System.Collections.Concurrent;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Makes evaluations by name: "shipped", "base" for the frozen first one, or a file of weights.</summary>
internal static class Players
{
    private static readonly ConcurrentDictionary<string, Lazy<NetworkWeights>> Networks = new();

    public static Evaluator Evaluator(string name) => name switch
    {
        "shipped" => Weights.NewEvaluator(),
        "base" => new LinearEvaluator(Baseline.Make()),
        _ when name.EndsWith(".vknn") => new NetworkEvaluator(Networks.GetOrAdd(name, path => new(() => NetworkWeights.Read(File.ReadAllBytes(path)))).Value),
        _ => throw new ArgumentException($"No evaluation '{name}'"),
    };
}
