using SkiaSharp;

namespace Shogi.Game.Art.Sprites;

/// <summary>The names in force at some place of a drawing: the innermost first, the palette last.</summary>
internal sealed record Dyes(string Name, SKColor Colour, string? Sprite, Dyes? Outer)
{
    private static (int Version, Dyes Dyes)? palette;

    /// <summary>The colours that every sprite knows.</summary>
    public static Dyes Common
    {
        get
        {
            if (palette?.Version != SpriteStore.Version)
                palette = (SpriteStore.Version, new Dyes("", default, null, null).With(SpriteStore.Find("palette")?.Drawing.Dyes ?? []));
            return palette.Value.Dyes;
        }
    }

    /// <summary>Each dye may build on the ones before it.</summary>
    public Dyes With(IEnumerable<Dye> dyes) => dyes.Aggregate(this, static (known, dye) => known.With(dye, known));

    public Dyes With(Dye dye, Dyes meaning) =>
        dye.Sprite is null ? new(dye.Name, meaning.Mix(dye.Tint), null, this) : new(dye.Name, default, meaning.SpriteName(dye.Sprite), this);

    public SKColor Mix(Tint tint)
    {
        var colour = tint.Name is null ? tint.Colour : Find(tint.Name, sprite: false)?.Colour ?? throw new FormatException($"No dye \"{tint.Name}\"");
        var mixed = tint.Light < 0 ? Darker(colour, -tint.Light) : Palette.Mix(colour, SKColors.White, tint.Light);
        return mixed.Fade(colour.Alpha / 255f * tint.Opacity);
    }

    public string SpriteName(string name) => Find(name, sprite: true)?.Sprite ?? name;

    /// <summary>Deeper as well as darker: with black alone, yellow would turn olive and skin grey.</summary>
    private static SKColor Darker(SKColor colour, float share)
    {
        byte Channel(byte value) => (byte)(value * MathF.Pow(1 - share, .7f + (1 - value / 255f)));
        return new SKColor(Channel(colour.Red), Channel(colour.Green), Channel(colour.Blue));
    }

    private Dyes? Find(string name, bool sprite)
    {
        for (var dyes = this; dyes is not null; dyes = dyes.Outer)
            if (dyes.Name == name && (dyes.Sprite is not null) == sprite) return dyes;
        return null;
    }
}
