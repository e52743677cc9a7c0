/*
 * Tests the ranking, the monthly cup, the fountain and the content files behind the events. Games
 * reach the server in two ways: scripted players play them on the hub, or Games enters finished
 * ones directly. Players then report over HTTP with made-up scores, and the tests check that the
 * totals follow the games and not the reports. The clock is set by hand to cross days, months and
 * event limits, and eight requests at once show that a reward goes out once.
 */
using Shogi.Rules;
using Shogi.Server.Events;
using Shogi.Server.Storage;
using Shogi.Server.Tests.Hub;

namespace Shogi.Server.Tests.Events;

/// <summary>What games count for. The clock begins in a fortnight of the drawers.</summary>
public sealed class EventTests : HubTest
{
    private const string Check = "/UserEvent/CheckShiShiodoshiReward", Boost = "/UserEvent/PresentMaterial", Collect = "/CupEvent/ReceivedReward";

    private static readonly DateTime InTheFountain = new(2026, 4, 28, 20, 0, 0);

    [Fact]
    public async Task OnlyGamesOfStrangersOnTheHubCountAndEachOnce()
    {
        // These limits let a game of two moves count for the cup, one match suffice for its list
        // and four points fill a lap of the fountain.
        Server.EditContent("events/cup.json", static text => text.Replace("\"moves\": 20", "\"moves\": 2").Replace("\"matches\": 5", "\"matches\": 1"));
        Server.EditContent("events/fountain.json", static text => text.Replace("\"lap\": 120", "\"lap\": 4"));
        await Server.Stop();
        Server.Now = InTheFountain;
        await Server.Start();
        var (host, guest) = await Friends();
        await Win(host, guest);
        var (first, second) = await Strangers();
        await Win(first, second);
        // The liar has played nothing, and the friend has won a game that was arranged with
        // another player. Neither may gain from the reports that follow.
        var (winner, loser, friend, liar) = (As(first), As(second), As(host), await NewPlayer());

        foreach (var player in (Client[])[winner, loser, friend, liar])
        {
            await EightAtOnce(() => ReportWin(player));
            await EightAtOnce(() => ReportToCup(player));
        }
        // Eight reports of 500 wins come out as the one win that was played. The comma in "a,b" is
        // taken out of the name.
        Assert.Equal([(winner.Id, 1, 1, "ab")],
            (await Ranking(loser, daily: true)).rankingList!.Select(static row => (row.generate_id, row.score, row.score_daily, row.user_name)));
        Assert.Equal([(10, 1, 1), (0, 1, 2)], (await CupList(liar)).Select(static row => (row.get_point, row.play_count, row.rank_number)));
        // The winner brought 3 points and the loser 1.
        Assert.Equal(4, (await Fetch(liar)).shishiodoshiEventData!.now_point);
        // A boost is there for a win, and none of these three has one that counts.
        foreach (var player in (Client[])[loser, friend, liar]) await player.Refused(Boost);
        Assert.Equal(first.Account.Name, (await liar.Call<RankingCustomUserJson>("/Ranking/GetUserProfileList", ("generate_id", winner.Id))).userList!.Single().name);

        await first.AskRematch();
        await second.AskRematch();
        await ScriptedPlayer.Start(first, second);
        // The first game filled lap 1 with its 4 points, so those of the rematch go to lap 2.
        Assert.Equal(4, first.Game!.ShishiodoshiNowPoint);
        await Win(first, second);
        Assert.Equal(["1 1", "1 3", "2 1", "2 3"], await Server.Query<string>("select lap || ' ' || points from fountain_shares order by lap, points"));
    }

