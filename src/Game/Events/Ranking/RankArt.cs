/*
 * Draws the medals, the trophy and the language signs that the ranking's rows, cards and bar
 * share. The methods keep no state and draw straight on the canvas they are given. Medal and
 * Trophy are drawn around their own origin and put in place by canvas.At, whose scope ends with
 * the method; Banner only places a trophy on a gold disc.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>The signs of cup and ranking.</summary>
internal static class RankArt
{
    /// <summary>
    /// In order of place, so that place 1 is at index 0.
    /// </summary>
    private static readonly (uint Face, uint Rim)[] Metals = [(0xF4D683, 0xA57F30), (0xEEF0F2, 0x7C8590), (0xE0A272, 0x8A4B2C)];

    /// <summary>
    /// To be asked before Medal, which has colours for these three places only. Place 0, used for a
    /// player without a rank, gives false.
    /// </summary>
    public static bool HasMedal(int place) => place is >= 1 and <= 3;

    public static void Banner(SKCanvas canvas)
    {
        canvas.GoldDisc(-76, 66, 94);
        Trophy(canvas, -74, 64, .95f);
    }

    public static void Trophy(SKCanvas canvas, float x, float y, float scale)
    {
        using var place = canvas.At(x, y, scale);
        canvas.Ink("M-34-34C-66-38-62 4-26 6M34-34C66-38 62 4 26 6", 0xA57F30, 7);
        canvas.Shape("M-7 14H7L12 38H-12Z", 0xA57F30);
        canvas.Cut("M-40-48H40C40-4 26 20 0 20C-26 20-40-4-40-48Z", 0xE2B64E, 3);
        canvas.Shape("M20-48H40C40-4 26 20 0 20C16 8 20-14 20-48Z", 0xC39A3F);
        canvas.Cut("M-30 36H30V52H-30Z", 0x4A130B, 3);
        // Nested in the scope above, so the star's scale multiplies with the trophy's: at .95 it
        // is drawn at about .32.
        using (canvas.At(0, -16, .34f)) canvas.Shape("M0-50 36-34 46 50H-46L-36-34Z", 0x765513, 8);
    }

    public static void Medal(SKCanvas canvas, int place, float x, float y, float scale)
    {
        // A place outside 1 to 3 fails here with an index out of range.
        var (face, rim) = Metals[place - 1];
        using var at = canvas.At(x, y, scale);
        canvas.Shape("M-15 8L-20 30L-11 26L-5 32L0 10ZM15 8L20 30L11 26L5 32L0 10Z", 0xB1331F);
        // Twelve discs of radius 6, 30 degrees apart on a circle of 18 around (0, -3), reach out
        // to 24. The face of radius 19 then covers their inner parts and leaves a scalloped rim.
        for (int fold = 0; fold < 12; fold++) canvas.FillCircle(MathF.Sin(fold * MathF.Tau / 12) * 18, MathF.Cos(fold * MathF.Tau / 12) * 18 - 3, 6, Palette.Rgb(rim));
        canvas.FillCircle(0, -3, 19, Palette.Rgb(face));
        canvas.Write($"{place}", 0, -3.5f, 26, Palette.Ink, TextAlign.Centre, Font.SerifBold);
    }

    /// <summary>The sign of a language by its English name; others than ours have none.</summary>
    public static void Flag(SKCanvas canvas, string? language, float x, float y)
    {
        var (letter, ground, ink) = language switch
        {
            "Japanese" => ("あ", Palette.White, Palette.Shu),
            "English" => ("A", Palette.Ai, Palette.White),
            "Chinese" => ("中", Palette.Rgb(0xA8443A), Palette.White),
            _ => ("", default, default),
        };
        // Null and unknown languages end here with nothing drawn, so callers can pass a country
        // unchecked.
        if (letter == "") return;
        var box = SKRect.Create(x - 19, y - 14, 38, 28);
        canvas.FillRound(box, 5, ground);
        canvas.StrokeRound(box, 5, Palette.Border, 1.3f);
        canvas.Write(letter, x, y, 18, ink, TextAlign.Centre, Font.SansBold);
    }
}
