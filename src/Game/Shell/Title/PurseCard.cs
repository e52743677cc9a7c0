using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Shell.Ui;
using Shogi.Game.Store;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>What the player owns: koban and gold dust.</summary>
internal sealed class PurseCard(float x, float y, float width, float height) : Node(x, y, width, height), IPaper
{
    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, 16);
        canvas.Koban(30, 37, 34);
        Write(canvas, SaveData.Diamond, 54, 84);
        canvas.Line(150, 16, 150, 58, Palette.Line, 2);
        canvas.Sakin(184, 37, 36);
        Write(canvas, SaveData.Sakin, 212, 118);
    }

    private static void Write(SKCanvas canvas, int amount, float x, float room) =>
        canvas.Write(amount.ToString("#,0", CultureInfo.InvariantCulture), x, 37, 25, Palette.Ink, font: Font.SansBold, max: room, fit: TextFit.OneLine);
}