    [Fact]
    public async Task TheFountainHandsEachStepAndEachLapOverOnce()
    {
        Server.Now = InTheFountain;
        var (player, idler, crowd) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        await Games(player, Outcome.Won, 3);
        await Games(idler, Outcome.Won, 1);
        // Lap and points in the request are invented. The eight answers are taken together, so a
        // step handed out twice would show as a repeated kind.
        var checks = await EightAtOnce(() => player.Call<ShishiodoshiRewardJson>(Check, ("lap", 9), ("now_get_point", 999)));
        Assert.Equal([1, 3, 5], checks.SelectMany(static reply => reply.shishiodoshiRewardList!).Select(static row => row.item_type));
        var again = player with { Key = Tokens.New() };
        // With the same key the second call repeats the first answer and uses up no boost. Three
        // wins give three boosts, so two are left for the eight calls.
        Assert.Equal((await again.Post(Boost)).Json, (await again.Post(Boost)).Json);
        Assert.Equal(2, (await EightAtOnce(() => player.Post(Boost))).Count(static reply => reply.Error == ""));
        // Wins and boosts bring 3 points each. So far the player has 9 + 9 and the idler 3, and
        // the crowd's 99 fill the lap of 120 exactly. The player's next three wins therefore fall
        // into lap 2.
        await Games(crowd, Outcome.Won, 33);
        await Games(player, Outcome.Won, 3);

        var looked = (await Fetch(player)).shishiodoshiEventData!;
        // The total of 129 runs on over the laps, while the player's 9 are those of lap 2. Without
        // a key, fetching only looks and hands nothing over.
        Assert.Equal((129, 9, 0, null), (looked.now_point, looked.user_get_point, looked.reward_data!.lap_end_reward_get_count, looked.reward_data.shishiodoshiRewardList));
        // Key a collects, and its repetition gets the same answer. Key b is a new request, for
        // which nothing is left.
        foreach (var (key, kinds, laps) in ((char, int[], int)[])[('a', [1, 3, 3], 1), ('a', [1, 3, 3], 1), ('b', [], 0)])
        {
            var due = (await Fetch(player with { Key = new string(key, 16) })).shishiodoshiEventData!.reward_data!;
            Assert.Equal(kinds, due.shishiodoshiRewardList!.Select(static row => row.item_type));
            Assert.Equal(laps, due.lap_end_reward_get_count);
        }
        // One row is from the boost and one from key a. The answer to key b handed nothing over
        // and left no row.
        Assert.Equal([2], await Server.Query<int>("select count(*) from replies"));
        // The idler's 3 points in the full lap don't earn the reward for its end.
        Assert.Equal(0, (await Fetch(idler with { Key = new string('c', 16) })).shishiodoshiEventData!.reward_data!.lap_end_reward_get_count);
    }

    [Fact]
    public async Task TheCupsPrizeIsCollectedOnceInTheMonthAfterIt()
    {
        var (player, late, rare) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        await Games(player, Outcome.Lost, 2);
        await Games(player, Outcome.Won, 3);
        // This win is one move short of the 20 that the cup asks for and must not count.
        await Games(player, Outcome.Won, 1, moves: 19);
        await Games(late, Outcome.Drawn, 10);
        await Games(rare, Outcome.Won, 4);
        foreach (var entrant in (Client[])[player, late, rare]) await ReportToCup(entrant);
        // Three wins at 10 points equal ten draws at 3, so both share rank 1. The third player has
        // 40 points but 4 games, one too few to be listed.
        Assert.Equal([(30, 5, 1), (30, 10, 1)], (await CupList(rare)).Select(static row => (row.get_point, row.play_count, row.rank_number)));
        var april = ("event_id", (object)(await Fetch(player)).cupEventJson!.cupEventDto!.event_id);
        Server.Now = new DateTime(2026, 4, 30, 23, 59, 59);
        await player.Refused(Collect, april);

        Server.Now = Server.Now.AddSeconds(1);
        // Fetch shows the past month's cup as long as a prize waits there, and otherwise the
        // current one.
        async Task<int> MonthShown(Client to) => (await Fetch(to)).cupEventJson!.cupEventDto!.end_datetime.Month;
        Assert.Equal((4, 5), (await MonthShown(player), await MonthShown(rare)));
        // In May the April cup takes no more reports, though its prize can still be collected.
        await player.Refused("/CupEvent/UpdateUserData", april, ("user_name", ""), ("avatar", ""));
        Assert.Single(await EightAtOnce(() => player.Post(Collect, april)), static reply => reply.Error == "");
        // Having collected, the player sees the May cup, while the other one still has the April
        // prize to fetch.
        Assert.Equal((5, 4), (await MonthShown(player), await MonthShown(late)));
        // The prize can be collected until the end of the following month, so on 1 June it is
        // gone.
        Server.Now = new DateTime(2026, 6, 1);
        await late.Refused(Collect, april);
    }

