using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A vermilion dot around a point: something is new.</summary>
public class UiDot : Node
{
    public UiDot(float x, float y) => SetBox(x, y, 0, 0);

    protected override void Draw(SKCanvas canvas) => canvas.FillCircle(0, 0, 8, Palette.Shu);
}
