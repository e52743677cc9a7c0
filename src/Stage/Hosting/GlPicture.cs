using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>Draws with the graphics card.</summary>
internal sealed unsafe class GlPicture : IWindowPicture
{
    private const uint Rgba8 = 0x8058;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _gl;
    private readonly GRContext _skia;
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;
    private SKSizeI _size;

    private GlPicture(SDL_Window* window, SDL_GLContextState* gl, GRContext skia)
    {
        _window = window;
        _gl = gl;
        _skia = skia;
    }

    /// <summary>To be called before the window is made.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 1); // core
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
    }

    /// <summary>Null when the driver cannot do it.</summary>
    public static GlPicture? TryCreate(SDL_Window* window)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl is null) return null;
        // Skia would otherwise ask for EGL functions, which crash under X11.
        using var functions = GRGlInterface.CreateOpenGl(static name =>
            name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        // With a stencil buffer Skia cuts every curve into triangles anew; without it the shapes are kept as masks.
        var skia = functions is null ? null : GRContext.CreateGl(functions, new GRContextOptions { AvoidStencilBuffers = true });
        if (skia is null)
        {
            SDL_GL_DestroyContext(gl);
            return null;
        }
        SDL_GL_SetSwapInterval(1);
        return new GlPicture(window, gl, skia);
    }

    public void Show(SKSizeI size, Action<SKCanvas> draw)
    {
        if (_surface is null || _size != size)
        {
            Forget();
            _size = size;
            _target = new GRBackendRenderTarget(size.Width, size.Height, 0, 0, new GRGlFramebufferInfo(0, Rgba8));
            _surface = SKSurface.Create(_skia, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
                ?? throw new InvalidOperationException("The graphics driver gives no picture to draw on");
        }
        draw(_surface.Canvas);
        _skia.Flush();
        SDL_GL_SwapWindow(_window);
    }

    public void Dispose()
    {
        Forget();
        _skia.Dispose();
        SDL_GL_DestroyContext(_gl);
    }

    private void Forget()
    {
        _surface?.Dispose();
        _target?.Dispose();
        _surface = null;
        _target = null;
    }
}
