/*
 * Turns pointer events into selections and moves on a playable board. Pressing remembers the panel
 * and normally taps it at once; moving far enough turns the press into a carry if that panel is
 * now selected; releasing either puts the piece down on a reachable target or completes a click.
 * The pressed and carried panels last from press to release or cancel, and the drawing code reads
 * the carried one to show the piece at the pointer.
 */
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

// Click and click, or drag and drop; the right button lets go.
public partial class BoardView
{
    private readonly PieceHelpDialog _pieceHelp = new();
    private PanelNode? _pressed;
    private PanelNode? _carried;
    private SKPoint _pointer;
    private bool _chosenBefore;

    protected override void OnPointerDown(PointerEvent e)
    {
        if (_play is null || _carried is not null) return;
        if (e.Button == PointerButton.Right)
        {
            _play.DropSelection();
            return;
        }
        if (e.Button != PointerButton.Left || PanelAt(e.Position) is not { } panel) return;
        _pressed = panel;
        // The chosen piece may be about to be carried away: it is let go only when the button comes up on it.
        _chosenBefore = panel == _play.selectNode;
        // Asked before Tap, which may change the selection and the marks this test reads.
        bool explains = panel is { HasPiece: true, goAble: false } && ExplainsPieces && _play.CheckSelectNode(panel);
        if (!_chosenBefore) Tap(panel);
        if (explains) _pieceHelp.LongPushSet(Now.Seen(panel.isHand ? (int)Kyokumen.HandToBoardKoma(panel.handPlayerIndex, panel.komaInf) : (int)panel.komaInf), PlaceOf(panel));
    }

    protected override void OnPointerMove(PointerEvent e)
    {
        if (_pressed is null) return;
        _pointer = e.Position;
        if (_carried is null && e.Moved.Length > InputRouter.DragDistance)
        {
            _pieceHelp.DialogClose();
            // Only the selected piece can be carried, and not while komaNariCheck is set.
            if (_pressed == _play!.selectNode && _play.HasSelection && !_play.komaNariCheck) _carried = _pressed;
        }
        if (_carried is not null) Invalidate();
    }

    protected override void OnPointerUp(PointerEvent e)
    {
        if (_pressed is not { } pressed) return;
        var carried = _carried;
        // Clears the press state, which is why both panels were copied first.
        OnPointerCancel();
        if (carried is null)
        {
            // The tap held back at the press happens now, as no drag came of it.
            if (_chosenBefore) Tap(pressed);
            return;
        }
        // Released anywhere else, the piece is just no longer carried; nothing here drops its
        // selection.
        if (PanelAt(e.Position) is { } target && target != carried && target.goAble) _play!.PutDown(target);
    }

    protected override void OnPointerCancel()
    {
        _pressed = _carried = null;
        _pieceHelp.DialogClose();
        Invalidate();
    }

    private static bool ExplainsPieces => MoveDisplay.MoveType == MoveDisplaySettingType.Balloon
        ? SaveData.BegConf2DisplayPosCanMoveKoma == 1
        : ServerSave.MoveBalloon == 2;

    /// <summary>
    /// Needs a playable board: the pointer code checks for one at the press, and the cursor is
    /// added only to such a board.
    /// </summary>
    internal void Tap(PanelNode panel)
    {
        if (panel.isHand) _play!.InsertKoma(panel);
        else _play!.SelectNode(panel);
    }
}
