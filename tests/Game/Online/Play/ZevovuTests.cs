/*
 * Tests the Zevovu item in online games: buying and using it, playing the moves it advises, and
 * getting it back when a game ends. All tests but the shop's seat the player against a scripted
 * enemy through Opposite, then compare SaveData and the rows of Server.History. FollowAdvice plays
 * rounds of an advised move and a reply, with PlayAdvice making the player's half.
 */
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.OnlinePlay;

public class ZevovuTests : GameTest
{
    [Fact]
    public void FromThePurchaseOverALostLineToTheRefund()
    {
        Server.Setting(18, "int3", 0);
        using var table = new Opposite(profile: static () => (SaveData.Zevovu, SaveData.Diamond) = (0, 44)).AsFriends(movesFirst: false);
        var app = table.App;
        // Seven moves are made, so the player, who moves second, would make the eighth and is
        // refused. The two quiet moves below bring the game to the tenth.
        table.PlayUpTo(7);
        app.Tap("zevovu");
        Assert.True(app.Shows("ゼヴォヴは10手目から使用可能です"));
        table.Play(Opposite.Quiet.AsSpan(7, 2));

        app.Tap("zevovu");
        app.Tap("zevovu.use.buy");
        // Pack 2 costs more than the 44 diamonds and takes none. Pack 1 costs 40 and gives 9
        // items, so one use leaves 8 and 4.
        Buy(2);
        Assert.True(app.Shows("zevovu.buy.short") && SaveData.Diamond == 44);
        Buy(1);
        app.Tap("zevovu.use.yes");
        Assert.Equal((8, 4), (SaveData.Zevovu, SaveData.Diamond));
        app.Wait(.3);
        app.Tap("9c");
        Assert.False(table.Game.HasSelection);
        table.Let(() => table.Enemy.Hear(CommandType.Zevovu));
        FollowAdvice(table, 2);

        var before = table.Game;
        before.Match.ForceReconnect("check");
        table.Until(() => table.Game != before && table.Game.Phase == MatchPhase.Playing);
        app.WaitFor(() => table.Game.ZevovuTe is not null);
        Assert.True(app.Shows("3手"));

        // The hub never gets this move.
        before = table.Game;
        app.Wait(21);
        PlayAdvice(before);
        app.WaitFor(() => !before.komaMoving);
        before.Match.ForceReconnect("check");
        table.Until(() => table.Game != before && table.Game.Phase == MatchPhase.Playing);
        // The lost move is in the old log only, so the new log is one shorter, and the advice
        // spent on it counts as unused again.
        Assert.Equal((before.log.Count - 1, true), (table.Game.log.Count, app.Shows("3手")));

        OnlineManager.Match!.Close();
        table.Restart();
        app = table.App;
        table.Until(() => OnlineManager.Match?.State == MatchState.Playing);
        app.WaitFor(() => table.Game.ZevovuTe is not null);
        Assert.True(app.Shows("3手"));
        table.Resign();
        table.SeeResult();
        // Resigning with advised moves left returns the item: 8 + 1 = 9. The play counts are 9 at
        // the use and 13 at the end, after two rounds of two moves.
        Assert.Equal((9, false), (SaveData.Zevovu, table.Game.Zevovu.ZevovuUsing));
        Assert.Equal(["1 9 9", "3 1 9"], Server.History("InsertZevovuGet", "type_id", "get_num", "rest_num"));
        Assert.Equal(["1 9", "2 13"], Server.History("InsertZevovuUseHistory", "use_type", "play_count"));

        void Buy(int pack)
        {
            app.Tap($"zevovu.pack.{pack}");
            app.Tap("zevovu.buy.yes");
            app.Wait(.6);
        }
    }

    [Theory]
    [InlineData(0, Outcome.Won, 1, 1)]
    [InlineData(1, Outcome.Won, 0, 0)]
    [InlineData(5, Outcome.Lost, 0, 0)]
    public void OnlyAnItemThatWentToWasteIsGivenBack(int moves, Outcome outcome, int ownEngine, int left)
    {
        // With int1 at 0 the item can be used on the first move; the first test leaves int1 alone
        // and is refused until the tenth.
        Server.Setting(18, "int1", 0);
        Server.Setting(18, "int3", ownEngine);
        using var table = new Opposite().AsFriends(movesFirst: true);
        table.App.Tap("zevovu");
        table.App.Tap("zevovu.use.yes");
        table.App.WaitFor(() => table.Game.ZevovuTe is not null, 60);
        FollowAdvice(table, moves);
        Assert.Equal(moves < ZevovuAssistant.Moves, table.Game.Zevovu.ZevovuUsing);
        if (outcome == Outcome.Won) table.EnemyResigns();
        else table.Resign();
        table.App.Settle();
        Assert.Equal((left, $"{ownEngine}"), (SaveData.Zevovu, Server.History("InsertZevovuUseHistory", "other1")[0]));
    }

