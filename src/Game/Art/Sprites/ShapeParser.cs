/*
 * Turns the words of a sprite's text into a shape: a borrowed name, an edge, or an outline joined
 * from one or more figures. Read looks at the first word and unites figures as long as a "+"
 * follows; ReadOne reads a single figure, and the Add methods build the harder ones. Words are
 * used up as they are taken, so the order of the calls is the order in which a shape is written.
 */
using System.Text;
using Shogi.Game.Art.Lettering;
using SkiaSharp;

namespace Shogi.Game.Art.Sprites;

internal static class ShapeParser
{
    private const int LongestPath = 4000;
    private const int MostJoined = 40;
    private const int MostPoints = 1000;

    public static Shape Read(Words words)
    {
        if (words.Next.StartsWith('@')) return new Borrowed(words.Take()[1..]);
        // Arguments are evaluated from left to right, so the inset is written before the radius.
        if (words.Skip("edge")) return new Edge(words.Number(), words.Number());
        var path = ReadOne(words);
        for (int joined = 1; words.Skip("+"); joined++)
        {
            // The union is a new path, so both of its sources are released at the end of each
            // round.
            using var left = path;
            using var right = ReadOne(words);
            // The fortieth "+" is refused, so at most 40 figures are joined. Points are counted
            // before the union, which bounds its work.
            if (joined == MostJoined || left.PointCount + right.PointCount > MostPoints) throw words.Fault("Too much is joined");
            path = left.Op(right, SKPathOp.Union) ?? throw words.Fault("The shapes can't be joined");
        }
        return new Outline(path);
    }

    private static SKPath ReadOne(Words words)
    {
        if (words.Next.StartsWith('M')) return ReadPath(words);
        using var builder = new SKPathBuilder();
        string kind = words.Take();
        if (kind == "sym")
        {
            using var half = ReadPath(words);
            AddWithMirrorImage(builder, half);
            return builder.Detach();
        }
        var at = new SKPoint(words.Number(), words.Number());
        switch (kind)
        {
            case "oval":
                float across = words.Number(), down = words.Number(across);
                builder.AddOval(new SKRect(at.X - across, at.Y - down, at.X + across, at.Y + down));
                break;
            case "box":
                var box = SKRect.Create(at, new SKSize(words.Number(), words.Number()));
                float radius = words.Number(0);
                builder.AddRoundRect(box, radius, radius);
                break;
            case "leaf" or "lock":
                AddLeaf(builder, at, new SKPoint(words.Number(), words.Number()), words.Number(), words.Number(0), blunt: kind == "lock");
                break;
            case "star" or "puff":
                AddRing(builder, at, new SKPoint(words.Number(), words.Number()), (int)words.Between(3, 60), words.Number(), round: kind == "puff");
                break;
            case "letter" or "brush":
                float size = words.Between(1, 1000);
                return Letters.Fit(kind == "brush" ? Hand.BoldBrush : Hand.Serif, words.Take()[0], at.X, at.Y, size, size);
            default:
                throw words.Fault("A shape is needed");
        }
        return builder.Detach();
    }

    private static SKPath ReadPath(Words words)
    {
        // A word that begins with two letters from a to y ends the path, as "oval" would. A "z"
        // lies outside that range, so "zm" still counts as path data.
        var data = new StringBuilder();
        while (words.Next is not ("" or ";" or "{" or "}" or "+") and not [>= 'a' and <= 'y', >= 'a' and <= 'y', ..]) data.Append(words.Take()).Append(' ');
        var path = data.Length <= LongestPath ? SKPath.ParseSvgPathData(data.ToString()) : null;
        // Bounds that are not numbers fail these comparisons as well, so they end in the same
        // fault as an empty or overlong path.
        return path is { PointCount: > 0, Bounds: { Left: > -1e4f, Top: > -1e4f, Right: < 1e4f, Bottom: < 1e4f } } ? path : throw words.Fault("A path is needed");
    }

    /// <summary>Goes along the half and comes back along its image in the upright line through its first point.</summary>
    private static void AddWithMirrorImage(SKPathBuilder builder, SKPath half)
    {
        using var image = new SKPath();
        // The scale's pivot is the first point: if that is at x 1, a point at x 3 lands at -1.
        half.Transform(SKMatrix.CreateScale(-1, 1, half[0].X, 0), image);
        using var back = new SKPathBuilder();
        back.ReverseAddPath(image);
        using var reversed = back.Detach();
        builder.AddPath(half);
        // Extend draws a line from the half's last point to its image, instead of starting a
        // second contour.
        builder.AddPath(reversed, SKPathAddMode.Extend);
        builder.Close();
    }

    /// <summary>Pointed at its tip, and at its root unless that is blunt; the bend pushes its middle to the left of its way.</summary>
    private static void AddLeaf(SKPathBuilder builder, SKPoint root, SKPoint tip, float width, float bend, bool blunt)
    {
        var way = tip - root;
        // Keeps the divisions below from failing when root and tip are the same point.
        float length = Math.Max(way.Length, .01f);
        SKPoint At(float along, float aside) => new(root.X + way.X * along + way.Y / length * aside, root.Y + way.Y * along - way.X / length * aside);
        float foot = blunt ? width / 2 : 0, belly = blunt ? width * .6f : width;
        builder.MoveTo(At(0, foot));
        // A quadratic curve goes only halfway to its control point, hence the doubled bend. For a
        // leaf of width 4 and bend 1 the controls lie at 6 and -2, the sides at 3 and -1.
        builder.QuadTo(At(.5f, 2 * bend + belly), tip);
        builder.QuadTo(At(.5f, 2 * bend - belly), At(0, -foot));
        if (blunt) builder.QuadTo(At(-foot / length, 0), At(0, foot));
        builder.Close();
    }

    /// <summary>An oval with points or round bulges that stand out from it; the first looks straight up.</summary>
    private static void AddRing(SKPathBuilder builder, SKPoint centre, SKPoint radii, int count, float height, bool round)
    {
        SKPoint At(float share, float outwards)
        {
            // Half a share is taken off so that the first tip, at .5, has angle 0 and points up.
            // With 5 points the ring starts 36 degrees to its left.
            var (sin, cos) = MathF.SinCos((share - .5f) * MathF.Tau / count);
            return new SKPoint(centre.X + sin * (radii.X + outwards), centre.Y - cos * (radii.Y + outwards));
        }
        builder.MoveTo(At(0, 0));
        for (int i = 0; i < count; i++)
        {
            if (round) builder.CubicTo(At(i + .05f, height * 1.5f), At(i + .95f, height * 1.5f), At(i + 1, 0));
            else
            {
                builder.LineTo(At(i + .5f, height));
                builder.LineTo(At(i + 1, 0));
            }
        }
        builder.Close();
    }
}
