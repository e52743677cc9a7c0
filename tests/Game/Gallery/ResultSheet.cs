/*
 * Draws gallery pages straight onto a canvas, without starting a game. Three pages stack one card
 * for each result picture and differ only in the language index: 0 Japanese, 1 English, 2 Chinese.
 * The fourth shows the versus panel together with big words, a seal and the loser's mark in the
 * three languages.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Lettering;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Art.Results;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The big words of each result in three languages, the ranks, and the versus panel.</summary>
public class ResultSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        new("results-ja", canvas => DrawResults(canvas, 0)),
        new("results-en", canvas => DrawResults(canvas, 1)),
        new("results-zh", canvas => DrawResults(canvas, 2)),
        new("results-versus", DrawVersus),
    ];

    private static void DrawResults(SKCanvas canvas, int language)
    {
        canvas.Clear(Palette.Washi);
        // Cards are 205 high and start 211 apart, which leaves a gap of 6: the tops lie at 10,
        // 221, 432 and so on.
        float y = 10;
        foreach (var result in Enum.GetValues<ResultPicture>())
        {
            var card = SKRect.Create(40, y, 640, 205);
            canvas.FillRound(card, 22, Palette.Paper);
            ResultArt.DrawHead(canvas, card, 22, result, language);
            y += 211;
        }
    }

    private static void DrawVersus(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        // Binds a portrait's index to the drawing callback that the versus panel calls with the
        // stage it has laid out.
        static void Figure(SKCanvas canvas, SKRect stage, int who) => FigurePictures.DrawWhole(canvas, Portraits.All[who], stage);
        VersusArt.Draw(canvas, VersusArt.Place,
            new("あおい", "初段", "先手", false, (canvas, stage) => Figure(canvas, stage, 0)),
            new("Haru", "レベル7", "後手", true, (canvas, stage) => Figure(canvas, stage, 1)), PieceStyle.Japanese);
        string[] words = ["将棋", "正解", "失敗", "大吉", "超吉", "初段", "九段", "10級"];
        // Eight words make two rows of four. Word 5 gets x = 100 + 1 * 172 = 272 and y = 230.
        for (int i = 0; i < words.Length; i++)
            BigWord.Draw(canvas, words[i], 0, 100 + i % 4 * 172, (i < 4 ? 100 : 230), 80, Palette.Ink);
        Ornaments.Seal(canvas, 360, 320, 56, '詰');
        var portrait = SKRect.Create(60, 920, 120, 140);
        for (int language = 0; language < 3; language++)
        {
            canvas.FillRound(portrait, 10, Palette.AiTint);
            PlateMarks.Loser(canvas, portrait, 10, language);
            // Offset changes the rectangle in place, so the three plates start at x 60, 210 and
            // 360.
            portrait.Offset(150, 0);
        }
    }
}
