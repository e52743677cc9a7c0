using Shogi.Rules;

namespace Shogi.Game.AI;

/// <summary>
/// Looks for a forced mate, depth first: the attacker gives check with every move, the defender may play any legal one.
/// It also counts the solutions.
/// </summary>
public class CheckmateExplorer
{
    /// <summary>No mate yet; longer than any.</summary>
    private const int NoMate = 1000;

    private readonly List<GameProgram.Te[]> _buffers = [];

    /// <summary>The attacker's first move of the last mate found, with what it captured.</summary>
    protected GameProgram.Te firstTe;

    /// <summary>The defender's reply to it.</summary>
    protected GameProgram.Te secondTe;

    private GameProgram.Te secondTe_work;
    private int checkmateCount;

    /// <summary>Content with the first solution found, as a mating problem is: the others are not counted.</summary>
    public bool FirstSolutionOnly { get; init; }

    /// <summary>Ends a search early as one without a result. May be set from another thread.</summary>
    public CancellationToken Cancelled { get; set; }

    /// <summary>The length of the mate in plies, 0 when there is none within the limit.</summary>
    public int ComputeCheckmate(int sengo, Kyokumen k, int depthMax, int depth, bool onRoot)
    {
        var count = 0;
        return ComputeCheckmate(sengo, k, depthMax, ref count, depth, onRoot);
    }

    /// <param name="sengo">The side to move.</param>
    /// <param name="k">The position; it comes back as it was.</param>
    /// <param name="depthMax">The odd number of plies to look ahead; an even one counts as the odd one before it.</param>
    /// <param name="countVal">Receives the number of solutions.</param>
    /// <param name="depth">Plies already played.</param>
    public virtual int ComputeCheckmate(int sengo, Kyokumen k, int depthMax, ref int countVal, int depth, bool onRoot)
    {
        countVal = 0;
        if (onRoot)
        {
            checkmateCount = 0;
            if (depthMax % 2 == 0) depthMax--;
            if (depthMax < 1) return 0;
        }
        return depth % 2 == 1
            ? Defend(sengo, k, depthMax, ref countVal, depth, onRoot)
            : Attack(sengo, k, depthMax, ref countVal, depth);
    }

    public GameProgram.Te GetAttackTe() => firstTe;

    public GameProgram.Te GetDefenseTe() => secondTe;

    public int GetCheckmateCount() => checkmateCount;

    /// <summary>All legal moves of a side, valid until the same depth is asked for again.</summary>
    protected ReadOnlySpan<GameProgram.Te> LegalMoves(int sengo, Kyokumen k, int depth)
    {
        while (_buffers.Count <= depth) _buffers.Add(new GameProgram.Te[Kyokumen.MoveBufferSize]);
        var buffer = _buffers[depth];
        var count = 0;
        k.MakeMoves(sengo, ref count, ref buffer);
        return buffer.AsSpan(0, count);
    }

    private int Defend(int sengo, Kyokumen k, int depthMax, ref int countVal, int depth, bool onRoot)
    {
        var replies = LegalMoves(sengo, k, depth);
        if (replies.Length == 0)
        {
            countVal = 1;
            return depth;
        }
        if (depth == depthMax || Cancelled.IsCancellationRequested) return 0;
        int best = depth, count = 0;
        foreach (var reply in replies)
        {
            var te = reply;
            var solutions = 0;
            k.Move(sengo, ref te);
            var found = ComputeCheckmate(1 - sengo, k, depthMax, ref solutions, depth + 1, false);
            k.Back(sengo, te);
            if (found == best) count = Math.Max(count, solutions);
            if (found != 0 && found <= best) continue;
            (best, count) = (found, solutions);
            if (depth == 1)
            {
                if (onRoot) secondTe = te;
                else secondTe_work = te;
            }
            if (found == 0)
            {
                count = 0;
                break;
            }
        }
        checkmateCount = countVal = count;
        return best;
    }

    private int Attack(int sengo, Kyokumen k, int depthMax, ref int countVal, int depth)
    {
        int shortest = NoMate, count = 0;
        foreach (var check in k.MakeOute(sengo))
        {
            var te = check;
            var solutions = 0;
            k.Move(sengo, ref te);
            var found = ComputeCheckmate(1 - sengo, k, Math.Min(shortest, depthMax), ref solutions, depth + 1, false);
            k.Back(sengo, te);
            if (found == 0) continue;
            if (found == shortest) count += solutions;
            else if (found < shortest)
            {
                if (depth == 0) (firstTe, secondTe) = (te, secondTe_work);
                (shortest, count) = (found, solutions);
            }
            if (depth == 0 && FirstSolutionOnly) break;
        }
        checkmateCount = countVal = count;
        return shortest == NoMate ? 0 : shortest;
    }
}
