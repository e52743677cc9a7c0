/*
 * Checks the stage selection: its pages, the favourites, the history of failed stages and the help
 * that opens by itself. The favourites live in two places, as a text such as 3_15_207 for each set
 * in the save data and as a copy in the server's table. Register and Unregister change the local
 * list, and IsChangeTsumeFavorites stays set until the server has the latest state. Visit loads
 * the scene again, which brings the two together, and OnServer reads the copy. Restart continues
 * with a new game after the old one has been closed.
 */
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Tsume;

/// <summary>The stage selection with its lists.</summary>
public class StageSelectTests : GameTest
{
    /// <summary>
    /// With 450 cleared the next stage is 451, on the page from 401. A jump that would pass this
    /// page stops there: from 601 the first jump leads to 401, and from 1 the last jump does too. A
    /// second jump, or one from beyond that page, goes to the very end.
    /// </summary>
    [Theory]
    [InlineData(0, "", 1)]
    [InlineData(100, "", 101)]
    [InlineData(2100, "", 2001)]
    [InlineData(450, "last", 2001)]
    [InlineData(450, "first last", 401)]
    [InlineData(450, "next next first", 401)]
    [InlineData(450, "previous first", 1)]
    public void PagesOpenAtTheNextStageAndJumpsStopThere(int cleared, string turns, int first)
    {
        using var game = Solving.AtStages(() => SaveData.SetStageClear(0, cleared));
        foreach (string turn in turns.Split(' ', StringSplitOptions.RemoveEmptyEntries)) game.Tap("page." + turn);
        var tiles = game.All<StageNode>().ToList();
        Assert.Equal(Enumerable.Range(first, 100), tiles.Select(static tile => tile.Shown.StageNumber));
        // The cleared stages and the next one are open: on the page from 401 that is 450 + 2 - 401
        // = 51 tiles. On a page beyond the progress the number would be negative and is limited to
        // 0.
        Assert.Equal(Math.Clamp(cleared + 2 - first, 0, 100), tiles.Count(static tile => tile.Enabled));
        Assert.Equal((first > 1, first < 2001), (game.Shows("page.first"), game.Shows("page.next")));
    }

    [Fact]
    public void ALockedStageAndAPressThatStraysStartNothing()
    {
        using var game = Solving.AtStages();
        game.Tap(game.Find<StageNode>("stage.2"));
        // Started past the tile as well, since the lock must hold without the disabled button.
        StageSelectManager.StageStart(new(Difficulty.Easy, 2));
        // Both drags are about 30 wide and at the same height, so it is the place that decides
        // whether the press counts, not the distance.
        game.Drag(new SKPoint(36, 424), new SKPoint(67, 424));
        game.Wait(1);
        Assert.Equal(Scene.StageSelect, game.App.Scenes.Active);
        game.NextBoard(() => game.Drag(new SKPoint(66, 424), new SKPoint(96, 424)));
    }

    [Fact]
    public void TheFirstSetTabAfterTheFavouritesShowsItsOwnStages()
    {
        using var game = Solving.AtStages(static () =>
        {
            SaveData.SetStageClear(2, 300);
            // The favourites are a tab without stages of their own, so the next tab must set both
            // the set and its page: 300 cleared leads to the page from 301.
            StageSelectManager.CurrentTabIndex = StageSelectManager.FavoritesIndex;
        });
        game.Tap("5手詰");
        Assert.Equal(new TsumeShogiStage(Difficulty.Hard, 301), game.Find<StageNode>("stage.301").Shown);
    }

    [Fact]
    public void AFavouriteIsKeptOnLeavingListedWithItsRateAndRemovedAfterAQuestion()
    {
        // The entries x and 0 are no stages and have to disappear when the list is written again.
        using var game = Solving.AtStage(Difficulty.Easy, 15, static () => SaveData.SetTsumeFavoritesStage(0, "3_x_207_0"));
        game.Tap("tsume.favorite");
        game.Solve();
        // Stage 15 is marked on the board but not yet in the list, which still counts only 3 and
        // 207. Leaving the board adds it in order of number.
        Assert.Equal(2, TsumeFavorites.FavoritesNum);
        game.Tap("tsume.stages");
        game.WaitForScene(Scene.StageSelect);
        Assert.Equal(("3_15_207", "3_15_207", false), (SaveData.GetTsumeFavoritesStage(0), OnServer(), SaveData.IsChangeTsumeFavorites));

        game.Tap("tsume.favorites");
        game.Tap("favorite.0,3.remove");
        game.Tap("tsume.favorites.remove");
        game.Wait(.6);
        // Stage 15 has been solved once without a failure, and 207 has never been played.
        Assert.Equal(["100%", "-"], game.All<TsumeFavoritesNode>().Select(static row => row.Rate));
        Assert.Equal("15_207", OnServer());
        game.NextBoard(() => game.Tap("favorite.0,15"));
        Assert.True(((StageMode)TsumeMode.Current!).IsFavorite);
    }

