namespace Shogi.Game.Art.Sprites;

/// <summary>One tint, or a gradient over the shape that it fills.</summary>
internal sealed record Ink(Tint[] Tints, Flow Flow);