    [Fact]
    public void AnOpponentWhoStaysAwayLosesByDisconnectionAndTheItemGoesBack()
    {
        Server.Setting(18, "int1", 0);
        Server.Setting(18, "int3", 0);
        using var table = new Opposite().AsFriends(movesFirst: true);
        table.App.Tap("zevovu");
        table.App.Tap("zevovu.use.yes");
        FollowAdvice(table, 1);
        // One advised move was played, yet a win by disconnection returns the item, while a win by
        // resignation after one such move doesn't.
        table.Let(table.Enemy.Leave);
        table.Until(() => table.Game.gameEnd);
        table.SeeResult();
        Assert.True(table.App.Shows("2手まで、あおいの勝ち（接続切れ）"));
        Assert.Equal(1, SaveData.Zevovu);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGameThatIsOverAtTheNextStartReturnsTheItemOnce(bool givenUp)
    {
        Server.Setting(18, "int1", 0);
        Server.Setting(18, "int3", 0);
        using var table = new Opposite().AsFriends(movesFirst: true);
        table.App.Tap("zevovu");
        table.App.Tap("zevovu.use.yes");
        FollowAdvice(table, 1);
        Assert.Equal(0, SaveData.Zevovu);
        OnlineManager.Match!.Close();
        if (givenUp)
        {
            Server.Execute("delete from hub_games");
            Server.Away = true;
            Server.Away = false;
        }
        else
        {
            // Longer than the clock, as the hub may not know yet that the line has ended.
            Opposite.HubWaits(700);
            Server.Do(_ => table.Enemy.Hear(CommandType.Resign));
        }
        table.Restart();
        table.App.WaitFor(() => table.App.Shows(givenUp ? "online.nogame" : "511"));
        if (givenUp) Assert.Contains(table.App.Texts(), static text => text.Contains("ゼヴォヴ1個", StringComparison.Ordinal));
        // A second start must find nothing at stake, or the same item would come back twice and
        // the count would be 2.
        table.Restart();
        Assert.Equal((1, 0), (SaveData.Zevovu, SaveData.ZevovuAtStake));
    }

    [Fact]
    public void InTheLastSecondsItIsNotToBeHad()
    {
        Server.Setting(18, "int1", 0);
        using var table = new Opposite().AsStrangers();
        table.PlayUpTo(2);
        table.App.Tap("zevovu");
        // The dialog is opened while there is still time, so its button has to go by itself. Use
        // must refuse as well when called without the button.
        table.App.WaitFor(() => table.Game.GetRestTime() < 4.5, 60);
        Assert.True(table.App.Shows("510") && !table.App.Shows("zevovu.use.yes"));
        Assert.False(table.Game.Zevovu.Use());
        Assert.Equal(1, SaveData.Zevovu);
    }

    [Fact]
    public void ThePromotionQuestionShowsTheAdvisedAnswer()
    {
        using var table = new Opposite().AsFriends(movesFirst: true);
        table.Play("7g7f", "3c3d");
        // The mark is set directly, without using an item. Its plus sign means promotion, so only
        // that answer may be in the advised state.
        table.Game.ZevovuMarkSet(SfenUtil.SfenTe(table.Enemy.Position, "8h2b+", 0));
        table.App.Tap("8h");
        table.App.Tap("2b");
        table.App.Wait(.3);
        Assert.Equal(["成る"], Sight.All(table.App.App).Where(static seen => seen.State == "advised").Select(static seen => seen.Text));
    }

    [Fact]
    public void TheLargestPackMayTakeTheLastKoban()
    {
        using var app = Start(KnownPlayer());
        // The pack costs exactly 425 and gives 120, so the player ends with 1 + 120 = 121 items.
        SaveData.Diamond = 425;
        new ZevovuShopDialog().OpenOnce();
        app.Tap("zevovu.pack.5");
        app.Tap("zevovu.buy.yes");
        app.Settle();
        Assert.Equal((121, 0), (SaveData.Zevovu, SaveData.Diamond));
        Assert.Equal(["ゼヴォヴ 4 425 120"], Server.History("InsertDiamondUse", "type_name", "type_id", "use_num", "play_level"));
    }

    /// <summary>
    /// Plays the advised move on the controller, not by taps. ZevovuTe must not be null, and it is
    /// read once at the start because it is gone when the move is made. The promotion answer is
    /// given even for a drop.
    /// </summary>
    private static void PlayAdvice(OnlineGameController game)
    {
        var te = game.ZevovuTe!.Value;
        var origin = game.Origin(te);
        if (te.IsDrop) game.InsertKoma(origin);
        else game.SelectNode(origin);
        game.SelectNode(game.Panel(te._to));
        game.AnswerPromotion(te.promote);
    }

    /// <summary>
    /// Must begin on the player's turn. Each round waits until the log has grown by two and the
    /// piece is at rest, so two rounds lead from 9 moves to 13. The fixed seed gives the enemy the
    /// same dice in each run.
    /// </summary>
    private static void FollowAdvice(Opposite table, int moves)
    {
        var dice = new Random(1);
        for (int made = 0; made < moves; made++)
        {
            var game = table.Game;
            table.App.WaitFor(() => game.ZevovuTe is not null, 60);
            int played = game.Played;
            PlayAdvice(game);
            table.App.WaitFor(() => !game.komaMoving);
            Assert.Null(game.ZevovuTe);
            table.Let(() => table.Enemy.Move(dice));
            table.Until(() => game.log.Count == played + 2);
            table.App.WaitFor(() => !game.komaMoving);
        }
    }
}
