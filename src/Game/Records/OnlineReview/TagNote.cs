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
        bool scrolls = text.Height > 2 * Line;
        // A third line looks over the edge, so that one sees there is more.
        text.Y = scrolls ? 2 : (Height - 4 - text.Height) / 2;
        Add(new UiScrollView(8, 2, Width - 8 - Fold, Height - 4) { ThumbStays = true, Name = "tag.note" }).Content.Add(text);
    }

    protected override float KeptMargin => 4;

    protected override void Draw(SKCanvas canvas)
    {
        var paper = Art.Draw.Svg(FormattableString.Invariant($"M0 0H{Width}V{Height - Fold}L{Width - Fold} {Height}H0Z"));
        canvas.FillPath(paper, Palette.GoldTint);
        canvas.FillPath(Art.Draw.Svg(FormattableString.Invariant($"M{Width} {Height - Fold}h{-Fold}v{Fold}Z")), Palette.Rgb(0xDCC48A));
        using (var outline = Art.Draw.Stroke(Palette.Rgb(0xDCC48A), 1.5f)) canvas.DrawPath(paper, outline);
        canvas.FillRound(new SKRect(0, 0, 7, Height), 0, Palette.Gold);
    }
}
