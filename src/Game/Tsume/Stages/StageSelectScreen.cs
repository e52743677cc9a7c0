/*
 * Puts the stage selection together and ties its parts to the manager. Tabs and page buttons
 * change the manager's state, and its Turned event then shows either the daily card and the grid
 * or the favourites, and fills what is shown. The constructor fills nothing itself: the manager's
 * Enter raises the first Turned, so it must run after the handlers here are attached.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The stage selection as it is seen.</summary>
public sealed class StageSelectScreen : Node
{
    public StageSelectScreen() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        var manager = Attach<StageSelectManager>();
        var daily = Attach<DailyTsumeManager>();
        // Shared by the favourites and the history, so a rate fetched for one is not asked for
        // again by the other.
        var rates = new ClearRates();
        Attach<TitleReturner>();
        Add(new UiGround());
        Add(new UiHeader(Localization.Label("title.tsume"), Icon.Calendar) { Back = TitleReturner.Title, Action = daily.CalenderOpenButton });
        // The favourites come after the sets, and their position must equal FavoritesIndex, since
        // ChangeTab casts every other index to a Difficulty.
        var tabs = Add(new UiTabs(
            32, 108, 656, 72, [.. Sets.All.Select(Sets.Title), Localization.Label("tsume.favorites")], StageSelectManager.CurrentTabIndex)
        { Name = "tsume.tabs" });
        tabs.Changed = () => manager.ChangeTab(tabs.Selected);

        var card = Add(new DailyCard(32, 194, daily));
        var grid = Add(new StageGrid(manager));
        var favorites = Add(new FavoritesTab(manager, rates));
        var history = new IncorrectStageHistoryDialog(rates);
        UiButton.ShareSize(
            Add(new UiButton(32, 1146, 320, 84, Localization.Label("tsume.history"), icon: Icon.List) { Clicked = history.Open }),
            Add(new UiButton(368, 1146, 320, 84, Localization.Label("tsume.learn"), icon: Icon.Book) { Clicked = TutorialMode.Start }));
        if (Developer.DebugMode) AddDeveloperField();

        Add(history);
        Add(new DailyDialogs(daily));
        manager.HelpWanted += Add(MessageDialog.NoticeOf("tsume.favorites.help")).Open;
        // ChangeTab stores the tab before it raises this, so the static index is already the new
        // one. The hidden part is left as it was and filled when it is turned to.
        manager.Turned += () =>
        {
            favorites.Active = StageSelectManager.CurrentTabIndex == StageSelectManager.FavoritesIndex;
            card.Active = grid.Active = !favorites.Active;
            if (favorites.Active) favorites.Fill();
            else grid.Fill();
        };
        Manager = manager;
    }

    public StageSelectManager Manager { get; }

    private void AddDeveloperField()
    {
        var field = Add(new UiTextField(96, 12, 110, 64, TextSource.Empty, 5));
        // The text is read at the click. One that is no whole number leaves the progress alone,
        // but the scene is still loaded again.
        Add(new UiButton(210, 12, 64, 64, Icon.Check) { Name = "developer.progress", Clicked = () => StageSelectManager.DebugUpdatePlayableStage(field.Text) });
    }
}
