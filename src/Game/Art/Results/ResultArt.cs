using Shogi.Game.Art.Lettering;
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Results;

/// <summary>The big words at the end of a game. Languages are 0 Japanese, 1 English and 2 Chinese.</summary>
public static class ResultArt
{
    private static readonly SKColor WordInk = Rgb(0x241A10);

    private static readonly Dictionary<ResultPicture, string[]> Words = new()
    {
        [ResultPicture.Won] = ["勝ち", "Victory", "胜利"],
        [ResultPicture.Lost] = ["負け", "Defeat", "落败"],
        [ResultPicture.Repetition] = ["千日手", "Repetition", "千日手"],
        [ResultPicture.MoveLimit] = ["引き分け", "Draw", "平局"],
        [ResultPicture.TimeUp] = ["時間切れ", "Time up", "时间到"],
        [ResultPicture.OpponentTimeUp] = ["時間切れ", "Time up", "时间到"],
    };

    public static string Word(ResultPicture result, int language) => Words[result][Math.Clamp(language, 0, 2)];

    /// <summary>
    /// The head of a result dialog, 190 high below its band: the word, and for a win gold leaf and a seal. <paramref name="card"/> is the dialog.
    /// </summary>
    public static void DrawHead(SKCanvas canvas, SKRect card, float radius, ResultPicture result, int language)
    {
        bool won = result is ResultPicture.Won or ResultPicture.OpponentTimeUp;
        if (won)
        {
            canvas.Save();
            canvas.ClipRound(card, radius);
            Ornaments.GoldLeaf(canvas, SKRect.Create(card.Left, card.Top + 14, card.Width, 190));
            canvas.Restore();
            Ornaments.Seal(canvas, card.Right - 110 + (language == 0 ? 0 : 36), card.Top + 150, 60, language == 1 ? '勝' : language == 2 ? '胜' : '祝');
        }
        float size = result == ResultPicture.Won && language == 0 ? 150 : 118;
        DrawWord(canvas, result, language, card.MidX - (won ? 20 : 0), card.Top + 116, size, WordInk, card.Width - (won ? 260 : 72));
    }

    /// <summary>The word alone round a point; <paramref name="size"/> is the height of its kanji.</summary>
    public static void DrawWord(
        SKCanvas canvas, ResultPicture result, int language, float x, float y, float size, SKColor colour, float maxWidth = float.MaxValue) =>
        BigWord.Draw(canvas, Word(result, language), language, x, y, size, colour, maxWidth);
}
