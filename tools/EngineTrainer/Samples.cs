using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Quiet positions of self-play games, flat in memory: features, kings, side to move and the chance to win.</summary>
internal sealed class Samples
{
    public const int Pieces = 38;

    /// <summary>Points at which a side wins about 73 % of its games.</summary>
    public const float Scale = 600;

    private const float ResultShare = 0.1f;

    private readonly short[] _features;
    private readonly byte[] _info;
    private readonly float[] _scores;
    private readonly float[] _results;
    private readonly int[] _order;

    private Samples(short[] features, byte[] info, float[] scores, float[] results)
    {
        _features = features;
        _info = info;
        _scores = scores;
        _results = results;
        _order = Enumerable.Range(0, scores.Length).ToArray();
    }

    public int Count => _scores.Length;

    public ReadOnlySpan<short> Features(int index) => _features.AsSpan(_order[index] * Pieces, Pieces);

    public (int BlackKing, int WhiteKing, int Side) Info(int index)
    {
        var at = _order[index] * 3;
        return (_info[at], _info[at + 1], _info[at + 2]);
    }

    /// <summary>What a prediction should be. Results count little: a network soon learns single games by heart.</summary>
    public float Target(int index) => ResultShare * _results[_order[index]] + (1 - ResultShare) * _scores[_order[index]];

    /// <summary>The chance to win by the searched score alone, which has far less noise than the results of few games.</summary>
    public float Searched(int index) => _scores[_order[index]];

    /// <summary>The mean squared error of predictions against the searched scores.</summary>
    public double Loss(Func<int, float> predict)
    {
        var sums = new double[64];
        Parallel.For(0, 64, Threads.Options, part =>
        {
            for (var i = part; i < Count; i += 64) sums[part] += Math.Pow(predict(i) - Searched(i), 2);
        });
        return sums.Sum() / Count;
    }

    public void Shuffle(int seed) => new Random(seed).Shuffle(_order);

    public static unsafe (Samples Train, Samples Test) Load(IEnumerable<string> paths)
    {
        var features = new List<short>[] { [], [] };
        var info = new List<byte>[] { [], [] };
        var scores = new List<float>[] { [], [] };
        var results = new List<float>[] { [], [] };
        var list = stackalloc short[64];
        var games = 0;
        foreach (var path in paths)
        {
            foreach (var game in GameFile.Read(path))
            {
                var set = ++games % 50 == 0 ? 1 : 0;
                var position = new Position();
                for (var ply = 0; ply < game.Moves.Length; ply++)
                {
                    int move = game.Moves[ply], score = game.Scores[ply];
                    if (score != GameFile.NoScore && Math.Abs(score) < 4000 && !position.InCheck && !MovePicker.IsTactical(position, move))
                    {
                        var count = position.CollectFeatures(list);
                        if (count != Pieces) throw new InvalidDataException("A piece is missing");
                        features[set].AddRange(new ReadOnlySpan<short>(list, count));
                        info[set].Add((byte)position.KingOf(0));
                        info[set].Add((byte)position.KingOf(1));
                        info[set].Add((byte)position.Side);
                        var result = (position.Side == 0 ? game.Result : -game.Result) / 2f + 0.5f;
                        results[set].Add(result);
                        scores[set].Add(1 / (1 + MathF.Exp(-score / Scale)));
                    }

                    position.Do(move);
                }
            }
        }

        return (Make(0), Make(1));

        Samples Make(int set) => new([.. features[set]], [.. info[set]], [.. scores[set]], [.. results[set]]);
    }
}
