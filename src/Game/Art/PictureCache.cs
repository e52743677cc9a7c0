using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>
/// Pictures that are drawn once for each size in which they are shown. A key always gives the same <see cref="SKImage"/>, so a GPU canvas
/// uploads it once. The pictures used longest ago make room when together they outgrow the limit (a window being resized asks for many sizes).
/// </summary>
public sealed class PictureCache<TKey>(int limitMegabytes) where TKey : notnull
{
    private readonly long _limit = limitMegabytes * 1024L * 1024;
    private readonly Dictionary<TKey, LinkedListNode<(TKey Key, SKImage Image)>> _pictures = [];
    private readonly LinkedList<(TKey Key, SKImage Image)> _byUse = [];
    private readonly Lock _lock = new();
    private long _size;

    /// <summary>The picture of this key; <paramref name="draw"/> paints it on a transparent ground when it isn't there yet.</summary>
    public SKImage Get<TState>(TKey key, int width, int height, TState state, Action<SKCanvas, TState> draw)
    {
        lock (_lock)
        {
            if (_pictures.TryGetValue(key, out var known))
            {
                if (known != _byUse.First)
                {
                    _byUse.Remove(known);
                    _byUse.AddFirst(known);
                }
                return known.Value.Image;
            }
            var info = new SKImageInfo(Math.Max(1, width), Math.Max(1, height), SKImageInfo.PlatformColorType, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info) ?? throw new InvalidOperationException($"No picture of {width} x {height}");
            draw(surface.Canvas, state);
            var image = surface.Snapshot();
            _pictures[key] = _byUse.AddFirst((key, image));
            _size += info.BytesSize;
            while (_size > _limit && _byUse.Count > 1) Forget(_byUse.Last!);
            return image;
        }
    }

    private void Forget(LinkedListNode<(TKey Key, SKImage Image)> picture)
    {
        _byUse.Remove(picture);
        _pictures.Remove(picture.Value.Key);
        _size -= picture.Value.Image.Info.BytesSize;
        // Skia keeps what a canvas has still to draw, so this is safe in the middle of a frame.
        picture.Value.Image.Dispose();
    }
}
