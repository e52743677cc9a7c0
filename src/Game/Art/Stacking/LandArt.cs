/*
 * Paints the scenery in two layers between which the caller draws the pieces: DrawBehind, then the
 * pieces, then DrawFront. Both layers go through DrawKept, which paints a picture once for each
 * scale, by PaintLand or Waves, and reuses it from the shared cache. Only the sky above 0 and its
 * mists are drawn afresh each time. Units grow downwards, so the sky has negative heights.
 */
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Stacking;

/// <summary>
/// The shore on which the tower stands, in the units of the canvas as it is seen at the start. It reaches beyond both sides for the view from
/// afar; above it the sky goes on for ever.
/// </summary>
public static class LandArt
{
    public const float BoardTop = 1020;

    /// <summary>
    /// The pictures span -320 to 1040 across. Front is where the nearer waves begin, and Tile is
    /// both the depth of the land and the height of one stretch of sky.
    /// </summary>
    private const float Beyond = 320, Wide = 720 + 2 * Beyond, Front = 1212, Tile = 1280;
    private const string Mountain = "M-320 1080C-40 1040 70 860 112 770H176C220 860 330 990 480 1060V1100H-320Z";

    private static readonly SKColor Sky = Rgb(0x9DB8D6);
    private static readonly PictureCache<(bool Front, float Scale)> Pictures = new(limitMegabytes: 48);

    /// <summary>Everything behind the pieces.</summary>
    /// <param name="scale">Pixels a unit at which the pictures are kept; while the view zooms they are stretched.</param>
    public static void DrawBehind(SKCanvas canvas, float scale)
    {
        var seen = canvas.LocalClipBounds;
        // Runs 2 units into the land's picture, whose gradient starts with the same colour, so no
        // seam shows at 0.
        if (seen.Top < 0) canvas.FillRound(new SKRect(seen.Left, seen.Top, seen.Right, Math.Min(seen.Bottom, 2)), 0, Sky);
        if (seen.Bottom > 0) DrawKept(canvas, false, scale);
        // Visits just the stretches of sky in view: from -4280 to -3000 these are 2 and 3. The
        // three mists are 427 apart, a third of Tile, and lie wholly inside their stretch. Their x
        // comes from a running number (-90, 307, 4, 401), so each stays put from frame to frame.
        for (int tile = Math.Max(0, (int)(-seen.Bottom / Tile)); tile * Tile < -seen.Top; tile++)
            for (int i = 0; i < 3; i++) Mist(canvas, (tile * 3 + i) * 397 % 700 - 90, -tile * Tile - 170 - i * 427, 130 + i * 30, .75 - i * .1);
    }

    /// <summary>The waves behind which a piece sinks.</summary>
    public static void DrawFront(SKCanvas canvas, float scale)
    {
        if (canvas.LocalClipBounds.Bottom > Front) DrawKept(canvas, true, scale);
    }

    /// <summary>The board from the side, without its legs.</summary>
    public static void DrawBoard(SKCanvas canvas, SKRect box)
    {
        canvas.ShadowRound(box, 5, 5, 5, .35);
        FillDown(canvas, box, 5, Rgb(0xE6C283), Rgb(0xCC9C55));
        canvas.Save();
        canvas.ClipRound(box, 5);
        // The rings centre 120 below the top, under a board 92 high, so they show as arcs; the
        // clip trims those that rise above it.
        using (var grain = Draw.Stroke(Rgb(0xA8763A, .3), 1.5f))
            for (int ring = 1; ring < 11; ring++) canvas.DrawOval(box.MidX + 10, box.Top + 120, ring * 27, ring * 14, grain);
        canvas.FillRound(SKRect.Create(box.Left, box.Top, box.Width, 11), 0, Rgb(0xF3DDAC));
        // Marks the middles of ten equal parts: on a board from 150 to 570 they run from 171 to
        // 549 in steps of 42.
        for (float x = box.Left + box.Width / 20; x < box.Right; x += box.Width / 10) canvas.Line(x, box.Top, x, box.Top + 11, Rgb(0x3B2812, .8), 1.5f);
        canvas.Restore();
        canvas.StrokeRound(box, 5, Rgb(0x8E6433), 1.5f);
    }

