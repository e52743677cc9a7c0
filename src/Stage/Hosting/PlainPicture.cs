using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>Draws without a graphics driver, straight into the window's own memory.</summary>
internal sealed unsafe class PlainPicture(SDL_Window* window) : IWindowPicture
{
    public void Show(SKSizeI size, Action<SKCanvas> draw)
    {
        var own = SDL_GetWindowSurface(window);
        if (own is null) return;
        bool direct = own->format is SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888;
        // Screens with fewer colours get a converted copy.
        var target = direct ? own : SDL_CreateSurface(own->w, own->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
        if (target is null) return;
        using (var surface = SKSurface.Create(new SKImageInfo(target->w, target->h, SKColorType.Bgra8888, SKAlphaType.Premul), target->pixels, target->pitch))
            draw(surface.Canvas);
        if (!direct)
        {
            SDL_BlitSurface(target, null, own, null);
            SDL_DestroySurface(target);
        }
        SDL_UpdateWindowSurface(window);
    }

    public void Dispose()
    {
    }
}
