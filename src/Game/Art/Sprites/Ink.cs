using SkiaSharp;

namespace Shogi.Game.Art.Sprites;

/// <summary>A colour or the dye of a name, made lighter (above 0) or darker, with an opacity.</summary>
internal readonly record struct Tint(string? Name, SKColor Colour, float Light, float Opacity);

/// <summary>One tint, or a gradient over the shape that it fills.</summary>
internal sealed record Ink(Tint[] Tints, Flow Flow);

internal enum Flow { Down, Across, Outwards }

/// <summary>Gives a name to a tint, or to a sprite that stands in wherever the name is used.</summary>
internal sealed record Dye(string Name, Tint Tint, string? Sprite);
