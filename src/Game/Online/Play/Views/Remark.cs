/*
 * Draws a rounded balloon with a pointer and a text, for the greetings and other short messages.
 * Say and Mention both go through Show, which sets the text, makes the node active and starts a
 * routine that fades it in. Only Mention gives a time, after which the routine hides the balloon
 * again.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>A balloon that points at what it is about. It is hidden until it has something to say.</summary>
internal sealed class Remark : Node, IPaper
{
    private const double Brief = 3;

    private readonly SKPoint _tip;
    /// <summary>
    /// The routine of the latest text; at most one is left running.
    /// </summary>
    private Routine? _showing;

    /// <param name="tip">The end of its pointer, a little outside its box and counted from its corner.</param>
    public Remark(float x, float y, float width, float height, SKPoint tip) : base(x, y, width, height) => (_tip, Active) = (tip, false);

    public TextSource Text { get; private set => Change(ref field, value); } = TextSource.Empty;
    public (SKColor Fill, SKColor Line, SKColor Ink) Colours { get; init; } = (Palette.White, Surfaces.SheetLine, Palette.Ink);
    public Font Font { get; init; } = Font.SansBold;
    public float Size { get; init; } = 22;

    protected override float KeptMargin => 24;

    protected override int Look => Text.ToString().GetHashCode(StringComparison.Ordinal);

    /// <summary>Comes, and stays.</summary>
    public void Say(TextSource text) => Show(text, null);

    /// <summary>Comes, and goes by itself.</summary>
    public void Mention(TextSource text) => Show(text, Brief);

    protected override void Draw(SKCanvas canvas)
    {
        using var shape = Shape();
        canvas.ShadowRound(Box, 14, 2, 4, .16);
        canvas.FillPath(shape, Colours.Fill);
        canvas.StrokePath(shape, Colours.Line, 1.5f);
        // Line breaks in the text are taken out, as a space in English and as nothing in other
        // languages.
        canvas.Write(Text.ToString().ReplaceLineEndings(Language.IsEnglish ? " " : ""),
            Width / 2, Height / 2, Size, Colours.Ink, TextAlign.Centre, Font, Width - 28);
    }

    private SKPath Shape()
    {
        using var body = new SKPathBuilder();
        body.AddRoundRect(Box, 14, 14);
        // A tip beyond the left or right edge gets a pointer with an upright base, any other tip a
        // level one. For the tip (-16, 36) on a box of 344 by 72 the base runs from (1, 24) to (1,
        // 48).
        bool sideways = _tip.X < 0 || _tip.X > Width;
        // The base lies one unit inside the box, so that pointer and body overlap and can be
        // joined.
        var root = new SKPoint(Math.Clamp(_tip.X, 1, Width - 1), Math.Clamp(_tip.Y, 1, Height - 1));
        var half = sideways ? new SKPoint(0, 12) : new SKPoint(12, 0);
        using var pointer = new SKPathBuilder();
        pointer.AddPoly([root - half, _tip, root + half]);
        using SKPath first = body.Detach(), second = pointer.Detach();
        // Joined into one path, so the outline goes round both with no line across the foot of the
        // pointer.
        return first.Op(second, SKPathOp.Union);
    }

    private void Show(TextSource text, double? seconds)
    {
        (Text, Active) = (text, true);
        // Without this the timer of an earlier text would go on and hide the new one too soon.
        _showing?.Stop();
        _showing = Run(Steps());

        IEnumerator Steps()
        {
            yield return Tween.Run(this, .18, Ease.Out, t => Alpha = t);
            if (seconds is not { } time) yield break;
            yield return Wait.Seconds(time);
            Active = false;
        }
    }
}
