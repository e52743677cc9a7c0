/*
 * Draws its own face, with the two pawns at the left and the title centred at 126; at most 98
 * wide, it ends by 175 of the button's 184.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The shop's way to the toss.</summary>
internal sealed class TossButton(float x, float y) : UiButton(x, y, 184, 76, Localization.Label("toss.title"), size: 25)
{
    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
    {
        canvas.TossSign(42, face.MidY - 1, 38);
        canvas.Write(Text.ToString(), 126, face.MidY, Size, colour, TextAlign.Centre, Font.SansBold, 98);
    }
}
