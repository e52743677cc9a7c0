/*
 * Follows the search for an opponent from the lobby to a match, a cancellation or a failure. The
 * tests drive the screen while a scripted player joins or hosts on the hub, and then check the
 * active scene, OnlineManager.Match and the saved values. Several of them depend on whether the
 * member is abroad: there the cancel button is locked at first, while at home it is free at once.
 */
using Shogi.Game.Board;
using Shogi.Game.Help;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using static Shogi.Game.Tests.Online.Searching;

namespace Shogi.Game.Tests.Online;

/// <summary>The wait for an opponent, and giving it up, against the real hub.</summary>
public class SearchTests : GameTest
{
    /// <summary>However far a search has come, nothing of it is left: no seat for the next to find, no saved room, no late change of scene.</summary>
    [Theory]
    [InlineData("asking")]
    [InlineData("joining")]
    [InlineData("waiting")]
    [InlineData("found")]
    public void ASearchThatIsGivenUpLeavesNothingBehind(string step)
    {
        using var game = InLobby(Member().Abroad());
        var other = Other();
        ServerSave.SearchAgainDialog = 0;
        if (step is "asking" or "joining")
        {
            // With this time at 0 the search can be cancelled before it has a seat. The button
            // hangs in the persistent tree, not in the scene, and Single fails unless there is
            // exactly one.
            ServerSave.OnlineMatchingForceEscapeTime = 0;
            OnlineEntry.GameStartButton();
            if (step == "joining") game.Until(MatchState.Joining);
            game.App.Persistent.Tree().OfType<UiButton>().Single(static button => button.Text.ToString() == Localization.GetText("common.cancel")).Click();
        }
        else
        {
            game.Tap("setup.start");
            game.UntilWaiting();
            game.Press(Key.Escape);
            game.Wait(14);
            // Escape has done nothing, as the wait abroad can't be left yet. The button is still
            // locked after 14 seconds and opens with the fifteenth.
            Assert.False(game.Find<UiButton>("common.cancel").Enabled);
            game.Wait(1);
            if (step == "waiting") game.Tap("common.cancel");
            else
            {
                // The opponent is seated, and the game hasn't heard of it yet.
                Server.Do(async _ => { await other.Join(); return true; });
                game.Find<UiButton>("common.cancel").Click();
                game.Until(() => other.OpponentHasLeft);
            }
        }
        game.Wait(4);
        // A newcomer tests for a forgotten seat: if one were left on the hub, this join would find
        // an opponent.
        game.Meanwhile(() => other.Join());
        game.Wait(1);
        Assert.Equal(step is "asking" or "joining" ? Scene.NormalTikyokuSetup : Scene.Title, game.App.Scenes.Active);
        Assert.Equal((null, false, "", "", 0), (OnlineManager.Match, other.HasOpponent, SaveData.RoomIdSave, SaveData.GamePauseOnline, SaveData.OnlineCountAll));
    }

    [Fact]
    public void TheWaitIsPassedAgainstTheComputerAndCountsForNothingButItsLevel()
    {
        using var game = InLobby();
        SaveData.OnlineWaintingLevel = 2;
        game.Tap("setup.start");
        game.UntilWaiting();
        Assert.True(game.Shows("setup.computer") && game.Shows("レベル2") && game.Shows("--%") && game.Shows("online.home.short"));
        Assert.True(game.Find<UiButton>("common.cancel").Enabled, "At home there is nobody to wait for");
        var board = (WaitingGame)game.Component<BoardRunner>().Game;
        game.Tap("7g");
        // Escape first drops the selected piece and leaves the search alone. Pressed at the end of
        // the test with nothing selected, it gives up the wait.
        game.Press(Key.Escape);
        Assert.Equal((false, MatchState.Waiting), (board.HasSelection, OnlineManager.Match!.State));
        game.Tap("7g");
        game.Tap("7f");
        game.WaitFor(() => board.log.Count == 2 && board.CanResign);
        // The win is declared directly, to save playing on to mate. It raises the level from 2 to
        // 3, but adds neither an online game nor a game record.
        board.GameEnd(new Verdict(EndReason.Mate, 1));
        game.Wait(2);
        game.Tap("online.wait.again");
        Assert.True(game.Shows("レベル3"));
        Assert.Equal((0, ""), (SaveData.OnlineCountAll, SaveData.LogDataNewOriginal));
        game.Wait(8);
        Assert.Equal((MatchState.Waiting, true), (OnlineManager.Match!.State, game.Find<TipsManager>().Shown!.id > 0));
        game.Press(Key.Escape);
        Assert.Null(OnlineManager.Match);
    }

