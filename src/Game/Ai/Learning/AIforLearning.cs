using System.Collections;
using System.Globalization;
using Shogi.Rules;

namespace Shogi.Game.AI.Learning;

/// <summary>The evaluation that is trained: the king-piece table in fractions, and a table of pieces by both kings' squares.</summary>
public sealed class AIforLearning : AIBase
{
    public const int komaNumKKP = 11;

    private const float INFINITE = 99999;
    private const int masuNum = KP.Squares;
    private const int ExchangeDepth = 4;

    /// <summary>Kind, own king, piece.</summary>
    public float[] KPTable { get; } = new float[KP.Length];

    /// <summary>Kind, own king, other king, piece.</summary>
    public float[] KKPTable { get; } = new float[komaNumKKP * masuNum * masuNum * masuNum];

    public string inputFileKP { get; set; } = "kp";

    /// <summary>Starts the second table with the built-in values as far as they reach; empty leaves it at zero.</summary>
    public string inputFileKKP { get; set; } = "";

    public string outputFileNameKP { get; set; } = "output_kp.txt";

    public string outputFileNameKKP { get; set; } = "output_kkp.txt";

    /// <summary>The best move at the root of the last search.</summary>
    public GameProgram.Te bestFlow { get; private set; }

    protected internal override void Configure(int aiLevel)
    {
        Fill(KPTable, inputFileKP);
        Fill(KKPTable, inputFileKKP);

        static void Fill(float[] table, string gate)
        {
            var parser = new ParameterFileHandler(gate);
            for (var i = 0; i < table.Length; i++) table[i] = parser.ParseNextValue() ?? 0;
        }
    }

    public float Evaluate(int sengo, Kyokumen kyokumen)
    {
        var value = EvaluateKomawari(kyokumen) + EvaluateLayout(kyokumen);
        return sengo == 1 ? -value : value;
    }

    public float EvaluateKomawari(Kyokumen kyokumen) => Material(kyokumen);

    public float EvaluateLayout(Kyokumen kyokumen)
    {
        var value = 0f;
        Visit(kyokumen, (kp, otherKp, kkp, sign) => value += KPTable[kp] - KPTable[otherKp] + sign * KKPTable[kkp]);
        return value;
    }

    /// <summary>Searches and gives the value of the position for a side; the move is in <see cref="bestFlow"/>.</summary>
    public float DetermineMove(int depthMax, Kyokumen kyokumen, int sengo)
    {
        var te = default(GameProgram.Te);
        var value = AlphaBeta(sengo, 0, depthMax, -INFINITE, INFINITE, kyokumen, ref te);
        bestFlow = te;
        return value;
    }

    public void OutputKPValues(string folder) => Output(Path.Combine(folder, outputFileNameKP), KPTable);

    public void OutputKKPValues(string folder) => Output(Path.Combine(folder, outputFileNameKKP), KKPTable);

    /// <summary>Names the entries of both tables that a position uses; nothing without both kings.</summary>
    internal static void Visit(Kyokumen k, Action<int, int, int, int> entry)
    {
        k.GetKingPosi(out var first, out var second);
        if (first.dan == 0 || second.dan == 0) return;
        var (k1, k2) = (KyokumenUtil.Pos2Idx(first), KyokumenUtil.Pos2Idx(second));
        var (turned1, turned2) = (masuNum - 1 - k1, masuNum - 1 - k2);
        for (var s = 0; s < masuNum; s++)
        {
            var code = k.Board[s / 9 + 1][s % 9 + 1];
            if (code == KOMAINF.EMPTY) continue;
            var turned = masuNum - 1 - s;
            var kp = (komaDictionary[(int)code] * masuNum + k1) * masuNum + s;
            var otherKp = (komaDictionary[(int)KyokumenUtil.SwitchOwner(code)] * masuNum + turned2) * masuNum + turned;
            if (code < KOMAINF.ENEMY)
            {
                entry(kp, otherKp, ((komaDictionary[(int)code] * masuNum + k1) * masuNum + k2) * masuNum + s, 1);
                continue;
            }
            var kind = komaDictionary[(int)GameProgram.defaultType[(int)code]];
            entry(kp, otherKp, ((kind * masuNum + turned2) * masuNum + turned1) * masuNum + turned, -1);
        }
    }

    protected override IEnumerator DetermineMove()
    {
        var (position, side) = (kyokumen, turn);
        var search = Heavy(() => DetermineMove(1, position, side));
        yield return search;
        if (bestFlow._to.dan != 0) bestTe = bestFlow;
        SetProgressRate(1f);
    }

    private float AlphaBeta(int sengo, int depth, int depthMax, float alpha, float beta, Kyokumen k, ref GameProgram.Te te)
    {
        var best = -INFINITE;
        foreach (var move in k.LegalMoves(sengo))
        {
            var (made, reply) = (move, default(GameProgram.Te));
            k.Move(sengo, ref made);
            var value = depthMax <= depth + 1
                ? Evaluate(sengo, k) + Exchange.Estimate(ExchangeDepth, k, made, PieceValue)
                : -AlphaBeta(1 - sengo, depth + 1, depthMax, -beta, -Math.Max(best, alpha), k, ref reply);
            k.Back(sengo, made);
            if (value > best) (best, te) = (value, made);
            if (best >= beta) break;
        }
        return best;
    }

    /// <summary>Whole numbers, one a line, in the order of the built-in table.</summary>
    private static void Output(string path, float[] table) =>
        File.WriteAllLines(path, table.Select(static value => ((int)value).ToString(CultureInfo.InvariantCulture)));
}
