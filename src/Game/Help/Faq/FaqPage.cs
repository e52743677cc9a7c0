using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Help;

/// <summary>The questions over the whole window, with a tip below them where there are any.</summary>
internal sealed class FaqPage : FullWindowDialogOpenClose
{
    private readonly Node _page;

    public FaqPage()
    {
        _page = Frame.Add(new Node(0, 0, App.CanvasWidth, App.CanvasHeight));
        Frame.Add(new UiHeader(Localization.Label("help.faq")) { Back = Close });
    }

    /// <summary>Each time with everything closed.</summary>
    public override void Open()
    {
        _page.DestroyChildren();
        if (TipsManager.IsOffered) _page.Add(new TipsManager(32, 1116, 656));
        _page.Add(new FAQManager(110, TipsManager.IsOffered ? 1104 : 1242));
        base.Open();
    }
}
