using System.Collections;
using Shogi.Rules;

namespace Shogi.Game.AI;

/// <summary>
/// Searches a few plies by alpha-beta and judges by material and by where the pieces stand to the kings. At level 0 it also
/// serves as the evaluator of the old evaluation bar.
/// </summary>
public class AI1 : AIBase
{
    /// <summary>The value of a won position.</summary>
    protected const int INFINITE = 99999;

    private const int ExchangeDepth = 4;

    private readonly List<GameProgram.Te[]> _buffers = [];
    private int[] _table = [];
    private bool _varies;

    /// <summary>By how much evaluations vary early in a game.</summary>
    protected int evaluationNoise;

    /// <summary>Evaluations vary up to this move.</summary>
    protected int noisyMoves = 10;

    /// <summary>The depth of the search in plies.</summary>
    protected int depthMax = 5;

    /// <summary>The king-piece table stays zero when this text is empty.</summary>
    public string inputFileKP { get; set; } = "kp";

    protected internal override void Configure(int aiLevel)
    {
        _table = new int[KP.Length];
        var parser = new ParameterFileHandler(inputFileKP);
        for (var i = 0; i < _table.Length; i++) _table[i] = parser.ParseNextValue() ?? 0;
        (depthMax, evaluationNoise) = aiLevel switch
        {
            0 => (1, 100),
            1 => (1, 20),
            2 or 3 => (2, 20),
            4 => (3, 20),
            _ => (depthMax, evaluationNoise),
        };
    }

    public int GetDepthMax() => depthMax;

    /// <summary>The value of a position for a side.</summary>
    public int Evaluate(int sengo, Kyokumen kyokumen)
    {
        NoteMoveNumber();
        return Judge(sengo, kyokumen);
    }

    /// <summary>Material as side 0 sees it.</summary>
    public int EvaluateKomawari(Kyokumen kyokumen) => Material(kyokumen);

    /// <summary>The places of the pieces as side 0 sees them; 0 without both kings.</summary>
    public int EvaluateLayout(Kyokumen kyokumen)
    {
        kyokumen.GetKingPosi(out var first, out var second);
        if (first.dan == 0 || second.dan == 0) return 0;
        var own = _table.AsSpan(KyokumenUtil.Pos2Idx(first) * KP.Squares);
        var other = _table.AsSpan(KyokumenUtil.Pos2Idx(KyokumenUtil.ReversePos(second)) * KP.Squares);
        int value = 0, square = 0;
        for (var dan = 1; dan <= 9; dan++)
        {
            foreach (var code in kyokumen.Board[dan].AsSpan(1, 9))
            {
                if (code != KOMAINF.EMPTY)
                {
                    var kind = komaDictionary[(int)code];
                    var turned = kind > 10 ? kind - 10 : kind + 10;
                    value += own[kind * (KP.Squares * KP.Squares) + square] - other[turned * (KP.Squares * KP.Squares) + KP.Squares - 1 - square];
                }
                square++;
            }
        }
        return value;
    }

    /// <summary>What the opponent wins back on the square of a capture just made, 0 or less.</summary>
    public int qSearch(int depthMax, Kyokumen kyokumen, GameProgram.Te firstTe) => Exchange.Estimate(depthMax, kyokumen, firstTe, PieceValue);

    protected override IEnumerator DetermineMove()
    {
        SetProgressRate(0f);
        NoteMoveNumber();
        yield return AlphaBeta(turn, depthMax, -INFINITE, INFINITE, kyokumen);
        SetProgressRate(1f);
    }

    /// <summary>The search from the root, one candidate a frame; its value is in <see cref="AIBase.bestVal"/> at the end.</summary>
    protected virtual IEnumerator AlphaBeta(int sengo, int depthMax, int alpha, int beta, Kyokumen kyokumen)
    {
        var moves = kyokumen.LegalMoves(sengo);
        SetProgressRate(0f);
        yield return null;
        yield return TryCandidates(moves, sengo, depthMax, alpha, beta, kyokumen);
    }

    /// <summary>Searches the candidates in their order. Of equal ones the first is chosen.</summary>
    protected IEnumerator TryCandidates(GameProgram.Te[] moves, int sengo, int depthMax, int alpha, int beta, Kyokumen kyokumen)
    {
        bestVal = -INFINITE;
        for (var i = 0; i < moves.Length; i++)
        {
            var (te, best) = (moves[i], bestVal);
            var search = Heavy(() =>
            {
                var value = Try(ref te, sengo, 0, depthMax, alpha, beta, best, kyokumen);
                return (value, te);
            });
            yield return search;
            if (search.Result.value > bestVal) (bestVal, bestTe) = search.Result;
            if (bestVal >= beta) yield break;
            SetProgressRate(i, moves.Length);
        }
    }

    /// <summary>The value of a position by search, for the side to move.</summary>
    protected virtual int AlphaBetaNonRoot(int sengo, int depth, int depthMax, int alpha, int beta, Kyokumen k)
    {
        var buffer = Buffer(depth);
        var count = 0;
        k.MakeMoves(sengo, ref count, ref buffer);
        return Search(buffer.AsSpan(0, count), sengo, depth, depthMax, alpha, beta, k);
    }

    /// <summary>The best value among some moves; that of a lost game when there is none.</summary>
    protected int Search(ReadOnlySpan<GameProgram.Te> moves, int sengo, int depth, int depthMax, int alpha, int beta, Kyokumen k)
    {
        var best = -INFINITE;
        foreach (var move in moves)
        {
            var te = move;
            best = Math.Max(best, Try(ref te, sengo, depth, depthMax, alpha, beta, best, k));
            if (best >= beta) break;
        }
        return best;
    }

    /// <summary>The buffer of a depth of the search. Only one search runs at a time.</summary>
    protected GameProgram.Te[] Buffer(int depth)
    {
        while (_buffers.Count <= depth) _buffers.Add(new GameProgram.Te[Kyokumen.MoveBufferSize]);
        return _buffers[depth];
    }

    /// <summary>The value of a position without search.</summary>
    protected int Judge(int sengo, Kyokumen kyokumen)
    {
        var value = EvaluateKomawari(kyokumen) + EvaluateLayout(kyokumen);
        if (sengo == 1) value = -value;
        return _varies ? value + Random.Next(-evaluationNoise, evaluationNoise + 1) : value;
    }

    private int Try(ref GameProgram.Te te, int sengo, int depth, int depthMax, int alpha, int beta, int best, Kyokumen k)
    {
        k.Move(sengo, ref te);
        var value = depthMax <= depth + 1
            ? Judge(sengo, k) + qSearch(ExchangeDepth, k, te)
            : -AlphaBetaNonRoot(1 - sengo, depth + 1, depthMax, -beta, -Math.Max(best, alpha), k);
        k.Back(sengo, te);
        return value;
    }

    /// <summary>The search runs elsewhere and must not ask the screen.</summary>
    private void NoteMoveNumber() => _varies = (gameControllerBase?.GetFullGameTurn() ?? 0) <= noisyMoves;
}
