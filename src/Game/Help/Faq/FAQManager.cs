/*
 * Builds a scrolling column with one FAQItem for each number in Questions, keyed q1 to q7 by
 * position, and gives them all the same Reveal callback.
 */
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Help;

/// <summary>Topics that open into questions, which open into their answers.</summary>
internal sealed class FAQManager : UiScrollView
{
    private static readonly int[] Questions = [2, 2, 2, 2, 4, 2, 3];

    public FAQManager(float top, float bottom) : base(0, top, App.CanvasWidth, bottom - top)
    {
        Margin = 12;
        var topics = Content.Add(new UiColumn(32, 16, 656) { Gap = 10 });
        foreach (var (at, count) in Questions.Index()) topics.Put(new FAQItem($"q{at + 1}", count, Reveal));

        void Reveal(Node opened)
        {
            // Arranging comes first, so that the scrolling works with the new places. An entry as
            // tall as the view or taller is not scrolled to.
            topics.Arrange();
            if (opened.Height < Height) BringIntoView(opened);
        }
    }
}
