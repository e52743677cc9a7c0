namespace Shogi.Game.Art.Figures;

/// <summary>
/// What the figure wears, over the one silhouette that all bodies share. The variant (0 to 9) dyes the undergarment or the trousers.
/// </summary>
public readonly record struct Garment(GarmentCut Cut, ClothTone Cloth, TrimTone Trim, ClothPattern Pattern = ClothPattern.Plain, int Variant = 0)
{
    /// <summary>Whether the pattern can be told from its cloth; leave out the pairs where it can't.</summary>
    public bool PatternShows => Pattern == ClothPattern.Plain || Tones.Contrast(Cloth.Colour(), Palette.Mix(Cloth.Colour(), Trim.Colour(), .55)) >= 1.3;
}

public enum GarmentCut { Kimono, OpenJacket, FestivalCoat, FormalCrest, Hood, SchoolJacket, Robe, Knit }

public enum ClothTone { Indigo, Pine, Brick, Mustard, Charcoal, Rose, Violet, Sand, Sky, Plum }

public enum TrimTone { Gold, Cream, Linen, Snow, Vermilion, Ink }

public enum ClothPattern { Plain, Stripes, Waves, Dots, Checks, HempStar, Blossoms, Zigzag }
