using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Text that fills a box line by line from the top; its height follows the text.</summary>
public class UiParagraph : UiText
{
    public UiParagraph(
        float x, float y, float width, TextSource text, float size = 24, float lineHeight = 36, Tone tone = default, TextAlign align = TextAlign.Left,
        Font font = Font.Sans) : base(x, y, text, size, tone, TextAlign.Left, font)
    {
        SetBox(x, y, width, lineHeight);
        (Align, Fit, LineHeight, FromTop) = (align, TextFit.Wrap, lineHeight, true);
        Attach(new Follower());
    }

    protected override void OnTextChanged()
    {
        if (Fit == TextFit.Wrap) Height = Layout.Height;
    }

    protected override void OnResized() => OnTextChanged();

    private sealed class Follower : Component
    {
        protected override void OnEnabled()
        {
            Fonts.Changed += Follow;
            // The language may have changed while it was hidden.
            Follow();
        }

        protected override void OnDisabled() => Fonts.Changed -= Follow;

        private void Follow() => ((UiParagraph)Node).OnTextChanged();
    }
}
