using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>A picture of the gallery, drawn on the reference canvas of 720 x 1280.</summary>
public sealed record GalleryPage(string Name, Action<SKCanvas> Draw)
{
    public override string ToString() => Name;
}
