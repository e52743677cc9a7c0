using Shogi.Game.Art.Lettering;
using Shogi.Game.Art.Results;
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Board;

/// <summary>Marks on the players' plates beside the board.</summary>
public static class PlateMarks
{
    /// <summary>The outline of the side to move; on a dark ground it is golden and lies outside the plate.</summary>
    public static void Turn(SKCanvas canvas, SKRect plate, bool darkGround)
    {
        if (darkGround)
        {
            plate.Inflate(2, 2);
            canvas.StrokeRound(plate, 16, GoldOnDark, 4);
        }
        else canvas.StrokeRound(plate, 14, Ai, 3.5f);
    }

    /// <summary>The chip that names a side: black for the first, white for the second.</summary>
    public static void Side(SKCanvas canvas, SKRect chip, bool second, string text)
    {
        canvas.FillRound(chip, 6, second ? White : Ink);
        if (second) canvas.StrokeRound(chip, 6, Ink, 1.5f);
        canvas.DrawCentred(text, chip.MidX, chip.MidY, 17, second ? Ink : White, Faces.SansBold, chip.Width - 8);
    }

    /// <summary>Veils the picture of the player who lost; <paramref name="language"/> as in <see cref="ResultArt"/>.</summary>
    public static void Loser(SKCanvas canvas, SKRect picture, float radius, int language)
    {
        canvas.FillRound(picture, radius, Scrim.Fade(0.58));
        float size = MathF.Min(picture.Width * 0.44f, picture.Height * 0.5f);
        ResultArt.DrawWord(canvas, ResultPicture.Lost, language, picture.MidX, picture.MidY, size, Rgb(0xFFF5EA), picture.Width * 0.84f);
    }
}
