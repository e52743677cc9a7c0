/*
 * Draws the card of a button with the framed figure on the left and two lines of text beside it.
 * Name, rank and rating are read while drawing, so no copies are kept here.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The player's face, name, rank and rating; it leads to the own page.</summary>
internal sealed class PlayerCard(float x, float y, float width, float height) : Button(x, y, width, height), IPaper
{
    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, 16, Hovered || Pressed ? Palette.White : null);
        PlayerFigure.DrawFramed(canvas, SKRect.Create(6, 6, 64, 62));
        // The text starts at 80, and a limit of Width - 96 leaves 16 free at the right edge.
        canvas.Write(PlayerNames.Own, 80, 25, 24, Palette.Ink, font: Font.SansBold, max: Width - 96, fit: TextFit.OneLine);
        canvas.Write($"{MyPageData.NowRankGet.Name} · {SaveData.OnlineRate}", 80, 54, 19, Palette.InkSoft, max: Width - 96, fit: TextFit.OneLine);
        if (FocusSeen) canvas.FocusRing(Box, 16);
    }
}
