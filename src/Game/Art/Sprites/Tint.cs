using SkiaSharp;

namespace Shogi.Game.Art.Sprites;

/// <summary>A colour or the dye of a name, made lighter (above 0) or darker, with an opacity.</summary>
internal readonly record struct Tint(string? Name, SKColor Colour, float Light, float Opacity);
