/*
 * Pages through RuleDiagram.All with a picture, a text and a page number. The buttons and PageKeys
 * all lead to RuleCountChange, which replaces the picture and updates the rest. The constructor
 * calls it with 0 to fill the first page.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Help;

/// <summary>The rules and the fouls, a page each; after the last comes the first.</summary>
internal sealed class RuleSection : Node
{
    private readonly HelpCard _card;
    private readonly UiText _pageText;
    private RulePicture? _picture;
    private int _rulePage;

    public RuleSection() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _card = Add(new HelpCard(786, 332));
        Add(new UiButton(32, 1142, 160, 92, Icon.Prev, size: 28) { Clicked = () => RuleCountChange(-1) });
        _pageText = Add(new UiText(276, 1186, "", 28, align: TextAlign.Centre, font: Font.SansBold, max: 150));
        Add(new UiButton(360, 1142, 328, 92, Localization.Label("common.next"), ButtonKind.Primary, Icon.Step, 30) { Clicked = () => RuleCountChange(1) }).Attach<FirstFocus>();
        Attach(new PageKeys(() => RuleCountChange(-1), () => RuleCountChange(1)));
        RuleCountChange(0);
    }

    private void RuleCountChange(int move)
    {
        int count = RuleDiagram.All.Count;
        // Adding count keeps a step back from the first page above zero: with 11 diagrams, (0 - 1
        // + 11) % 11 = 10, the last.
        _rulePage = (_rulePage + move + count) % count;
        _picture?.Destroy();
        _picture = Add(new RulePicture(RuleDiagram.All[_rulePage]));
        // The texts count from 1, so they must follow the order of All.
        _card.Show($"help.rule.{_rulePage + 1}");
        _pageText.Text = $"{_rulePage + 1}/{count}";
    }
}
