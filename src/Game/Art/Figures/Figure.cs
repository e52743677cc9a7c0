namespace Shogi.Game.Art.Figures;

/// <summary>
/// A paper doll kneeling on a cushion, put together from parts that can be exchanged one by one. Two equal figures look the same,
/// so a figure can serve as the key of its own cached picture.
/// </summary>
public sealed record Figure(Hair Hair, Head Head, Face Face, Garment Garment)
{
    public Cushion Cushion { get; init; } = new(ClothTone.Brick);

    /// <summary>What is worn on the face: glasses, freckles, a plaster.</summary>
    public Accessory Accessory { get; init; }

    /// <summary>Beards and whatever else goes with the chin and the ears.</summary>
    public Beard Beard { get; init; }
}
