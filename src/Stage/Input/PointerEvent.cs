using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A touch or the mouse, which is touch 0. The position is on the canvas.</summary>
public readonly record struct PointerEvent(int Id, SKPoint Position, PointerButton Button, SKPoint Start, float Wheel = 0)
{
    public SKPoint Moved => Position - Start;
}
