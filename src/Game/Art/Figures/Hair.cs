namespace Shogi.Game.Art.Figures;

/// <summary>Hair behind and before the head, in one colour, with something worn in it. The variant (0 to 9) changes length, size or side.</summary>
public readonly record struct Hair(HairBack Back, HairFront Front, HairTone Tone, int Variant = 0, Ornament Ornament = Ornament.None, ClothTone OrnamentTone = ClothTone.Brick);

public enum HairBack { Cap, Bob, Long, Bun, TwinBuns, Spikes, TopKnot, Curls, SideTail, Braids, Tufts, Bald }

public enum HairFront { Straight, Side, Parted, Spikes, Swept, Scallop, LongSide, Receding, Crop, Quiff, None }

public enum HairTone { Black, Brown, Chestnut, Honey, Grey, Night, Silver, White }

public enum Ornament { None, Flower, Headband, TwistedBand, FoxMask, Ribbon, Hairpin, Headphones }
