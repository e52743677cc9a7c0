/*
 * Describes a cushion for CushionArt; only the cloth must be given.
 */
namespace Shogi.Game.Art.Figures;

public readonly record struct Cushion(ClothTone Cloth, ClothPattern Pattern = ClothPattern.Plain, TrimTone Trim = TrimTone.Gold);
