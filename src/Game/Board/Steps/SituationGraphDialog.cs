using System.Globalization;
using Shogi.Game.AI;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>The course of a game's evaluation, the first player's advantage upwards. It dims nothing, so that one can go on stepping.</summary>
public sealed class SituationGraphDialog : Node, IPaper, ISituationGraph
{
    private const int maxPoint = 9999;

    private static readonly int[] Scales = [300, 900, 2700, 8100, maxPoint];
    private static readonly SKRect Plot = SKRect.Create(80, 12, 464, 150);

    /// <summary>The outermost lines keep room for their labels.</summary>
    private static readonly SKRect Area = SKRect.Inflate(Plot, -7, -9);

    private readonly Curve _curve;
    private int[] _values = [];

    public SituationGraphDialog(float x, float y) : base(x, y, 632, 174)
    {
        (Active, Touchable) = (false, true);
        _curve = Add(new Curve(this));
        Add(new UiButton(564, 6, 60, 54, Icon.Close, ButtonKind.Quiet) { Name = "graph.close", TouchMargin = 8, Clicked = Close });
    }

    /// <summary>It has been opened or closed.</summary>
    public event Action? Toggled;

    /// <summary>The value that reaches the top.</summary>
    public int Scale { get; private set => Change(ref field, value); } = Scales[0];

    /// <summary>What is drawn, without the start at 0.</summary>
    public IReadOnlyList<int> Values => _values;

    protected override float KeptMargin => 20;

    public void Open() => Show(true);

    public void Close() => Show(false);

    /// <summary>Draws the evaluations after the first move, the second, and so on.</summary>
    public void Print(IEnumerable<int> values)
    {
        _values = [.. values.Select(static value => Math.Clamp(value, -maxPoint, maxPoint))];
        int largest = _values.Select(Math.Abs).DefaultIfEmpty().Max();
        Scale = Scales.FirstOrDefault(scale => scale > largest, maxPoint);
        _curve.Invalidate();
    }

    public void Print(int[] values, int count) => Print(values.Take(count));

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, 14);
        canvas.StrokeRound(Box, 14, Ground.IsDark ? Palette.GoldOnDark : Palette.Ai, 3);
        canvas.FillRound(Plot, 8, Palette.Sunk);
        for (int third = -3; third <= 3; third++)
        {
            float y = Area.MidY - third * Area.Height / 6;
            canvas.Line(Plot.Left, y, Plot.Right, y, third == 0 ? Palette.Border : Palette.Line, third == 0 ? 2 : 1);
            if (third == 0) continue;
            string label = (Scale / 3 * third).ToString("0;−0", CultureInfo.InvariantCulture);
            canvas.Write(label, Plot.Left - 8, y, 18, Palette.InkSoft, TextAlign.Right, Font.SansBold);
        }
    }

    private void Show(bool shown)
    {
        if (Active == shown) return;
        Active = shown;
        Toggled?.Invoke();
    }

    /// <summary>Apart from the paper, which stays as it is from move to move.</summary>
    private sealed class Curve(SituationGraphDialog graph) : Node(0, 0, 632, 174)
    {
        protected override float KeptMargin => 1;

        protected override void Draw(SKCanvas canvas)
        {
            int count = graph._values.Length;
            canvas.Write(count.ToString(CultureInfo.InvariantCulture), 588, 104, 34, Palette.Ink, TextAlign.Centre, Font.SerifBold, 80);
            canvas.Write(Localization.GetText("graph.turn"), 588, 140, 20, Palette.InkSoft, TextAlign.Centre, max: 80);
            if (count == 0) return;
            float step = Area.Width / count;
            SKPoint[] points = [.. graph._values.Prepend(0).Select((value, i) => new SKPoint(Area.Left + step * i, Area.MidY - Area.Height * value / graph.Scale / 2))];
            using var line = Art.Draw.Stroke(Palette.Ai, step < 6 ? 2.4f : 3.2f);
            canvas.DrawPoints(SKPointMode.Polygon, points, line);
            // Dots shrink into the line where they would run together.
            line.StrokeWidth = Math.Clamp(step * .7f, line.StrokeWidth, 8);
            canvas.DrawPoints(SKPointMode.Points, points, line);
            canvas.FillCircle(points[^1].X, points[^1].Y, 8, Palette.Paper);
            canvas.FillCircle(points[^1].X, points[^1].Y, 6, Palette.Shu);
        }
    }
}
