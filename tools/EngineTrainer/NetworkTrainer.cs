/*
 * Trains a small network whose input is a sum of feature rows for each side's king, with a linear
 * value added beside it. Run goes through shuffled batches; Learn predicts each position, turns
 * the views into their own gradients, spreads these over the two FactoredTables and steps all
 * weights. Predict defines the forward pass, and Learn, SpreadRows and SpreadValues hold its
 * derivative, so a change to one needs the others. After each epoch Run prints the test loss and
 * saves.
 */
using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Trains the network of <see cref="NetworkWeights"/> on searched scores and results of games.</summary>
internal sealed class NetworkTrainer
{
    private const int Batch = 16384;
    /// <summary>
    /// Columns that one task of SpreadRows handles. The width must be a multiple of it, or the last
    /// columns would get no gradient.
    /// </summary>
    private const int Slice = 16;
    private const float FirstRate = 0.001f;

    private readonly int _width;
    private readonly FactoredTable _rows, _values;
    private readonly FactoredTable.Parameters _output;
    /// <summary>
    /// Scratch space for one batch: two views of the width for each position, the side to move
    /// first, and one error each. Learn reuses both for every batch.
    /// </summary>
    private readonly float[] _views, _errors;

    private NetworkTrainer(int width)
    {
        _width = width;
        _rows = new FactoredTable(width, 0.06f, 1);
        // Replaces the random start of the king's row, so that the sums begin well inside 0 to 1,
        // where the clipping lets a gradient through.
        _rows.SetAnywhere(Features.Count, 0.3f);
        _rows.Rebuild();
        _values = new FactoredTable(1, 0, 1);
        var start = Baseline.Make();
        for (var feature = 0; feature < Features.Count; feature++)
        {
            // The linear part starts as the baseline's material, so the network has a sensible
            // evaluation before it has learned anything.
            _values.SetAnywhere(feature, start.Values[feature] / (2f * LinearWeights.Scale * Samples.Scale));
        }

        _values.Rebuild();
        _output = new FactoredTable.Parameters(2 * width);
        var random = new Random(2);
        for (var i = 0; i < width; i++)
        {
            _output.Values[i] = (random.NextSingle() * 2 - 1) * 0.15f;
            // With opposite weights for the two views, equal views cancel out and the untrained
            // network favours neither side.
            _output.Values[width + i] = -_output.Values[i];
        }

        _views = new float[Batch * 2 * width];
        _errors = new float[Batch];
    }

    public static int Run(string output, int width, int epochs, string[] paths)
    {
        var (train, test) = Samples.Load(paths);
        Console.WriteLine($"{train.Count} positions to learn from, {test.Count} to test with");
        var trainer = new NetworkTrainer(width);
        for (var epoch = 0; epoch < epochs; epoch++)
        {
            var watch = Stopwatch.StartNew();
            train.Shuffle(epoch);
            for (var first = 0; first + Batch <= train.Count; first += Batch)
            {
                Pause.WhileMeasuring();
                var done = (epoch + (float)first / train.Count) / epochs;
                // A half cosine from the full rate down to 2 % of it: 0.001 at the start, 0.00051
                // halfway and near 0.00002 at the end.
                trainer.Learn(train, first, FirstRate * (0.02f + 0.98f * (1 + MathF.Cos(done * MathF.PI)) / 2));
            }

            Console.WriteLine($"epoch {epoch + 1}: {trainer.Loss(test):F5}, {watch.Elapsed.TotalSeconds:F0} s");
            trainer.Save(output);
        }

        return 0;
    }

    private double Loss(Samples samples)
    {
        // Predict fills the buffer it is given, so threads that run it at the same time need one
        // each.
        using var views = new ThreadLocal<float[]>(() => new float[2 * _width]);
        return samples.Loss(i => Predict(samples, i, views.Value!));
    }

    private void Learn(Samples samples, int first, float rate)
    {
        // One gradient of the output weights for each part, so that the parts need no lock. They
        // are added up after the loops.
        var gradients = new float[12][];
        Parallel.For(0, 12, Threads.Options, part =>
        {
            var gradient = gradients[part] = new float[2 * _width];
            for (var i = part; i < Batch; i += 12)
            {
                var views = _views.AsSpan(i * 2 * _width, 2 * _width);
                var error = (Predict(samples, first + i, views) - samples.Target(first + i)) / Batch;
                _errors[i] = error;
                // From here on the views hold their own gradient.
                for (var n = 0; n < views.Length; n++)
                {
                    var value = Math.Clamp(views[n], 0, 1);
                    // An output weight w adds w * v² for the clipped value v, so its gradient is
                    // v² and that of v is 2wv. With v = 0.5 and w = 0.1 these are 0.25 and 0.1
                    // times the error. Outside 0 to 1 clipping is flat and the view's gradient is
                    // 0.
                    gradient[n] += error * value * value;
                    views[n] = value is > 0 and < 1 ? error * _output.Values[n] * 2 * value : 0;
                }
            }
        });
        // Each task writes its own 16 columns of the rows, and one extra task does the linear
        // values, so no two write to the same place. It must follow the loop above, which leaves
        // the gradients in the views.
        Parallel.For(0, _width / Slice + 1, Threads.Options, part =>
        {
            if (part == _width / Slice) SpreadValues(samples, first);
            else SpreadRows(samples, first, part * Slice);
        });
        var sum = gradients[0];
        foreach (var gradient in gradients.Skip(1))
        {
            for (var i = 0; i < sum.Length; i++) sum[i] += gradient[i];
        }

        _output.Step(sum, rate);
        // Keeps the output weights within ±127 once Save has scaled and rounded them.
        const float most = 127f / NetworkWeights.OutputOne;
        for (var i = 0; i < sum.Length; i++) _output.Values[i] = Math.Clamp(_output.Values[i], -most, most);
        _rows.Step(rate);
        _values.Step(rate * 0.5f);
    }

