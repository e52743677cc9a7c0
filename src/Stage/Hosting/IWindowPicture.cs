using SkiaSharp;

namespace Shogi.Stage;

/// <summary>The way from drawing to the glass of one window.</summary>
internal interface IWindowPicture : IDisposable
{
    /// <summary>Lets the picture be painted over and shows the result.</summary>
    /// <param name="paint">Is told when the last picture is lost, and tells where it has painted.</param>
    void Show(SKSizeI size, Func<SKCanvas, bool, IReadOnlyList<SKRectI>> paint);
}
