using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Help;

/// <summary>Shows a text of the help, which is a heading, an empty line and what there is to say.</summary>
internal sealed class HelpCard : UiCard
{
    private readonly UiText _heading;
    private readonly UiParagraph _text;

    public HelpCard(float y, float height) : base(32, y, 656, height, 18)
    {
        _heading = Add(new UiText(28, 46, "", 33, Palette.Ink, font: Font.SerifBold, max: Width - 56) { Fit = TextFit.OneLine });
        _text = Add(new UiParagraph(28, 82, Width - 48, "", 25, 40, Palette.InkMid));
    }

    public void Show(string key)
    {
        _heading.Text = Part(0);
        _text.Text = Part(1);

        TextSource Part(int part) => new(() => Localization.GetText(key).Split("\n\n", 2)[part]);
    }
}
