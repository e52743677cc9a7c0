/*
 * Shows itself from the game's state: Follow opens the sheet when promotionQuestion appears and
 * closes it when a change finds the question gone. The buttons don't close anything; they pass the
 * answer or the cancelling to the game. Shade takes the place of the usual scrim, which is set to
 * 0, and reads the squares and the fading from the dialog as it draws.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Shell;
using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>Asks whether a piece promotes, and leaves its way on the board to be seen.</summary>
public sealed class PromotionDialog : UiDialog
{
    private const float Low = 590, High = 250, SheetHeight = 400;

    private readonly GameMoveController _game;
    private readonly BoardView _board;
    private readonly Choice _yes, _no;

    public PromotionDialog(GameMoveController game, BoardView board) : base(92, Low, 536, SheetHeight, Localization.Label("board.promote"), scrim: 0)
    {
        (_game, _board) = (game, board);
        (Fast, Back) = (true, game.CancelAction);
        Insert(0, new Shade(this));
        _yes = Sheet.Add(new Choice(32, Localization.Label("board.promote.yes"), Palette.Shu));
        _no = Sheet.Add(new Choice(276, Localization.Label("board.promote.no"), Palette.Ink));
        var cancel = Sheet.Add(new UiButton(32, SheetHeight - 92, 472, 72, Localization.Label("board.promote.cancel"), ButtonKind.Quiet, Icon.Undo, 25));
        _yes.Clicked += () => game.AnswerPromotion(true);
        _no.Clicked += () => game.AnswerPromotion(false);
        cancel.Clicked += game.CancelAction;
        game.Changed += Follow;
    }

    protected override void OnDestroyed()
    {
        _game.Changed -= Follow;
        base.OnDestroyed();
    }

    /// <summary>
    /// Runs at each change of the game. Once open, the pieces and the sheet's place stay as they
    /// were set at the opening.
    /// </summary>
    private void Follow()
    {
        if (_game.promotionQuestion is not { } question)
        {
            Close();
            return;
        }
        if (IsOpen) return;
        var board = _board.Now;
        // A promoted piece has the code of its plain one plus 8.
        int plain = board.Seen((int)question.Plain.koma);
        (_yes.Piece, _no.Piece) = (plain + 8, plain);
        // The person's own pieces stand upright in the question, whoever asks from the other side of the table.
        if (PieceCode.IsSecond(plain)) (_yes.Piece, _no.Piece) = (PieceCode.OtherSide(_yes.Piece), PieceCode.OtherSide(_no.Piece));
        float middle = board.Grid.MidY;
        var (from, to) = (PlaceOf(question.Plain._from), PlaceOf(question.Plain._to));
        // The sheet covers 590 to 990 when low and 250 to 650 when high. It moves up only if a
        // square reaches below 590 and either the target is in the lower half or both squares
        // begin at 650 or below. With tops at 700 and 660 it goes up and hides neither; with a
        // source at 700 and a target in the upper half it stays low, and the target counts for
        // more than the source.
        bool isLow = Math.Max(from.Bottom, to.Bottom) > Low && (to.MidY > middle || Math.Min(from.Top, to.Top) >= High + SheetHeight);
        Sheet.Y = isLow ? High : Low;
        Open();
    }

    private SKRect PlaceOf(Rules.GameProgram.Pos square) => _board.PlaceOf(_game.Panel(square));

    /// <summary>A choice with the piece as it would be.</summary>
    private sealed class Choice(float x, TextSource text, SKColor colour) : UiButton(x, 96, 228, 200, text)
    {
        public int Piece { get; set => Change(ref field, value); }

        /// <summary>
        /// The label takes the choice's own colour and ignores the ink passed in.
        /// </summary>
        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor ink)
        {
            PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, Piece, face.MidX, face.Top + 82, 112);
            canvas.Write(Text.ToString(), face.MidX, face.Top + 167, 29, colour, TextAlign.Centre, Font.SansBold, face.Width - 24);
        }
    }

    /// <summary>Dims everything but the two squares in question.</summary>
    private sealed class Shade(PromotionDialog dialog) : Node(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        /// <summary>
        /// Kept from the last question, so the holes stay in place while the sheet fades after the
        /// question is gone.
        /// </summary>
        private SKRect _from, _to;

        protected override void Draw(SKCanvas canvas)
        {
            if (dialog._game.promotionQuestion is { } question) (_from, _to) = (dialog.PlaceOf(question.Plain._from), dialog.PlaceOf(question.Plain._to));
            canvas.Save();
            foreach (var square in (SKRect[])[_from, _to])
            {
                using var hole = new SKRoundRect(SKRect.Inflate(square, 3, 3), 6);
                // Each clip cuts a square, widened by 3 on every side, out of what the fill below
                // may reach, so both must come before it; Restore lifts them again.
                canvas.ClipRoundRect(hole, SKClipOperation.Difference, true);
            }
            canvas.DrawColor(Palette.Scrim.Fade(QuestionScrim * dialog.Frame.Alpha), SKBlendMode.SrcOver);
            canvas.Restore();
        }
    }
}
