/*
 * Paints a shogi board in layers: wood with its shadow and coordinates, then lines, then pieces.
 * DrawWood keeps its result in a picture cache, while DrawGrid draws straight to the canvas,
 * because the fills of squares have to come between wood and lines. Draw runs the whole sequence
 * for a complete position; a caller that uses the layers one by one has to keep the same order.
 * Sizes are multiples of the geometry's unit, so the board looks alike at any size.
 */
using Shogi.Game.Art.Lettering;
using Shogi.Game.Art.Pieces;
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Board;

/// <summary>
/// Boards with their grain, lines and coordinates. Draw in this order: <see cref="DrawWood"/>, <see cref="BoardMarks.DrawBelow"/>,
/// <see cref="DrawGrid"/>, <see cref="DrawPieces"/>, <see cref="BoardMarks.DrawAbove"/>, <see cref="BoardArrows"/>.
/// </summary>
public static class BoardArt
{
    /// <summary>Room for the shadow round the wood, in units.</summary>
    private const float Around = 30, Below = 40;

    private sealed record Wood(SKColor Light, SKColor Dark, SKColor Grain, SKColor Line, SKColor Edge, SKColor Text, double Shine);

    /// <summary>
    /// Equal values share one cached picture, so whatever PaintWood depends on must be part of this
    /// key; a setting left out would bring back a picture painted for another value.
    /// </summary>
    private readonly record struct Key(BoardStyle Style, BoardGeometry Geometry, bool Latin, float Scale);

    private static readonly Wood Kaya = new(
        Rgb(0xEFD298), Rgb(0xDDB46C), Rgb(0xA8763A, 0.20), Rgb(0x3B2812), Rgb(0xA97A3C), Rgb(0x4A3416), 0.55);
    private static readonly Wood Walnut = new(
        Rgb(0x7A5236), Rgb(0x5E3B25), Rgb(0x2E1A0E, 0.30), Rgb(0xEBD3A6), Rgb(0x3A2314), Rgb(0xF0DDB8), 0.18);
    private static readonly Wood Paper = new(
        Rgb(0xFBF6EA), Rgb(0xF2EADA), Rgb(0xC9B893, 0.25), Rgb(0x2A231C), Rgb(0xCDBFA2), Rgb(0x4B4136), 0.55);

    private static readonly PictureCache<Key> Pictures = new(limitMegabytes: 48);

    /// <summary>A whole position with its marks; <paramref name="pieceAt"/> gives the piece of a file and rank.</summary>
    public static void Draw(
        SKCanvas canvas, BoardGeometry geometry, BoardStyle board, PieceStyle pieces, Func<int, int, int> pieceAt, bool latin = false,
        params ReadOnlySpan<(Mark Mark, int File, int Rank)> marks)
    {
        DrawWood(canvas, geometry, board, latin);
        // The marks are walked twice, here and after the pieces, so that one mark can have a part
        // under the lines and another over the pieces.
        foreach (var (mark, file, rank) in marks) BoardMarks.DrawBelow(canvas, geometry, mark, file, rank);
        DrawGrid(canvas, geometry, board);
        DrawPieces(canvas, geometry, pieces, pieceAt);
        foreach (var (mark, file, rank) in marks) BoardMarks.DrawAbove(canvas, geometry, mark, file, rank);
    }

    /// <summary>The board without its lines. Ranks are letters instead of kanji when <paramref name="latin"/>.</summary>
    public static void DrawWood(SKCanvas canvas, BoardGeometry geometry, BoardStyle style, bool latin = false)
    {
        float scale = canvas.PixelsPerUnit(), unit = geometry.Unit;
        var size = geometry.Outer.Size;
        // The key holds the geometry moved to a fixed place, so boards that differ only in
        // position share a picture. The offset leaves room for the shadow at the left and top.
        var key = new Key(style, geometry with { X = Around * unit, Y = Around * unit }, latin, scale);
        // The size is in pixels, rounded up so that no fraction is cut off. With unit 1, scale 2
        // and wood of 400 by 440, it is (400 + 60) * 2 = 920 by (440 + 70) * 2 = 1020.
        var picture = Pictures.Get(
            key,
            (int)MathF.Ceiling((size.Width + Around * 2 * unit) * scale),
            (int)MathF.Ceiling((size.Height + (Around + Below) * unit) * scale),
            key,
            static (canvas, key) =>
            {
                // The picture is measured in pixels but painted in canvas units, hence the scale.
                // The static lambda can capture nothing and works from the key alone.
                canvas.Scale(key.Scale);
                PaintWood(canvas, key.Geometry, key.Style, key.Latin);
            });
        // Takes the offset back: at X = 100 and unit 1 the picture starts at 70, and the wood, 30
        // further in, lands on 100.
        canvas.DrawPicture(picture, geometry.X - Around * unit, geometry.Y - Around * unit, scale);
    }

