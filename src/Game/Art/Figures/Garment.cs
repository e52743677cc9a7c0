namespace Shogi.Game.Art.Figures;

/// <summary>What the figure wears, over the one silhouette that all bodies share.</summary>
public readonly record struct Garment(GarmentCut Cut, ClothTone Cloth, TrimTone Trim, ClothPattern Pattern = ClothPattern.Plain, int Variant = 0);

public enum GarmentCut { Kimono, OpenJacket, FestivalCoat, FormalCrest, Hood, SchoolJacket, Robe, Knit }

public enum ClothTone { Indigo, Pine, Brick, Mustard, Charcoal, Rose, Violet, Sand, Sky, Plum }

public enum TrimTone { Gold, Cream, Linen, Snow, Vermilion, Ink }

public enum ClothPattern { Plain, Stripes, Waves, Dots, Checks, HempStar, Blossoms, Zigzag }
