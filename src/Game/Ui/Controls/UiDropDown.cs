/*
 * Gives DropDown its look by overriding the drawing of the closed field, the menu and its options;
 * opening and choosing stay in the base class. The two text methods are separate, so a subclass
 * can replace what is written and keep frame, arrow and tick. Look follows the caption, so it
 * differs when another caption is shown.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>One of many options, chosen from a menu: <c>new UiDropDown(32, 858, 320, 76, ["平手", "香落ち"], 0)</c>.</summary>
public class UiDropDown : DropDown, IPaper
{
    /// <summary>
    /// Assigned from left to right, so the options are there before one is selected.
    /// </summary>
    public UiDropDown(float x, float y, float width, float height, TextSource[] options, int selected = 0) : base(x, y, width, height) =>
        (Options, Selected) = (options, selected);

    protected override float KeptMargin => 8;

    protected override int Look => Caption.GetHashCode(StringComparison.Ordinal);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Field(Box, Enabled, IsOpen ? Palette.Ai : null);
        DrawCaption(canvas);
        canvas.Save();
        // Turns about the arrow's own centre, so it points up in the same place. Restore keeps the
        // turn from the focus ring.
        if (IsOpen) canvas.RotateDegrees(180, Width - 32, Height / 2);
        Icons.Draw(canvas, Icon.Down, Width - 32, Height / 2, 24, Enabled ? Palette.Ai : Palette.Border, 2.2f);
        canvas.Restore();
        if (FocusSeen) canvas.FocusRing(Box, 12);
    }

    /// <summary>
    /// Stops 56 before the right edge, clear of the arrow: at width 320 the text ends at 264 and
    /// the arrow starts at 276.
    /// </summary>
    protected virtual void DrawCaption(SKCanvas canvas) => canvas.Write(Caption, 20, Height / 2, 25, Enabled ? Palette.Ink : Palette.OffText, max: Width - 76);

    protected override void DrawMenu(SKCanvas canvas, SKRect box, ScrollView scroll)
    {
        canvas.ShadowRound(box, 14, 6, 10, .3);
        canvas.FillRound(box, 14, Palette.White);
        canvas.StrokeRound(box, 14, Surfaces.SheetLine, 1.5f);
    }

    protected override void DrawOption(SKCanvas canvas, Option option, SKRect box)
    {
        // The tint of the chosen option wins over hover and focus; the ring is drawn apart, so a
        // chosen option still shows its focus.
        if (option.Chosen) canvas.FillRound(box, 10, Palette.AiTint);
        else if (option.Hovered || option.FocusSeen) canvas.FillRound(box, 10, Palette.Washi);
        if (option.FocusSeen) canvas.StrokeRound(box, 10, Palette.Gold, 3);
        if (option.Chosen) Icons.Draw(canvas, Icon.Check, box.Right - 46, box.MidY, 26, Palette.Ai, 2.6f);
        DrawOptionText(canvas, option, box);
    }

    /// <summary>
    /// A chosen option gives up more width for its tick: a box of 300 leaves 216 for the text
    /// instead of 264.
    /// </summary>
    protected virtual void DrawOptionText(SKCanvas canvas, Option option, SKRect box) =>
        canvas.Write(option.Text, 18, box.MidY, 24, option.Chosen ? Palette.Ai : Palette.Ink, font: option.Chosen ? Font.SansBold : Font.Sans,
            max: box.Width - (option.Chosen ? 84 : 36));

    protected override ScrollView CreateScroll(float x, float y, float width, float height) => new UiScrollView(x, y, width, height) { ThumbStays = true, ThumbInset = 8 };
}
