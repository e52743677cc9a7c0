/*
 * Runs a caller's drawing on raster surfaces and then on GL surfaces of a hidden window, at 540 x
 * 960, 720 x 1280 and 1080 x 1920. Both ways end in the same private Measure, which differs only
 * in the step that finishes a frame. With no display or no GL context, a line says so and the
 * raster figures stand alone.
 */
using System.Diagnostics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Shogi.Bench;

/// <summary>Times a drawing of the canvas at three sizes, without and with GL: the first time and the median of the later ones.</summary>
internal static unsafe class DrawingTimer
{
    private static readonly float[] Scales = [0.75f, 1, 1.5f];

    public static void Measure(Action<SKCanvas> draw)
    {
        foreach (float scale in Scales)
        {
            using var surface = SKSurface.Create(new SKImageInfo((int)(720 * scale), (int)(1280 * scale)));
            Measure("raster", surface, scale, draw, static () => { });
        }
        MeasureGl(draw);
    }

    private static void MeasureGl(Action<SKCanvas> draw)
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Console.WriteLine("GL: no display");
            return;
        }
        // SDL reads these attributes when it creates the window and the context, so they come
        // first.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        var window = SDL_CreateWindow("bench"u8, 720, 1280, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        // A failed window also gives a null context, so the one check below covers both.
        var context = window is null ? null : SDL_GL_CreateContext(window);
        if (context is null) Console.WriteLine("GL: no driver");
        else
        {
            using var functions = GRGlInterface.CreateOpenGl(static name =>
                name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
            using var skia = GRContext.CreateGl(functions);
            foreach (float scale in Scales)
            {
                using var surface = SKSurface.Create(skia, false, new SKImageInfo((int)(720 * scale), (int)(1280 * scale), SKColorType.Rgba8888));
                // GL calls only queue work. The synchronous flush waits for the GPU, so its share
                // is in the time.
                Measure("GL", surface, scale, draw, () => skia.Flush(submit: true, synchronous: true));
            }
            SDL_GL_DestroyContext(context);
        }
        SDL_Quit();
    }

    private static void Measure(string name, SKSurface surface, float scale, Action<SKCanvas> draw, Action finish)
    {
        var canvas = surface.Canvas;
        // Scaled once for all 221 calls, so the drawing keeps its 720 x 1280 coordinates and must
        // leave the canvas transform as it found it.
        canvas.Scale(scale);
        double first = Time();
        // Twenty untimed repeats settle the caches and the compiled code; of the 200 sorted times
        // that follow, index 100 is the median.
        for (int i = 0; i < 20; i++) Time();
        var times = Enumerable.Range(0, 200).Select(_ => Time()).Order().ToArray();
        Console.WriteLine($"{name} {720 * scale:F0} x {1280 * scale:F0}: first {first:F1} ms, then {times[100]:F2} ms");

        double Time()
        {
            var watch = Stopwatch.StartNew();
            draw(canvas);
            finish();
            return watch.Elapsed.TotalMilliseconds;
        }
    }
}