    [Theory]
    [InlineData(false, "3_15")]
    [InlineData(true, "3")]
    public void AFavouriteIsAlsoKeptWhenTheWindowIsClosedUnlessItWasTakenBack(bool takenBack, string kept)
    {
        using var first = Solving.AtStage(Difficulty.Easy, 15, static () => SaveData.SetTsumeFavoritesStage(0, "3"));
        first.Tap("tsume.favorite");
        if (takenBack) first.TapEach("tsume.favorite", "tsume.favorites.remove");
        // The board is still open when the game is closed, so the change must be kept without
        // passing through the stage selection.
        using var game = Restart(first);
        Visit(game);
        Assert.Equal((kept, kept), (SaveData.GetTsumeFavoritesStage(0), OnServer()));
    }

    [Fact]
    public void TheEleventhFavouriteLeadsToTheList()
    {
        using var game = Solving.AtStage(Difficulty.Normal, 1, static () => SaveData.SetTsumeFavoritesStage(2, "1_2_3_4_5_6_7_8_9_10"));
        // The limit of ten holds over all sets together: the ten stages are in another set than
        // this one.
        Assert.False(TsumeFavorites.Register(new(Difficulty.Easy, 1)));
        game.Tap("tsume.favorite");
        game.Tap("tsume.favorites.show");
        game.WaitForScene(Scene.StageSelect);
        Assert.True(game.Shows("保存数 10 / 10"));
        game.Tap("favorite.2,10.remove");
        game.Tap("tsume.favorites.remove");
        Assert.True(TsumeFavorites.Register(new(Difficulty.Easy, 1)));
    }

    [Fact]
    public void TheServersCopyNeverErasesANewerChange()
    {
        var game = Solving.AtStages();
        TsumeFavorites.Register(new(Difficulty.Easy, 1));
        TsumeFavorites.Register(new(Difficulty.Easy, 2));
        // The first has been confirmed and the second is not even sent when the game is closed.
        Assert.True(SaveData.IsChangeTsumeFavorites);
        // The first request may reach the server, then the connection is cut before the second
        // list is sent. The confirmation of the first must not clear the mark of change, or stage
        // 2 would be lost at the next start.
        GameServer.AwaitRequests();
        Server.Away = true;
        game.Settle();
        Assert.True(SaveData.IsChangeTsumeFavorites);
        Server.Away = false;
        Assert.Equal("1", OnServer());

        using var again = Restart(game);
        Visit(again);
        Assert.Equal(("1_2", "1_2", false), (SaveData.GetTsumeFavoritesStage(0), OnServer(), SaveData.IsChangeTsumeFavorites));

        // A change overtakes the copy that is on its way.
        again.App.Scenes.Load(Scene.StageSelect);
        // The scene has just been loaded and its exchange with the server is not finished, so the
        // older list must not bring stage 1 back.
        TsumeFavorites.Unregister(new(Difficulty.Easy, 1));
        again.Settle();
        Assert.Equal(("2", "2"), (SaveData.GetTsumeFavoritesStage(0), OnServer()));
    }

