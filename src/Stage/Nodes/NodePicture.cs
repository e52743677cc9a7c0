using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A drawing kept as a picture at the resolution it is shown in.</summary>
internal sealed class NodePicture
{
    /// <summary>While a node grows or shrinks by less than this its picture is stretched; it is made anew when the motion is over.</summary>
    private const float Stretch = .08f;

    private SKImage? _image;
    private float _scale;
    private float _asked;

    public void Forget()
    {
        _image?.Dispose();
        _image = null;
    }

    public void Draw(SKCanvas canvas, SKRect area, Action<SKCanvas> draw)
    {
        var matrix = canvas.TotalMatrix;
        float scale = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        // While a node turns, rounding makes the scale tremble.
        if (Math.Abs(scale - _scale) < 1e-6f) scale = _scale;
        bool moving = _asked != scale;
        _asked = scale;
        if (_image is not null && _scale != scale && moving && Math.Abs(scale / _scale - 1) < Stretch) App.Touch();
        else if (_image is null || _scale != scale)
        {
            int width = (int)MathF.Ceiling(area.Width * scale), height = (int)MathF.Ceiling(area.Height * scale);
            if (width <= 0 || height <= 0) return;
            Forget();
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
            surface.Canvas.Scale(scale);
            surface.Canvas.Translate(-area.Left, -area.Top);
            draw(surface.Canvas);
            _image = surface.Snapshot();
            _scale = scale;
        }
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        matrix = canvas.TotalMatrix;
        if (_scale == scale && matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 } && matrix.ScaleX == matrix.ScaleY)
        {
            // Upright it is copied pixel for pixel; between two pixels it would be blurred.
            canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(matrix.TransX), MathF.Round(matrix.TransY)));
            canvas.DrawImage(_image, 0, 0, SKSamplingOptions.Default);
        }
        else canvas.DrawImage(_image, SKRect.Create(0, 0, _image.Width / _scale, _image.Height / _scale), new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Restore();
    }
}
