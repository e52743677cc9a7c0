/*
 * Draws a level gauge in layers: the cane, its pale inside, the water up to Edge, and the joints
 * on top. Filled is the one value that varies, and Edge follows from it.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>A split cane that holds the water of a lap.</summary>
internal sealed class FountainMeter(float x, float y) : Node(x, y, 608, 48)
{
    /// <summary>
    /// One repeat is 38 wide, so 16 of them span the 608 of the meter.
    /// </summary>
    private static readonly string Ripple = "M0 18" + string.Concat(Enumerable.Repeat("q9.5-7 19 0t19 0", 16));

    public float Filled { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    /// <summary>Where the water ends, from the meter's left.</summary>
    public float Edge => 8 + (Width - 16) * Filled;

    protected override void Draw(SKCanvas canvas)
    {
        var inside = SKRect.Inflate(Box, -8, -8);
        canvas.Panel(Box, 12, 0xA9C77A, 0x5F8F4E);
        canvas.Panel(inside, 8, 0xEFE9C0);
        using (canvas.Within(inside, 8))
        {
            // At .7 the edge is 8 + 592 * .7 = 422.4; water and ripples are both cut there.
            canvas.ClipRect(inside with { Right = Edge }, antialias: true);
            canvas.Panel(inside, 0, 0x7FA9D2, 0x3F6FA6);
            canvas.Ink(Ripple, 0xE6F1FA, 2, .7);
        }
        for (int joint = 1; joint < 4; joint++)
            foreach (float top in (float[])[-3, Height - 8]) canvas.FillRound(SKRect.Create(joint * Width / 4 - 3, top, 6, 11), 3, Palette.Matsu);
    }
}
