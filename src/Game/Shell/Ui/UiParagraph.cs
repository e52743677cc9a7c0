using Shogi.Stage;

namespace Shogi.Game.Shell.Ui;

/// <summary>Text that fills a box line by line from the top. <see cref="Label.Layout"/> tells how high it became.</summary>
public class UiParagraph : UiText
{
    public UiParagraph(
        float x, float y, float width, TextSource text, float size = 24, float lineHeight = 36, Tone tone = default, TextAlign align = TextAlign.Left,
        Font font = Font.Sans) : base(x, y, text, size, tone, TextAlign.Left, font)
    {
        SetBox(x, y, width, lineHeight);
        (Align, Fit, LineHeight, FromTop) = (align, TextFit.Wrap, lineHeight, true);
        Height = Layout.Height;
    }
}
