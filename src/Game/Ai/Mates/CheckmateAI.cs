using System.Collections;
using Shogi.Rules;

namespace Shogi.Game.AI;

/// <summary>The defender of mating problems: it escapes, or else puts the mate off as long as it can.</summary>
public sealed class CheckmateAI : AIBase
{
    private const int depthMax = 5;

    private CheckmateExplorer solver = new PNSSolver();

    protected internal override void Configure(int aiLevel) => solver = new PNSSolver { Cancelled = Life, FirstSolutionOnly = true };

    protected override IEnumerator DetermineMove()
    {
        SetProgressRate(0f);
        var (position, side) = (kyokumen, turn);
        var answer = Heavy(() => BestDefence(position, side));
        yield return answer;
        if (answer.Result is { } te) bestTe = te;
        SetProgressRate(1f);
    }

    /// <summary>The first of equal moves in the order of the rules.</summary>
    private GameProgram.Te? BestDefence(Kyokumen position, int side)
    {
        GameProgram.Te? best = null;
        var longest = -1;
        foreach (var move in position.LegalMoves(side))
        {
            var te = move;
            position.Move(side, ref te);
            var mate = solver.ComputeCheckmate(1 - side, position, depthMax - 2, 0, true);
            position.Back(side, te);
            if (mate == 0) return te;
            if (mate > longest) (best, longest) = (te, mate);
        }
        return best;
    }
}
