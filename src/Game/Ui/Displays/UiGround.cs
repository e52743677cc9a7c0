using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The ground of a screen: add it first. It follows <see cref="Ground.Style"/>.</summary>
public class UiGround : Node
{
    public UiGround() : base(0, 0, App.CanvasWidth, App.CanvasHeight) => KeepPicture = true;

    protected override void Draw(SKCanvas canvas) => GroundArt.Draw(canvas, Ground.Style);
}
