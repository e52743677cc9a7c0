/*
 * Chooses whether a gradient runs downwards, sideways or from the middle.
 */
namespace Shogi.Game.Art.Sprites;

internal enum Flow { Down, Across, Outwards }
