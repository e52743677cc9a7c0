/*
 * Draws one avatar plate and then each part of the avatar catalogue on the same raster surface,
 * and prints how long the drawings took. The plate is timed first, so the one-off loading falls on
 * it and not on the tiles. Memory is read after that plate, so the last line shows only the growth
 * since then.
 */
using System.Diagnostics;
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using SkiaSharp;

namespace Shogi.Bench;

/// <summary>What the first figure costs, and each tile of the catalogue when it is first seen.</summary>
internal sealed class AvatarsBenchmark : IBenchmark
{
    public string Name => "avatars";

    public void Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(300, 330));
        var canvas = surface.Canvas;
        var firstPlate = Time(() => FigurePictures.DrawPlate(canvas, AvatarManager.AvatarLoad("", 1).ToFigure(), SKRect.Create(56, 56), SKColors.White));
        Console.WriteLine($"catalogue, sprites and the first plate: {firstPlate:F1} ms");
        long before = Environment.WorkingSet;
        foreach (var parts in AvatarManager.AvatarMasterList.GroupBy(static part => part.Category))
        {
            double[] times = [.. parts.Select(part => Time(() => AvatarPictures.DrawPart(canvas, part, SKRect.Create(134, 140)))).Order()];
            // The times are sorted, so the indices pick ranks: of 20 tiles, index 10 is the median
            // and index 18 the slowest but one.
            Console.WriteLine($"{parts.Key}: a tile {times[times.Length / 2]:F2} ms, nine of ten under {times[times.Length * 9 / 10]:F2} ms");
        }
        Console.WriteLine($"all tiles seen: {(Environment.WorkingSet - before) / 1e6:F0} MB more");
    }

    private static double Time(Action work)
    {
        var watch = Stopwatch.StartNew();
        work();
        return watch.Elapsed.TotalMilliseconds;
    }
}
