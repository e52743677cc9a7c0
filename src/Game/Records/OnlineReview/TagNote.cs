/*
 * Shows a tag's comment on a drawn slip of paper with a folded corner. The constructor measures
 * the text, then centres it or, if it is longer than two lines, makes the nested Lines view
 * focusable so that it can be scrolled by key as well. Draw paints the paper; the text lies in the
 * scroll view.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>A tag's comment on its slip of paper. What is longer than two lines scrolls.</summary>
internal sealed class TagNote : Node, IPaper
{
    private const float Fold = 22, Line = 33;

    public TagNote(float x, float y, string comment) : base(x, y, 632, 88)
    {
        bool none = string.IsNullOrWhiteSpace(comment);
        var text = new UiParagraph(16, 0, Width - 64, none ? Localization.Label("tag.silent") : comment.Trim(), 22, Line, none ? Tone.Soft : Tone.Text);
        // Two lines are 66 high. A text of one line is centred at (84 - 33) / 2 = 25.5, a longer
        // one than two starts at 2.
        bool scrolls = text.Height > 2 * Line;
        // A third line looks over the edge, so that one sees there is more.
        text.Y = scrolls ? 2 : (Height - 4 - text.Height) / 2;
        Add(new Lines(8, 2, Width - 8 - Fold, Height - 4) { ThumbStays = true, Name = "tag.note", Focusable = scrolls }).Content.Add(text);
    }

    protected override float KeptMargin => 4;

    protected override void Draw(SKCanvas canvas)
    {
        // The outline cuts the lower right corner from (632, 66) to (610, 88), and the next path
        // fills the flap there. Invariant formatting matters, since a decimal comma would spoil
        // the path.
        var paper = Art.Draw.Svg(FormattableString.Invariant($"M0 0H{Width}V{Height - Fold}L{Width - Fold} {Height}H0Z"));
        canvas.FillPath(paper, Palette.GoldTint);
        canvas.FillPath(Art.Draw.Svg(FormattableString.Invariant($"M{Width} {Height - Fold}h{-Fold}v{Fold}Z")), Palette.Rgb(0xDCC48A));
        using (var outline = Art.Draw.Stroke(Palette.Rgb(0xDCC48A), 1.5f)) canvas.DrawPath(paper, outline);
        canvas.FillRound(new SKRect(0, 0, 7, Height), 0, Palette.Gold);
    }

    /// <summary>Nothing in it could take the keyboard, so it does itself.</summary>
    private sealed class Lines(float x, float y, float width, float height) : UiScrollView(x, y, width, height)
    {
        /// <summary>
        /// The focus frame is painted in DrawOver, so gaining or losing the focus needs a redraw.
        /// </summary>
        protected override void OnFocus(bool focused) => Invalidate();

        protected override bool OnKey(KeyEvent e)
        {
            float to = Math.Clamp(Offset + e.Key switch { Key.Up => -Line, Key.Down => Line, _ => 0 }, 0, Range);
            // Other keys, and Up or Down at the end of the text, leave the offset as it is and go
            // on to the base class.
            if (to == Offset) return base.OnKey(e);
            Offset = to;
            return true;
        }

        protected override void DrawOver(SKCanvas canvas)
        {
            base.DrawOver(canvas);
            if (App.Current.Input is { FocusVisible: true } input && input.Focus == this) canvas.StrokeRound(SKRect.Inflate(Box, -2, -2), 6, Palette.Ai, 3);
        }
    }
}