    /// <summary>The lines and the four dots, which lie over the fills of squares.</summary>
    public static void DrawGrid(SKCanvas canvas, BoardGeometry geometry, BoardStyle style)
    {
        var colour = Of(style).Line;
        var grid = geometry.Grid;
        float unit = geometry.Unit, over = 1.2f * unit;
        // As rectangles they reach the graphics card in one piece.
        using var line = Art.Draw.Fill(colour.Fade(0.9));
        // Nine squares need ten lines each way. The first and last are the border, 2.6 units wide
        // against 1.35 for the others, and the overshoot of 1.2 units fills the corners where they
        // meet.
        for (int i = 0; i <= 9; i++)
        {
            float half = (i is 0 or 9 ? 1.3f : 0.675f) * unit;
            float x = grid.Left + i * geometry.CellWidth, y = grid.Top + i * geometry.CellHeight;
            canvas.DrawRect(new SKRect(x - half, grid.Top - over, x + half, grid.Bottom + over), line);
            canvas.DrawRect(new SKRect(grid.Left - over, y - half, grid.Right + over, y + half), line);
        }
        using var dot = Art.Draw.Fill(colour);
        // Both indices take only 3 and 6, which puts the dots on the four crossings three squares
        // in from the border.
        for (int i = 3; i <= 6; i += 3)
            for (int j = 3; j <= 6; j += 3)
                canvas.DrawCircle(grid.Left + i * geometry.CellWidth, grid.Top + j * geometry.CellHeight, 4.2f * unit, dot);
    }

    public static void DrawPieces(SKCanvas canvas, BoardGeometry geometry, PieceStyle style, Func<int, int, int> pieceAt, bool problem = false)
    {
        // Files and ranks count from 1, and a piece code of 0 means an empty square.
        for (int rank = 1; rank <= 9; rank++)
            for (int file = 1; file <= 9; file++)
                if (pieceAt(file, rank) is not 0 and int piece) DrawPiece(canvas, geometry, style, piece, file, rank, problem: problem);
    }

    /// <summary>One piece on its square, pointing the right way.</summary>
    public static void DrawPiece(
        SKCanvas canvas, BoardGeometry geometry, PieceStyle style, int piece, int file, int rank, float lift = 0, double opacity = 1, bool problem = false,
        double light = 1)
    {
        var centre = geometry.Centre(file, rank);
        PieceArt.Draw(canvas, style, geometry.Seen(piece), centre.X, centre.Y, geometry.CellWidth, lift, opacity, problem, light);
    }

    /// <summary>
    /// Honkaya selects Walnut and Hiba selects Paper; a style without a case of its own is drawn as
    /// Kaya instead of failing.
    /// </summary>
    private static Wood Of(BoardStyle style) => style switch
    {
        BoardStyle.Honkaya => Walnut,
        BoardStyle.Hiba => Paper,
        _ => Kaya,
    };

