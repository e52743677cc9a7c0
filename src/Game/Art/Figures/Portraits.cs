namespace Shogi.Game.Art.Figures;

/// <summary>The people one meets as computer opponents, from a cheerful child to a stern old master.</summary>
public static class Portraits
{
    /// <summary>Stands in for a person who hasn't chosen an own figure.</summary>
    public static Figure Person { get; } = new(
        new(HairBack.Bob, HairFront.Straight, HairTone.Black, Ornament: Ornament.Flower),
        new(HeadShape.Round, SkinTone.Light),
        new(Eyes.Open, Mouth.Smile),
        new(GarmentCut.Kimono, ClothTone.Indigo, TrimTone.Gold, ClothPattern.Waves));

    public static IReadOnlyList<Figure> All { get; } =
    [
        new(new(HairBack.TwinBuns, HairFront.Scallop, HairTone.Black, OrnamentTone: ClothTone.Mustard),
            new(HeadShape.Chubby, SkinTone.Light), new(Eyes.Bright, Mouth.Laugh, Age: Age.Child),
            new(GarmentCut.Kimono, ClothTone.Rose, TrimTone.Cream, ClothPattern.Blossoms)),
        new(new(HairBack.Spikes, HairFront.Spikes, HairTone.Brown),
            new(HeadShape.Chubby, SkinTone.Tan), new(Eyes.Bright, Mouth.Grin, Brows.Thick, Age.Child),
            new(GarmentCut.FestivalCoat, ClothTone.Brick, TrimTone.Cream)) { Accessory = Accessory.Plaster },
        new(new(HairBack.Braids, HairFront.Parted, HairTone.Chestnut, OrnamentTone: ClothTone.Sky),
            new(HeadShape.Round, SkinTone.Light), new(Eyes.Smiling, Mouth.Wide, Age: Age.Child),
            new(GarmentCut.Knit, ClothTone.Mustard, TrimTone.Cream, Variant: 2)) { Accessory = Accessory.Freckles },
        new(new(HairBack.Cap, HairFront.Straight, HairTone.Black),
            new(HeadShape.Round, SkinTone.Light), new(Eyes.Open, Mouth.Small, Brows.Soft),
            new(GarmentCut.SchoolJacket, ClothTone.Indigo, TrimTone.Vermilion, Variant: 1)) { Accessory = Accessory.SquareGlasses },
        new(new(HairBack.SideTail, HairFront.LongSide, HairTone.Night, OrnamentTone: ClothTone.Brick),
            new(HeadShape.Pointed, SkinTone.Light), new(Eyes.Lashes, Mouth.Smirk, Brows.Stern),
            new(GarmentCut.OpenJacket, ClothTone.Violet, TrimTone.Linen, ClothPattern.HempStar)),
        new(new(HairBack.Cap, HairFront.Quiff, HairTone.Honey, Ornament: Ornament.Headphones, OrnamentTone: ClothTone.Charcoal),
            new(HeadShape.Oval, SkinTone.Tan), new(Eyes.Wink, Mouth.Wide, Brows.Soft),
            new(GarmentCut.Hood, ClothTone.Sky, TrimTone.Snow)),
        new(new(HairBack.Curls, HairFront.Scallop, HairTone.Black, Ornament: Ornament.Flower, OrnamentTone: ClothTone.Mustard),
            new(HeadShape.Round, SkinTone.Deep), new(Eyes.Lashes, Mouth.Wide, Brows.Soft),
            new(GarmentCut.Kimono, ClothTone.Mustard, TrimTone.Vermilion, ClothPattern.Waves)),
        new(new(HairBack.Long, HairFront.Straight, HairTone.Black, 6),
            new(HeadShape.Oval, SkinTone.Light), new(Eyes.Calm, Mouth.Small, Brows.Soft),
            new(GarmentCut.Kimono, ClothTone.Brick, TrimTone.Gold, ClothPattern.HempStar)) { Accessory = Accessory.Mole },
        new(new(HairBack.Cap, HairFront.Crop, HairTone.Black, Ornament: Ornament.TwistedBand, OrnamentTone: ClothTone.Indigo),
            new(HeadShape.Square, SkinTone.Tan), new(Eyes.Small, Mouth.Grin, Brows.Thick, Age.Grown),
            new(GarmentCut.FestivalCoat, ClothTone.Indigo, TrimTone.Snow)) { Beard = Beard.Stubble },
        new(new(HairBack.Cap, HairFront.Swept, HairTone.Black),
            new(HeadShape.Square, SkinTone.Brown), new(Eyes.Open, Mouth.Smile, Brows.Thick, Age.Grown),
            new(GarmentCut.OpenJacket, ClothTone.Pine, TrimTone.Cream)) { Beard = Beard.Full },
        new(new(HairBack.Bun, HairFront.Side, HairTone.Chestnut, Ornament: Ornament.Hairpin, OrnamentTone: ClothTone.Pine),
            new(HeadShape.Oval, SkinTone.Light), new(Eyes.Lashes, Mouth.Smile, Brows.Soft, Age.Grown),
            new(GarmentCut.Kimono, ClothTone.Pine, TrimTone.Gold, ClothPattern.Waves)),
        new(new(HairBack.Cap, HairFront.Receding, HairTone.Grey),
            new(HeadShape.Oval, SkinTone.Light), new(Eyes.Small, Mouth.Smile, Brows.Raised, Age.Grown),
            new(GarmentCut.SchoolJacket, ClothTone.Charcoal, TrimTone.Gold, Variant: 1)) { Beard = Beard.Moustache, Accessory = Accessory.RoundGlasses },
        new(new(HairBack.Bald, HairFront.None, HairTone.Black),
            new(HeadShape.Chubby, SkinTone.Tan), new(Eyes.Calm, Mouth.Smile, Brows.Raised, Age.Grown),
            new(GarmentCut.Robe, ClothTone.Charcoal, TrimTone.Gold)),
        new(new(HairBack.Bun, HairFront.Parted, HairTone.White, OrnamentTone: ClothTone.Plum),
            new(HeadShape.Round, SkinTone.Light), new(Eyes.Smiling, Mouth.Smile, Brows.Soft, Age.Old),
            new(GarmentCut.OpenJacket, ClothTone.Plum, TrimTone.Cream, ClothPattern.Dots)) { Accessory = Accessory.HalfGlasses },
        new(new(HairBack.Tufts, HairFront.None, HairTone.White),
            new(HeadShape.Round, SkinTone.Tan), new(Eyes.Smiling, Mouth.Laugh, Brows.Bushy, Age.VeryOld),
            new(GarmentCut.Kimono, ClothTone.Sand, TrimTone.Ink, ClothPattern.Stripes)) { Beard = Beard.Long },
        new(new(HairBack.TopKnot, HairFront.Swept, HairTone.Silver),
            new(HeadShape.Square, SkinTone.Light), new(Eyes.Narrow, Mouth.Frown, Brows.Stern, Age.Old),
            new(GarmentCut.FormalCrest, ClothTone.Charcoal, TrimTone.Gold, ClothPattern.Stripes)) { Beard = Beard.Goatee },
    ];
}
