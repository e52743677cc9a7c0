namespace Shogi.Game.Art.Sprites;

/// <summary>A named drawing of paths and paints; assets/avatars/README.md tells how one is written. Its text is read when it is first drawn.</summary>
public sealed class Sprite
{
    private readonly Lazy<Dyed> _drawing;

    internal Sprite(string name, ReadOnlyMemory<char> text)
    {
        Name = name;
        _drawing = new(() => SpriteParser.Parse(name, text.ToString()));
    }

    public string Name { get; }

    /// <summary>Its fault is in the log already.</summary>
    internal bool Reported { get; set; }

    /// <exception cref="FormatException">The text is not a sprite.</exception>
    internal Dyed Drawing => _drawing.Value;
}
