/*
 * Folds the questions of one help topic under a clickable head. The head holds the open state;
 * toggling it shows or hides the column of questions, and Draw reads it to mark an open card.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Help;

/// <summary>A topic's card. Its questions stay as they were left when it is closed.</summary>
internal sealed class FAQItem : UiColumn, IPaper
{
    private const float Radius = 14;

    private readonly FaqHead _head;

    /// <param name="reveal">Is given what has just opened.</param>
    public FAQItem(string topic, int count, Action<Node> reveal)
    {
        Gap = 0;
        _head = Put(new FaqHead(84, Localization.Label(topic), Font.SerifBold, 26));
        var questions = Put(new UiColumn { Gap = 0, Active = false });
        // Labels count from 1: topic "a" with a count of 2 needs "a_1" and "a_2".
        for (int number = 1; number <= count; number++) questions.Put(new FAQItemChild($"{topic}_{number}", reveal));
        questions.Put(new Node(0, 0, 0, 8));
        _head.Toggled = () =>
        {
            questions.Active = _head.IsOpen;
            Invalidate();
            if (_head.IsOpen) reveal(this);
        };
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, Radius);
        if (!_head.IsOpen) return;
        canvas.Save();
        canvas.ClipRound(Box, Radius);
        canvas.FillRound(_head.Box, 0, Palette.AiTint);
        canvas.Restore();
        // Drawn after the clip is lifted, so that the border is not cut at the card's edge.
        canvas.StrokeRound(Box, Radius, Palette.Ai, 3);
    }
}
