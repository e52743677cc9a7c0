using Shogi.Engines.Core;

namespace EngineTrainer;

/// <summary>Makes evaluations by name.</summary>
internal static class Players
{
    public static Evaluator Evaluator(string name) => name switch
    {
        "base" => new LinearEvaluator(Baseline.Make()),
        _ => throw new ArgumentException($"No evaluation '{name}'"),
    };
}
