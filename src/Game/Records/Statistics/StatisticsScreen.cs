/*
 * Lays out the statistics around one RecordPageGenerator, whose current tab is selected at the
 * start. The constructor builds the controls and then calls the local ChangeTab, which also
 * answers later changes of tab: it sets the title, switches the two buttons below and passes the
 * generator's pages to the page controller. Deletion goes through a dialog that asks first.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>The player's figures: against the computer, online, and of last week.</summary>
public sealed class StatisticsScreen : Node
{
    /// <summary>
    /// Picked by the selected tab's index, so the order must match the tab labels and
    /// RecordPageGenerator.Tab: index 2, the weekly report, gives "1495".
    /// </summary>
    private static readonly string[] Titles = ["1472", "1473", "1495"];

    public StatisticsScreen(RecordPageGenerator generator) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        var tabs = Add(new UiTabs(
            32, 108, 656, 72, [Localization.Label("stats.computer"), Localization.Label("stats.online"), Localization.Label("stats.weekly")], (int)generator.currentTab));
        var pages = Add(new PageController(32, 194, StatisticsPage.PageWidth, StatisticsPage.PageHeight));
        var delete = Add(new UiButton(180, 1156, 360, 76, Localization.Label("stats.delete"), ButtonKind.Quiet, Icon.Trash, 24) { Clicked = AskToDelete });
        var ranking = Add(new UiButton(150, 1156, 420, 84, Localization.Label("opening.ranking"), icon: Icon.Trophy)
        {
            Clicked = static () => SceneChanger.SceneChangeStart(Scene.SenkeiRanking),
        });
        var header = Add(new UiHeader("") { Back = SceneChanger.SceneBack });
        Attach(new Returner());
        Attach(new PageKeys(pages.LeftButton, pages.RightButton));
        tabs.Changed = ChangeTab;
        ChangeTab();

        void ChangeTab()
        {
            var tab = (RecordPageGenerator.Tab)tabs.Selected;
            header.TitleText.Text = Localization.Label(Titles[tabs.Selected]);
            (delete.Active, ranking.Active) = (tab == RecordPageGenerator.Tab.CPU, tab == RecordPageGenerator.Tab.Online);
            // The generator keeps a tab's pages and returns the same ones when the tab is chosen
            // again, so the controller must not destroy those it replaces.
            pages.SetPageObject(generator.ChangeTab(tab), noDestroy: true);
        }
    }

    private static void AskToDelete() => new MessageDialog(
        Localization.Label("stats.delete.title"), Localization.Label("stats.delete.text"),
        new(Localization.Label("common.cancel")), new(Localization.Label("records.delete.yes"), ButtonKind.Danger, RecordManager.DeleteLogData)).OpenOnce();
}
