using SkiaSharp;

namespace Shogi.Game.Art.Sprites;

internal abstract record Shape;

internal sealed record Outline(SKPath Path) : Shape;

/// <summary>The shape with which another sprite begins.</summary>
internal sealed record Borrowed(string Name) : Shape;

/// <summary>The box in which the sprite is shown, for frames of any size.</summary>
internal sealed record Edge(float Inset, float Radius) : Shape;
