using Shogi.Game.AI;
using Shogi.Rules;

namespace Shogi.Tools.KingPieceTable;

/// <summary>
/// Fits the table to the engine in two ways at once: the value of a quiet position is to be the engine's, and among the moves
/// of any position the engine's is to look best to a player that sees no further than the move itself.
/// Every entry is the sum of three: by the piece's square, by its place to the king, and by both squares exactly, so that rare
/// squares learn from common ones.
/// </summary>
internal sealed class Fit
{
    private const int Kinds = 21;
    private const int Lowest = -278;
    private const int Highest = 337;
    private const int Tested = 20;

    /// <summary>Points between two moves at which the better one is chosen e times as often.</summary>
    private const float Softness = 70;

    private static readonly int[] KindOf =
        [0, 1, 2, 3, 4, 5, 6, 7, 8, 5, 5, 5, 5, 5, 9, 10, 0, 11, 12, 13, 14, 15, 16, 17, 18, 15, 15, 15, 15, 15, 19, 20];

    private readonly float[] _bySquare = new float[Kinds * 81];
    private readonly float[] _byPlace = new float[Kinds * 17 * 17];
    private readonly float[] _exact = new float[Kinds * 81 * 81];
    private readonly AI1 _judge = new();
    private readonly Kyokumen _position = new GameProgram().kyokumen;
    private readonly List<(int Kind, int King, int Square, int Sign)> _before = [];
    private readonly List<(int Kind, int King, int Square, int Sign)> _after = [];
    private GameProgram.Te[] _moves = new GameProgram.Te[Kyokumen.MoveBufferSize];
    private float _tempo;
    private float _decay;

    /// <param name="moveShare">How much the choice of moves counts beside the values.</param>
    public void Run(IReadOnlyList<Sample> samples, int passes, float moveShare)
    {
        var order = Enumerable.Range(0, samples.Count).Where(i => i % Tested != 0).ToArray();
        var random = new Random(1);
        Report(samples, 0);
        for (var pass = 1; pass <= passes; pass++)
        {
            random.Shuffle(order);
            var slower = 1 / (1 + (pass - 1) * 0.4f);
            foreach (var i in order)
            {
                Pause.WhileMeasuring();
                _decay = 1e-5f * slower;
                samples[i].Fill(_position);
                var mirrored = random.Next(2) == 1;
                if (IsQuiet(samples[i])) LearnValue(samples[i], mirrored, 0.003f * slower);
                if (moveShare > 0) LearnMove(samples[i], mirrored, moveShare * slower);
            }
            Report(samples, pass);
        }
    }

    /// <summary>The table in whole numbers, with the places that are fixed.</summary>
    public int[] Table()
    {
        var table = new int[Kinds * 81 * 81];
        for (var kind = 1; kind < Kinds; kind++)
        {
            for (var king = 0; king < 81; king++)
            {
                for (var square = 0; square < 81; square++)
                {
                    if (kind == 8 && king != square) continue;
                    table[(kind * 81 + king) * 81 + square] = Math.Clamp((int)MathF.Round(Weight(kind, king, square)), Lowest, Highest);
                }
            }
        }

        int[] pawns = [-8, 27, 32, -60, -37, -37, 26, -278, -85];
        var home = KyokumenUtil.Pos2Idx(1, 5);
        for (var suji = 1; suji <= 9; suji++) table[(81 + home) * 81 + KyokumenUtil.Pos2Idx(3, suji)] = pawns[suji - 1];
        foreach (var (dan, suji, value) in ((int, int, int)[])[(1, 5, -2), (2, 8, 48), (1, 3, -69)])
        {
            var king = KyokumenUtil.Pos2Idx(dan, suji);
            table[(8 * 81 + king) * 81 + king] = value;
        }
        return table;
    }

    /// <summary>Where the best move captures or promotes, the material on the board isn't what the score speaks of.</summary>
    private bool IsQuiet(Sample sample) =>
        _position.Board[sample.Best._to.dan][sample.Best._to.suji] == KOMAINF.EMPTY && !sample.Best.promote;

