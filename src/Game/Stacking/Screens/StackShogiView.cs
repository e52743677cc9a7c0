/*
 * Draws the land with the tower, or a fixed sample when there is none, and turns pointer and keys
 * into moves and drops. Both ways of input pass TakesInput and end in the game's MovePiece and
 * ReleasePiece. The nested Mover advances the game and the camera in every step and asks for a new
 * picture only while something moves. Positions of pieces are in tower lengths with y upwards;
 * InLand and the camera's matrix bring them to the canvas.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Art.Stacking;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Stacking.TowerCamera;

namespace Shogi.Game.Stacking;

/// <summary>The land and the tower on it. Pressing anywhere moves the piece there and letting go drops it; so do the arrows and the space bar.</summary>
public sealed class StackShogiView : Node
{
    /// <summary>
    /// In tower lengths: .08 of a Cell of 118 is about 9.4 canvas units for each key press or
    /// repeat.
    /// </summary>
    private const float KeyStep = .08f;

    /// <summary>What stands on the board while nobody plays.</summary>
    private static readonly (KOMAINF Piece, float X, float Y, float Degrees)[] Sample =
    [
        (KOMAINF.OU, -1.2f, .52f, 0), (KOMAINF.GI, -.3f, .49f, 0), (KOMAINF.KI, .56f, .49f, 0), (KOMAINF.KY, 1.36f, .48f, 0),
        (KOMAINF.KE, -.74f, 1.26f, 183), (KOMAINF.TO, .13f, 1.2f, 180), (KOMAINF.HI, .99f, 1.26f, 177), (KOMAINF.UM, -.28f, 2.21f, 3),
    ];

    private readonly StackShogiGameController _game;
    private StackShogiGameManager? _tower;
    /// <summary>
    /// True only for a left press that began while input was taken; moving and letting go do
    /// nothing without it.
    /// </summary>
    private bool _isTapping;

    public StackShogiView(StackShogiGameController game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        (_game, Touchable, Clip) = (game, true, true);
        Attach(new Mover(this));
        game.Landed += static () => SoundManager.CallSE((int)SoundName.Se.SE_ReleasePiece);
        game.Promoted += Shine;
        game.Changed += () =>
        {
            // The camera gets its new target only when the next piece is in hand, from the height
            // the tower has then.
            if (game.currentState == StackShogiState.IsGrabing) Camera.SaveNextCameraPos(game.Tower!.GetTheHighestHeight());
            // A press that began before must not drop the next piece.
            _isTapping = false;
            Invalidate();
        };
    }

    public TowerCamera Camera { get; } = new();

    internal static PieceStyle Style => (PieceStyle)SaveData.LooksOfKoma;

    /// <summary>
    /// The camera must be near because Move's callers reckon with Cell unscaled, which fits the
    /// picture only at zoom 1.
    /// </summary>
    private bool TakesInput => _game.currentState == StackShogiState.IsGrabing && Camera.IsNear;

    protected override string Shows => TakesInput ? $"ready {_game.score}" : "busy";

    protected override IEnumerable<Spot> Spots => [new("Drop.Middle", SKRect.Create(340, 500, 40, 40)), new("Drop.Beside", SKRect.Create(660, 500, 40, 40))];

    /// <summary>Shows a game from its start, or none.</summary>
    public void Show(StackShogiGameManager? tower)
    {
        _tower = tower;
        Camera.InitializeCameraPos();
        Invalidate();
    }

    protected override void OnPointerDown(PointerEvent e)
    {
        _isTapping = TakesInput && e.Button == PointerButton.Left;
        OnPointerMove(e);
    }

    protected override void OnPointerMove(PointerEvent e)
    {
        // The middle of the view is 0: a press 59 units to its right gives 59 / 118 = .5.
        if (_isTapping) Move((e.Position.X - Width / 2) / Cell);
    }

    protected override void OnPointerUp(PointerEvent e)
    {
        if (_isTapping) _game.ReleasePiece();
    }

    protected override void OnPointerCancel() => _isTapping = false;

    protected override void Draw(SKCanvas canvas)
    {
        float scale = canvas.PixelsPerUnit();
        canvas.Save();
        canvas.Concat(Camera.Matrix);
        // During a zoom the scale measured before the camera's matrix is kept, so the art gets the
        // same one in each frame; otherwise it is measured with the matrix applied.
        if (!Camera.IsZooming) scale = canvas.PixelsPerUnit();
        LandArt.DrawBehind(canvas, scale);
        if (_tower is null)
        {
            foreach (var (piece, x, y, degrees) in Sample) DrawPiece((int)piece, x, y, degrees);
        }
        else
        {
            // The piece in hand isn't among Played yet, so it is added for drawing.
            var pieces = _tower.IsHeld ? _tower.Played.Append(_tower.CurrentPiece) : _tower.Played;
            // The angle changes sign because y points up in the tower and down on the canvas.
            foreach (var piece in pieces) DrawPiece(piece.Code, piece.X, piece.Y, -float.RadiansToDegrees(piece.Angle));
        }
        LandArt.DrawFront(canvas, scale);
        canvas.Restore();

        void DrawPiece(int code, float x, float y, float degrees)
        {
            var place = InLand(x, y);
            if (!canvas.QuickReject(SKRect.Create(place.X - Cell, place.Y - Cell, 2 * Cell, 2 * Cell)))
                TumblingArt.Draw(canvas, Style, code, place.X, place.Y, Cell, degrees, scale);
        }
    }

    private void Move(float x)
    {
        _game.MovePiece(x);
        Invalidate();
    }

    /// <summary>A ring of gold runs out from a piece that has been promoted.</summary>
    private void Shine(StackShogiPiece piece)
    {
        SoundManager.CallSE((int)SoundName.Se.SE_PromoteStackShogi);
        // Mapped once, since the ring is a child of the view and isn't drawn through the camera's
        // matrix.
        var place = Camera.Matrix.MapPoint(InLand(piece.X, piece.Y));
        var ring = Add(new Ring(place));
        // The ring grows from .6 to 1.6 of its size while it fades from 1 to 0, then removes
        // itself.
        Tween.RunReal(ring, .45, Ease.Out, part =>
        {
            (ring.ScaleX, ring.ScaleY, ring.Alpha) = (.6f + part, .6f + part, 1 - part);
            if (part >= 1) ring.Destroy();
        });
    }

    private sealed class Ring(SKPoint place) : Node(place.X - 70, place.Y - 70, 140, 140)
    {
        protected override void Draw(SKCanvas canvas) => canvas.StrokeCircle(70, 70, 64, Palette.GoldOnDark, 9);
    }

    private sealed class Mover(StackShogiView view) : Shortcuts
    {
        protected override void Step()
        {
            var game = view._game;
            // Read before the game steps, so the frame in which the tower falls asleep is still
            // drawn.
            bool moves = game.currentState != StackShogiState.NotStarted && !game.Tower!.IsAsleep;
            game.Step(App.Current.Clock.Delta);
            // UpCamera stands first because it moves the camera; behind the || it would be skipped
            // while pieces move.
            if (view.Camera.UpCamera((float)App.Current.Clock.Delta, game.currentState == StackShogiState.ZoomOut) || moves) view.Invalidate();
        }

        protected override bool OnKey(KeyEvent e)
        {
            if (!view._game.IsRunning || e.Key is not (Key.Left or Key.Right or Key.Down or Key.Space or Key.Enter)) return false;
            // During a running game these keys are taken even when they can't act, so they go no
            // further.
            if (!view.TakesInput) return true;
            if (e.Key is Key.Left or Key.Right) view.Move(view._game.Tower!.CurrentPiece.X + (e.Key == Key.Left ? -KeyStep : KeyStep));
            else if (!e.Repeated) view._game.ReleasePiece();
            return true;
        }

        protected override void OnWheel(float amount)
        {
        }
    }
}
