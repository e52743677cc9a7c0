/*
 * Draws the score and a row of recent results, oldest at the left. The history is read anew at
 * each drawing, and without any games a note takes the place of score and row.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The last ten online games: how each ended and how strong the opponent was.</summary>
internal sealed class ResultsCard(float y, float height) : UiCard(32, y, 656, height)
{
    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        var results = MyPageManager.PlayHistory;
        canvas.Write(Localization.GetText("mypage.last"), 20, 32, 22, Palette.Ink, font: Font.SerifBold, max: 380);
        if (results.Count == 0)
        {
            canvas.Write(Localization.GetText("mypage.none"), Width / 2, Height / 2 + 16, 23, Palette.InkSoft, TextAlign.Centre, max: Width - 60);
            return;
        }
        int won = results.Count(static game => game.Result == PlayHistory.End.Win);
        // A disconnection counts as lost. Results of other kinds are in neither number, so the two
        // may add up to less than the games shown.
        int lost = results.Count(static game => game.Result is PlayHistory.End.Loss or PlayHistory.End.Disconnected);
        canvas.Write(Localization.GetText("mypage.score", won, lost), Width - 20, 32, 21, Palette.InkSoft, TextAlign.Right, max: 220);
        // Ten slots of 64 across a width of 656: the first centre is at 40, the tenth at 616.
        // Fewer games leave the right side empty.
        float middle = Height / 2 + 4, step = (Width - 16) / 10;
        for (int i = 0; i < results.Count; i++)
        {
            float x = 8 + (i + .5f) * step;
            // The newest game gets a tint, filled first so that it lies behind the result.
            if (i == results.Count - 1) canvas.FillRound(SKRect.Create(x - 29, middle - 30, 58, Height - middle + 14), 12, Palette.AiTint);
            results[i].Draw(canvas, x, middle);
            canvas.Write(results[i].Rank.Name, x, middle + 50, 19, Palette.InkMid, TextAlign.Centre, max: step - 6, fit: TextFit.OneLine);
        }
    }
}
