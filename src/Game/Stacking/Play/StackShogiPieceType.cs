/*
 * Numbers the piece types; draw tables, densities and promotion rely on the order.
 */
namespace Shogi.Game.Stacking;

public enum StackShogiPieceType { Fu = 1, Kyo, Kei, Gin, Kin, Kaku, Hisha, Ou, To, NariKyo, NariKei, NariGin, Uma, Ryu }
