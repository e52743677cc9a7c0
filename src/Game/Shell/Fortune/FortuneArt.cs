/*
 * Draws the fortune box from flat shapes and writes the word on its label. Box moves the canvas to
 * its own origin and scale and then calls Label. FortuneCard calls Label alone for a smaller
 * strip, so the place and size of the word come from the arguments.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The six-sided box that fortunes are shaken from, and its red label.</summary>
internal static class FortuneArt
{
    public static readonly SKColor OnRed = Palette.Rgb(0xFFF5EA);

    public static void Box(SKCanvas canvas, float x, float y, float scale)
    {
        using var place = canvas.At(x, y, scale);
        canvas.Shape("M-112-150-57-122-57 196-112 168Z", 0xA9743A);
        canvas.Shape("M57-122 112-150 112 168 57 196Z", 0xBC8845);
        canvas.Shape("M-58-122 58-122 58 196-58 196Z", 0xD9AE6C);
        // The lid and then the dark hole are painted over the edges of the sides, so this order
        // matters.
        canvas.Shape("M-112-150-58-178 58-178 112-150 58-121-58-121Z", 0xF0D29A);
        canvas.Oval(0, -150, 62, 19, 0x3B2410);
        foreach (float top in (float[])[-104, 160])
        {
            using var band = canvas.At(0, top);
            canvas.Shape("M-112-28-57 0V18L-112-10Z", 0x182947);
            canvas.Shape("M112-28 57 0V18L112-10Z", 0x1E3050);
            canvas.Shape("M-58 0H58V18H-58Z", 0x243A5E);
        }
        var label = SKRect.Create(-40, -66, 80, 206);
        canvas.FillRound(label, 5, Palette.Shu);
        canvas.StrokeRound(SKRect.Inflate(label, -6, -6), 2, OnRed.Fade(.8), 1.5f);
        Label(canvas, label, 38, 44);
    }

    /// <summary>The word runs downwards; in English it lies on its side, as on the back of a book.</summary>
    public static void Label(SKCanvas canvas, SKRect box, float size, float step)
    {
        string word = Language.Pick("おみくじ", "Fortune", "好运抽签");
        if (Language.IsEnglish)
        {
            canvas.Save();
            canvas.RotateDegrees(90, box.MidX, box.MidY);
            canvas.Write(word, box.MidX, box.MidY, size, OnRed, TextAlign.Centre, Font.SerifBold);
            canvas.Restore();
            return;
        }
        // The 1.5 centres exactly four letters, as both upright words have: with a step of 44 they
        // sit at -66, -22, 22 and 66 from the middle. A word of another length would be off
        // centre.
        foreach (var (at, letter) in word.Index())
            canvas.Write($"{letter}", box.MidX, box.MidY + (at - 1.5f) * step, size, OnRed, TextAlign.Centre, Font.SerifBold);
    }
}
