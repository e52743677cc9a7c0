namespace Shogi.Game.Art.Sprites;

/// <summary>Gives a name to a tint, or to a sprite that stands in wherever the name is used.</summary>
internal sealed record Dye(string Name, Tint Tint, string? Sprite);
