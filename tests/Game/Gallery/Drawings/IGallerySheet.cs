namespace Shogi.Game.Tests.Gallery;

/// <summary>A feature's pictures. Every class that implements this is found by itself.</summary>
public interface IGallerySheet
{
    IEnumerable<GalleryPage> Pages { get; }
}
