using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>The signs of the missions, each about 90 wide around the origin.</summary>
public static class MissionArt
{
    /// <summary>A hand scroll with a list, two of its three lines ticked.</summary>
    public static void MissionScroll(this SKCanvas canvas)
    {
        canvas.Cut("M-34-32H34V34H-34Z", 0xF6EACB);
        canvas.FillRound(SKRect.Create(-44, -40, 13, 82), 6, Palette.Ai);
        canvas.FillRound(SKRect.Create(31, -40, 13, 82), 6, Palette.Ai);
        for (int line = 0; line < 3; line++)
        {
            float y = -17 + line * 19;
            if (line < 2) Icons.Draw(canvas, Icon.Check, -16, y, 17, Palette.Shu, 4);
            else canvas.StrokeCircle(-16, y, 4.5f, Palette.Border, 2.4f);
            canvas.Line(-3, y, 21, y, Palette.Border, 4);
        }
    }

    /// <summary>A seedling in its pot.</summary>
    public static void Sprout(this SKCanvas canvas)
    {
        canvas.Ink("M0 16V-8", 0x3D6548, 5);
        canvas.Cut("M0-4C-4-30-24-38-42-32C-40-10-20 0 0-4Z", 0x9DBF72);
        canvas.Cut("M0-8C4-36 26-44 44-38C42-14 20-4 0-8Z", 0x5F8A54);
        canvas.Cut("M-28 12H28L21 42H-21Z", 0xBC8845, 4);
        canvas.FillRound(SKRect.Create(-32, 8, 64, 11), 4, Palette.Rgb(0xD9AE6C));
    }
}
