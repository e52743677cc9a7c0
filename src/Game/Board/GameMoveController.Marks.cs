using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Board;

// Lines, marks and arrows that help the player to see.
public abstract partial class GameMoveController
{
    private readonly List<CheckLine> _lineImageList = [];
    private PanelNode? _lastMoveArrowNode;

    /// <summary>The check lines to be drawn.</summary>
    public IReadOnlyList<CheckLine> lineImageList => _lineImageList;

    private static bool ShowsMoveArrows => MoveDisplay.MoveType == MoveDisplaySettingType.Arrow
        ? SaveData.BegConf2MoveArrow == 1
        : ServerSave.MoveArrow == 2;

    /// <summary>Draws the checks on the king of the person to move.</summary>
    public void OuteLine()
    {
        LineImageClear();
        if (!gameSetting.outeLinePrint || !IsPersonToMove || gameEnd) return;
        foreach (var te in lastOute) _lineImageList.Add(new CheckLine(Panel(te._from), Panel(te._to)));
        Touch();
    }

    public void LineImageClear()
    {
        if (_lineImageList.Count == 0) return;
        _lineImageList.Clear();
        Touch();
    }

    /// <summary>Marks every piece that some piece of the other side can take, until the game is over.</summary>
    public void CheckTarget()
    {
        if (IsProblem) return;
        var targets = new HashSet<PanelNode>();
        if (SaveData.BegConf1Target == 1 && !gameEnd)
        {
            for (int side = 0; side < 2; side++)
                foreach (var te in gameProgram.kyokumen.LegalMoves(side))
                    if (!te.IsDrop && Panel(te._to) is { HasPiece: true } taken) targets.Add(taken);
        }
        for (int dan = 1; dan <= height; dan++)
            for (int suji = 1; suji <= width; suji++) panelNodeArray[dan][suji].SetTarget(targets.Contains(panelNodeArray[dan][suji]));
    }

    /// <summary>Shows where the piece on a tapped square goes; tapped again, or without a square, the arrows go.</summary>
    public void CheckMoveArrow(PanelNode? panel)
    {
        if (IsProblem) return;
        var before = _lastMoveArrowNode;
        before?.SetMoveArrow(KOMAINF.EMPTY, true);
        _lastMoveArrowNode = null;
        if (panel is null || panel == before || !ShowsMoveArrows) return;
        panel.SetMoveArrow(panel.komaInf, GameProgram.IsSelf(PersonSide, panel.komaInf));
        _lastMoveArrowNode = panel;
    }
}
