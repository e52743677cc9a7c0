using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell.Ui;

/// <summary>A bar that rolls to each new value; green unless it is given another colour.</summary>
public class UiProgress(float x, float y, float width, float height = 12, float value = 0) : ProgressBar(x, y, width, height, value)
{
    public SKColor Colour { get; set => Change(ref field, value); } = Palette.Matsu;

    protected override void Draw(SKCanvas canvas) =>
        canvas.Bar(Box, Shown, Colour, Ground.IsDarkUnder(this) ? Palette.White.Fade(.2) : null);
}
