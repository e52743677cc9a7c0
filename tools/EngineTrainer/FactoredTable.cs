/*
 * Holds trainable weights in two shared parts, one per feature and one per piece group and
 * distance, and expands them into a full row for each king and feature. Trainers read Rows to
 * predict, add to Gradient in the same layout, and call Step, which sums the gradient back into
 * the shared parts, moves them with Adam and rebuilds the rows. Visit does this for one group of
 * features at a time; groups share no rows, so they run in parallel without locks. After
 * SetAnywhere the rows are stale until Rebuild or Step.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>
/// Rows of weights for every king square and feature. Each row is the sum of what the feature is worth anywhere, what it is
/// worth at this distance from the king, so that rare pairs learn from their neighbours.
/// One more row for each king square stands for the king itself.
/// </summary>
internal sealed class FactoredTable
{
    public const int RowsPerKing = NetworkWeights.RowsPerKing;

    private const int Distances = NetworkWeights.Distances;
    private const float Decay1 = 0.9f, Decay2 = 0.999f, Tiny = 1e-8f;

    private readonly int _columns;
    private readonly Parameters _anywhere, _near;
    /// <summary>
    /// Counts whole steps for all blocks of both parts, because Adam's bias correction needs the
    /// same number in each of them.
    /// </summary>
    private int _steps;

    public FactoredTable(int columns, float spread, int seed)
    {
        _columns = columns;
        _anywhere = new Parameters(RowsPerKing * columns);
        // Stays zero until the first step, so at the start a feature has the same row beside every
        // king.
        _near = new Parameters(26 * Distances * columns);
        Rows = new float[Features.Kings * RowsPerKing * columns];
        Gradient = new float[Rows.Length];
        var random = new Random(seed);
        if (spread > 0)
        {
            for (var i = 0; i < _anywhere.Values.Length; i++) _anywhere.Values[i] = (random.NextSingle() * 2 - 1) * spread;
        }

        Rebuild();
    }

    /// <summary>
    /// Derived from the two parts: row (king * RowsPerKing + feature) * columns. A value written
    /// here is lost at the next rebuild.
    /// </summary>
    public float[] Rows { get; }

    public float[] Gradient { get; }

    public float[] Anywhere => _anywhere.Values;

    public float[] Near => _near.Values;

    /// <summary>Starts a feature with the same value beside every king.</summary>
    public void SetAnywhere(int feature, float value)
    {
        _anywhere.Values.AsSpan(feature * _columns, _columns).Fill(value);
    }

    /// <summary>
    /// A rate of 0 tells Visit to expand the rows only and to leave the weights and the gradient
    /// alone.
    /// </summary>
    public void Rebuild() => Parallel.For(0, 27, Threads.Options, group => Visit(group, 0));

    /// <summary>One step of Adam against the gathered gradient, which is then empty again.</summary>
    public void Step(float rate)
    {
        // Has to rise before the parallel part: with 0 steps the bias correction would divide by
        // zero. The rate must be above zero, or Visit only rebuilds.
        _steps++;
        Parallel.For(0, 27, Threads.Options, group => Visit(group, rate));
    }

    // Group 26 holds the pieces in hand and the kings themselves, which have no distance.
    private void Visit(int group, float rate)
    {
        var near = group < 26;
        // A board group is 81 neighbouring features, one for each square. The last group takes the
        // features in hand and the extra row at Features.Count.
        var features = near
            ? Enumerable.Range(Features.HandCount + group * 81, 81)
            : Enumerable.Range(0, Features.HandCount).Append(Features.Count);
        var list = features.ToArray();
        var nearGradient = near ? new float[Distances * _columns] : [];
        var sum = new float[_columns];
        if (rate > 0)
        {
            foreach (var feature in list)
            {
                Array.Clear(sum);
                for (var king = 0; king < Features.Kings; king++)
                {
                    var gradient = Gradient.AsSpan((king * RowsPerKing + feature) * _columns, _columns);
                    // A shared weight is added into many rows, so its gradient is the sum of the
                    // gradients of those rows. The near part collects over all 81 features of the
                    // group and can step only after the loop.
                    Add(sum, gradient);
                    // The remainder gives the distance within this group, as the local array
                    // covers one group and NearRow counts across all of them.
                    if (near) Add(nearGradient.AsSpan(NetworkWeights.NearRow(king, feature) % Distances * _columns, _columns), gradient);
                }

                _anywhere.Step(feature * _columns, sum, rate, _steps);
            }

            if (near) _near.Step(group * Distances * _columns, nearGradient, rate, _steps);
        }

        for (var king = 0; king < Features.Kings; king++)
        {
            foreach (var feature in list)
            {
                var at = (king * RowsPerKing + feature) * _columns;
                // Cleared only now, when both sums above have been taken from it.
                if (rate > 0) Gradient.AsSpan(at, _columns).Clear();
                var row = Rows.AsSpan(at, _columns);
                _anywhere.Values.AsSpan(feature * _columns, _columns).CopyTo(row);
                if (near) Add(row, _near.Values.AsSpan(NetworkWeights.NearRow(king, feature) * _columns, _columns));
            }
        }
    }

    private static void Add(Span<float> target, ReadOnlySpan<float> source)
    {
        var to = MemoryMarshal.Cast<float, Vector<float>>(target);
        var from = MemoryMarshal.Cast<float, Vector<float>>(source);
        for (var i = 0; i < to.Length; i++) to[i] += from[i];
        // Handles what does not fill a vector. With one column the vector loop does nothing and
        // this loop does all the work.
        for (var i = to.Length * Vector<float>.Count; i < target.Length; i++) target[i] += source[i];
    }

    internal sealed class Parameters(int length)
    {
        private readonly float[] _mean = new float[length];
        private readonly float[] _square = new float[length];

        public float[] Values { get; } = new float[length];

        /// <summary>
        /// Used when the whole array steps at once; FactoredTable steps block by block and passes
        /// its own count instead.
        /// </summary>
        private int _ownSteps;

        /// <summary>Moves all values against their gradient.</summary>
        public void Step(ReadOnlySpan<float> gradient, float rate) => Step(0, gradient, rate, ++_ownSteps);

        /// <summary>
        /// Updates one block with Adam. The corrections undo the zero start of both averages: at
        /// step 1 with gradient g the mean is 0.1g and is divided by 0.1, the square is 0.001g² and
        /// is divided by 0.001, so the value moves by about the rate whatever the size of g. Steps
        /// must be at least 1.
        /// </summary>
        public void Step(int at, ReadOnlySpan<float> gradient, float rate, int steps)
        {
            var correction1 = 1 - MathF.Pow(Decay1, steps);
            var correction2 = 1 - MathF.Pow(Decay2, steps);
            var values = MemoryMarshal.Cast<float, Vector<float>>(Values.AsSpan(at, gradient.Length));
            var means = MemoryMarshal.Cast<float, Vector<float>>(_mean.AsSpan(at, gradient.Length));
            var squares = MemoryMarshal.Cast<float, Vector<float>>(_square.AsSpan(at, gradient.Length));
            var gradients = MemoryMarshal.Cast<float, Vector<float>>(gradient);
            for (var i = 0; i < values.Length; i++)
            {
                means[i] = means[i] * Decay1 + gradients[i] * (1 - Decay1);
                squares[i] = squares[i] * Decay2 + gradients[i] * gradients[i] * (1 - Decay2);
                values[i] -= means[i] * (rate / correction1) / (Vector.SquareRoot(squares[i] * (1 / correction2)) + new Vector<float>(Tiny));
            }

            // Repeats the same formula for the values that do not fill a vector.
            for (var i = values.Length * Vector<float>.Count; i < gradient.Length; i++)
            {
                var n = at + i;
                _mean[n] = _mean[n] * Decay1 + gradient[i] * (1 - Decay1);
                _square[n] = _square[n] * Decay2 + gradient[i] * gradient[i] * (1 - Decay2);
                Values[n] -= rate * (_mean[n] / correction1) / (MathF.Sqrt(_square[n] / correction2) + Tiny);
            }
        }
    }
}
