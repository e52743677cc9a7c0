/*
 * Paints a rounded paper with a triangular pointer at one side and lays wrapped text over it. The
 * constructor settles the side and gives the text the whole height, less 24 at either end of the
 * width. Draw then works from back to front: shadow, pointer, body.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>What someone says: paper with a pointer towards the speaker, who stands at the left unless told otherwise.</summary>
public class UiBalloon : Node, IPaper
{
    private readonly bool _right;

    public UiBalloon(float x, float y, float width, float height, TextSource text, bool speakerRight = false, float size = 23) : base(x, y, width, height)
    {
        _right = speakerRight;
        Text = Add(new UiText(0, 0, text, size) { Fit = TextFit.Wrap, LineHeight = size * 1.5f });
        Text.SetBox(24, 0, width - 48, height);
    }

    public UiText Text { get; }

    protected override float KeptMargin => 24;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.ShadowRound(Box, 16, 3, 6, .2);
        // The pointer's base lies 2 inside the edge, so the body painted later covers the seam.
        float edge = _right ? Width - 2 : 2, tip = _right ? Width + 16 : -16, middle = Math.Min(Height / 2, 44);
        using var builder = new SKPathBuilder();
        builder.MoveTo(edge, middle - 14);
        builder.LineTo(tip, middle);
        builder.LineTo(edge, middle + 12);
        builder.Close();
        using var pointer = builder.Detach();
        canvas.FillPath(pointer, Palette.Paper);
        canvas.FillRound(Box, 16, Palette.Paper);
    }
}
