/*
 * Builds the online tab for one player: the heading, the search button and the list. An
 * OnlineRecordManager fetches the games, GameList shows them, and the manager's Changed event
 * passes the count on to the owner of the tab. The user's own list differs from another player's
 * in its notice when empty, in logging replays and in reporting its count.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Records.KifuPlaySetUpManager;

namespace Shogi.Game.Records;

/// <summary>The online tab of the record screen: whose games these are, the search and the list.</summary>
public sealed class PlayerGames : Node
{
    /// <param name="arrived">Hears how many of the user's own games are shown, whenever the server has answered.</param>
    public PlayerGames(float top, OnlineRecordData player, Action<int> arrived) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Pages = new OnlineRecordManager(player);
        var name = Add(new UiText(32, top + 35, PlayerNames.OrGuest(player.userNameData), 31, font: Font.SerifBold, max: 330) { Fit = TextFit.Cut });
        // Starts where the laid-out name ends, so the name has to be added and measured first.
        Add(new UiText(33 + name.Layout.Width, top + 39, Localization.Label("browser.of"), 22, Tone.Soft));
        Add(new UiButton(488, top, 200, 72, Localization.Label("browser.search"), icon: Icon.Search, size: 24) { Clicked = Search });
        var actions = new GameActions { Replayed = player.IsOwn ? () => AddActivitiesData(ActionType.PlayKifu, TabType.Online, Pages.Records.Count) : null };
        Add(new GameList(top + 88, Pages, actions, player.IsOwn ? NoOwnGames : NoGames));
        Add(actions);
        // Attached before Load, so that no change is missed. An answer can come after the tab has
        // gone, hence the check of Alive, and a count taken while loading would be premature.
        Pages.Changed += () =>
        {
            if (Alive && player.IsOwn && Pages.State != GamePages.Progress.Loading) arrived(Pages.Records.Count);
        };
        Pages.Load();
    }

    public OnlineRecordManager Pages { get; }

    private static NoticeCard NoGames() => new(Localization.Label("browser.none.other"), Localization.GetText("browser.none.player", GamePages.Days));

    private static NoticeCard NoOwnGames() => new(
        Localization.Label("browser.none"), Connection.IsHome ? Localization.Label("event.home") : Localization.GetText("browser.none.text", GamePages.Days),
        new UiButton(Localization.Label("event.play"), ButtonKind.Primary, Icon.Globe) { Clicked = ToOnline });

    /// <summary>
    /// The dialog is made at the first search and found among the children after that, so its
    /// openings are asked for only once.
    /// </summary>
    private void Search() => (Children.OfType<SearchDialog>().FirstOrDefault() ?? Add(new SearchDialog())).Open();
}
