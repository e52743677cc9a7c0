/*
 * Shows a pager, two countdowns, a guarded text field and an announcement, once on the default
 * ground and once on Ai. The same Build serves both pages, each time in a new headless game that
 * ComponentsStage.Draw lets run for .55 seconds before painting.
 */
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Pages with their foot, a countdown, a name with its warning and an announcement on its way.</summary>
public class PartsSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        new("parts", canvas => ComponentsStage.Draw(canvas, Build)),
        new("parts-night", canvas => ComponentsStage.Draw(canvas, Build, GroundStyle.Ai)),
    ];

    private static void Build(Node page)
    {
        page.Add(new UiGround());
        page.Add(new UiHeader("部品 三"));
        var pages = page.Add(new PageController(32, 130, 656, 300));
        pages.SetPageObject([.. Enumerable.Range(1, 5).Select(Card)]);
        // There must be pages before one can be jumped to.
        pages.JumpPage(1);
        // More than a day here and a half minute below, so that long and short times are both
        // seen.
        page.Add(new TimerText(32, 530, 24, Tone.Text)).Initialize(TimeSpan.FromHours(30));
        page.Add(new TimerText(360, 530, 24, Tone.Soft)).Initialize(TimeSpan.FromMinutes(5.5));
        var name = page.Add(new UiTextField(32, 570, 656, 76, "名前"));
        // The guard is in place before anything is typed, and the field has focus, since typed
        // text goes to the focused field.
        ValidateInputText.Guard(name);
        App.Current.Input.SetFocus(name);
        App.Current.Input.Text("あおい😀");
        page.Add(new TextSpread(360, 800, "矢倉 完成"));
    }

    private static Node Card(int number)
    {
        var card = new UiCard(0, 0, 656, 300);
        card.Add(new UiText(328, 150, $"{number}", 60, Tone.Text, TextAlign.Centre, Font.SerifBold));
        return card;
    }
}
