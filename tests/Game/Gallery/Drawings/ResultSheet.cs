/*
 * Paints the heads of the results in three languages, and a page with the versus panel, big words,
 * a seal and a loser's portrait. No headless game is involved: the methods draw straight on the
 * canvas. The language is a setting shared by the whole program, so DrawResults changes it for the
 * length of its page and puts the old one back.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Lettering;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Art.Results;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The big words of each result in three languages, the ranks, and the versus panel.</summary>
public class ResultSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        new("results-ja", canvas => DrawResults(canvas, TextLanguage.Japanese)),
        new("results-en", canvas => DrawResults(canvas, TextLanguage.English)),
        new("results-zh", canvas => DrawResults(canvas, TextLanguage.Chinese)),
        new("results-versus", DrawVersus),
    ];

    private static void DrawResults(SKCanvas canvas, TextLanguage language)
    {
        var before = Fonts.Language;
        // Must be set before the first head is drawn, as DrawHead is not told the language.
        Fonts.Language = language;
        canvas.Clear(Palette.Washi);
        float y = 10;
        // Takes each value of the enum, so a new result appears by itself. At a step of 211 six
        // cards fit, the last ending at 1270.
        foreach (var result in Enum.GetValues<ResultPicture>())
        {
            var card = SKRect.Create(40, y, 640, 205);
            canvas.FillRound(card, 22, Palette.Paper);
            ResultArt.DrawHead(canvas, card, result);
            y += 211;
        }
        Fonts.Language = before;
    }

    private static void DrawVersus(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        static void Figure(SKCanvas canvas, SKRect stage, int who) => FigurePictures.DrawWhole(canvas, Portraits.All[who], stage);
        VersusArt.Draw(canvas, VersusArt.Place,
            new("あおい", "初段", "先手", false, (canvas, stage) => Figure(canvas, stage, 0)),
            new("Haru", "レベル7", "後手", true, (canvas, stage) => Figure(canvas, stage, 1)), PieceStyle.Japanese);
        string[] words = ["将棋", "正解", "失敗", "大吉", "超吉", "初段", "九段", "10級"];
        // Four words to a row; they are painted after the versus panel and so lie over it.
        for (int i = 0; i < words.Length; i++)
            BigWord.Draw(canvas, words[i], 100 + i % 4 * 172, (i < 4 ? 100 : 230), 80, Palette.Ink);
        canvas.Seal("詰", 360, 320, 56);
        var portrait = SKRect.Create(300, 900, 120, 140);
        FigurePictures.DrawPlate(canvas, Portraits.All[2], portrait, FigurePictures.BlueGround, 10);
        // Goes over the finished plate, with the same rectangle and corner radius so that the two
        // match.
        ResultArt.DrawLoser(canvas, portrait, 10);
    }
}