    [Fact]
    public async Task AGameCountsForCupAndRankingThoughItsReportNeverComes()
    {
        var player = await NewPlayer();
        // Name and icon sent here are what cup and ranking show as long as no report has come.
        await player.Call("/Online/UpdateOnline2", ("name", "Aoi"), ("rank", 0), ("rate", 250), ("count_all", 0), ("count_win", 0), ("win_consective", 0), ("tactics", 0),
            ("log_battle", ""), ("icon", "figure"), ("battle_card", 1));
        Server.Now = new DateTime(2026, 4, 30, 23, 50, 0);
        await Games(player, Outcome.Won, 4);
        // The end of the game is taken before midnight. The win is stored after it, in May, and
        // must still count for 30 April.
        long end = Server.Get<ServerClock>().Stamp;
        Server.Now = Server.Now.AddMinutes(20);
        // The database was away when this one ended.
        await Server.Get<Database>().Write(sql => Server.Get<EventGames>().Note(sql, player.Account, Outcome.Won, 60, 0, end));

        var april = (await Fetch(player)).cupEventJson!;
        var own = april.userCupEventDto!;
        Assert.Equal((4, 50, 5, 1, "Aoi", "figure"), (april.cupEventDto!.end_datetime.Month, own.get_point, own.play_count, own.rank_number, own.user_name, own.avatar));
        var row = (await Ranking(player, daily: true, new DateTime(2026, 4, 30))).myRanking!;
        // Four wins and the one stored late make five. The country is empty, as it comes with a
        // report alone.
        Assert.Equal((5, 5, "Aoi", ""), (row.score, row.score_daily, row.user_name, row.country));
        await ReportWin(player);
        await ReportToCup(player);
        row = (await Ranking(player, daily: false, new DateTime(2026, 4, 30))).myRanking!;
        // The late report changes name and country but adds nothing to the score.
        Assert.Equal((5, "ab", "English"), (row.score, row.user_name, row.country));
        // The report went to the May cup, where no game has been played, so it creates no entry
        // there.
        Assert.Empty(await CupList(player));
        await player.Call(Collect, ("event_id", april.cupEventDto.event_id));
    }

    [Fact]
    public async Task ASwitchKeepsWinsOutOfTheRankingForGood()
    {
        var player = await NewPlayer();
        // The ranking is closed in the first round and open in the second. Two games are won in
        // each, and the score must end at 2, not 4.
        foreach (int open in (int[])[0, 1])
        {
            await Server.Stop();
            // The text still holds the opposite value, which is looked for and turned round. The
            // server reads its settings at the start, hence the stop before.
            Server.EditContent("settings.json", text => text.Replace($"\"id\": 19, \"int1\": 1, \"int2\": {1 - open}", $"\"id\": 19, \"int1\": 1, \"int2\": {open}"));
            await Server.Start();
            await Games(player, Outcome.Won, 2);
            await ReportWin(player);
            Assert.Equal(open * 2, (await Ranking(player, daily: true)).myRanking?.score ?? 0);
        }
    }

    [Fact]
    public async Task AWinCountsForItsOwnDayAndMonthsOutliveTheirDays()
    {
        var (early, late) = (await NewPlayer(), await NewPlayer());
        await Games(early, Outcome.Won, 3);
        Server.Now = Server.Now.AddDays(1);
        await Games(early, Outcome.Won, 1);
        await Games(late, Outcome.Won, 2);
        await ReportWin(early);
        await ReportWin(late);
        await early.Call("/Ranking/UpDateRankingNameList", ("userName", "<Early>"));
        // The daily list is sorted by the wins of that day, so two beat one although the month's
        // total is 4 to 2. The angle brackets are taken out of the name.
        Assert.Equal([("ab", 2, 2), ("Early", 4, 1)], (await Ranking(late, daily: true)).rankingList!.Select(static row => (row.user_name, row.score, row.score_daily)));

        Server.Now = Server.Now.AddDays(200);
        await Server.Tidy();
        var april = await Ranking(late, daily: false, new DateTime(2026, 4, 1));
        // After 200 days the totals of the month must have outlived the clean-up. The last 2 is
        // the asking player's own row.
        Assert.Equal([4, 2, 2], april.rankingList!.Append(april.myRanking!).Select(static row => row.score));
        await Server.Command("block", early.Id);
        // Blocking takes a player out of past rankings as well.
        Assert.Single((await Ranking(late, daily: false, new DateTime(2026, 4, 1))).rankingList!);
    }

