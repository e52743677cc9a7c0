using Shogi.Rules;

namespace Shogi.Tools.KingPieceTable;

/// <summary>
/// Fits the table to scored positions by least squares. Every entry is the sum of three: by the piece's square, by its place to
/// the king, and by both squares exactly, so that rare squares learn from common ones.
/// </summary>
internal sealed class Fit
{
    private const int Kinds = 21;
    private const int Lowest = -278;
    private const int Highest = 337;
    private const float Decay = 1e-5f;

    private static readonly int[] KindOf =
        [0, 1, 2, 3, 4, 5, 6, 7, 8, 5, 5, 5, 5, 5, 9, 10, 0, 11, 12, 13, 14, 15, 16, 17, 18, 15, 15, 15, 15, 15, 19, 20];

    private readonly float[] _bySquare = new float[Kinds * 81];
    private readonly float[] _byPlace = new float[Kinds * 17 * 17];
    private readonly float[] _exact = new float[Kinds * 81 * 81];
    private float _tempo;

    /// <summary>Learns from all samples but every 20th, which measure the error.</summary>
    public void Run(Samples samples, int epochs)
    {
        var order = Enumerable.Range(0, samples.Count).Where(i => i % 20 != 0).ToArray();
        var random = new Random(1);
        Console.WriteLine($"{samples.Count} positions, error of material alone {Error(samples):F1}");
        for (var epoch = 0; epoch < epochs; epoch++)
        {
            random.Shuffle(order);
            var rate = 0.003f / (1 + epoch * 0.4f);
            foreach (var i in order)
            {
                while (i % 4096 == 0 && File.Exists(Path.Combine(Path.GetTempPath(), "shogi-measuring"))) Thread.Sleep(500);
                Learn(samples, i, random.Next(2) == 1, rate);
            }
            Console.WriteLine($"pass {epoch + 1}: error {Error(samples):F1}, tempo {_tempo:F0}");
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
                    var value = _bySquare[kind * 81 + square] + _byPlace[Place(kind, king, square)] + _exact[(kind * 81 + king) * 81 + square];
                    table[(kind * 81 + king) * 81 + square] = Math.Clamp((int)MathF.Round(value), Lowest, Highest);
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

    private static int Place(int kind, int king, int square) => (kind * 17 + square / 9 - king / 9 + 8) * 17 + square % 9 - king % 9 + 8;

    private double Error(Samples samples)
    {
        double sum = 0;
        var count = 0;
        for (var i = 0; i < samples.Count; i += 20, count++) sum += Math.Pow(samples.Value(i) - Predict(samples, i, false), 2);
        return Math.Sqrt(sum / Math.Max(1, count));
    }

    private float Predict(Samples samples, int i, bool mirrored)
    {
        var value = _tempo * samples.Side(i);
        Visit(samples.Board(i), mirrored, (kind, king, square, sign) =>
            value += sign * (_bySquare[kind * 81 + square] + _byPlace[Place(kind, king, square)] + _exact[(kind * 81 + king) * 81 + square]));
        return value;
    }

    private void Learn(Samples samples, int i, bool mirrored, float rate)
    {
        // Far off positions say little about where pieces stand.
        var step = rate * Math.Clamp(samples.Value(i) - Predict(samples, i, mirrored), -600, 600);
        _tempo += step * samples.Side(i);
        Visit(samples.Board(i), mirrored, (kind, king, square, sign) =>
        {
            Move(ref _bySquare[kind * 81 + square]);
            Move(ref _byPlace[Place(kind, king, square)]);
            Move(ref _exact[(kind * 81 + king) * 81 + square]);

            void Move(ref float weight) => weight += sign * step - Decay * weight;
        });
    }

    /// <summary>Every piece as either side sees it from its own king.</summary>
    private static void Visit(byte[] board, bool mirrored, Action<int, int, int, int> entry)
    {
        int first = Array.IndexOf(board, (byte)KOMAINF.OU), second = Array.IndexOf(board, (byte)KOMAINF.EOU);
        if (mirrored) (first, second) = (Mirror(first), Mirror(second));
        for (var s = 0; s < 81; s++)
        {
            int code = board[s];
            if (code == 0) continue;
            var square = mirrored ? Mirror(s) : s;
            if (code != (int)KOMAINF.EOU) entry(KindOf[code], first, square, 1);
            if (code != (int)KOMAINF.OU) entry(KindOf[code ^ 16], 80 - second, 80 - square, -1);
        }
    }

    private static int Mirror(int square) => square / 9 * 9 + 8 - square % 9;
}
