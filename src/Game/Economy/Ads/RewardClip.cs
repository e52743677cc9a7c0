/*
 * Plays a timed animation in a dialog and notes in HasEnded whether it was watched through, which
 * AdReward reads when Closed comes. Open starts the coroutine Play, which alone advances _time.
 * The countdown, the bar and the nested Scene work out what they show from that field, so no piece
 * keeps a state of its own.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Economy;

/// <summary>The clip that earns a reward: somebody lays out the pieces for a new game, in the order in which it is properly done.</summary>
public sealed class RewardClip : ColumnDialog
{
    /// <summary>Seconds that it lasts.</summary>
    public const double Length = 10;

    /// <summary>
    /// All in seconds. Order holds 40 pieces, so the last starts to fall at .6 + 39 * .2 = 8.4 and
    /// lands at 8.68, within Length.
    /// </summary>
    private const double FirstPiece = .6, PieceEvery = .2, Falling = .28;

    private static readonly BoardGeometry Board = new(0, 0, 53, 57, 16);

    /// <summary>Kings first, then from the middle outwards; pawns last.</summary>
    private static readonly (int Piece, int File, int Rank)[] Order =
    [
        .. new (int Piece, int File, int Rank)[]
        {
            (PieceCode.King, 5, 9), (PieceCode.Gold, 6, 9), (PieceCode.Gold, 4, 9), (PieceCode.Silver, 7, 9), (PieceCode.Silver, 3, 9),
            (PieceCode.Knight, 8, 9), (PieceCode.Knight, 2, 9), (PieceCode.Lance, 9, 9), (PieceCode.Lance, 1, 9), (PieceCode.Bishop, 8, 8), (PieceCode.Rook, 2, 8),
            (PieceCode.Pawn, 5, 7), (PieceCode.Pawn, 6, 7), (PieceCode.Pawn, 4, 7), (PieceCode.Pawn, 7, 7), (PieceCode.Pawn, 3, 7),
            (PieceCode.Pawn, 8, 7), (PieceCode.Pawn, 2, 7), (PieceCode.Pawn, 9, 7), (PieceCode.Pawn, 1, 7),
        }.SelectMany(static own => new[] { (PieceCode.OtherSide(own.Piece), 10 - own.File, 10 - own.Rank), own }),
    ];

    private readonly UiText _left;
    private readonly UiProgress _bar;
    private double _time;

    public RewardClip() : base(Localization.Label("clip.title"), 672, ResultScrim)
    {
        Body.Line(Localization.Label("clip.text"), 22, Tone.Soft);
        var board = Body.Put(new Scene(this));
        _bar = Body.Put(new UiProgress(0, 0, board.Width) { RollTime = 0 }, 32);
        // Rounded up, so it starts at 10 and still says 1 during the last second.
        _left = Body.Line(new TextSource(() => Localization.GetText("clip.left", (int)Math.Ceiling(Length - _time))), 22);
        Body.Put(new UiButton(0, 0, 400, 76, Localization.Label("clip.close"), ButtonKind.Quiet, Icon.Close, 24) { Clicked = Close });
    }

    /// <summary>It was watched to its end.</summary>
    public bool HasEnded { get; private set; }

    public override void Open()
    {
        base.Open();
        // Play gives up as soon as IsOpen is false, so it is started only after the dialog has
        // been opened.
        Run(Play());
    }

    private IEnumerator Play()
    {
        for (; _time < Length; _time += App.Current.Clock.RealDelta)
        {
            // Checked in every frame, so that a clip closed early stops here and HasEnded stays
            // false.
            if (!IsOpen) yield break;
            _bar.Jump((float)(_time / Length));
            _left.Refresh();
            yield return null;
        }
        // The dialog may have been closed during the last wait, after which the loop ends without
        // another check, hence IsOpen again. HasEnded must be set before Close, since handlers of
        // Closed read it.
        HasEnded = IsOpen;
        Close();
    }

    private sealed class Scene(RewardClip clip) : Node(0, 0, Board.Outer.Width, Board.Outer.Height)
    {
        protected override void Draw(SKCanvas canvas)
        {
            var (board, style) = ((BoardStyle)SaveData.LooksOfBoard, (PieceStyle)SaveData.LooksOfKoma);
            BoardArt.DrawWood(canvas, Board, board, Language.IsEnglish);
            BoardArt.DrawGrid(canvas, Board, board);
            for (int i = 0; i < Order.Length; i++)
            {
                // Seconds since this piece began to fall. At _time 1.1 the first piece has age .5
                // and lies still, the third has .1 and is falling, and the fourth is below 0.
                double age = clip._time - FirstPiece - i * PieceEvery;
                // Later pieces start later, so the rest can't have begun either.
                if (age < 0) break;
                // Goes from 1 to 0 during the fall and stays at 0 afterwards, so the lift of 34
                // shrinks to nothing.
                float high = 1 - Ease.In((float)Math.Min(1, age / Falling));
                BoardArt.DrawPiece(canvas, Board, style, Order[i].Piece, Order[i].File, Order[i].Rank, 34 * high, Math.Min(1, age / .1));
            }
        }
    }
}
