/*
 * Draws a row of dots centred on a point and turns a touch into a page index. The node's box has
 * no size, so ContainsPoint does the hit test from Count and Step, and a release is tested again
 * before Picked is called. With fewer than two pages nothing is drawn or hit.
 */
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>Shows which of several pages is in view, around a point.</summary>
public class UiPageDots : Node
{
    public const float Step = 24;

    public UiPageDots(float x, float y, int count, int current = 0)
    {
        SetBox(x, y, 0, 0);
        (Count, Current) = (count, current);
    }

    public int Count { get; set => Change(ref field, value); }
    public int Current { get; set => Change(ref field, value); }

    /// <summary>A dot has been touched. Without a listener touches go through.</summary>
    public Action<int>? Picked
    {
        get;
        set
        {
            field = value;
            Touchable = value is not null;
        }
    }

    protected override bool ContainsPoint(SKPoint point) => Count > 1 && Math.Abs(point.Y) < Step && Math.Abs(point.X) < Count * Step / 2;

    protected override void OnPointerUp(PointerEvent e)
    {
        var point = FromCanvas(e.Position);
        // Each dot owns a strip 24 wide. With three dots, x = -30 gives .25 and so page 0, and x =
        // 30 gives 2.75, page 2.
        if (ContainsPoint(point)) Picked?.Invoke((int)(point.X / Step + Count / 2f));
    }

    protected override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        for (int i = 0; i < Count && Count > 1; i++)
        {
            bool now = i == Current;
            paint.Color = now ? Tone.Accent.On(this) : Tone.Soft.On(this).WithAlpha(110);
            canvas.DrawCircle((i - (Count - 1) / 2f) * Step, 0, now ? 7 : 5, paint);
        }
    }
}
