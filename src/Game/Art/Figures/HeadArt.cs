/*
 * Draws the ears and then the head over them, in colours taken from the skin tone. The outlines
 * share everything above y 84 and differ only below it, which keeps the hairline fixed.
 */
namespace Shogi.Game.Art.Figures;

internal static class HeadArt
{
    public static void Draw(PaperCuts paper, Head head)
    {
        var skin = head.Skin.Colour();
        var ear = Palette.Mix(skin, Palette.Rgb(0xB5553A), .22);
        // The ears span x 58 to 76 before mirroring. The head starts near 66 and must come second
        // to hide their inner halves.
        paper.Mirrored(() => paper.Oval(67, 94, 9, 11, ear));
        paper.Lay(Outline(head.Shape), skin);
    }

    /// <summary>Only the jaw changes, so that every hair fits every head.</summary>
    public static string Outline(HeadShape shape) => shape switch
    {
        HeadShape.Round => "M66 84C66 48 92 34 120 34C148 34 174 48 174 84C174 118 152 136 120 136C88 136 66 118 66 84Z",
        HeadShape.Chubby => "M66 84C66 48 92 34 120 34C148 34 174 48 174 84C183 122 154 138 120 138C86 138 57 122 66 84Z",
        HeadShape.Oval => "M66 84C66 48 92 34 120 34C148 34 174 48 174 84C174 116 148 141 120 141C92 141 66 116 66 84Z",
        HeadShape.Square => "M66 84C66 48 92 34 120 34C148 34 174 48 174 84C175 112 168 127 150 134C136 139 104 139 90 134C72 127 65 112 66 84Z",
        _ => "M66 84C66 48 92 34 120 34C148 34 174 48 174 84C173 108 150 130 128 140C123 142 117 142 112 140C90 130 67 108 66 84Z",
    };
}
