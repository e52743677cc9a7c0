/*
 * Builds the common top of the maintenance dialogs, a drawn sign and a heading, to which derived
 * classes add their own rows below. AddBox gives them a padded box whose height follows its text.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Backend;

/// <summary>The look of everything that says "closed": a piece hung out on a string, as at a shop's door, above a heading.</summary>
public abstract class MaintenanceSheet : ColumnDialog
{
    private const float Disc = 124;

    protected MaintenanceSheet(TextSource heading, float scrim = QuestionScrim) : base(width: 640, scrim: scrim)
    {
        Body.Put(new Sign());
        Body.Line(heading, 31, Tone.Text, Font.SerifBold, gap: 28);
    }

    /// <summary>A sunk box for the server's own words.</summary>
    protected UiColumn AddBox()
    {
        const float beside = 24, above = 18;
        var box = Body.Put(new Well(), 28);
        var words = box.Add(new UiColumn(beside, above, Body.Width - 2 * beside) { Gap = 0 });
        // The text may be set long after the box is made, so the height is worked out anew when
        // the column grows: words 60 high make a box of 96.
        words.Grown = () => box.Height = words.Height + 2 * above;
        return words;
    }

    private sealed class Well : Node
    {
        protected override void Draw(SKCanvas canvas) => canvas.FillRound(Box, 14, Palette.Washi);
    }

    private sealed class Sign() : Node(0, 0, 2 * Disc, 2 * Disc)
    {
        protected override void Draw(SKCanvas canvas)
        {
            canvas.FillCircle(Disc, Disc, Disc, Palette.Washi);
            canvas.Save();
            // Shift and tilt apply to the piece and its character together; Restore ends them, so
            // the string drawn afterwards hangs straight.
            canvas.Translate(Disc + 2, Disc + 14);
            canvas.RotateDegrees(-6);
            PieceArt.DrawBlank(canvas, PieceCode.King, 180);
            canvas.Write("休", 0, 16, 92, Palette.Ink, TextAlign.Centre, Font.SerifBold);
            canvas.Restore();
            canvas.FillCircle(Disc - 5, 75, 6, Palette.Rgb(0x6B4317));
            canvas.Line(Disc - 5, 75, Disc - 5, 14, Palette.Shu, 4);
            canvas.FillCircle(Disc - 5, 14, 7, Palette.Gold);
        }
    }
}
