namespace Shogi.Game.Tests.Gallery;

/// <summary>A feature's screens. Every class that implements this is found by itself.</summary>
public interface IScreenSheet
{
    IEnumerable<ScreenPage> Pages { get; }
}
