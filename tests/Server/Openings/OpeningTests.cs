/*
 * Checks how games turn into opening figures, rook styles and lists of games. Games of the hub
 * enter through Store, which calls OpeningStore inside a database write, and games against the
 * computer enter through the InsertGameNormal2 endpoint. Rates, Rooks and Games then read the
 * figures back over HTTP. The two kinds are counted apart, and id 0 stands for the sum of all
 * games.
 */
using Shogi.Rules;
using Shogi.Server.Openings;
using Shogi.Server.Storage;

namespace Shogi.Server.Tests.Openings;

public sealed class OpeningTests : ServerTest
{
    private const string Online = "/SenkeiRate/GetSenkeiRateList";

    [Fact]
    public async Task AGameOfTheHubCountsOnceForEachSeatWithWhatItsMovesShow()
    {
        Client[] seats = [await NewPlayer(), await NewPlayer()];
        var start = new GameProgram().kyokumen;
        // A fourth-file rook against a static one, until a pawn is taken.
        var moves = KifuUtility.StringToLegalKifu("7776FU3334FU6766FU8384FU2868HI8485FU5948OU8586FU8786FU", start);
        // Eight runs store the same two seats at once, and each seat may count only once.
        await EightAtOnce(async () =>
        {
            foreach (int side in (int[])[0, 1]) await Store("room_1", seats[side], PlayedOpenings.Of(start, moves, side, won: side == 0));
            return true;
        });
        // Too short to tell a rook's style.
        await Store("room_2", seats[0], PlayedOpenings.Of(start, moves[..5], 0, won: false));

        // Id 0 counts three seats, two of room_1 and one of room_2, with one win. Opening 46
        // belongs to side 0 alone, once in each room, so it has two games and one win.
        Assert.Equal([(0, 3, 1), (46, 2, 1)], await Rates(seats[1], Online, 0));
        Assert.Equal((1, 1), await Rooks(seats[1], "/Ibifuri/GetIbifuriList"));
        Assert.Empty(await Rates(seats[1], "/SenkeiRate/GetCPUSenkeiRateList", 0));
        Assert.Equal((0, 0), await Rooks(seats[1], "/Ibifuri/GetCpuIbifuriList"));
    }

    [Fact]
    public async Task GamesAgainstTheComputerCountWithTheIdsThatExistEachOnce()
    {
        var player = await NewPlayer();
        (int Level, int Result, int Static, string Ids)[] games = [(3, 0, 0, "46,264,46,0,217,x"), (0, 1, 0, "46"), (0, 2, 1, ""), (5, 0, -1, ""), (-1, 0, 1, "46")];
        foreach (var game in games)
        {
            await player.Call("/GameHistory/InsertGameNormal2",
                ("generate_id", player.Id), ("level", game.Level), ("timelimit", 0), ("result", game.Result), ("play_count", 80), ("play_time", 300), ("finish_type", 0),
                ("debug", 0), ("sub_int", 0), ("sub_string", ""), ("app_ver", "5.9.0"), ("teai", 0), ("is_ibisha", game.Static), ("senkei_data", game.Ids));
        }
        // The game with level -1 is left out, so four games remain, with wins in the first and the
        // fourth. Opening 46 has the first two games, of which one was won.
        Assert.Equal([(0, 4, 2), (46, 2, 1), (264, 1, 1)], await Rates(player, "/SenkeiRate/GetCPUSenkeiRateList", 29));
        // Static 1 occurs once and 0 twice among the games that count. The -1 of the fourth game
        // adds to neither side.
        Assert.Equal((1, 2), await Rooks(player, "/Ibifuri/GetCpuIbifuriList"));
        Assert.Empty(await Rates(player, Online, 0));
    }

    [Fact]
    public async Task DayZeroSumsAllThatIsKeptAndAPeriodHasARowADay()
    {
        var player = await NewPlayer();
        var today = new DateTime(2031, 3, 10, 0, 5, 0);
        // One game for each edge: 91 days is too old to be kept, 30 is kept but outside a period
        // of 29, and 29 is just inside. Only the game of yesterday is won.
        foreach (int age in (int[])[91, 30, 29, 1])
        {
            Server.Now = today.AddDays(-age);
            await Store($"room_{age}", player, new([46], true, Won: age == 1));
        }
        Server.Now = today;
        await Server.Tidy();

        // Three games are left after Tidy, and the sum carries the date of today at midnight.
        Assert.Equal(["0 3 1 2031/03/10 00:00:00", "46 3 1 2031/03/10 00:00:00"], await Rows(0));
        // 29 days before 10 March is 9 February. The game of 8 February is missing here, and days
        // without games have no row.
        Assert.Equal(["0 1 0 2031/02/09 00:00:00", "46 1 0 2031/02/09 00:00:00", "0 1 1 2031/03/09 00:00:00", "46 1 1 2031/03/09 00:00:00"], await Rows(29));
        Assert.Equal(["room_1", "room_29", "room_30"], await Games(player, 46));
        Assert.Equal((0, 3), await Rooks(player, "/Ibifuri/GetIbifuriList"));

        async Task<IEnumerable<string>> Rows(int day) =>
            (await player.Call<SenkeiRateJson>(Online, ("day", day))).senkeiRateList!.Select(row => $"{row.senkei_id} {row.count} {row.win} {row.insert_date}");
    }

