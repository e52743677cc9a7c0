/*
 * Guides the person through one tutorial move by shading the screen except for one or two holes.
 * TutorialScreen calls Show on each change of the game; Show picks the holes and the advice from
 * whether the piece is held. ContainsPoint and DrawOver then work from those same holes, so what
 * is lit, what can be touched and where the balloon points stay in agreement.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>Leaves only the piece to move lit and, once it is held, its target. A balloon points at what to touch; everything else is out of reach.</summary>
internal sealed class TutorialCover : Node
{
    private const float BalloonHeight = 66, Pointer = 40;

    private readonly TumeshogiGameController _game;
    private readonly BoardView _board;
    private readonly Spotlight _shade;
    private PanelNode? _marked;
    private string _advice = "";

    public TutorialCover(TumeshogiGameController game, BoardView board) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        (_game, _board, Active, Touchable) = (game, board, false, true);
        _shade = Add(new Spotlight(.72f));
    }

    public void Show(GameProgram.Te? move)
    {
        Active = move is not null;
        var origin = move is { } asked ? _game.Origin(asked) : null;
        // Without a move the origin is null, so Mark below gets null either way and clears the old
        // mark before the method returns.
        bool held = _game.selectNode == origin;
        Mark(held ? null : origin);
        if (move is not { } te || origin is null) return;
        // The order matters: DrawOver points at the last hole, which is the target once the piece
        // is held and the piece itself before that.
        _shade.Holes = held ? [_board.PlaceOf(origin), _board.PlaceOf(_game.Panel(te._to))] : [_board.PlaceOf(origin)];
        _advice = !held ? "tsume.tutorial.choose" : te.IsDrop ? "tsume.tutorial.drop" : "tsume.tutorial.move";
    }

    /// <summary>
    /// The cover claims the points outside the holes and so catches their touches; a touch inside a
    /// hole is left to what lies beneath.
    /// </summary>
    protected override bool ContainsPoint(SKPoint point) => !_shade.Holes.Any(hole => hole.Contains(point));

    protected override void DrawOver(SKCanvas canvas)
    {
        var target = _shade.Holes[^1];
        string text = Localization.GetText(_advice);
        float width = Math.Max(230, Fonts.Width(text, 25, Font.SansBold) + 40);
        // Keeps 8 units from either side of the canvas. A target centred at 60 with a width of 230
        // would give -55, so the balloon starts at 8 while the pointer stays at 60.
        float left = Math.Clamp(target.MidX - width / 2, 8, Width - 8 - width);
        // With the target's bottom at 500 the balloon spans 546 to 612, and its pointer reaches up
        // to 507.
        var below = SKRect.Create(left, target.Bottom + 6 + Pointer, width, BalloonHeight);
        var above = SKRect.Create(left, target.Top - 6 - Pointer - BalloonHeight, width, BalloonHeight);
        // It never hides the piece that is held.
        bool isBelow = !_shade.Holes.Any(below.IntersectsWith);
        var balloon = isBelow ? below : above;
        // One unit inside the balloon, so that the two shapes overlap and no seam shows.
        float edge = isBelow ? balloon.Top + 1 : balloon.Bottom - 1;
        using var builder = new SKPathBuilder();
        builder.MoveTo(target.MidX - 14, edge);
        builder.LineTo(target.MidX, isBelow ? edge - Pointer : edge + Pointer);
        builder.LineTo(target.MidX + 14, edge);
        builder.Close();
        using var pointer = builder.Detach();
        canvas.FillPath(pointer, Palette.Paper);
        canvas.FillRound(balloon, 16, Palette.Paper);
        canvas.Write(text, balloon.MidX, balloon.MidY, 25, Palette.Ink, TextAlign.Centre, Font.SansBold);
    }

    private void Mark(PanelNode? piece)
    {
        // Show runs on every change of the game; an unchanged piece keeps its mark without being
        // switched off and on.
        if (piece == _marked) return;
        _marked?.TutorialMarkChenge(false);
        (_marked = piece)?.TutorialMarkChenge(true);
    }
}
