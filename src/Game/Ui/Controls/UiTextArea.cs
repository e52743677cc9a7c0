using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A field for a few sentences. It shows seven lines in a height of 276.</summary>
public class UiTextArea(float x, float y, float width, float height) : TextArea(x, y, width, height), IPaper
{
    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(Box, 12, Palette.White);
        canvas.StrokeRound(Box, 12, Wrong ? Palette.Shu : Editing ? Palette.Ai : Palette.Border, Wrong || Editing ? 3 : 1.5f);
        DrawText(canvas, Palette.Ink, Palette.OffText, Palette.Ai, Palette.Rgb(0xC9D6E8));
    }
}
