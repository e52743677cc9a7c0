/*
 * Passes questions of place to the tray's geometry and drawing to TrayArt, with the same tray for
 * both, so that clicks, frames and pieces agree. Unlike in StripHand, the counts don't enter into
 * a slot's place.
 */
using Shogi.Game.Art.Board;
using SkiaSharp;

namespace Shogi.Game.Board;

internal sealed class TrayHand(PanelNode[] slots, TrayGeometry tray) : HandView(slots)
{
    public override SKRect Slot(int kind) => tray.Slot(kind);

    public override int KindAt(SKPoint point) => tray.KindAt(point.X, point.Y);

    public override void DrawGround(SKCanvas canvas) => TrayArt.DrawWood(canvas, tray);

    public override void DrawFrame(SKCanvas canvas, int kind, SKColor colour) => TrayArt.DrawFrame(canvas, tray, kind, colour);

    public override void DrawSlot(SKCanvas canvas, int kind, int count, float lift, double light) =>
        TrayArt.DrawSlot(canvas, tray, Style, kind, count, lift, light);
}
