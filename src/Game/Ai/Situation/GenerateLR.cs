using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.AI;

/// <summary>Draws a graph as one line object for every two neighbouring points.</summary>
/// <param name="content">The node that the lines stand on.</param>
/// <param name="width">How wide each line is at its start and at its end.</param>
public sealed class GenerateLR(Node content, SKPoint width, SKColor colour)
{
    private readonly List<Line> objes = [];

    public void Print(IReadOnlyList<SKPoint> points)
    {
        Refresh();
        for (var i = 0; i + 1 < points.Count; i++) objes.Add(DrawLine(points, i));
    }

    /// <summary>The line from one point to the next.</summary>
    public Line DrawLine(IReadOnlyList<SKPoint> points, int startPos) =>
        content.Add(new Line(points[startPos], points[startPos + 1], width, colour) { Name = "Line" });

    /// <summary>Takes all lines away.</summary>
    public void Refresh()
    {
        foreach (var line in objes) line.Destroy();
        objes.Clear();
    }

    public sealed class Line(SKPoint from, SKPoint to, SKPoint width, SKColor colour) : Node
    {
        protected override void Draw(SKCanvas canvas)
        {
            var along = to - from;
            if (along.Length == 0) return;
            var across = new SKPoint(-along.Y / along.Length / 2, along.X / along.Length / 2);
            using var outline = new SKPathBuilder();
            outline.AddPoly([At(from, width.X), At(to, width.Y), At(to, -width.Y), At(from, -width.X)]);
            using var path = outline.Detach();
            using var paint = new SKPaint { Color = colour, IsAntialias = true };
            canvas.DrawPath(path, paint);

            SKPoint At(SKPoint point, float share) => new(point.X + across.X * share, point.Y + across.Y * share);
        }
    }
}
