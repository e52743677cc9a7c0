using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A button of a menu with its icon at the left and the text beside it.</summary>
public class UiTile(float x, float y, float width, float height, TextSource text, Icon icon, float size = 24)
    : UiButton(x, y, width, height, text, ButtonKind.Normal, icon, size)
{
    protected override float TextRoom => Width - 82;

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
    {
        Icons.Draw(canvas, Icon, 38, face.MidY, 32, Enabled ? Palette.Ai : colour, 2);
        canvas.Write(Text.ToString(), 66, face.MidY, Size, colour, font: Font.SansBold, max: TextRoom);
    }
}
