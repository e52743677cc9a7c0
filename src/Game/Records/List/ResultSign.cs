using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>Ring, cross or triangle for a game that was won, lost or drawn.</summary>
public static class ResultSign
{
    /// <param name="result">As a record has it: 0 won, 2 drawn, else lost.</param>
    public static SKColor Colour(int result) => result switch { 0 => Palette.Ai, 2 => Palette.InkSoft, _ => Palette.Shu };

    public static string Word(int result) => Localization.GetText(result switch { 0 => "records.won", 2 => "records.drawn", _ => "records.lost" });

    public static void Draw(SKCanvas canvas, int result, float x, float y, float scale = 1)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        if (result == 0) canvas.StrokeCircle(0, 0, 14, Colour(result), 4);
        else if (result == 2) canvas.StrokePath(Art.Draw.Svg("M0 -14 L15 12 L-15 12Z"), Colour(result), 3.2f);
        else canvas.StrokePath(Art.Draw.Svg("M-11 -11 L11 11 M11 -11 L-11 11"), Colour(result), 4.2f);
        canvas.Restore();
    }

    /// <summary>The sign with its word below, at the left end of a row.</summary>
    public static void DrawWithWord(SKCanvas canvas, int result)
    {
        Draw(canvas, result, 50, 36);
        canvas.Write(Word(result), 50, 72, 18, Palette.InkMid, TextAlign.Centre, Font.SansBold, 84);
    }
}