    private static void PaintWood(SKCanvas canvas, BoardGeometry geometry, BoardStyle style, bool latin)
    {
        var wood = Of(style);
        var outer = geometry.Outer;
        float unit = geometry.Unit;
        canvas.ShadowRound(outer, 6 * unit, 7 * unit, 8 * unit, 0.34);
        // The edge reaches 7 units lower than the face painted over it, and the strip left showing
        // gives the board its thickness.
        canvas.FillRound(SKRect.Create(outer.Left, outer.Top, outer.Width, outer.Height + 7 * unit), 6 * unit, wood.Edge);

        canvas.Save();
        // Keeps the face and the grain inside the rounded corners; the grain painters rely on
        // this, as their strokes may run past the wood.
        canvas.ClipRound(outer, 5 * unit);
        using (var shader = Art.Draw.Gradient(outer.Left, outer.Top, outer.Right, outer.Bottom, wood.Light, Mix(wood.Light, wood.Dark, 0.5), wood.Dark))
        using (var face = Art.Draw.Fill(White))
        {
            face.Shader = shader;
            canvas.DrawRect(outer, face);
        }
        if (style == BoardStyle.Hiba) PaintFibres(canvas, outer, unit, wood.Grain);
        else PaintGrain(canvas, outer, unit, wood.Grain);
        canvas.Restore();

        using (var shine = Art.Draw.Stroke(White.Fade(wood.Shine), 1.5f * unit))
        {
            // The rim is inset by 1.2 units, so its stroke of 1.5 stays 0.45 units inside the
            // wood.
            var inner = outer;
            inner.Inflate(-1.2f * unit, -1.2f * unit);
            canvas.DrawRoundRect(inner, 5 * unit, 5 * unit, shine);
        }
        PaintCoordinates(canvas, geometry, wood.Text, latin);
    }

    /// <summary>Nearly straight lines from top to bottom, as in a board cut across the growth rings.</summary>
    private static void PaintGrain(SKCanvas canvas, SKRect outer, float unit, SKColor colour)
    {
        // The fixed seed gives the same grain whenever a picture is painted again. The order of
        // the draws matters as well: one more call to Next changes every line after it.
        var random = new Random(11);
        // The second argument is a length, not an upper bound: Next(5, 13) gives 5 to 18, and
        // Next(-3, 6) gives -3 to 3.
        float Next(float from, float length) => (float)random.NextDouble() * length + from;
        for (float x = outer.Left; x < outer.Right;)
        {
            // Stepping before drawing can put the last line beyond the right edge, where the clip
            // hides it.
            x += Next(5, 13) * unit;
            float bend = Next(-3, 6) * unit, back = Next(-2.5f, 5) * unit;
            using var path = new SKPathBuilder();
            path.MoveTo(x, outer.Top);
            path.CubicTo(x + bend, outer.Top + outer.Height * 0.3f, x + back, outer.Top + outer.Height * 0.7f, x + bend * 0.4f, outer.Bottom);
            using var line = path.Detach();
            // The factor runs from 0.35 to 1, so the wood's grain colour sets the strongest shade
            // a line can have.
            var shade = colour.WithAlpha((byte)(colour.Alpha * Next(0.35f, 0.65f)));
            canvas.StrokePath(line, shade, Next(0.8f, 1.8f) * unit);
        }
    }

    private static void PaintFibres(SKCanvas canvas, SKRect outer, float unit, SKColor colour)
    {
        var random = new Random(11);
        for (int i = 0; i < 40; i++)
        {
            // Starts are spread over the whole face, and each end lies up to 30 units away in
            // either direction.
            float x = outer.Left + random.Next((int)outer.Width), y = outer.Top + random.Next((int)outer.Height);
            canvas.Line(x, y, x + random.Next(-30, 30) * unit, y + random.Next(-30, 30) * unit, colour, 1);
        }
    }

    private static void PaintCoordinates(SKCanvas canvas, BoardGeometry geometry, SKColor colour, bool latin)
    {
        // A margin wider than 20 units gets lettering a tenth larger, so digits grow from 15 to
        // 16.5 units.
        float size = geometry.Unit * (geometry.Margin > 20 * geometry.Unit ? 1.1f : 1);
        var outer = geometry.Outer;
        for (int i = 1; i <= 9; i++)
        {
            // One square on the diagonal serves both labels: square (3, 3) gives the middle of
            // file 3 for the digit above and the middle of rank 3 for the sign at the right.
            var square = geometry.Square(i, i);
            Faces.DrawNumber(canvas, "123456789"[i - 1].ToString(), square.MidX, outer.Top + geometry.Margin * 0.5f, 15 * size, colour);
            string rank = (latin ? "abcdefghi" : "一二三四五六七八九")[i - 1].ToString();
            Faces.DrawNumber(canvas, rank, outer.Right - geometry.Margin * 0.5f, square.MidY, 14 * size, colour);
        }
    }
}
