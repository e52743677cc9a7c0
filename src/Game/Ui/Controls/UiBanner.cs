/*
 * Draws an event banner to press: shadow and panel first, then the caller's picture on the right,
 * the hover or press tint over it, and two texts on the left. Picture and text places follow the
 * height, with 128 as scale 1. Look covers the current strings of both texts.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The way into an event on the title. Its picture is drawn for a height of 128, with the origin at the top right corner.</summary>
public class UiBanner(uint top, uint bottom, Action<SKCanvas> picture) : Button(0, 0, 440, 128), IPaper
{
    private const float Radius = 16, PictureRoom = 182;

    public TextSource Title { get; set => Change(ref field, value); } = TextSource.Empty;
    public TextSource Period { get; set => Change(ref field, value); } = TextSource.Empty;

    protected override float KeptMargin => 20;

    protected override int Look => HashCode.Combine(Title.ToString(), Period.ToString());

    protected override void Draw(SKCanvas canvas)
    {
        // Judged by the red part of the top colour alone: below 0x80 the texts turn light.
        bool dark = Palette.Rgb(top).Red < 0x80;
        // At 440 by 128 the texts get 228 and end at 250, 8 before the picture's room.
        float scale = Height / 128, room = Width - (PictureRoom + 30) * scale;
        canvas.ShadowRound(Box, Radius, 3, 5, .2);
        canvas.Panel(Box, Radius, top, bottom);
        // Clips before the origin moves to the right corner, so the picture draws towards negative
        // x and can't spill over the rounded corners.
        using (canvas.Within(Box, Radius))
        using (canvas.At(Width, 0, scale)) picture(canvas);
        if (Hovered || Pressed) canvas.FillRound(Box, Radius, Pressed ? Palette.Shadow.Fade(.12) : Palette.White.Fade(.12));
        canvas.StrokeRound(Box, Radius, Palette.Gold, 1.5f);
        canvas.Write(Title.ToString(), 22 * scale, 46 * scale, 31 * scale, dark ? Palette.White : Palette.Rgb(0x2E1F0B), font: Font.SerifBold, max: room);
        // Doesn't shrink below 18: at half scale 10.5 becomes 18.
        canvas.Write(Period.ToString(), 22 * scale, 88 * scale, Math.Max(18, 21 * scale), dark ? Palette.GoldOnDark : Palette.Rgb(0x55390A), font: Font.SansBold, max: room);
        if (FocusSeen) canvas.StrokeRound(Box, Radius, Palette.Gold, 5);
    }
}
