using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A motif at a point that grows, turns, turns over and fades without being painted again.</summary>
public sealed class Cutout(float x, float y, Motif motif) : Node(x, y, 0, 0)
{
    public Motif Motif { get; set => Change(ref field, value); } = motif;
    public float Size { get; set => Change(ref field, value); } = 1;

    /// <summary>Degrees, clockwise.</summary>
    public float Turn { get; set => Change(ref field, value); }

    /// <summary>Its width as a share: 0 halfway through turning over.</summary>
    public float Breadth { get; set => Change(ref field, value); } = 1;

    /// <summary>At 0 its picture is made all the same, so that it is ready when it is wanted.</summary>
    public float Opacity { get; set => Change(ref field, value); } = 1;

    public SKPoint Place { get => new(X, Y); set => (X, Y) = (value.X, value.Y); }

    public static float Between(float from, float to, float share) => from + (to - from) * share;

    public static SKPoint Between(SKPoint from, SKPoint to, float share) => new(Between(from.X, to.X, share), Between(from.Y, to.Y, share));

    protected override void Draw(SKCanvas canvas)
    {
        // The window's own scale: a dialog that grows as it comes needs no other picture.
        float grown = CanvasMatrix.MapRadius(1), scale = MathF.Round(canvas.PixelsPerUnit() / grown, 3);
        if (!(scale > 0)) return;
        var (picture, reach) = (Motif.PictureAt(scale), Motif.Reach);
        if (Opacity <= 0 || Size <= 0 || Breadth <= 0) return;
        if ((Size, Turn, Breadth, grown) == (1, 0, 1, 1))
        {
            canvas.DrawPicture(picture, reach.Left, reach.Top, scale, Opacity);
            return;
        }
        using var paint = new SKPaint { Color = SKColors.Black.Fade(Opacity) };
        canvas.Save();
        canvas.RotateDegrees(Turn);
        canvas.Scale(Size * Breadth, Size);
        canvas.DrawImage(picture, SKRect.Create(reach.Left, reach.Top, picture.Width / scale, picture.Height / scale), new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }
}
