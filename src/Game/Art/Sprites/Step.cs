using SkiaSharp;

namespace Shogi.Game.Art.Sprites;

/// <summary>What a sprite is made of: marks on the paper, and ways to place, repeat or trim them.</summary>
internal abstract record Step;

/// <summary>A piece of coloured paper, laid with its shadow or flush.</summary>
internal sealed record Cut(Shape Shape, Ink Ink, bool Shadow) : Step;

internal sealed record Stroke(Shape Shape, Ink Ink, float Width, SKStrokeCap Cap) : Step;

internal sealed record Used(string Name, Dye[] Dyes) : Step;

internal sealed record Block(Step[] Steps) : Step;

internal sealed record Dyed(Dye[] Dyes, Step Body) : Step;

/// <summary>The body once in each place.</summary>
internal sealed record Placed(SKMatrix[] Places, Step Body) : Step;

/// <summary>The body moved by shares of the size in which the sprite is shown.</summary>
internal sealed record Anchored(float X, float Y, Step Body) : Step;

internal sealed record Clipped(Shape Shape, SKClipOperation Side, Step Body) : Step;

/// <summary>The body all over what is left by the clip, every second row shifted by half a step.</summary>
internal sealed record Tiled(float Width, float Height, Step Body) : Step;

internal sealed record Faded(float Opacity, Step Body) : Step;

internal sealed record InPass(Pass Pass, Step Body) : Step;

internal sealed record Moving(Motion Motion, float X, float Y, float Seconds, float Phase, Step Body) : Step;

internal enum Motion { Drift, Spin, Sway }
