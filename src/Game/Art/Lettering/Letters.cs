using System.Collections.Concurrent;
using SkiaSharp;

namespace Shogi.Game.Art.Lettering;

/// <summary>Letters as shapes that fill a box, whatever room the font would give them.</summary>
public static class Letters
{
    /// <summary>One axis may grow this much more than the other to fill a box.</summary>
    private const float Stretch = 1.18f;

    private static readonly ConcurrentDictionary<(Hand, char), SKPath> Outlines = new();

    /// <summary>
    /// Writes one letter so that its ink fills a box round a point. <paramref name="stroke"/> thickens it; <paramref name="slant"/> leans it
    /// (negative to the right), as a share of its height.
    /// </summary>
    public static void DrawFitted(
        SKCanvas canvas, Hand hand, char letter, float x, float y, float width, float height, float stroke, SKColor colour, float slant = 0)
    {
        using var shape = Fit(hand, letter, x, y, width, height, slant);
        canvas.FillPath(shape, colour);
        if (stroke > 0) canvas.StrokePath(shape, colour, stroke);
    }

    /// <summary>The outline of a letter, fitted into a box round a point.</summary>
    public static SKPath Fit(Hand hand, char letter, float x, float y, float width, float height, float slant = 0)
    {
        var outline = Outline(hand, letter);
        var ink = outline.TightBounds;
        if (ink.Width <= 0 || ink.Height <= 0) return new SKPath();
        float scaleX = width / ink.Width, scaleY = height / ink.Height, smaller = MathF.Min(scaleX, scaleY);
        scaleX = MathF.Min(scaleX, smaller * Stretch);
        scaleY = MathF.Min(scaleY, smaller * Stretch);
        var place = SKMatrix.CreateTranslation(-ink.MidX, -ink.MidY).PostConcat(new SKMatrix(scaleX, slant * scaleY, x, 0, scaleY, y, 0, 0, 1));
        var shape = new SKPath();
        outline.Transform(place, shape);
        return shape;
    }

    /// <summary>Whether the brushes can write a letter; the systems' faces can write them all.</summary>
    public static bool BrushKnows(char letter) => BoldBrush.Outline(letter) is not null;

    private static SKPath Outline(Hand hand, char letter) => Outlines.GetOrAdd((hand, letter), static key =>
    {
        var (hand, letter) = key;
        string? data = hand switch
        {
            Hand.BoldBrush => BoldBrush.Outline(letter),
            Hand.FineBrush => FineBrush.Outline(letter) ?? BoldBrush.Outline(letter),
            _ => null,
        };
        if (data is not null) return SKPath.ParseSvgPathData(data) ?? throw new FormatException("The outline of " + letter);
        using var font = Faces.Font(hand == Hand.Sans ? Faces.SansBold : Faces.SerifBold, 1000);
        return font.GetGlyphPath(font.GetGlyph(letter)) ?? new SKPath();
    });
}