    private void Report(IReadOnlyList<Sample> samples, int pass)
    {
        double error = 0;
        int quiet = 0, right = 0, all = 0;
        for (var i = 0; i < samples.Count; i += Tested, all++)
        {
            samples[i].Fill(_position);
            if (IsQuiet(samples[i]))
            {
                error += Math.Pow(Missing(samples[i], false), 2);
                quiet++;
            }
            var values = MoveValues(false);
            if (values.Length > 0 && _moves[Array.IndexOf(values, values.Max())] == samples[i].Best) right++;
        }
        Console.WriteLine($"pass {pass}: error of the values {Math.Sqrt(error / Math.Max(1, quiet)):F1}, {100.0 * right / Math.Max(1, all):F1} % of the moves, tempo {_tempo:F0}");
    }

    /// <summary>What the engine sees that material and table don't.</summary>
    private float Missing(Sample sample, bool mirrored)
    {
        Entries(_before, mirrored);
        return sample.Score - _judge.EvaluateKomawari(_position) - _tempo - Sum(_before);
    }

    private void LearnValue(Sample sample, bool mirrored, float rate)
    {
        // Far off positions say little about where pieces stand.
        var step = rate * Math.Clamp(Missing(sample, mirrored), -600, 600);
        _tempo += step;
        Move(_before, step);
    }

    private void LearnMove(Sample sample, bool mirrored, float rate)
    {
        var values = MoveValues(mirrored);
        if (values.Length < 2) return;
        var best = values.Max();
        var total = 0f;
        for (var i = 0; i < values.Length; i++) total += values[i] = MathF.Exp((values[i] - best) / Softness);
        for (var i = 0; i < values.Length; i++)
        {
            var step = (_moves[i] == sample.Best ? 1 : 0) - values[i] / total;
            if (Math.Abs(step) < 0.002f) continue;
            var te = _moves[i];
            _position.Move(0, ref te);
            Entries(_after, mirrored);
            _position.Back(0, te);
            Move(_after, rate * step);
        }
    }

    /// <summary>The value of the position after each move, as the lowest levels see it.</summary>
    private float[] MoveValues(bool mirrored)
    {
        var count = 0;
        _position.MakeMoves(0, ref count, ref _moves);
        var values = new float[count];
        for (var i = 0; i < count; i++)
        {
            var te = _moves[i];
            _position.Move(0, ref te);
            Entries(_after, mirrored);
            values[i] = _judge.EvaluateKomawari(_position) + Sum(_after) + _judge.qSearch(4, _position, te);
            _position.Back(0, te);
        }
        return values;
    }

    private float Weight(int kind, int king, int square) =>
        _bySquare[kind * 81 + square] + _byPlace[Place(kind, king, square)] + _exact[(kind * 81 + king) * 81 + square];

    private float Sum(List<(int Kind, int King, int Square, int Sign)> entries)
    {
        var value = 0f;
        foreach (var (kind, king, square, sign) in entries) value += sign * Weight(kind, king, square);
        return value;
    }

    private void Move(List<(int Kind, int King, int Square, int Sign)> entries, float step)
    {
        foreach (var (kind, king, square, sign) in entries)
        {
            Change(ref _bySquare[kind * 81 + square], sign);
            Change(ref _byPlace[Place(kind, king, square)], sign);
            Change(ref _exact[(kind * 81 + king) * 81 + square], sign);
        }

        void Change(ref float weight, int sign) => weight += sign * step - _decay * weight;
    }

    private static int Place(int kind, int king, int square) => (kind * 17 + square / 9 - king / 9 + 8) * 17 + square % 9 - king % 9 + 8;

    /// <summary>Every piece as either side sees it from its own king.</summary>
    private void Entries(List<(int Kind, int King, int Square, int Sign)> entries, bool mirrored)
    {
        entries.Clear();
        _position.GetKingPosi(out var own, out var other);
        int first = Index(own), second = Index(other), s = 0;
        for (var dan = 1; dan <= 9; dan++)
        {
            foreach (var code in _position.Board[dan].AsSpan(1, 9))
            {
                var square = mirrored ? Mirror(s) : s;
                s++;
                if (code == KOMAINF.EMPTY) continue;
                if (code != KOMAINF.EOU) entries.Add((KindOf[(int)code], first, square, 1));
                if (code != KOMAINF.OU) entries.Add((KindOf[(int)code ^ 16], 80 - second, 80 - square, -1));
            }
        }

        int Index(GameProgram.Pos king) => mirrored ? Mirror(KyokumenUtil.Pos2Idx(king)) : KyokumenUtil.Pos2Idx(king);
    }

    private static int Mirror(int square) => square / 9 * 9 + 8 - square % 9;
}
