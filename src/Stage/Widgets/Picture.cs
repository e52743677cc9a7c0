/*
 * Draws an image, a paint callback or both into the node's box, tinted and partly uncovered on
 * request. Draw first lets Cover narrow the clip, then opens a layer for the tint, and only then
 * draws, so that share and tint hold for image and callback alike. The share counts only when Fill
 * names a direction; with All the whole picture is drawn whatever Filled says.
 */
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>An image or a drawing that fills its box, whole or in part.</summary>
public class Picture : Node
{
    public Picture()
    {
    }

    public Picture(float x, float y, float width, float height, SKImage? image = null) : base(x, y, width, height) => Image = image;

    public Picture(float x, float y, float width, float height, Action<SKCanvas, SKRect> paint) : base(x, y, width, height) => Paint = paint;

    /// <summary>Stays the property of whoever made it.</summary>
    public SKImage? Image { get; set => Change(ref field, value); }

    /// <summary>Draws the picture into the box; drawn over the image when there is one.</summary>
    public Action<SKCanvas, SKRect>? Paint { get; set => Change(ref field, value); }

    /// <summary>Every colour is multiplied by this one.</summary>
    public SKColor Tint { get; set => Change(ref field, value); } = SKColors.White;

    public FillKind Fill { get; set => Change(ref field, value); }

    /// <summary>The share that is shown, 0 to 1.</summary>
    public float Filled { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    protected override void Draw(SKCanvas canvas)
    {
        if (Fill != FillKind.All && Filled <= 0) return;
        int saved = canvas.Save();
        if (Fill != FillKind.All && Filled < 1) Cover(canvas);
        // White multiplies to the same colours, so the extra layer is spared.
        if (Tint != SKColors.White)
        {
            using var filter = SKColorFilter.CreateBlendMode(Tint, SKBlendMode.Modulate);
            using var layer = new SKPaint { ColorFilter = filter };
            canvas.SaveLayer(layer);
        }
        if (Image is not null) canvas.DrawImage(Image, Box, new SKSamplingOptions(SKCubicResampler.Mitchell));
        Paint?.Invoke(canvas, Box);
        // Undoes the clip and the tint layer together, along with any save that Paint has left
        // open; the tint is applied as its layer closes.
        canvas.RestoreToCount(saved);
    }

    private void Cover(SKCanvas canvas)
    {
        float width = Width * Filled, height = Height * Filled;
        if (Fill is FillKind.Clockwise or FillKind.Anticlockwise)
        {
            // As radius, width plus height puts the arc beyond every corner, so only the slice's
            // straight edges cut the box.
            float reach = Width + Height, sweep = 360 * (Fill == FillKind.Clockwise ? Filled : -Filled);
            using var builder = new SKPathBuilder();
            builder.MoveTo(Width / 2, Height / 2);
            // Starts at twelve o'clock: .25 clockwise sweeps 90 degrees and uncovers the top right
            // quarter.
            builder.ArcTo(new SKRect(Width / 2 - reach, Height / 2 - reach, Width / 2 + reach, Height / 2 + reach), -90, sweep, false);
            builder.Close();
            using var slice = builder.Detach();
            canvas.ClipPath(slice, SKClipOperation.Intersect, true);
            return;
        }
        // The picture is cut, not squeezed: FromBottom at .25 of a height of 100 shows 75 to 100.
        canvas.ClipRect(Fill switch
        {
            FillKind.FromLeft => new SKRect(0, 0, width, Height),
            FillKind.FromRight => new SKRect(Width - width, 0, Width, Height),
            FillKind.FromTop => new SKRect(0, 0, Width, height),
            _ => new SKRect(0, Height - height, Width, Height),
        }, SKClipOperation.Intersect, true);
    }
}
