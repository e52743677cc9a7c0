/*
 * Paints ground, inner outline and text in that order, each over the last, from the caller's top
 * left corner and without keeping state.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>The badge of a rank, 60 x 32: vermilion for a dan, indigo for a kyu.</summary>
public static class CustomRank
{
    public static void Draw(SKCanvas canvas, float x, float y, MyPageData.Rank rank)
    {
        var (box, ink) = (SKRect.Create(x, y, 60, 32), Palette.Rgb(0xFFF5EA));
        // Any kyuDan other than 1 is drawn as a kyu.
        bool dan = rank.kyuDan == 1;
        canvas.FillRound(box, 7, dan ? Palette.Shu : Palette.AiMid);
        canvas.StrokeRound(SKRect.Inflate(box, -3, -3), 5, ink.Fade(.55), 1);
        TextRun[] runs = [new(rank.number.ToString(CultureInfo.InvariantCulture)), new(Localization.GetText(dan ? "online.dan" : "online.kyu"), Scale: .8f)];
        // One layout centres number and word together, at x + 30, y + 16.
        new TextLayout(runs, new TextFormat(20, Font.SerifBold, 0, TextAlign.Centre)).Draw(canvas, box.MidX, box.MidY, ink);
    }
}