    [Fact]
    public async Task TheGamesOfAFormationComeNewestFirstEachOnceAndNotAllOfThem()
    {
        Client[] seats = [await NewPlayer(), await NewPlayer()];
        await Server.Get<Database>().Write(async sql =>
        {
            // Both seats store each game, but the list must name it once. Game 302 alone has
            // opening 20.
            for (int game = 1; game <= 302; game++)
                foreach (var seat in seats) await Server.Get<OpeningStore>().AddOnlineGame(sql, $"room_{game}", seat.Account, new([game == 302 ? 20 : 44], false, false));
        });
        // Opening 44 has games 1 to 301. The list stops at 300, so the oldest one falls off.
        Assert.Equal(Enumerable.Range(2, 300).Reverse().Select(game => $"room_{game}"), await Games(seats[0], 44));
        Assert.Empty(await Games(seats[0], 46));
    }

    [Fact]
    public async Task ReportsChangeNoFigureAndOnlyTheFirstOfOnesOwnGameIsKept()
    {
        var (player, other) = (await NewPlayer(), await NewPlayer());
        await Store("room_1", player, new([46], true, Won: false));
        // Only the third report is kept: other did not play room_1, nobody played made_up, and the
        // report with 1600 comes second.
        await Report(other, "room_1", 1400);
        await Report(player, "made_up", 1450);
        await Report(player, "room_1", 1500);
        await Report(player, "room_1", 1600);
        await player.Call<SenkeiRateJson>("/SenkeiRate/Send", ("sendSenkeiData", "201,5"), ("win", 1));

        Assert.Contains("\"rate\":1500,", Assert.Single(await Server.Query<string>("select report from opening_games")));
        // Neither the win nor the ids 201 and 5 that the client sent show up. The figures still
        // come from the stored game alone.
        Assert.Equal([(0, 1, 0), (46, 1, 0)], await Rates(player, Online, 0));
        Assert.Empty(await Games(player, 5));

        static Task Report(Client by, string game, int rate) => by.Call<SenkeiJson>("/Senkei/Send",
            ("generate_id", by.Id), ("generate_id_enemy", "x"), ("rate", rate), ("rate_enemy", 1500), ("play_id", game), ("result", 0), ("senkei_id_1", 5), ("senkei_id_2", 0),
            ("senkei_id_3", 0), ("kakoi_id_1", 201), ("kakoi_id_2", 0), ("kakoi_id_3", 0), ("ibifuri", 0), ("ibifuri_enemy", 0), ("ibifuri_type", 0));
    }

    private static async Task<IEnumerable<(int Id, int Games, int Wins)>> Rates(Client player, string path, int day) =>
        (await player.Call<SenkeiRateJson>(path, ("day", day))).senkeiRateList!.Select(static row => (row.senkei_id, row.count, row.win));

    private static async Task<(int Static, int Ranging)> Rooks(Client player, string path)
    {
        // Single also checks that the reply holds exactly one row, even when no game has been
        // counted.
        var row = Assert.Single((await player.Call<IbifuriJson>(path)).ibifuriList!);
        return (row.ibisha, row.furibisha);
    }

    private static async Task<IEnumerable<string?>> Games(Client player, int id) =>
        (await player.Call<SenkeiJson>("/Senkei/GetSenkeiIdList", ("senkei_id", id))).senkeiList!.Select(static row => row.play_id);

    /// <summary>
    /// Returns the task of the write, which callers must await before they read any figure. Storing
    /// the same room and player again adds nothing.
    /// </summary>
    private Task Store(string playId, Client player, PlayedOpenings played) =>
        Server.Get<Database>().Write(sql => Server.Get<OpeningStore>().AddOnlineGame(sql, playId, player.Account, played));
}