    private static void DrawKept(SKCanvas canvas, bool front, float scale)
    {
        float top = front ? Front : 0;
        // The static painter can't capture, so all it needs is passed in. It shifts the canvas so
        // that the layer's upper left corner falls on pixel 0, 0.
        var picture = Pictures.Get((front, scale), (int)MathF.Ceiling(Wide * scale), (int)MathF.Ceiling((Tile + 2 - top) * scale), (front, scale, top), static (target, part) =>
        {
            target.Scale(part.scale);
            target.Translate(Beyond, -part.top);
            if (part.front) Waves(target, Front);
            else PaintLand(target);
        });
        // When zooming, the size is taken back from the pixels, which were rounded up: at .7 the
        // land's 897.4 become 898, drawn 1282.9 units high. Using 1282 would squeeze it slightly.
        if (Math.Abs(canvas.PixelsPerUnit() - scale) < 1e-4f) canvas.DrawPicture(picture, -Beyond, top, scale);
        else canvas.DrawImage(picture, SKRect.Create(-Beyond, top, picture.Width / scale, picture.Height / scale), new SKSamplingOptions(SKFilterMode.Linear));
    }

    private static void PaintLand(SKCanvas canvas)
    {
        // Painted from back to front, each shape covering those before it. The land's shapes end
        // at 1042 and 1284, just past the picture's edges, so no bare rim is left.
        FillDown(canvas, SKRect.Create(-Beyond, -2, Wide + 2, Tile + 6), 0, Sky, Rgb(0xCFDCE2), GoldTint, Rgb(0xF3D991));
        canvas.GoldDisc(566, 560, 104);
        Mist(canvas, -40, 330, 190, .75);
        Mist(canvas, 520, 610, 190, .9);
        Mist(canvas, 470, 330, 120, .55, 20);
        Mist(canvas, 800, 420, 150, .7);
        foreach (var (x, y, size) in ((float, float, float)[])[(96, 520, 1), (146, 488, .75f), (60, 470, .6f)])
            At(canvas, x, y, size, -8, () => canvas.StrokePath(Draw.Svg("M-20-4Q-9-12 0 2Q9-12 20-4"), AiMid, 3));

        canvas.FillPath(Draw.Svg(Mountain), Rgb(0x8FA6C4));
        canvas.Save();
        // Keeps the jagged cap within the slopes. The Restore must come before the next shape, or
        // that would be trimmed too.
        canvas.ClipPath(Draw.Svg(Mountain), antialias: true);
        canvas.FillPath(Draw.Svg("M40 760H250V850L208 846L190 872L168 836L146 874L124 836L98 868L82 842L40 850Z"), Paper);
        canvas.Restore();
        Mist(canvas, -50, 900, 170, .85);
        canvas.FillPath(Draw.Svg("M-320 1010C-200 1030-120 1090 0 1040C120 990 260 1040 400 1010C520 980 620 930 720 960C820 990 940 1030 1042 1000V1284H-320Z"), Rgb(0xA9BF94));
        canvas.FillPath(Draw.Svg("M-320 1090C-200 1080-100 1140 0 1110C160 1060 320 1120 480 1090C580 1070 660 1060 720 1076C820 1100 920 1110 1042 1080V1284H-320Z"), Rgb(0x7FA265));
        canvas.StrokePath(Draw.Svg("M690 1086C676 1040 700 1010 672 960M686 1030L640 1016"), Rgb(0x5E3B25), 11);
        foreach (var (x, y, size) in ((float, float, float)[])[(668, 962, 1.9f), (630, 1018, 1.4f), (712, 1020, 1.4f)])
            At(canvas, x, y, size, 0, () => canvas.FillPath(Draw.Svg("M-26 0C-32-12-20-20-13-17C-10-30 10-30 13-17C20-20 32-12 26 0Z"), Matsu));

        // Front lies 36 lower, exactly two rows, so the waves of DrawFront fall on these. Another
        // distance would break the pattern where the layers meet.
        Waves(canvas, 1176);
        canvas.FillPath(Draw.Svg("M112 1270C120 1190 160 1160 230 1158H490C560 1160 600 1190 608 1270Z"), Rgb(0x857F74));
        canvas.FillPath(Draw.Svg("M170 1168C190 1160 210 1158 230 1158H490C510 1158 530 1160 550 1168C480 1182 240 1182 170 1168Z"), Rgb(0xA8A296));
        foreach (float x in (float[])[206, 514])
        {
            At(canvas, x, 1110, 1, 0, () =>
            {
                canvas.FillPath(Draw.Svg("M-20 0H20L14 10C36 20 32 42 12 50L16 60H-16L-12 50C-32 42-36 20-14 10Z"), Rgb(0xBC8845));
                canvas.StrokePath(Draw.Svg("M-7 12C-16 24-14 40-6 49M7 12C16 24 14 40 6 49"), Rgb(0x8E6433), 2);
            });
        }
        DrawBoard(canvas, SKRect.Create(150, BoardTop, 420, 92));
    }

