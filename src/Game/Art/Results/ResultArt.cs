using Shogi.Game.Art.Lettering;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Results;

/// <summary>The big words at the end of a game, in the language everything is written in.</summary>
public static class ResultArt
{
    private static readonly SKColor WordInk = Rgb(0x241A10);

    /// <summary>The word for a result in Japanese, English or Chinese.</summary>
    public static string Word(ResultPicture result) => (result, Fonts.Language) switch
    {
        (ResultPicture.Won, TextLanguage.English) => "Victory",
        (ResultPicture.Won, TextLanguage.Chinese) => "胜利",
        (ResultPicture.Won, _) => "勝ち",
        (ResultPicture.Lost, TextLanguage.English) => "Defeat",
        (ResultPicture.Lost, TextLanguage.Chinese) => "落败",
        (ResultPicture.Lost, _) => "負け",
        (ResultPicture.Repetition, TextLanguage.English) => "Repetition",
        (ResultPicture.Repetition, _) => "千日手",
        (ResultPicture.MoveLimit, TextLanguage.English) => "Draw",
        (ResultPicture.MoveLimit, TextLanguage.Chinese) => "平局",
        (ResultPicture.MoveLimit, _) => "引き分け",
        (_, TextLanguage.English) => "Time up",
        (_, TextLanguage.Chinese) => "时间到",
        _ => "時間切れ",
    };

    /// <summary>
    /// The upper 205 of a result dialog: the word, and for a win gold leaf and a seal. <paramref name="card"/> is the dialog. The leaf is costly:
    /// draw it into something that keeps its picture.
    /// </summary>
    public static void DrawHead(SKCanvas canvas, SKRect card, ResultPicture result)
    {
        bool won = result is ResultPicture.Won or ResultPicture.OpponentTimeUp, japanese = Fonts.Language == TextLanguage.Japanese;
        if (won)
        {
            canvas.GoldLeaf(card);
            string seal = Fonts.Language switch { TextLanguage.English => "勝", TextLanguage.Chinese => "胜", _ => "祝" };
            canvas.Seal(seal, card.Right - (japanese ? 110 : 74), card.Top + 150, 60);
        }
        // The seal takes its room on the right.
        float size = result == ResultPicture.Won && japanese ? 150 : 118;
        DrawWord(canvas, result, card.MidX - (won ? 20 : 0), card.Top + 116, size, WordInk, card.Width - (won ? 260 : 72));
    }

    /// <summary>The same place with the name of the side that won, where winner and loser both look on.</summary>
    public static void DrawWinner(SKCanvas canvas, SKRect card, string words)
    {
        canvas.GoldLeaf(card);
        var format = new TextFormat(92, Font.SerifBold, card.Width - 140, TextAlign.Centre, TextFit.OneLine);
        TextLayout.Of(words, format).Draw(canvas, card.MidX, card.Top + 120, WordInk);
    }

    /// <summary>The word alone round a point; <paramref name="size"/> is the height of its kanji.</summary>
    public static void DrawWord(
        SKCanvas canvas, ResultPicture result, float x, float y, float size, SKColor colour, float maxWidth = float.MaxValue) =>
        BigWord.Draw(canvas, Word(result), x, y, size, colour, maxWidth);

    /// <summary>Veils the picture of the player who lost, with the word below the face.</summary>
    public static void DrawLoser(SKCanvas canvas, SKRect picture, float radius)
    {
        canvas.FillRound(picture, radius, Scrim.Fade(0.58));
        float size = MathF.Min(picture.Width * 0.36f, picture.Height * 0.4f);
        DrawWord(canvas, ResultPicture.Lost, picture.MidX, picture.Bottom - size * 0.62f, size, Rgb(0xFFF5EA), picture.Width * 0.84f);
    }
}
