/*
 * Pairs a FaqHead with an Answer in one column. A click on the head flips its IsOpen and then
 * calls Toggled, which copies that state to the answer's Active, so the two agree from the start,
 * when both are closed. The reveal callback from the caller is used on opening only.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Help;

/// <summary>A question with its answer.</summary>
internal sealed class FAQItemChild : UiColumn
{
    public FAQItemChild(string key, Action<Node> reveal)
    {
        Gap = 0;
        var head = Put(new FaqHead(72, Localization.Label(key + "_1"), Font.Sans, 24, mark: "Q"));
        var answer = Put(new Answer(Localization.Label(key + "_2")) { Active = false });
        head.Toggled = () =>
        {
            // The answer is switched on before reveal is called, because reveal arranges the
            // topics and reads the opened node's height.
            answer.Active = head.IsOpen;
            if (head.IsOpen) reveal(this);
        };
    }

    private sealed class Answer : Node
    {
        private const float Below = 10;

        public Answer(TextSource text) : base(0, 0, 616, 0)
        {
            var column = Add(new UiColumn(48, 14, 552));
            // The column starts 14 down, so 28 leaves the same space under it, and Below is a gap
            // that Draw leaves unpainted. A column 64 high gives a node of 102 and a plate of 92.
            column.Grown = () => Height = column.Height + 28 + Below;
            column.Paragraph(text, 23, Palette.InkMid, TextAlign.Left);
        }

        protected override void Draw(SKCanvas canvas)
        {
            canvas.FillRound(new SKRect(0, 0, Width, Height - Below), 12, Palette.Washi);
            canvas.Write("A", 16, 31, 24, Palette.GoldDeep, font: Font.SerifBold);
        }
    }
}
