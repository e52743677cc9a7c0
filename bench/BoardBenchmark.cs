using System.Diagnostics;
using SDL;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using SkiaSharp;
using static SDL.SDL3;

namespace Shogi.Bench;

/// <summary>Draws the opening position and two trays full of pieces: the first time, when every picture has to be made, and once they are kept.</summary>
internal sealed unsafe class BoardBenchmark : IBenchmark
{
    private static readonly int[] FirstRank = [2, 3, 4, 5, 8, 5, 4, 3, 2];

    public string Name => "board";

    public void Run()
    {
        foreach (float scale in (float[])[0.75f, 1, 1.5f])
        {
            var size = new SKSizeI((int)(720 * scale), (int)(1280 * scale));
            using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
            Measure($"raster {size.Width} x {size.Height}", surface, scale, static () => { });
        }
        MeasureGl();
    }

    private static void MeasureGl()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Console.WriteLine("GL: no display");
            return;
        }
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        var window = SDL_CreateWindow("bench"u8, 720, 1280, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        var context = window is null ? null : SDL_GL_CreateContext(window);
        if (context is null) Console.WriteLine("GL: no driver");
        else
        {
            using var functions = GRGlInterface.CreateOpenGl(static name =>
                name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
            using var skia = GRContext.CreateGl(functions);
            foreach (float scale in (float[])[0.75f, 1, 1.5f])
            {
                var info = new SKImageInfo((int)(720 * scale), (int)(1280 * scale), SKColorType.Rgba8888);
                using var surface = SKSurface.Create(skia, false, info);
                Measure($"GL {info.Width} x {info.Height}", surface, scale, () => skia.Flush(submit: true, synchronous: true));
            }
            SDL_GL_DestroyContext(context);
        }
        SDL_Quit();
    }

    private static void Measure(string name, SKSurface surface, float scale, Action finish)
    {
        var canvas = surface.Canvas;
        canvas.Scale(scale);
        double first = Time();
        for (int i = 0; i < 20; i++) Time();
        var times = Enumerable.Range(0, 200).Select(_ => Time()).Order().ToArray();
        Console.WriteLine($"{name}: first {first:F1} ms, then {times[100]:F2} ms");

        double Time()
        {
            var watch = Stopwatch.StartNew();
            Draw(canvas);
            finish();
            return watch.Elapsed.TotalMilliseconds;
        }
    }

    private static void Draw(SKCanvas canvas)
    {
        TrayArt.Draw(canvas, TrayGeometry.Opposite, PieceStyle.Japanese, static kind => 2);
        TrayArt.Draw(canvas, TrayGeometry.Near, PieceStyle.Japanese, static kind => 2);
        BoardArt.Draw(canvas, BoardGeometry.Game, BoardStyle.Normal, PieceStyle.Japanese, static (file, rank) => rank switch
        {
            1 => FirstRank[file - 1] + 16,
            2 => file switch { 2 => 22, 8 => 23, _ => 0 },
            3 => 17,
            7 => 1,
            8 => file switch { 8 => 6, 2 => 7, _ => 0 },
            9 => FirstRank[file - 1],
            _ => 0,
        });
    }
}
