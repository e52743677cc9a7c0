using SkiaSharp;

namespace Shogi.Stage;

/// <summary>The way from drawing to the glass of one window.</summary>
internal interface IWindowPicture : IDisposable
{
    /// <summary>Draws one whole picture and shows it.</summary>
    void Show(SKSizeI size, Action<SKCanvas> draw);
}
