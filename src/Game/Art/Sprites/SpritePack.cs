namespace Shogi.Game.Art.Sprites;

/// <summary>The sprites of one text. Each begins with a line "= name".</summary>
public sealed class SpritePack
{
    private const int LongestName = 80;

    private SpritePack(List<Sprite> sprites) => Sprites = sprites;

    public IReadOnlyList<Sprite> Sprites { get; }

    /// <summary>Reads every sprite to its end: for a text that comes from outside. Safe on any thread.</summary>
    /// <exception cref="FormatException">Something in it is not a sprite.</exception>
    public static SpritePack Parse(string text)
    {
        var pack = Index(text);
        if (pack.Sprites.Count == 0) throw new FormatException("The pack holds no sprite");
        foreach (var sprite in pack.Sprites) _ = sprite.Drawing;
        return pack;
    }

    /// <summary>Only finds where the sprites begin, which takes next to no time.</summary>
    public static SpritePack Index(string text)
    {
        var sprites = new List<Sprite>();
        int start = text.StartsWith("= ", StringComparison.Ordinal) ? 0 : Next(text, 0);
        while (start < text.Length)
        {
            int end = Next(text, start);
            var own = text.AsMemory(start + 2, end - start - 2);
            int length = own.Span.IndexOfAny(" ;\r\n") is >= 0 and var found ? found : own.Length;
            if (length is 0 or > LongestName) throw new FormatException("A sprite has no proper name");
            sprites.Add(new Sprite(own[..length].ToString(), own[length..]));
            start = end;
        }
        return new SpritePack(sprites);
    }

    private static int Next(string text, int from) => text.IndexOf("\n= ", from, StringComparison.Ordinal) is >= 0 and var found ? found + 1 : text.Length;
}
