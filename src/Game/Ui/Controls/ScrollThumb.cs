/*
 * Draws a rounded bar 5 thick along the right or bottom side of a scroll view, placed by the
 * view's own Thumb.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The thin bar that tells where a list stands.</summary>
internal static class ScrollThumb
{
    public static void Draw(SKCanvas canvas, ScrollView view, float alpha, float inset)
    {
        if (view.Range <= 0 || alpha <= 0) return;
        var colour = (Ground.IsDarkUnder(view) ? Ground.Soft : Palette.Border).Fade(alpha);
        const float end = 12;
        // The track stops 12 short of both ends: a view 400 long has a track of 376, and the bar
        // is shifted by 12 below.
        var (start, length) = view.Thumb((view.Horizontal ? view.Width : view.Height) - 2 * end);
        var bar = view.Horizontal
            ? SKRect.Create(end + start, view.Height - inset, length, 5)
            : SKRect.Create(view.Width - inset, end + start, 5, length);
        canvas.FillRound(bar, 2.5f, colour);
    }
}
