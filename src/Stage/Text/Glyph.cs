using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A character as it is drawn. The measures count for size 1.</summary>
/// <param name="Typeface">The font's own or, where that lacks the character, another one.</param>
/// <param name="Shift">Moves a narrow digit into the middle of its cell.</param>
/// <param name="Bolder">The typeface has no bold of its own.</param>
internal readonly record struct Glyph(SKTypeface Typeface, ushort Id, float Advance, float Shift, bool Bolder);
