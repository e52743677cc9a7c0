/*
 * Composes the curtain from three children: the cloth, 256 high, a small line of lettering near
 * its top, and a picture with two large brush characters.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Lettering;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The long curtain with the name of the house.</summary>
internal sealed class TitleCurtain : Node
{
    private static readonly SKColor Dyed = Palette.Rgb(0xFFFBF0);

    public TitleCurtain() : base(0, 0, App.CanvasWidth, 256)
    {
        Add(new UiCurtain(256));
        Add(new UiText(367, 46, "タヴァルネ", 34, Palette.Rgb(0xF3E9D4), TextAlign.Centre, Font.SerifBold) { Tracking = 14 });
        // The characters' positions 73 and 207 lie 67 to either side of 140, the middle of the
        // box.
        Add(new Picture(220, 60, 280, 140, static (canvas, box) =>
        {
            Letters.DrawFitted(canvas, Hand.BoldBrush, '将', 73, 72, 110, 110, 4.5f, Dyed);
            Letters.DrawFitted(canvas, Hand.BoldBrush, '棋', 207, 72, 110, 110, 4.5f, Dyed);
        })
        { KeepPicture = true });
    }
}
