/*
 * Checks that the cache draws a picture once while it is kept, and drops the least recently used
 * one when its limit is passed.
 */
using Shogi.Game.Art;
using SkiaSharp;

namespace Shogi.Game.Tests.Art;

public class PictureCacheTests : GameTest
{
    [Fact]
    public void KeepsThePicturesInUse()
    {
        // Pictures of 420 KB: two fit.
        var cache = new PictureCache<string>(limitMegabytes: 1);
        var made = new List<string>();
        SKImage Get(string key) => cache.Get(key, 300, 350, key, (canvas, name) =>
        {
            made.Add(name);
            canvas.Clear(SKColors.Red);
        });

        var first = Get("a");
        Get("b");
        // This use makes b the oldest, so c pushes out b and not a.
        Assert.Same(first, Get("a"));
        Get("c");
        Assert.Same(first, Get("a"));
        Get("b");
        Assert.Equal(["a", "b", "c", "b"], made);
    }
}
