/*
 * Names what AccessoryArt can put on a face; None adds nothing.
 */
namespace Shogi.Game.Art.Figures;

public enum Accessory { None, RoundGlasses, SquareGlasses, HalfGlasses, Freckles, Mole, Plaster, Monocle }
