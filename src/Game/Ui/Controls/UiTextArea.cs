using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A field for a few sentences. It shows seven lines in a height of 276.</summary>
public class UiTextArea(float x, float y, float width, float height) : TextArea(x, y, width, height), IPaper
{
    protected override void Draw(SKCanvas canvas)
    {
        canvas.Field(Box, enabled: true, Wrong ? Palette.Shu : Editing ? Palette.Ai : null);
        DrawText(canvas, Palette.Ink, Palette.OffText, Palette.Ai, Surfaces.Selection);
    }
}
