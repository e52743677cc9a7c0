using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A sheet of paper. What lies on it may be its child or simply be added after it.</summary>
public class UiCard(float x, float y, float width, float height, float radius = 16) : Node(x, y, width, height), IPaper
{
    public float Radius => radius;
    public SKColor? Colour { get; set => Change(ref field, value); }

    protected override float KeptMargin => 20;

    protected override void Draw(SKCanvas canvas) => canvas.Card(Box, radius, Colour);
}
