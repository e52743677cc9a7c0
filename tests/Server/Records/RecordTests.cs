/*
 * Checks how stored games are found again: by player, name, opening, play id and record number.
 * One test plays a real game on the hub, while most others put games in with Server.Player and
 * Server.Game, which is quicker for long lists. Ask sends each query to an OnlineRecord action and
 * fills in the usual limits. Each game has one record for each side, so many checks are about
 * which side comes back and that a game is not listed twice.
 */
using Shogi.Server.Tests.Hub;

namespace Shogi.Server.Tests.Records;

public class RecordTests : HubTest
{
    /// <summary>
    /// Adds each usual field only if the caller has not given one of that name, so a test can
    /// override a limit without sending it twice.
    /// </summary>
    private static async Task<List<OnlineRecordDto>> Ask(Client client, string action, params (string Name, object Value)[] fields) =>
        (await client.Call<OnlineRecordJson>("/OnlineRecord/" + action, [.. fields, .. Usual.Where(usual => fields.All(field => field.Name != usual.Name))])).onlineRecordList!;

    private static (string Name, object Value)[] Usual => [("days", 90), ("page", 0), ("komaoti_type_max", 17)];

    [Fact]
    public async Task BothPlayersFindTheirSideOfAGameAndAThirdFindsItByNameAndByOpening()
    {
        var (first, second) = await Friends();
        await Play(first, second, "7g7f 3c3d 6g6f 8c8d 2h6h");
        await second.Resign();
        // The resignation has to have come through to first before the records are read.
        await first.Hear(CommandType.Resign);

        foreach (var (player, other, result) in new[] { (first, second, 0), (second, first, 1) })
        {
            // The list of ids may hold an unknown one and end in a comma. Each id has _0 after it.
            var own = Assert.Single(await Ask(Stranger with { Secret = player.Account.Secret }, "GetOnlineRecordListGenerateIDHst", ("generateIdHstJoin", $"old_0,{player.Account.Id}_0,")));
            Assert.Equal((player.Account.Id, player.Account.Name, other.Account.Id, other.Account.Name), (own.generate_id, own.name, own.generate_id_enemy, own.name_enemy));
            // Result 0 is the winner's and 1 the loser's view. Lists leave the moves out, so kifu
            // is empty although five were played.
            Assert.Equal((player.Side, result, 5, "", $"{Server.Now:s}"), (own.play_order, own.result, own.play_count, own.kifu, own.insert_datetime));
        }

        var third = await NewPlayer();
        // The case of the letters makes no difference, and the record found is second's own side.
        var named = Assert.Single(await Ask(third, "GetOnlineRecordListMatchName", ("name", "hANA")));
        Assert.Equal((second.Account.Id, 1), (named.generate_id, named.play_order));
        Assert.Equal(named.id, Assert.Single(await Ask(third, "GetOnlineRecordListDays", ("generate_id", second.Account.Id))).id);
        string game = Assert.Single((await third.Call<SenkeiJson>("/Senkei/GetSenkeiIdList", ("senkei_id", 46))).senkeiList!).play_id!;
        // The unknown play id is skipped. Of the two sides only first's is returned, because only
        // first built opening 46.
        var built = Assert.Single(await Ask(third, "GetOnlineRecordPlayIdList", ("play_id_list", game + ",unknown"), ("senkei_id", 46)));
        Assert.Equal(first.Account.Id, built.generate_id);
        // The game exists, but an opening that neither side played finds nothing.
        Assert.Empty(await Ask(third, "GetOnlineRecordPlayIdList", ("play_id_list", game), ("senkei_id", 4)));
        // Asked for by its id, a record does carry its moves.
        Assert.Equal(first.Kifu, Assert.Single(await Ask(third, "GetOnlineRecordKifuListAddPlatform", ("id", built.id))).kifu);
        var rate = Assert.Single((await third.Call<SenkeiRateJson>("/SenkeiRate/GetSenkeiRateList", ("day", 0))).senkeiRateList!, static row => row.senkei_id == 46);
        Assert.Equal((1, 1), (rate.count, rate.win));
        // play_order picks the side, so this is the same record as the one found by name.
        var side = Assert.Single(await Ask(third, "GetOnlineRecordPlayIDOnlyList", ("play_id", game), ("play_order", 1)));
        Assert.Equal((named.id, first.Kifu), (side.id, side.kifu));
        Assert.Equal("only the hub stores games", await third.Refused("/OnlineRecord/Send", ("play_id", "mine")));
    }

