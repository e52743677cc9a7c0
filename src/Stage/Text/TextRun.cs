using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A part of a text with its own look, built by code. What isn't given is that of the whole text.</summary>
/// <param name="Scale">Size relative to the whole text's.</param>
public readonly record struct TextRun(string Text, Font? Font = null, float Scale = 1, SKColor? Colour = null);