    [Fact]
    public void WhoSearchesAgainMeetsRanksThatWereOutOfReach()
    {
        using var game = InLobby(Member().Abroad());
        var other = Other(rate: 1500);
        game.Meanwhile(() => other.Join());
        ServerSave.SearchAgainDialog = 1;
        game.Tap("setup.start");
        game.UntilWaiting();
        // A sleep of the machine counts as waited.
        game.App.Pause();
        // The clock is moved between Pause and Resume, so the three minutes pass while the app
        // runs no frames, and still bring up the question about a wider search.
        DateTimeConverter.Machine = static () => Noon.AddMinutes(3);
        game.App.Resume();
        game.Tap("online.wider.yes");
        game.Until(() => OnlineManager.IsMatching);
        Assert.Equal(("Haru", 25), (OnlineManager.Match!.OnlineEnemyData.name, OnlineManager.Match.OnlineEnemyData.rank));
        Assert.Equal(["1"], Server.History("InsertMatchingSearchHistory", "search"));
    }

    [Fact]
    public void AFullRoomSaysSoAndTheLobbyStays()
    {
        using var game = InLobby();
        var other = Other();
        // The other player already holds this password as host, so the same one can't be hosted
        // again.
        game.Meanwhile(() => other.Host("さくらもち"));
        game.Tap("online.friend");
        game.Enter("friend.host", "さくらもち");
        game.Press(Key.Enter);
        game.Until(() => game.Shows("online.full"));
        Assert.Equal((Scene.NormalTikyokuSetup, false), (game.App.Scenes.Active, Matching.FriendMode));
    }

    [Fact]
    public void AHubThatGoesDuringTheWaitLeadsToTheTitleWithAWord()
    {
        using var game = InLobby();
        game.Tap("setup.start");
        game.UntilWaiting();
        Server.Away = true;
        game.Until(() => game.Shows("online.noline"));
        Assert.Equal(Scene.Title, game.App.Scenes.Active);
    }

    [Fact]
    public void AHubThatCannotBeReachedIsTriedThreeTimes()
    {
        using var game = InLobby();
        Server.Execute("insert into hubs values (2, 'https://127.0.0.1:1', 9000000000000000000, 5, '')");
        // Attempts are counted by the start of a log line, so a change of that text would break
        // this test. Log.Written is static, and without the removal in finally the handler would
        // go on listening during later tests.
        int attempts = 0;
        void Count(LogLevel level, string text) => attempts += text.StartsWith("RunJoin tryCount", StringComparison.Ordinal) ? 1 : 0;
        Log.Written += Count;
        try
        {
            game.Tap("setup.start");
            game.Until(() => game.Shows("online.noline"));
        }
        finally { Log.Written -= Count; }
        Assert.Equal((Scene.Title, 3), (game.App.Scenes.Active, attempts));
    }

    /// <summary>
    /// The next tip is the one after the last shown: 4 gives 5, and -1 gives 0. An index beyond the
    /// list, such as 500, starts again at 0. The new index is saved as soon as the panel is added.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(4, 5)]
    [InlineData(500, 0)]
    public void TipsGoOnWhereTheyStopped(int last, int next)
    {
        using var game = Start(Member());
        SaveData.TipsLastShowIndex = last;
        var panel = game.App.Scenes.Root!.Add(new TipsManager(0, 0, 632) { InOrder = true });
        Assert.Equal((TipsManager.TipsMasterList[next], next), (panel.Shown, SaveData.TipsLastShowIndex));
    }
}