    [Theory]
    [InlineData("drawers", "713, 593", "99999, 593", "set 1")]
    [InlineData("drawers", "\"zevovu\": [ 1, 1, 1 ]", "\"zevovu\": [ 1 ]", "25 drawers")]
    [InlineData("drawers", "\"version\": 1", "\"version\": 1, \"picture\": \"news_se\"", "events/drawers.json, picture")]
    [InlineData("fountain", "\"lap\": 120", "\"lap\": 0", "lap")]
    [InlineData("fountain", "\"kind\": 3", "\"kind\": 2", "step 2")]
    [InlineData("cup", "\"rank\": 3", "\"rank\": 1", "twice")]
    public async Task AMistakeInTheContentStopsTheStart(string file, string right, string wrong, string named)
    {
        await Server.Stop();
        Server.EditContent($"events/{file}.json", text => text.Replace(right, wrong));
        // The message must name the faulty place, so that whoever edits the content can find it.
        Assert.Contains(named, (await Assert.ThrowsAsync<ContentException>(Server.Start)).Message);
    }

    private static async Task Win(ScriptedPlayer first, ScriptedPlayer second)
    {
        await Play(first, second, "7g7f 3c3d");
        // After a rematch the resignation of the earlier game is still in Heard. So the count is
        // taken first, and the wait is for one more.
        int heard = first.Heard.Count(static command => command.commandType == CommandType.Resign);
        await second.Resign();
        await first.Until(() => first.Heard.Count(static command => command.commandType == CommandType.Resign) > heard);
    }

    /// <summary>
    /// Gives the HTTP side the same account that the scripted player uses on the hub.
    /// </summary>
    private Client As(ScriptedPlayer player) => Stranger with { Id = player.Account.Id, Secret = player.Account.Secret };

    private static Task<UserEventMasterJson> Fetch(Client player) =>
        player.Call<UserEventMasterJson>("/UserEvent/GetUserEventMaster", ("active_type", -1), ("app_ver", "5.9.0"));

    /// <summary>
    /// The scores are made up on purpose, and the server has to count for itself.
    /// </summary>
    private static Task<RankingJson> ReportWin(Client player) =>
        player.Call<RankingJson>("/Ranking/InsertRankingList2", ("user_name", "a,b"), ("score", 500), ("score_daily", 500), ("country", "English"));

    /// <summary>
    /// The cup's id is the number of the current month, so a report made after midnight on the last
    /// day goes to the next cup.
    /// </summary>
    private Task<UserCupEventJson> ReportToCup(Client player) => player.Call<UserCupEventJson>("/CupEvent/UpdateUserData",
        ("event_id", Period.OfMonth(Server.Now).Number), ("user_name", "x"), ("avatar", ""), ("play_count", 99), ("get_point", 999));

    private async Task<List<UserCupEventDto>> CupList(Client player) =>
        (await player.Call<CupEventRankingJson>("/CupEvent/GetRankingCupEvent", ("event_id", Period.OfMonth(Server.Now).Number))).rankingCupEventDtoList!;

    /// <summary>
    /// The server expects a space between date and time, where the sortable format writes a T.
    /// </summary>
    private Task<RankingJson> Ranking(Client player, bool daily, DateTime? time = null) =>
        player.Call<RankingJson>("/Ranking/GetRankingList", ("dateTimeString", $"{time ?? Server.Now:s}".Replace('T', ' ')), ("getType", daily ? 1 : 0));

    /// <summary>
    /// Enters finished games without playing them. The default of 60 moves is well above the cup's
    /// minimum.
    /// </summary>
    private Task Games(Client player, Outcome outcome, int count, int moves = 60) => Server.Games(player.Account, outcome, count, moves);
}
