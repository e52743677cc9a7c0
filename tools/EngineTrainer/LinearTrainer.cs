/*
 * Trains one number per king and feature by logistic regression. Run loads the samples, starts a
 * one-column FactoredTable from the baseline, and for each batch computes the errors, spreads them
 * into the gradient and takes a step. Predict and Spread must mirror each other, since Spread is
 * the derivative of what Predict adds up. Save writes the rows as scaled shorts in the order in
 * which Load reads them.
 */
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Fits the values of <see cref="LinearWeights"/> to searched scores and results of games.</summary>
internal static class LinearTrainer
{
    private const int Batch = 8192;

    public static int Run(string output, int epochs, string[] paths)
    {
        var (train, test) = Samples.Load(paths);
        Console.WriteLine($"{train.Count} positions to learn from, {test.Count} to test with");
        var table = new FactoredTable(1, 0, 1);
        var start = Baseline.Make();
        for (var feature = 0; feature < Features.Count; feature++)
        {
            // Far from the king in the baseline: plain material.
            table.SetAnywhere(feature, start.Values[feature] / (2f * LinearWeights.Scale * Samples.Scale));
        }

        table.Rebuild();
        Console.WriteLine($"before: {Loss(table, test):F5} train {Loss(table, train):F5}");
        var errors = new float[Batch];
        for (var epoch = 0; epoch < epochs; epoch++)
        {
            train.Shuffle(epoch);
            // Falls from the full rate towards 3 % of it: with 10 epochs and the default, epoch 5
            // uses 0.001 * 0.03^0.5, about 0.00017.
            var rate = float.Parse(Environment.GetEnvironmentVariable("LR") ?? "0.001") * MathF.Pow(0.03f, (float)epoch / epochs);
            // Only full batches count. Of 20000 positions 16384 are used and 3616 are left out of
            // this epoch.
            for (var first = 0; first + Batch <= train.Count; first += Batch)
            {
                Pause.WhileMeasuring();
                Parallel.For(0, 12, Threads.Options, part =>
                {
                    // Each part writes its own every twelfth error and only reads the table.
                    // Prediction minus target is the derivative of the cross-entropy by the sum
                    // inside the logistic function, so no further factor is needed.
                    for (var i = part; i < Batch; i += 12) errors[i] = Predict(table, train, first + i) - train.Target(first + i);
                });
                // Runs on one thread because many positions add to the same gradient rows.
                // Dividing by the batch size makes the gradient a mean.
                for (var i = 0; i < Batch; i++)
                {
                    Spread(table, train, first + i, errors[i] / Batch);
                }

                table.Step(rate);
            }

            Console.WriteLine($"epoch {epoch + 1}: {Loss(table, test):F5} train {Loss(table, train):F5}");
        }

        Save(table, output);
        return 0;
    }

    public static void Save(FactoredTable table, string path)
    {
        using var writer = new BinaryWriter(File.Create(path));
        foreach (var value in table.Rows)
        {
            // Clamped because a cast of a value outside the range of short would not keep its size
            // or sign.
            writer.Write((short)Math.Clamp(MathF.Round(value * 2 * Samples.Scale * LinearWeights.Scale), short.MinValue, short.MaxValue));
        }
    }

    public static LinearWeights Load(string path)
    {
        var weights = new LinearWeights();
        using var reader = new BinaryReader(new BufferedStream(File.OpenRead(path), 1 << 16));
        for (var king = 0; king < Features.Kings; king++)
        {
            for (var feature = 0; feature < Features.Count; feature++) weights.Values[king * Features.Count + feature] = reader.ReadInt16();
            // The king's own value follows its features, as it does in the rows that Save writes.
            weights.KingValues[king] = reader.ReadInt16();
        }

        return weights;
    }

    private static double Loss(FactoredTable table, Samples samples) => samples.Loss(i => Predict(table, samples, i));

    private static float Predict(FactoredTable table, Samples samples, int index)
    {
        var (black, white, side) = samples.Info(index);
        var sum = Sum(table, samples.Features(index), 0, black) - Sum(table, samples.Features(index), 1, white);
        // The chance for the side to move. The sum is black less white, so a sum of 1 gives 0.73
        // when side 0 moves and 0.27 when side 1 does.
        return 1 / (1 + MathF.Exp(side == 0 ? -sum : sum));
    }

    private static unsafe float Sum(FactoredTable table, ReadOnlySpan<short> features, int side, int kingSquare)
    {
        // The map translates stored features into rows as this side sees them beside its king.
        var king = Features.KingIndex(side, kingSquare, out var view);
        var rows = table.Rows.AsSpan(king * FactoredTable.RowsPerKing, FactoredTable.RowsPerKing);
        var sum = rows[Features.Count];
        foreach (var feature in features) sum += rows[view[feature]];
        return sum;
    }

    private static unsafe void Spread(FactoredTable table, Samples samples, int index, float error)
    {
        var (black, white, side) = samples.Info(index);
        for (var view = 0; view < 2; view++)
        {
            var king = Features.KingIndex(view, view == 0 ? black : white, out var map);
            var rows = table.Gradient.AsSpan(king * FactoredTable.RowsPerKing, FactoredTable.RowsPerKing);
            // Raising the mover's own sum raises the prediction and raising the other one lowers
            // it, hence the opposite signs.
            var value = view == side ? error : -error;
            rows[Features.Count] += value;
            foreach (var feature in samples.Features(index)) rows[map[feature]] += value;
        }
    }
}
