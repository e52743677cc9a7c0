using SkiaSharp;

namespace Shogi.Stage;

/// <summary>What is seen beside the canvas in a window of another shape: a picture, enlarged until it covers the window.</summary>
/// <param name="backGroundImage">Paints a picture of the canvas's size. It is asked again after <see cref="App.Redraw"/>.</param>
public sealed class AdjustBackground(Action<SKCanvas> backGroundImage)
{
    public static readonly SKSize screenSize = new(App.CanvasWidth, App.CanvasHeight);

    private readonly NodePicture _picture = new();
    private SKSizeI _window;

    /// <summary>The size, in the canvas's units, at which a picture covers the screen and keeps its proportions.</summary>
    public static SKSize Cover(SKSize screen, SKSize picture)
    {
        var viewport = AdjustAspect.Adjust(screen);
        float scale = Math.Max(screenSize.Width / viewport.Width / picture.Width, screenSize.Height / viewport.Height / picture.Height);
        return new SKSize(picture.Width * scale, picture.Height * scale);
    }

    internal void Forget() => _picture.Forget();

    /// <param name="shown">Where the canvas will be drawn, in pixels.</param>
    internal void Draw(SKCanvas canvas, SKSizeI window, SKRect shown)
    {
        if (window != _window) Forget();
        _window = window;
        _picture.Draw(canvas, SKRect.Create(window), own =>
        {
            float unit = shown.Width / screenSize.Width;
            own.Save();
            own.Translate(window.Width / 2f, window.Height / 2f);
            own.Scale(1.01f * unit * Cover(window, screenSize).Width / screenSize.Width);
            own.Translate(-screenSize.Width / 2, -screenSize.Height / 2);
            backGroundImage(own);
            own.Restore();
            // The canvas lies on it like a sheet, also where both are dark.
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 18 * unit);
            using var shadow = new SKPaint { Color = App.Current.BarColor.WithAlpha(130), MaskFilter = blur };
            own.DrawRect(shown, shadow);
        });
    }
}
