/*
 * Runs the shogi problem endpoints of the server through real player clients: play counts per
 * stage, progress rates and favourite lists. Each test makes its own players, posts updates, then
 * reads the stored result back through the matching Get call or a direct query. Several updates
 * are sent at once, so the totals also show that no concurrent write is lost.
 */
namespace Shogi.Server.Tests.Tsume;

public sealed class TsumeTests : ServerTest
{
    private const string Count = "/StageWinRate/UpdateStageWinRate", Favorites = "/TsumeFavorites/UpdateTsumeFavorites";

    [Fact]
    public async Task PlaysAreCountedForTheirStageAndComeBackInTheOrderAsked()
    {
        var players = await EightAtOnce(NewPlayer);
        // Only a positive lose counts as a loss: players 0 to 2 send 9 and the rest send -3 to -7,
        // which gives 3 losses in 8 plays.
        await Task.WhenAll(players.Select((player, i) => player.Call(Count, ("te", 1), ("tblName", "tbl_win_rate_3"), ("stageNumber", 57), ("lose", i < 3 ? 9 : -i))));
        await players[0].Call(Count, ("te", 2), ("tblName", "tbl_win_rate_5"), ("stageNumber", 12000), ("lose", 0));

        Assert.Equal([(3, 8)], await Counts("GetStageWinRate", ("stageNum", 57), ("tblName", "tbl_win_rate_3")));
        // Each pair is a table index and a stage: 2 reads tbl_win_rate_5 and 1 reads
        // tbl_win_rate_3. An unplayed stage and the malformed x both answer (0, 0), so the rows
        // stay in line with the request.
        Assert.Equal([(0, 1), (0, 0), (3, 8), (0, 0), (3, 8)], await Counts("GetMultipleStageWinRates", ("stageDataList", "2,12000_0,57_1,57_x_1,57")));
        Assert.Empty(await Counts("GetMultipleStageWinRates", ("stageDataList", "")));

        async Task<IEnumerable<(int, int)>> Counts(string action, params (string, object)[] fields) =>
            (await players[1].Call<StageWinRateJson>("/StageWinRate/" + action, fields)).stageWinRateList!.Select(static row => (row!.int01, row.int02));
    }

    [Fact]
    public async Task OnlyTheKnownTablesAndTheirStagesAreCounted()
    {
        var player = await NewPlayer();
        (string, int)[] wrong = [("accounts", 1), ("tbl_win_rate_1; drop table accounts", 1), ("tbl_win_rate_1", 2101), ("tbl_win_rate_3", 0), ("tbl_win_rate_7", 1)];
        foreach (var (table, stage) in wrong)
            await player.Refused(Count, ("te", 0), ("tblName", table), ("stageNumber", stage), ("lose", 1));
        Assert.Empty(await Server.Query<int>("select stage from tsume_plays"));
    }

    [Fact]
    public async Task ReachRatesFollowEachPlayersHighestStageAndAreAbsentUntilSomebodyHasSolvedOne()
    {
        var (far, near, idle) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        await Progress(idle, 0, 0, 0);
        Assert.Null((await Get(idle)).tsumeStageUserDataDto);

        await Progress(near, 99, 0, 0);
        await Progress(near, 100, 0, 0);
        // Eight equal updates for one player must still count as one player, and the lower 5 sent
        // next must not pull the highest stage down.
        await EightAtOnce(() => Progress(far, 250, 0, 99999));
        await Progress(far, 5, 0, 0);
        await Progress(far, 299, 0, 0);

        var rates = (await Get(idle)).tsumeStageUserDataDto!;
        Assert.Equal([22, 121, 121], [rates.stage_progress_1!.Count, rates.stage_progress_3!.Count, rates.stage_progress_5!.Count]);
        // Entry n is the share that reached stage n * 100. Stage 100 has both solvers, 200 only
        // far, and 300 nobody, as far stopped at 299. The idle player is left out of the division.
        Assert.Equal([100, 50, 0], rates.stage_progress_1[1..4]);
        Assert.Equal((0, 50), (rates.stage_progress_3[1], rates.stage_progress_5[120]));

        static Task<StageWinRateJson> Progress(Client player, int one, int three, int five) => player.Call<StageWinRateJson>(
            "/StageWinRate/UpdateUserTsumeStageProgress", ("generateId", player.Id), ("stageProgress1", one), ("stageProgress3", three), ("stageProgress5", five));
    }

    [Fact]
    public async Task FavouritesAreKeptForTheirOwnerAndBadListsChangeNothing()
    {
        var player = await NewPlayer();
        await player.Call(Favorites, Lists("5", "", "9"));
        await player.Call(Favorites, Lists("207_3_15", "12000", ""));
        // The last list has 4 + 4 + 3 = 11 entries, each valid alone, so it is refused for the
        // total.
        foreach (var bad in ((string, object)[][])[Lists("x", "", ""), Lists("2101", "", ""), Lists("1_2_3_4", "1_2_3_4", "1_2_3")]) await player.Refused(Favorites, bad);

        var kept = (await Get(player)).tsumeFavoritesDto!;
        // The second update replaced the first, and stages come back in numeric order, not text
        // order.
        Assert.Equal((4, "3_15_207", "12000", ""), (kept.favorites_num, kept.stage_1, kept.stage_3, kept.stage_5));
        Assert.Null((await Get(await NewPlayer())).tsumeFavoritesDto);

        static (string, object)[] Lists(string one, string three, string five) => [("stage_1", one), ("stage_3", three), ("stage_5", five)];
    }

    private static Task<TsumeShogiJson> Get(Client player) => player.Call<TsumeShogiJson>("/TsumeShogi/GetTsumeShogi", ("generate_id", player.Id));
}
