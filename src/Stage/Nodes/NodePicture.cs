using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A subtree kept as a picture at the resolution it is shown in.</summary>
internal sealed class NodePicture
{
    private SKImage? _image;
    private float _scale;

    public void Forget()
    {
        _image?.Dispose();
        _image = null;
    }

    public void Draw(SKCanvas canvas, SKRect box, Action<SKCanvas> draw)
    {
        var matrix = canvas.TotalMatrix;
        float scale = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        int width = (int)MathF.Ceiling(box.Width * scale), height = (int)MathF.Ceiling(box.Height * scale);
        if (width <= 0 || height <= 0) return;
        if (_image is null || _scale != scale)
        {
            Forget();
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            surface.Canvas.Scale(scale);
            draw(surface.Canvas);
            _image = surface.Snapshot();
            _scale = scale;
        }
        // Where the node stands upright it is drawn pixel for pixel; between two pixels it would be blurred.
        if (matrix.SkewX == 0 && matrix.SkewY == 0)
            canvas.Translate((MathF.Round(matrix.TransX) - matrix.TransX) / matrix.ScaleX, (MathF.Round(matrix.TransY) - matrix.TransY) / matrix.ScaleY);
        canvas.DrawImage(_image, SKRect.Create(0, 0, width / scale, height / scale), new SKSamplingOptions(SKFilterMode.Linear));
    }
}
