using Shogi.Game.Art;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>Shapes that several widgets and screens are made of.</summary>
public static class Surfaces
{
    /// <summary>The outline of sheets and tiles, a little stronger than a hairline.</summary>
    public static readonly SKColor SheetLine = Palette.Rgb(0xCDBB98);

    /// <summary>Behind the selected part of a text that is being written.</summary>
    public static readonly SKColor Selection = Palette.Rgb(0xC9D6E8);

    /// <summary>The ground of something to fill in or to choose from. <paramref name="marked"/> gives it a strong line of that colour.</summary>
    public static void Field(this SKCanvas canvas, SKRect box, bool enabled, SKColor? marked)
    {
        canvas.FillRound(box, 12, enabled ? Palette.White : Palette.Rgb(0xEDE5D6));
        canvas.StrokeRound(box, 12, marked ?? Palette.Border.Fade(enabled ? 1 : .5), marked is null ? 1.5f : 3);
    }

    /// <summary>A sheet of paper with a hairline and a soft shadow.</summary>
    public static void Card(this SKCanvas canvas, SKRect box, float radius = 16, SKColor? colour = null)
    {
        canvas.ShadowRound(box, radius, 3, 5, .13);
        canvas.FillRound(box, radius, colour ?? Palette.Paper);
        canvas.StrokeRound(box, radius, Palette.Line, 1.5f);
    }

    /// <summary>The sheet of a dialog with its band along the top.</summary>
    public static void DialogSheet(this SKCanvas canvas, SKRect box)
    {
        const float radius = 22;
        canvas.ShadowRound(box, radius, 10, 18, .45);
        canvas.FillRound(box, radius, Palette.Paper);
        canvas.Save();
        canvas.ClipRound(box, radius);
        canvas.FillRound(SKRect.Create(box.Left, box.Top, box.Width, 10), 0, Palette.Ai);
        canvas.FillRound(SKRect.Create(box.Left, box.Top + 10, box.Width, 2.5f), 0, Palette.Gold);
        canvas.Restore();
        canvas.StrokeRound(box, radius, SheetLine, 1.5f);
    }

    /// <summary>The golden ring around what the keyboard has reached.</summary>
    public static void FocusRing(this SKCanvas canvas, SKRect box, float radius) =>
        canvas.StrokeRound(SKRect.Inflate(box, 5, 5), radius + 5, Palette.Gold, 3);

    public static void Bar(this SKCanvas canvas, SKRect box, float share, SKColor colour, SKColor? ground = null)
    {
        float radius = box.Height / 2;
        canvas.FillRound(box, radius, ground ?? Palette.Rgb(0xDBCFB8));
        if (share > 0) canvas.FillRound(SKRect.Create(box.Left, box.Top, Math.Max(box.Height, box.Width * Math.Min(1, share)), box.Height), radius, colour);
    }

    /// <summary>The round mark of what is chosen, on the corner of a tile.</summary>
    public static void RoundCheck(this SKCanvas canvas, float x, float y)
    {
        canvas.FillCircle(x, y, 14, Palette.Ai);
        canvas.StrokeCircle(x, y, 14, Palette.White, 2);
        Icons.Draw(canvas, Icon.Check, x, y, 18, Palette.White, 3);
    }

    /// <summary>The face of the one card among several that is chosen.</summary>
    public static void ChosenFace(this SKCanvas canvas, SKRect face, float radius)
    {
        canvas.FillRound(face, radius, Palette.AiTint);
        canvas.StrokeRound(face, radius, Ground.IsDark ? Palette.GoldOnDark : Palette.Ai, 3.5f);
        canvas.RoundCheck(face.Right - 28, face.Top + 26);
    }
}
