/*
 * Draws a beard in the colour of the hair, as a layer on which the mouth is drawn afterwards. Draw
 * picks the shapes by kind, and None draws nothing. MouthShift belongs to these shapes: a changed
 * moustache or full beard may need another shift.
 */
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

/// <summary>Beards lie under the mouth, so that they never hide an expression.</summary>
internal static class BeardArt
{
    /// <summary>How far a beard pushes the mouth down.</summary>
    public static float MouthShift(Beard beard) => beard switch { Beard.Moustache => 9, Beard.Full or Beard.Long => 4, _ => 0 };

    /// <summary>
    /// Starts and ends on the middle line x = 120, so the mirrored half joins it without a gap. Its
    /// middle ends at y = 117; the shift of 9 takes a smile from 114 to 123, below it.
    /// </summary>
    private const string MoustacheHalf = "M120 109C112 106 104 109 99 115C96 118 92 119 89 117C94 126 112 126 120 117Z";
    private const string Lips = "M106 119C106 113 134 113 134 119C134 127 128 131 120 131C112 131 106 127 106 119Z";

    public static void Draw(PaperCuts paper, Beard beard, SKColor hair, SKColor skin)
    {
        switch (beard)
        {
            case Beard.Moustache:
                paper.Mirrored(() => paper.Fill(MoustacheHalf, hair));
                break;
            case Beard.Goatee:
                paper.Lay("M108 124C114 121 126 121 132 124C134 138 128 150 120 153C112 150 106 138 108 124Z", hair);
                break;
            case Beard.Full:
                paper.Lay("M65 86C69 104 80 113 93 111C103 104 113 104 120 111C127 104 137 104 147 111C160 113 171 104 175 86C180 126 154 150 120 150C86 150 60 126 65 88Z", hair);
                // The patch gives the mouth a ground of skin; without it the mouth would lie on
                // hair.
                paper.Fill(Lips, skin.Darker(.06));
                break;
            case Beard.Long:
                paper.Lay("M66 88C70 106 82 114 93 112C103 104 113 105 120 112C127 105 137 104 147 112C158 114 170 106 174 88C178 122 158 146 146 164C138 178 128 190 120 196C112 190 102 178 94 164C82 146 62 122 66 90Z", hair);
                break;
            case Beard.Stubble:
                paper.Fill("M67 92C74 106 84 110 96 108C106 103 134 103 144 108C156 110 166 106 173 92C172 120 150 136 120 136C90 136 68 120 67 92Z", hair.Fade(.20));
                break;
            case Beard.Whiskers:
                paper.Mirrored(() => paper.Fill("M65 84C66 104 72 118 86 127C92 122 90 114 84 110C76 104 72 96 72 86Z", hair));
                break;
        }
    }
}
