using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>Dims the screen but for some places, such as <see cref="BoardView.PlaceOf"/> gives. Clicks pass through it.</summary>
public sealed class Spotlight(float strength) : Node(0, 0, App.CanvasWidth, App.CanvasHeight)
{
    public SKRect[] Holes { get; set => Change(ref field, value); } = [];

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipRect(Box);
        foreach (var place in Holes)
        {
            using var hole = new SKRoundRect(SKRect.Inflate(place, 3, 3), 6);
            canvas.ClipRoundRect(hole, SKClipOperation.Difference, true);
        }
        canvas.DrawColor(Palette.Scrim.Fade(strength), SKBlendMode.SrcOver);
        canvas.Restore();
    }
}
