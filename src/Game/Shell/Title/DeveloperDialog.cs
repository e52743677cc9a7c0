using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>The developer's tools as a list.</summary>
internal sealed class DeveloperDialog : UiDialog
{
    public DeveloperDialog() : base(32, 60, 656, 1160, "Developer")
    {
        var list = Sheet.Add(new UiScrollView(0, 96, 656, 940) { ThumbStays = true });
        foreach (var (i, tool) in DeveloperTools.All.Index())
        {
            list.Content.Add(new UiRow(0, i * 76, 656, new TextSource(tool.Text), TextSource.Empty, 76)
            {
                Chevron = false,
                Clicked = () =>
                {
                    tool.Run();
                    App.Redraw();
                },
            });
        }
        Sheet.Add(new UiButton(32, 1050, 592, 84, Localization.Label("common.close"), ButtonKind.Primary) { Clicked = Close });
    }
}
