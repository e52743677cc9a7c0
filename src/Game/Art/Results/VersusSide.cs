using SkiaSharp;

namespace Shogi.Game.Art.Results;

/// <summary>
/// One of the two players on the versus panel. <paramref name="Figure"/> paints the player into the given rectangle; <paramref name="Side"/> is
/// the word for black or white.
/// </summary>
public sealed record VersusSide(string Name, string Note, string Side, bool Second, Action<SKCanvas, SKRect> Figure);
