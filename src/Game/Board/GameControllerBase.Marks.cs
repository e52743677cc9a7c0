/*
 * Keeps two independent suggestions, the hint and the assistant's, each as a move and the panels
 * marked for it. Setting one marks its origin and destination; resetting unmarks the listed panels
 * and forgets the move. Setting doesn't clear the previous suggestion, so a reset belongs between
 * two moves.
 */
using Shogi.Rules;

namespace Shogi.Game.Board;

// Moves that are suggested: marks on their origin and destination.
public abstract partial class GameControllerBase
{
    private readonly List<PanelNode> _hintMarkList = [];
    private readonly List<PanelNode> _zevovuMarkList = [];

    public IReadOnlyList<PanelNode> hintMarkList => _hintMarkList;
    public IReadOnlyList<PanelNode> zevovuMarkList => _zevovuMarkList;

    /// <summary>The move that the hint marks show.</summary>
    public GameProgram.Te? HintTe { get; private set; }

    /// <summary>The move that the assistant's marks show.</summary>
    public GameProgram.Te? ZevovuTe { get; private set; }

    public void HintMarkSet(GameProgram.Te te)
    {
        HintTe = te;
        // For a drop, Origin takes the hand of the side on turn, so this must run before the turn
        // passes.
        _hintMarkList.AddRange([Origin(te), Panel(te._to)]);
        foreach (var panel in _hintMarkList) panel.HintMarkChenge(true);
    }

    public void HintMarkReset()
    {
        // Uses the stored panels, because Origin could name the other hand by now.
        foreach (var panel in _hintMarkList) panel.HintMarkChenge(false);
        _hintMarkList.Clear();
        HintTe = null;
    }

    public void ZevovuMarkSet(GameProgram.Te te)
    {
        ZevovuTe = te;
        var (from, to) = (Origin(te), Panel(te._to));
        from.ZevovuMarkChenge(true);
        to.ZevovuMarkChenge(true, te.promote);
        _zevovuMarkList.AddRange([from, to]);
    }

    public void ZevovuMarkReset()
    {
        foreach (var panel in _zevovuMarkList) panel.ZevovuMarkChenge(false);
        _zevovuMarkList.Clear();
        ZevovuTe = null;
    }

    /// <summary>The move with what it would capture.</summary>
    public GameProgram.Te ZevovuCapureTeResearch(GameProgram.Te te)
    {
        // Only right before the move is played: afterwards the destination holds the moved piece.
        // A capture already noted is kept.
        if (te.capure == KOMAINF.EMPTY && !te.IsEmpty) te.capure = gameProgram.kyokumen.Board[te._to.dan][te._to.suji];
        return te;
    }
}