    [Fact]
    public async Task ListsComeInPagesFromTheNewestWithinTheirDaysAndHandicaps()
    {
        var (client, old, now, rival) = (await NewPlayer(), await Server.Player("old", "A"), await Server.Player("now", "A"), await Server.Player("rival", "B"));
        List<string> games = [await Server.Game(old, rival)];
        Server.Now = Server.Now.AddDays(2);
        // Here both build the opening.
        for (int i = 0; i < 31; i++) games.Insert(0, await Server.Game(now, rival, kifu: "7776FU3334FU6766FU4344FU2868HI8242HI"));
        // The game with teai 14 is left out of the expected list on purpose: it shows whether the
        // limit on handicaps works.
        await Server.Game(now, rival, kifu: "5948OU", teai: 14);

        async Task<List<string>> Pages(string action, params (string, object)[] fields)
        {
            var (one, two) = (await Ask(client, action, fields), await Ask(client, action, [.. fields, ("page", 1)]));
            // 32 games make a full page of 30 and a rest of two.
            Assert.Equal(30, one.Count);
            return [.. one.Concat(two).Select(static game => game.play_id!)];
        }
        // now_0 is given twice but doubles no game, and the limit of 13 shuts out the last one.
        Assert.Equal(games, await Pages("GetOnlineRecordListGenerateIDHst", ("generateIdHstJoin", "old_0,now_0,now_0,"), ("komaoti_type_max", 13)));
        // Here the usual limit of 17 lets the handicap game in as the newest, and the range drops
        // it. The oldest game is two days old and so outside the single day.
        Assert.Equal(games[..31], (await Pages("GetOnlineRecordListDays", ("generate_id", "rival"), ("days", 1)))[1..]);
        // Both sides have opening 46 in 31 of these games, and still each comes once.
        Assert.Equal(games, await Pages("GetOnlineRecordPlayIdList", ("play_id_list", string.Join(',', games)), ("senkei_id", 46)));
        Assert.Empty(await Ask(client, "GetOnlineRecordListGenerateIDHst", ("generateIdHstJoin", ",")));

        Server.Now = Server.Now.AddDays(89);
        await Server.Tidy();
        // The game of old is now 91 days old and gone. The player now has 32 games but is listed
        // once.
        Assert.Equal(["now"], (await Ask(client, "GetOnlineRecordListMatchName", ("name", "a"))).Select(static game => game.generate_id));
    }

    [Fact]
    public async Task ANameIsMatchedByItsBeginningAsPlainTextAndNeverCrowdedOut()
    {
        var (client, rival) = (await NewPlayer(), await Server.Player("rival", "-"));
        foreach (string name in (string[])["Ken", "a_b", "axb", "a\\b", "あおい", "あおば", "あか", "Émile", "🐢かめ"]) await Server.Game(await Server.Player(name, name), rival, kifu: "");
        async Task<string> Found(string name) => string.Join(' ', (await Ask(client, "GetOnlineRecordListMatchName", ("name", name))).Select(static game => game.name));

        // The signs _ and % and the backslash stand for themselves, so a_ does not find axb. "おい"
        // finds nothing, being only the end of a name, and of two matches the newer comes first.
        foreach (var (typed, found) in new[] { ("a_", "a_b"), ("%", ""), ("a\\", "a\\b"), ("' or ''='", ""), ("あお", "あおば あおい"), ("おい", ""), ("é", "Émile"), ("🐢", "🐢かめ") })
            Assert.Equal(found, await Found(typed));

        var busy = await Server.Player("busy", "Kenji");
        // Kenji plays all 31 games, each against a new name, so 33 names now begin with Ken.
        for (int i = 0; i < 31; i++) await Server.Game(busy, await Server.Player($"k{i}", $"Kent{i}"), kifu: "");
        string[] kens = (await Found("ken")).Split(' ');
        // Of the 30 places Kenji takes only one in spite of his many games. Ken, the exact match,
        // keeps a place although his game is the oldest.
        Assert.Equal((30, 1, "Ken"), (kens.Length, kens.Count(static name => name == "Kenji"), kens[^1]));
    }

    [Fact]
    public async Task ADeletedAccountLeavesItsOpponentTheGameAndNothingOfItself()
    {
        var (stays, goes) = (await NewPlayer(), await NewPlayer());
        await Server.Game(await Server.Player(stays.Id, "Stays"), await Server.Player(goes.Id, "Goes", 7, "1_1"), loser: null);
        await goes.Call("/User/SendOfferDeleteAccount");
        // The account and its name go when Tidy runs eight days after the request.
        Server.Now = Server.Now.AddDays(8);
        await Server.Tidy();
        var game = Assert.Single(await Ask(stays, "GetOnlineRecordAllKifuList", ("generate_id", stays.Id)));
        // With no loser the result is 2. The moves stay for the opponent, while id, name and
        // avatar of the deleted player come back empty.
        Assert.Equal((2, TestRecords.FourthFile, "", "", ""), (game.result, game.kifu, game.generate_id_enemy, game.name_enemy, game.avatar_enemy));
        Assert.Equal(["stays"], await Server.Query<string>("select name_key from record_names"));
    }

    [Fact]
    public async Task ADeveloperReadsRecordsAndReportedGamesByTheirNumbers()
    {
        var developer = await NewPlayer();
        await Server.Command("debug", developer.Id, "on");
        await Server.Game(await Server.Player("a", "A"), await Server.Player("b", "B"));
        // The one game made two records. Number 3 does not exist and is passed over.
        Assert.Equal(["B", "A"], (await Ask(developer, "GetOnlineRecordListID", ("idJoin", "1,2,3"))).Select(static game => game.name));
        await developer.Call("/GameHistory/InsertKifu2",
        [
            ("kifu", "7776FU"), ("tsumi_info", ""), ("sub_string", ""), ("app_ver", ""),
            .. "level result play_count play_time play_order play_unique oute_count matta_use tsumi_max debug sub_int teai".Split(' ').Select(static (name, i) => (name, (object)(i + 1))),
        ]);
        int id = (await Server.Query<int>("select id from history where action = 'InsertKifu2'")).Single();
        var game = Assert.Single((await developer.Call<HistoryKifuJson>("/OnlineRecord/GetHistoryKifuList", ("id", id))).historyKifuList!);
        Assert.Equal((id, "7776FU", 1, 4, 7), (game.id, game.kifu, game.level, game.play_time, game.oute_count));
    }
}