    private unsafe float Predict(Samples samples, int index, Span<float> views)
    {
        var (black, white, side) = samples.Info(index);
        var features = samples.Features(index);
        var sum = 0f;
        for (var n = 0; n < 2; n++)
        {
            // The first view belongs to the side to move and the second to its opponent, so the
            // output weights learn whose turn it is and not which colour.
            var seen = n == 0 ? side : 1 - side;
            var king = Features.KingIndex(seen, seen == 0 ? black : white, out var map);
            var view = MemoryMarshal.Cast<float, Vector<float>>(views.Slice(n * _width, _width));
            // Overwrites whatever the view held. After the loop it holds the sums before clipping,
            // which Learn needs for the derivative.
            Row(king, Features.Count).CopyTo(view);
            var value = _values.Rows[king * FactoredTable.RowsPerKing + Features.Count];
            foreach (var feature in features)
            {
                var row = Row(king, map[feature]);
                for (var i = 0; i < view.Length; i++) view[i] += row[i];
                value += _values.Rows[king * FactoredTable.RowsPerKing + map[feature]];
            }

            var output = MemoryMarshal.Cast<float, Vector<float>>(_output.Values.AsSpan(n * _width, _width));
            var weighed = Vector<float>.Zero;
            for (var i = 0; i < view.Length; i++)
            {
                var clipped = Vector.Min(Vector.Max(view[i], Vector<float>.Zero), Vector<float>.One);
                weighed += clipped * clipped * output[i];
            }

            sum += Vector.Sum(weighed) + (n == 0 ? value : -value);
        }

        return 1 / (1 + MathF.Exp(-sum));
    }

    private ReadOnlySpan<Vector<float>> Row(int king, int feature) =>
        MemoryMarshal.Cast<float, Vector<float>>(_rows.Rows.AsSpan((king * FactoredTable.RowsPerKing + feature) * _width, _width));

    private unsafe void SpreadRows(Samples samples, int first, int column)
    {
        for (var i = 0; i < Batch; i++)
        {
            var (black, white, side) = samples.Info(first + i);
            var features = samples.Features(first + i);
            for (var n = 0; n < 2; n++)
            {
                // The views lie one after another: with width 256, position 1, second view and
                // column 32 start at 3 * 256 + 32 = 800.
                var source = MemoryMarshal.Cast<float, Vector<float>>(_views.AsSpan((i * 2 + n) * _width + column, Slice));
                var seen = n == 0 ? side : 1 - side;
                var king = Features.KingIndex(seen, seen == 0 ? black : white, out var map);
                Add(king, Features.Count, source);
                // Each row went into the sum unchanged, so each receives the full gradient of the
                // view.
                foreach (var feature in features) Add(king, map[feature], source);
            }
        }

        void Add(int king, int feature, ReadOnlySpan<Vector<float>> source)
        {
            var row = _rows.Gradient.AsSpan((king * FactoredTable.RowsPerKing + feature) * _width + column, Slice);
            var target = MemoryMarshal.Cast<float, Vector<float>>(row);
            for (var v = 0; v < target.Length; v++) target[v] += source[v];
        }
    }

    private unsafe void SpreadValues(Samples samples, int first)
    {
        for (var i = 0; i < Batch; i++)
        {
            var (black, white, side) = samples.Info(first + i);
            for (var seen = 0; seen < 2; seen++)
            {
                var king = Features.KingIndex(seen, seen == 0 ? black : white, out var map);
                var rows = _values.Gradient.AsSpan(king * FactoredTable.RowsPerKing, FactoredTable.RowsPerKing);
                // Here the loop runs over the sides themselves, so the sign is chosen by who
                // moves, as Predict adds the mover's value and subtracts the other.
                var error = seen == side ? _errors[i] : -_errors[i];
                rows[Features.Count] += error;
                foreach (var feature in samples.Features(first + i)) rows[map[feature]] += error;
            }
        }
    }

    private void Save(string path)
    {
        // Written beside the target and moved over it when complete, so an interrupted save leaves
        // the earlier file whole.
        using var stream = File.Create(path + ".tmp");
        // Stores the shared parts and not the expanded rows, so whoever loads the file has to add
        // them up again.
        NetworkWeights.Write(stream, _width, Round(_rows.Anywhere, NetworkWeights.One), Round(_rows.Near, NetworkWeights.One),
            Round(_output.Values, NetworkWeights.OutputOne),
            Round(_values.Anywhere, 2 * Samples.Scale * LinearWeights.Scale), Round(_values.Near, 2 * Samples.Scale * LinearWeights.Scale));
        // Closed before the move, since Windows refuses to move a file that is still open this
        // way.
        stream.Close();
        File.Move(path + ".tmp", path, true);

        static short[] Round(float[] values, float scale) =>
            Array.ConvertAll(values, value => (short)Math.Clamp(MathF.Round(value * scale), short.MinValue, short.MaxValue));
    }
}
