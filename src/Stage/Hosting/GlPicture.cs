using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>Draws with the graphics card.</summary>
internal sealed unsafe class GlPicture : IWindowPicture
{
    private const uint Rgba8 = 0x8058, Renderer = 0x1F01;

    /// <summary>With this variable of the environment set to 1 any driver is used, so that this way can be checked without a graphics card.</summary>
    private const string Always = "SHOGI_GL";

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _gl;
    private readonly GRContext _skia;
    private readonly SKPaint _copy = new() { BlendMode = SKBlendMode.Src };
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;
    private SKSurface? _kept;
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

    /// <summary>Null when the driver cannot do it, or not as well as the processor alone.</summary>
    public static GlPicture? TryCreate(SDL_Window* window)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl is null) return null;
        if (IsImitated())
        {
            SDL_GL_DestroyContext(gl);
            SDL_ClearError();
            return null;
        }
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

    public void Show(SKSizeI size, Func<SKCanvas, bool, IReadOnlyList<SKRectI>> paint)
    {
        bool lost = _kept is null || _size != size;
        if (lost)
        {
            Forget();
            _size = size;
            // Left to itself Skia keeps 256 MB of pictures that are long gone. A fade of a busy screen needs about eight windows' worth.
            _skia.SetResourceCacheLimit(Math.Max(32L << 20, 10 * 4L * size.Width * size.Height));
            _target = new GRBackendRenderTarget(size.Width, size.Height, 0, 0, new GRGlFramebufferInfo(0, Rgba8));
            _surface = SKSurface.Create(_skia, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
                ?? throw NoPicture();
            // What a swap leaves in the window's buffer is anybody's guess, so the picture is kept apart.
            _kept = SKSurface.Create(_skia, budgeted: false, new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888)) ?? throw NoPicture();
        }
        if (paint(_kept!.Canvas, lost).Count == 0) return;
        _kept.Draw(_surface!.Canvas, 0, 0, _copy);
        _skia.Flush();
        SDL_GL_SwapWindow(_window);
    }

    public void Dispose()
    {
        Forget();
        _copy.Dispose();
        _skia.Dispose();
        SDL_GL_DestroyContext(_gl);
    }

    /// <summary>A driver that computes on the processor takes five times as much of it as drawing directly, and shows only whole pictures.</summary>
    private static bool IsImitated()
    {
        // Elsewhere a window has no memory of its own to draw into.
        if (SDL_GetCurrentVideoDriver() is not ("x11" or "windows") || Environment.GetEnvironmentVariable(Always) == "1") return false;
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString"u8);
        string name = (getString is null ? null : PtrToStringUTF8(getString(Renderer))) ?? "";
        Log.Info($"Graphics driver: {name}");
        return ((string[])["llvmpipe", "softpipe", "swiftshader", "software", "basic render"]).Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
    }

    private static InvalidOperationException NoPicture() => new("The graphics driver gives no picture to draw on");

    private void Forget()
    {
        _kept?.Dispose();
        _kept = null;
        _surface?.Dispose();
        _target?.Dispose();
        _surface = null;
        _target = null;
    }
}
