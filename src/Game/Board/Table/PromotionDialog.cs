using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>Asks whether a piece promotes, and leaves its way on the board to be seen.</summary>
public sealed class PromotionDialog : UiDialog
{
    /// <summary>It just fits between the second rank and the eighth, where there is no room above or below.</summary>
    public const float SheetHeight = 384;

    private const float Low = 590, High = 250, Clear = 8;

    private readonly GameMoveController _game;
    private readonly BoardView _board;
    private readonly Spotlight _shade = new(QuestionScrim);
    private readonly Choice _yes, _no;

    public PromotionDialog(GameMoveController game, BoardView board) : base(92, Low, 536, SheetHeight, Localization.Label("board.promote"), scrim: 0)
    {
        (_game, _board) = (game, board);
        (Fast, Back) = (true, game.CancelAction);
        Insert(0, _shade);
        _yes = Sheet.Add(new Choice(32, Localization.Label("board.promote.yes"), Palette.Shu));
        _no = Sheet.Add(new Choice(276, Localization.Label("board.promote.no"), Palette.Ink));
        var cancel = Sheet.Add(new UiButton(32, SheetHeight - 82, 472, 72, Localization.Label("board.promote.cancel"), ButtonKind.Quiet, Icon.Undo, 25));
        _yes.Clicked += () => game.AnswerPromotion(true);
        _no.Clicked += () => game.AnswerPromotion(false);
        cancel.Clicked += game.CancelAction;
        game.Changed += Follow;
    }

    /// <summary>
    /// Where the sheet covers neither square: at one of its two usual heights, else as near to one as can be, which after a long move is between
    /// the squares.
    /// </summary>
    public static float TopFor(SKRect from, SKRect to)
    {
        float[] tops = [Low, High, from.Bottom + Clear, to.Bottom + Clear, from.Top - Clear - SheetHeight, to.Top - Clear - SheetHeight];
        return tops
            .Where(top => top >= Clear && top + SheetHeight <= App.CanvasHeight - Clear && IsFree(top, from) && IsFree(top, to))
            .OrderBy(static top => Math.Min(Math.Abs(top - Low), Math.Abs(top - High)))
            .FirstOrDefault(Low);

        static bool IsFree(float top, SKRect square) => square.Bottom <= top || square.Top >= top + SheetHeight;
    }

    protected override void Pose(float part)
    {
        base.Pose(part);
        _shade.Alpha = part;
    }

    protected override void OnDestroyed()
    {
        _game.Changed -= Follow;
        base.OnDestroyed();
    }

    private void Follow()
    {
        if (_game.promotionQuestion is not { } question)
        {
            Close();
            return;
        }
        if (IsOpen) return;
        var board = _board.Now;
        int plain = board.Seen((int)question.Plain.koma);
        (_yes.Piece, _no.Piece) = (plain + 8, plain);
        // The person's own pieces stand upright in the question, whoever asks from the other side of the table.
        if (PieceCode.IsSecond(plain)) (_yes.Piece, _no.Piece) = (PieceCode.OtherSide(_yes.Piece), PieceCode.OtherSide(_no.Piece));
        bool? advice = _game.ZevovuTe is { } te && (te._from, te._to) == (question.Plain._from, question.Plain._to) ? te.promote : null;
        (_yes.IsAdvised, _no.IsAdvised) = (advice == true, advice == false);
        var (from, to) = (PlaceOf(question.Plain._from), PlaceOf(question.Plain._to));
        _shade.Holes = [from, to];
        Sheet.Y = TopFor(from, to);
        Open();
    }

    private SKRect PlaceOf(Rules.GameProgram.Pos square) => _board.PlaceOf(_game.Panel(square));

    /// <summary>A choice with the piece as it would be.</summary>
    private sealed class Choice(float x, TextSource text, SKColor colour) : UiButton(x, 96, 228, 200, text)
    {
        public int Piece { get; set => Change(ref field, value); }

        /// <summary>The assistant would answer so.</summary>
        public bool IsAdvised { get; set => Change(ref field, value); }

        protected override string Shows => IsAdvised ? "advised" : "";

        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor ink)
        {
            if (IsAdvised) canvas.StrokeRound(face, Radius, Palette.Fuji, 5);
            PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, Piece, face.MidX, face.Top + 82, 112);
            canvas.Write(Text.ToString(), face.MidX, face.Top + 167, 29, colour, TextAlign.Centre, Font.SansBold, face.Width - 24);
        }
    }
}