    private static void Waves(SKCanvas canvas, float top)
    {
        const float radius = 36;
        // Rows are half a radius apart and each covers the one before, so only the crests show,
        // like scales. Odd rows shift by half the spacing.
        for (int row = 0; top + row * radius / 2 < Tile + radius; row++)
        {
            for (float x = -360 + row % 2 * radius, y = top + radius + row * radius / 2; x < Wide; x += 2 * radius)
            {
                canvas.FillCircle(x, y, radius, Rgb(0x2C4A78));
                // The .8 keeps the outermost ring's stroke inside the disc: 35.2 plus half of 1.5
                // is 35.95.
                for (int ring = 1; ring <= 3; ring++) canvas.StrokeCircle(x, y, radius * ring / 3 - .8f, Rgb(0xB9CDE6), 1.5f);
            }
        }
    }

    /// <summary>Two bands of mist and the neck between them, as one outline.</summary>
    private static void Mist(SKCanvas canvas, float x, float y, float width, double opacity, float height = 26)
    {
        float end = height / 2, neck = height / 4;
        // Invariant, since a decimal comma would spoil the path. With height 26 the bands fill 0
        // to 26 and 39 to 65, the lower one set off to the right.
        var outline = Draw.Svg(FormattableString.Invariant($"""
            M{end} 0H{width - end}a{end} {end} 0 0 1 0 {height}H{width * .8f}a{neck} {neck} 0 0 0 0 {end}H{width * 1.25f - end}a{end} {end} 0 0 1 0 {height}
            H{width * .3f + end}a{end} {end} 0 0 1 0 {-height}H{width * .48f}a{neck} {neck} 0 0 0 0 {-end}H{end}a{end} {end} 0 0 1 0 {-height}Z
            """));
        At(canvas, x, y, 1, 0, () => canvas.FillPath(outline, Paper.Fade(opacity)));
    }

    private static void FillDown(SKCanvas canvas, SKRect box, float radius, params SKColor[] colours)
    {
        using var shader = Draw.Gradient(0, box.Top, 0, box.Bottom, colours);
        using var paint = Draw.Fill(White);
        paint.Shader = shader;
        canvas.DrawRoundRect(box, radius, radius, paint);
    }

    private static void At(SKCanvas canvas, float x, float y, float size, float turn, Action draw)
    {
        canvas.Save();
        // The drawing's own 0, 0 lands on x, y and is the centre of its scaling and turn; stroke
        // widths scale with it.
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.RotateDegrees(turn);
        draw();
        canvas.Restore();
    }
}
