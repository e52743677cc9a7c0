/*
 * Lets Skia paint in the memory of SDL's window surface, then has SDL present only the rectangles
 * that the painter reports.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>Draws without a graphics driver, straight into the window's own memory.</summary>
internal sealed unsafe class PlainPicture(SDL_Window* window) : IWindowPicture
{
    private (nint Pixels, int Width, int Height) _last;

    /// <summary>
    /// The given size isn't read; the window surface's own width and height count.
    /// </summary>
    public void Show(SKSizeI size, Func<SKCanvas, bool, IReadOnlyList<SKRectI>> paint)
    {
        var own = SDL_GetWindowSurface(window);
        if (own is null) return;
        bool direct = own->format is SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888;
        // Screens with fewer colours get a converted copy.
        var target = direct ? own : SDL_CreateSurface(own->w, own->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
        if (target is null) return;
        // A copy is new each time, and a surface at another address or of another size, as after a
        // resize, doesn't hold the last picture either.
        bool lost = !direct || _last != (own->pixels, own->w, own->h);
        _last = (own->pixels, own->w, own->h);
        SDL_Rect[] places;
        // In little-endian memory both 32-bit formats lie as B, G, R, A, hence Bgra8888.
        using (var surface = SKSurface.Create(new SKImageInfo(target->w, target->h, SKColorType.Bgra8888, SKAlphaType.Premul), target->pixels, target->pitch))
            places = [.. paint(surface.Canvas, lost).Select(static place => new SDL_Rect { x = place.Left, y = place.Top, w = place.Width, h = place.Height })];
        if (!direct)
        {
            SDL_BlitSurface(target, null, own, null);
            SDL_DestroySurface(target);
        }
        if (places.Length == 0) return;
        fixed (SDL_Rect* first = places) SDL_UpdateWindowSurfaceRects(window, first, places.Length);
    }

    /// <summary>
    /// The window surface belongs to SDL, and Show destroys its own copy.
    /// </summary>
    public void Dispose()
    {
    }
}
