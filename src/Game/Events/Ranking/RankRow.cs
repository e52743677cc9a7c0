/*
 * Draws one player of a list as a button: place or medal, flag, name and score. The whole look is
 * worked out in Draw from the values given at construction and from the button's hover, press and
 * focus. The score goes on the canvas before the name, because its width decides how much room the
 * name has.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>A player in the list of the cup or of the ranking.</summary>
internal sealed class RankRow(float width, int place, string name, string score) : Button(0, 0, width, Pitch)
{
    /// <summary>
    /// Height of a row and also the step between rows that RankingScreen gives its list; the two
    /// have to agree.
    /// </summary>
    public const float Pitch = 80;

    public bool Own { get; init; }

    /// <summary>Shown as a flag; null in lists without flags.</summary>
    public string? Country { get; init; }

    /// <summary>Two short lines in place of a rank.</summary>
    public string Unranked { get; init; } = "";

    protected override void Draw(SKCanvas canvas)
    {
        // Only null closes the flag's column. An empty country draws no flag but keeps the name at
        // 170, in line with the other rows.
        float middle = Height / 2, left = Country is null ? 124 : 170;
        // Pressed wins over the player's own tint, and that over hovering.
        if (Own || Hovered || Pressed) canvas.FillRound(Box, 14, Pressed ? Palette.WashiDeep : Own ? Palette.AiTint : Palette.Washi);
        if (Own || FocusSeen) canvas.StrokeRound(Box, 14, FocusSeen ? Palette.Gold : Palette.Ai, 3);
        else canvas.Line(10, Height - .75f, Width - 10, Height - .75f, Palette.Line, 1.5f);
        if (Own && Country is not null)
            using (canvas.At(9, middle)) canvas.Shape("M0-9l12 9-12 9Z", 0x243A5E, 2);
        if (Unranked != "")
        {
            // Lines are 24 apart, so two of them sit 12 above and 12 below the middle.
            foreach (var (line, words) in Unranked.Split('\n').Index())
                canvas.Write(words, 62, middle - 12 + 24 * line, 18, Palette.InkMid, TextAlign.Centre, Font.SansBold, 108, fit: TextFit.OneLine);
        }
        else if (RankArt.HasMedal(place)) RankArt.Medal(canvas, place, 62, middle, .92f);
        else canvas.Write(place == 0 ? "-" : Places.Of(place), 62, middle, 24, Palette.Ink, TextAlign.Centre, Font.SerifBold, 80, fit: TextFit.OneLine);
        RankArt.Flag(canvas, Country, 134, middle);
        float taken = canvas.Write(score, Width - 24, middle, 27, Own ? Palette.Ai : Palette.Ink, TextAlign.Right, Font.SerifBold);
        // The name ends 16 before the score: in a row of 632 with a score 100 wide and a flag, it
        // gets 632 - 40 - 100 - 170 = 322.
        canvas.Write(name, left, middle, 25, Palette.Ink, font: Own ? Font.SansBold : Font.Sans, max: Width - 40 - taken - left, fit: TextFit.OneLine);
    }
}
