using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A bar that rolls to each new value; green unless it is given another colour.</summary>
public class UiProgress(float x, float y, float width, float height = 12, float value = 0) : ProgressBar(x, y, width, height, value)
{
    public SKColor Colour { get; set => Change(ref field, value); } = Palette.Matsu;

    protected override void Draw(SKCanvas canvas)
    {
        // Dark ink would be lost on a dark ground.
        if (Ground.IsDarkUnder(this)) canvas.Bar(Box, Shown, Palette.Mix(Colour, Palette.White, .35), Palette.White.Fade(.2));
        else canvas.Bar(Box, Shown, Colour);
    }
}
