/*
 * Turns each entry of DeveloperTools.All into a row 76 high in a scrolling list, with a close
 * button below.
 */
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>The developer's tools as a list.</summary>
internal sealed class DeveloperDialog : ColumnDialog
{
    public DeveloperDialog() : base("Developer")
    {
        var list = Body.Put(new UiScrollView(0, 0, Sheet.Width, 920) { ThumbStays = true });
        foreach (var (i, tool) in DeveloperTools.All.Index())
        {
            list.Content.Add(new UiRow(0, i * 76, 656, new TextSource(tool.Text), TextSource.Empty, 76)
            {
                Chevron = false,
                Clicked = () =>
                {
                    tool.Run();
                    // The label reads the current state, so the redraw has to follow Run to show
                    // the value just changed.
                    App.Redraw();
                },
            });
        }
        Body.Buttons(CloseButton());
    }
}
