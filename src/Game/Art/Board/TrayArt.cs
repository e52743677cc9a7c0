/*
 * Paints a tray in layers: the wood with its empty outlines, then the pieces, then their numbers.
 * DrawWood keeps the wood as a picture in a shared cache and calls on PaintWood to make it, while
 * pieces and numbers are drawn directly each time. Draw does all layers in one go; to put a frame
 * between them, call DrawWood, DrawFrame and DrawSlot in that order. Positions come from
 * TrayGeometry, and a far tray shows its pieces as the other side's.
 */
using System.Globalization;
using Shogi.Game.Art.Lettering;
using Shogi.Game.Art.Pieces;
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Board;

/// <summary>The wooden trays that hold captured pieces.</summary>
public static class TrayArt
{
    /// <summary>The cell width pieces in a tray are made for.</summary>
    public const float PieceCell = 66;

    /// <summary>
    /// Room left round the tray in its cached picture, so that the shadow and the lower edge, which
    /// reach beyond the area, are not cut off.
    /// </summary>
    private const float Around = 20;

    private static readonly PictureCache<(SKSize Size, bool Far, float Scale)> Pictures = new(limitMegabytes: 16);

    /// <summary>The tray and what lies in it; <paramref name="count"/> gives the number of pieces of a kind, 1 (pawn) to 7 (rook).</summary>
    public static void Draw(SKCanvas canvas, TrayGeometry tray, PieceStyle style, Func<int, int> count)
    {
        DrawWood(canvas, tray);
        for (int kind = PieceCode.Pawn; kind <= PieceCode.Rook; kind++) DrawSlot(canvas, tray, style, kind, count(kind));
    }

    /// <summary>
    /// The tray's position is not part of the key, so trays of equal size, side and scale share a
    /// picture. At 2 pixels a unit, a tray of 424 by 110 takes (424 + 40) * 2 = 928 by (110 + 40) *
    /// 2 = 300 pixels.
    /// </summary>
    public static void DrawWood(SKCanvas canvas, TrayGeometry tray)
    {
        float scale = canvas.PixelsPerUnit();
        var size = tray.Area.Size;
        var picture = Pictures.Get(
            (size, tray.Far, scale),
            (int)MathF.Ceiling((size.Width + Around * 2) * scale),
            (int)MathF.Ceiling((size.Height + Around * 2) * scale),
            (size, tray.Far, scale),
            static (canvas, key) =>
            {
                // The lambda is static and captures nothing: whatever affects the painting must
                // come through the key, or a cached picture would be used where it doesn't fit.
                canvas.Scale(key.scale);
                PaintWood(canvas, new TrayGeometry(SKRect.Create(new SKPoint(Around, Around), key.size), key.Far));
            });
        canvas.DrawPicture(picture, tray.Area.Left - Around, tray.Area.Top - Around, scale);
    }

    /// <summary>The pieces in a slot and, from two on, their number.</summary>
    public static void DrawSlot(SKCanvas canvas, TrayGeometry tray, PieceStyle style, int kind, int count, float lift = 0, double light = 1)
    {
        // An empty slot needs no drawing, since its outline is already part of the wood.
        if (count <= 0) return;
        var centre = tray.Centre(kind);
        PieceArt.Draw(canvas, style, tray.Far ? PieceCode.OtherSide(kind) : kind, centre.X, centre.Y, PieceCell, lift, light: light);
        if (count > 1) DrawCount(canvas, tray, kind, count);
    }

    /// <summary>Frames a chosen slot, or one the hint points at. Draw it between the wood and the pieces.</summary>
    public static void DrawFrame(SKCanvas canvas, TrayGeometry tray, int kind, SKColor colour)
    {
        var frame = tray.Slot(kind);
        frame.Inflate(-1, -6);
        canvas.FillRound(frame, 8, Rgb(0xFFF3CF, 0.85));
        canvas.StrokeRound(frame, 8, colour, 4);
    }

    private static void DrawCount(SKCanvas canvas, TrayGeometry tray, int kind, int count)
    {
        var slot = tray.Slot(kind);
        // The number sits right of the middle, near the bottom of a near slot and near the top of
        // a far one.
        float x = slot.MidX + slot.Width * 0.28f, y = tray.Far ? slot.Top + 20 : slot.Bottom - 19;
        canvas.FillCircle(x, y, 15, Rgb(0xFFF8E8));
        canvas.StrokeCircle(x, y, 14, Rgb(0x6B4317), 1.5f);
        Faces.DrawNumber(canvas, count.ToString(CultureInfo.InvariantCulture), x, y, 19, Rgb(0x2A1A0A));
    }

    private static void PaintWood(SKCanvas canvas, TrayGeometry tray)
    {
        var area = tray.Area;
        canvas.ShadowRound(area, 10, 4, 5, 0.28);
        canvas.FillRound(SKRect.Create(area.Left, area.Top + 6, area.Width, area.Height), 10, Rgb(0x8E6433));
        // Inside this class the bare name Draw means its own method, so the drawing helper is
        // reached as Art.Draw.
        using (var shader = Art.Draw.Gradient(area.Left, area.Top, area.Right, area.Bottom, Rgb(0xD9AE6C), Rgb(0xC6944F)))
        using (var face = Art.Draw.Fill(White))
        {
            face.Shader = shader;
            canvas.DrawRoundRect(area, 10, 10, face);
        }
        canvas.Save();
        canvas.ClipRound(area, 10);
        // The fixed seed gives the same grain whenever the wood is painted again, for instance at
        // another scale. Adding or reordering calls to random changes the grain.
        var random = new Random(5);
        for (int i = 0; i < 9; i++)
        {
            // Nine lines spread from the top edge to the bottom one, 13.75 units apart on a tray
            // 110 high, each shifted by -4 to 3. The clip cuts off what falls outside.
            float y = area.Top + i * area.Height / 8 + random.Next(-4, 4);
            using var path = new SKPathBuilder();
            path.MoveTo(area.Left, y);
            path.CubicTo(area.Left + area.Width * 0.3f, y + random.Next(-6, 6), area.Left + area.Width * 0.7f, y + random.Next(-6, 6), area.Right, y);
            using var line = path.Detach();
            canvas.StrokePath(line, Rgb(0x8A5A26, 0.22), 1.3f);
        }
        canvas.Restore();
        using var shine = Art.Draw.Stroke(Rgb(0xF3D7A3, 0.7), 1.5f);
        area.Inflate(-1.5f, -1.5f);
        canvas.DrawRoundRect(area, 9, 9, shine);

        // Each slot keeps the outline of its piece, which hides it while it lies there.
        for (int kind = PieceCode.Pawn; kind <= PieceCode.Rook; kind++)
        {
            var slot = tray.Slot(kind);
            PieceArt.DrawEmpty(canvas, tray.Far ? PieceCode.OtherSide(kind) : kind, slot.MidX, slot.MidY, 55.8f, Rgb(0x6B4317, 0.30), 1.44f);
        }
    }
}
