using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>A picture of the gallery, drawn on the reference canvas of 720 x 1280.</summary>
public sealed record GalleryPage(string Name, Action<SKCanvas> Draw)
{
    public override string ToString() => Name;
}

/// <summary>A feature's pictures. Every class that implements this is found by itself.</summary>
public interface IGallerySheet
{
    IEnumerable<GalleryPage> Pages { get; }
}
