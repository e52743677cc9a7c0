using SkiaSharp;
using static Shogi.Game.Art.Draw;

namespace Shogi.Game.Art.Figures;

/// <summary>Lays flat pieces of coloured paper on each other; every piece throws the same small shadow on what lies under it.</summary>
internal sealed class PaperCuts(SKCanvas canvas) : IDisposable
{
    private static readonly SKColor ShadowColour = Palette.Rgb(0x2A1A0C, .24);

    private readonly SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.8f);

    public SKCanvas Canvas => canvas;

    /// <summary>A piece with its shadow.</summary>
    public void Lay(string outline, SKColor colour) => Lay(Svg(outline), colour);

    public void Lay(SKPath outline, SKColor colour)
    {
        using var shadow = Draw.Fill(ShadowColour);
        shadow.MaskFilter = blur;
        canvas.Save();
        canvas.Translate(0, 2.2f);
        canvas.DrawPath(outline, shadow);
        canvas.Restore();
        canvas.FillPath(outline, colour);
    }

    /// <summary>A piece that lies flush, without a shadow.</summary>
    public void Fill(string outline, SKColor colour) => canvas.FillPath(Svg(outline), colour);

    public void Line(string outline, float width, SKColor colour) => canvas.StrokePath(Svg(outline), colour, width);

    public void Oval(float x, float y, float radiusX, float radiusY, SKColor colour)
    {
        using var paint = Draw.Fill(colour);
        canvas.DrawOval(x, y, radiusX, radiusY, paint);
    }

    public void Ring(float x, float y, float radius, float width, SKColor colour) => canvas.StrokeCircle(x, y, radius, colour, width);

    /// <summary>Draws the same on both sides of the figure's middle.</summary>
    public void Mirrored(Action draw)
    {
        draw();
        Flipped(draw);
    }

    /// <summary>Draws mirrored at the figure's middle.</summary>
    public void Flipped(Action draw)
    {
        canvas.Save();
        canvas.Translate(FigureArt.Width, 0);
        canvas.Scale(-1, 1);
        draw();
        canvas.Restore();
    }

    public void Within(string outline, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(Svg(outline), SKClipOperation.Intersect, true);
        draw();
        canvas.Restore();
    }

    public void Dispose() => blur.Dispose();
}