    [Theory]
    [InlineData("7_8", "", "7_8")]
    [InlineData("7_x", "", "1")]
    [InlineData("7_8", "https://elsewhere.example", "1")]
    public void ASoundCopyOfTheSameServerReplacesTheList(string copy, string lastServer, string kept)
    {
        if (copy == "7_x") ExpectErrors("お気に入りデータが不正");
        using var game = Solving.AtStages();
        TsumeFavorites.Register(new(Difficulty.Easy, 1));
        // The local list has to be confirmed first; as an unsent change it would win over the
        // server's copy.
        game.Settle();
        Server.Execute("update tsume_favorites set stage_1 = @copy", new { copy });
        SaveData.TsumeFavoritesServer = lastServer;
        Visit(game);
        Assert.Equal(kept, SaveData.GetTsumeFavoritesStage(0));
    }

    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "7_8")]
    public void AtAnotherServerAnEmptyListReplacesTheCopyOnlyIfItWasEmptiedHere(bool emptied, string kept)
    {
        using var game = Solving.AtStages();
        TsumeFavorites.Register(new(Difficulty.Easy, 1));
        // Both ways leave an empty list, but only Unregister records that the player emptied it.
        // Clearing the save data directly looks like a list that was lost, and then the server's
        // copy is taken over.
        if (emptied) TsumeFavorites.Unregister(new(Difficulty.Easy, 1));
        else SaveData.SetTsumeFavoritesStage(0, "");
        game.Settle();
        Server.Execute("update tsume_favorites set stage_1 = '7_8'");
        SaveData.TsumeFavoritesServer = "https://elsewhere.example";
        Visit(game);
        Assert.Equal((kept, kept), (SaveData.GetTsumeFavoritesStage(0), OnServer()));
    }

    [Fact]
    public void WithTheServerAwayOnlyTheRatesAreMissing()
    {
        // Set before the game starts, so that no answer arrives at all.
        Server.Away = true;
        using var game = Solving.AtStage(Difficulty.Easy, 1);
        game.Fail();
        game.Tap("tsume.result.favorite");
        game.Tap("tsume.stages");
        game.WaitForScene(Scene.StageSelect);
        Assert.True(game.Shows("1312") && game.Shows("daily.start"));
        game.Tap("tsume.favorites");
        Assert.Equal("-", game.Find<TsumeFavoritesNode>().Rate);
        game.Tap("tsume.history");
        game.NextBoard(() => game.Tap("tsume.history.play"));
        game.Solve();
        Assert.Equal(1, Difficulty.Easy.Cleared());
    }

    [Fact]
    public void TheHistoryPairsStagesAndDatesKeepsTenAndCanBeCleared()
    {
        // Empty entries are skipped and the rest is paired with the dates by place. The first
        // stage gets an unreadable date and shows a dash, x is dropped with the second date, stage
        // 2 gets the third, and the last stage has no date left and is not listed.
        using var game = Solving.AtStages(static () => (SaveData.IncorrectStageHistory, SaveData.IncorrectStageDateHistory) = ("0,1__x_1,2_2,3", "?_2024/03/06_2024/03/07"));
        game.Tap("tsume.history");
        game.Wait(.3);
        Assert.Equal(["1", "-", "2", "2024/03/07"], game.Texts().Where(static text => text is "1" or "2" or "3" or "-" or ['2', '0', ..]));
        game.Tap("tsume.history.delete");
        game.Wait(.6);
        game.Tap("tsume.history");
        game.Wait(.8);
        Assert.True(game.Shows("保存数 0 / 10"));

        // The eleventh entry pushes out the oldest, which is the only one for stage 1. Repeated
        // stages are kept as separate entries.
        for (int i = 0; i < 11; i++) IncorrectStageHistory.Add(new(Difficulty.Easy, i == 0 ? 1 : 2));
        Assert.Equal(Enumerable.Repeat(2, 10), IncorrectStageHistory.Load().Select(static entry => entry.Stage.StageNumber));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void TheHelpOnFavouritesComesByItselfAtTheFirstVisitOnly(int forced, bool shown)
    {
        var game = Solving.AtStages(() => (ServerSave.ForcedDisplayFavoritesHelp, SaveData.IsFirstFavoritesHelp) = (forced, true));
        Assert.Equal(shown, game.Shows("tsume.favorites.help"));
        // Even if the server now asks for the help, the first visit is over and it stays closed.
        ServerSave.ForcedDisplayFavoritesHelp = 1;
        Visit(game);
        Assert.False(game.Shows("tsume.favorites.help"));

        using var again = Restart(game);
        again.Wait(1);
        // The actions are sent at the next start and then removed from the save data. The part
        // before the @ is the time, which is not compared.
        Assert.Equal(shown ? ["3,1"] : [], Server.History("InsertFavoritesHelpActionHistory", "actions_data").Select(static log => log.Split('@')[1]));
        Assert.Empty(SaveData.FavoritesHelpActionsData);
    }

    /// <summary>
    /// Single fails as well if the table has no row or more than one.
    /// </summary>
    private static string OnServer() => Server.Query<string>("select stage_1 from tsume_favorites").Single();

    /// <summary>
    /// The half second gives the exchange with the server time to finish.
    /// </summary>
    private static void Visit(Headless game)
    {
        game.App.Scenes.Load(Scene.StageSelect);
        game.Wait(.5);
    }
}
