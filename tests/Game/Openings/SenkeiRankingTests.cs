/*
 * Follows opening statistics from the server's tables to the ranking scene and the rook gauge, and
 * from a finished game back to the tables. Store writes day rows straight into the database, Visit
 * opens the ranking and waits for its reply, and Lines reads the labels as drawn. Rows have to be
 * stored before the visit that fetches them. Other tests call SenkeiRankManager or the reporting
 * calls directly, whose callbacks have run once the game has settled.
 */
using Shogi.Game.Openings;
using Shogi.Game.Store;
using Shogi.Game.Tests.LocalGame;
using Shogi.Game.Ui;
using Shogi.Server.Openings;
using Shogi.Server.Storage;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Openings;

public class SenkeiRankingTests : GameTest
{
    /// <summary>
    /// Id 0 holds the number of all games, by which the shares are divided, so a ranking with
    /// shares needs that row as well.
    /// </summary>
    internal static void Store(params (int Id, int Games, int Wins)[] rows)
    {
        foreach (var (id, games, wins) in rows)
            Server.Execute("insert into opening_days (online, day, senkei_id, games, wins) values (true, 20260101, @id, @games, @wins)", new { id, games, wins });
    }

    internal static void Visit(Headless game)
    {
        SceneChanger.SceneChangeStart(Scene.SenkeiRanking);
        game.WaitForScene(Scene.SenkeiRanking);
        game.Settle();
    }

    [Fact]
    public void TheRankingGoesByGamesOrByWinsAndALineLeadsToItsFormation()
    {
        using var game = Start(KnownPlayer());
        Store((0, 8, 4), (46, 6, 0), (264, 3, 2));
        Visit(game);
        // Shares are games over the total of row 0: 6 of 8 is 75.0% and 3 of 8 is 37.5%. The rate
        // divides by the formation's own games instead, so 2 wins of 3 give 66.7%.
        Assert.Equal(["1st", "四間飛車", "75.0%", "2nd", "美濃囲い", "37.5%"], Lines(game));
        game.Tap("opening.ranking.rate");
        Assert.Equal(["1st", "美濃囲い", "66.7%", "2nd", "四間飛車", "0.0%"], Lines(game));

        game.Press(Key.Down);
        game.Press(Key.Down);
        game.Press(Key.Enter);
        game.WaitForScene(Scene.OnlineSenkeiKifu);
        game.Tap("browser.diagram");
        game.Wait(.3);
        // Either formation will do, so the check does not hang on which line the keys have
        // reached.
        Assert.Contains(game.Texts(), static text => text is "ID：264" or "ID：46");
        // The first Escape closes only the diagram; the wait lets it go before the next one leaves
        // the scene.
        game.Press(Key.Escape);
        game.Wait(.6);
        game.Press(Key.Escape);
        game.WaitForScene(Scene.SenkeiRanking);
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Title);
    }

    [Fact]
    public void TiesStandAsTheExchangesLeaveThemAndNothingIsDividedByZero()
    {
        var ranking = new SenkeiRankManager();
        ranking.Show([new() { senkei_id = 1, count = 2, win = 1 }, new() { senkei_id = 2, count = 2, win = 1 }, new() { senkei_id = 3, count = 5 }, new() { senkei_id = 4 }]);
        // Formation 3 changes places with 1, which leaves 1 behind its equal 2. With no row 0 the
        // total is zero and the shares come out as 0; formation 4, without games, gets a rate of 0
        // likewise.
        Assert.Equal([(3, 0f), (2, 0f), (1, 0f), (4, 0f)], ranking.Lines);
        ranking.OrderBy(SenkeiRankManager.Order.WinRate);
        Assert.Equal([(2, .5f), (1, .5f), (3, 0f), (4, 0f)], ranking.Lines);
        // 11, 12, 13 and 111 take "th" in spite of their last digit, while 21 and 102 follow it.
        Assert.Equal("st nd rd th th th th st nd th", string.Join(' ', ((int[])[1, 2, 3, 4, 11, 12, 13, 21, 102, 111]).Select(Ordinals.Suffix)));
    }

    [Theory]
    [InlineData(false, "opening.ranking.home")]
    [InlineData(true, "opening.failed")]
    public void AnEmptyRankingSaysWhy(bool away, string notice)
    {
        using var game = Start(KnownPlayer());
        // The server goes away only after the start, so it is the ranking's own request that
        // fails.
        Server.Away = away;
        Visit(game);
        game.Tap("opening.ranking.rate");
        Assert.True(game.Shows(notice));
        Assert.False(game.Shows("common.loading"));
    }

    [Fact]
    public void AGameAgainstTheComputerReachesEverybodysFigures()
    {
        using var game = OpeningWatchTests.Sit();
        OpeningWatchTests.Play(game, "28 68");
        // The computer's reply must have landed before the person resigns.
        game.WaitFor(() => game.Game().IsPersonToMove && !game.Game().komaMoving);
        game.Game().Resignation();
        game.Wait(3);
        game.Settle();
        SenkeiRateJson? reply = null;
        SenkeiRate.GetCPUSenkeiRateList(29, answer => reply = answer);
        game.Settle();
        // Row 0 counts the game itself and row 46 its formation; a resignation adds no win.
        Assert.Equal([(0, 1, 0), (46, 1, 0)], reply!.senkeiRateList!.Select(static row => (row.senkei_id, row.count, row.win)));
    }

    [Fact]
    public void TheReportsOfAnOnlineGameAreTakenAndTheGameIsFoundByItsOpening()
    {
        using var game = Start(KnownPlayer());
        long account = Server.Query<long>("select id from accounts").Single();
        // The game is stored with formation 46 first, so that the search by opening below has
        // room_1 to find.
        Server.Do(server => server.Get<Database>().Write(async sql =>
        {
            await server.Get<OpeningStore>().AddOnlineGame(sql, "room_1", account, new([46], true, true));
            return 0;
        }));
        List<string?> answers = [];
        Senkei.SendSenkei("other", 1500, 1400, "room_1", 0, [46, 269, 39, 264, 267, 268], true, false, _ => answers.Add("taken"));
        SenkeiRate.SendSenkeiRate([46, 269], true, _ => answers.Add("taken"));
        game.Settle();
        Senkei.GetSenkeiIdList(46, reply => answers.Add(reply.senkeiList!.Single().play_id));
        game.Settle();
        Assert.Equal(["taken", "taken", "room_1"], answers);
        // The six ids are sorted into two groups of three places: 46 and 39 leave a 0 in the
        // third, while 268, a fourth in the other group, is dropped.
        Assert.Contains(
            """
            "senkei_id_1":46,"senkei_id_2":39,"senkei_id_3":0,"kakoi_id_1":269,"kakoi_id_2":264,"kakoi_id_3":267,"ibifuri":1,"ibifuri_enemy":0,"ibifuri_type":1
            """,
            Server.Query<string>("select report from opening_games").Single());
    }

    [Theory]
    [InlineData(false, "居飛車 66.67％", "振り飛車 75.00％")]
    [InlineData(true, "居飛車 50.00％", "振り飛車 50.00％")]
    public void TheGaugeShowsOnesOwnRooksOrEverybodysAndAFailureCanBeTriedAgain(bool online, string own, string everybodys)
    {
        using var game = Start(KnownPlayer());
        game.WaitForScene(Scene.Title);
        SaveData.SetCpuHishaSuziCount(SaveData.HishaSuziType.Migisokenbisha, 2);
        SaveData.SetCpuHishaSuziCount(SaveData.HishaSuziType.Nakabisha, 1);
        // Own games against the computer are 2 to 1, hence 66.67; everybody's are 1 to 3, hence
        // 75.00. With online set neither source has a game, and the gauge stands at 50.00 instead
        // of dividing by zero.
        Server.Execute("insert into rook_days (online, day, ibisha, furibisha) values (false, 20260101, 1, 3)");
        game.App.Scenes.Root!.Add(new IbifuriGauge(56, 600, online));

        Server.Away = true;
        Switch("opening.all");
        // A failed request leaves the own figures standing beside the notice, and the same button
        // asks again.
        Assert.True(game.Shows(own) && game.Shows("opening.failed"));
        Server.Away = false;
        Switch("opening.all");
        Assert.True(game.Shows(everybodys));
        Switch("opening.self");
        Assert.True(game.Shows(own));

        void Switch(string button)
        {
            game.Tap(button);
            game.Settle();
            game.Wait(.3);
        }
    }

    private static IEnumerable<string> Lines(Headless game)
    {
        game.Step();
        return game.Find<UiList>().Tree().OfType<UiText>().Select(static label => label.Text.ToString());
    }
}
