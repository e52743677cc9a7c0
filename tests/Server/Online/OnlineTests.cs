/*
 * Plays games between scripted players on the hub and checks what the HTTP side tells about them:
 * who is online, ratings of opponents, opening figures, the way back into a game and the choice of
 * a hub. The players act on the hub through ScriptedPlayer, while Account.Info and the Client
 * calls ask the server over HTTP. Some tests write the hub tables directly, to set up hubs that do
 * not run here.
 */
using System.Net;
using Shogi.Server.Hub;
using Shogi.Server.Tests.Hub;

namespace Shogi.Server.Tests.Online;

public sealed class OnlineTests : HubTest
{
    [Fact]
    public async Task OthersSeeTheLastProfileWithAHarmlessNameAndWhoIsOnline()
    {
        var (player, other) = (await Player("a,<b>\n😀", 20, 1449), await NewPlayer());
        await player.Join();
        // The comma, the angle brackets and the line break are dropped, while the emoji stays
        // whole although it takes two chars.
        Assert.Equal("ab😀", player.Member.Name);
        await Server.Get<Heartbeat>().Beat();
        // One player with 1449 counts in the seventh of fifteen bands. The figures are read after
        // Beat has run.
        Assert.Equal("000000100000000", string.Concat((await other.Call<OnlineStatusJson>("/Online/GetOnlineStatus")).list!.Select(static band => band.num)));
        // Asking for Info with another rate also reports it, so the profile below shows 1500 and
        // no longer 1449.
        await (player.Account with { Rate = 1500 }).Info(Server.Address);
        // The player registered just before other, so its number is one lower. If the profile is
        // missing, the default pair makes the comparison fail.
        Assert.Equal(("ab😀", 1500), (await other.Call<UserProfileJson>("/User/GetProfileData", ("user_id", other.Account - 1))).userProfileDto is { } seen ? (seen.user_name, seen.rate) : default);
        await other.Refused("/User/GetProfileData", ("user_id", other.Account));
    }

    [Fact]
    public async Task AGameGivesOneRatingEachCountsForTheOpeningsAndIsKeptNinetyDays()
    {
        var (first, second) = await Strangers();
        string playId = first.Member.RoomId + "_1";
        Task Rate(ScriptedPlayer player, int type) => player.Account.Call<MessagePackObjectBase>(Server.Address, "/Online/SendRating", ("send_type", type), ("play_id", playId));
        await Play(first, second, "7g7f 3c3d 6g6f 8c8d 2h6h 8d8e 8h7g 7a6b");
        // The game still runs, so a rating is refused until second has resigned.
        await Assert.ThrowsAsync<InvalidOperationException>(() => Rate(first, 0));
        await second.Resign();
        await Rate(first, 0);
        await Rate(first, 1);
        // Somebody who did not sit in the game may not rate it.
        await Assert.ThrowsAsync<InvalidOperationException>(async () => await Rate(await Player(), 1));
        // The rating hangs on the record of the opponent: first sent it, and second's name comes
        // back.
        Assert.Equal([second.Account.Name], await Server.Query<string>("select name from opponent_ratings r join online_records o on o.id = r.record_id where good"));

        var info = await first.Account.Info(Server.Address);
        Assert.Equal((1, 1, 1), (info.allSenkeiCount, info.favoriteSenkeiInfoList![0].count, info.highwinSenkeiInfoList![0].win));
        // A record keeps its openings as ids joined by commas, so the id has to be one of the
        // parts and not the whole text.
        Assert.Contains($"{info.highwinSenkeiInfoList[0].senkei_id}", (await Server.Query<string>("select senkei_id from online_records where play_order = 0")).Single().Split(','));
        info = await second.Account.Info(Server.Address);
        // The game counts for second as well, but gives no favourite opening.
        Assert.Equal((1, 0), (info.allSenkeiCount, info.favoriteSenkeiInfoList!.Count));
        Server.Now = Server.Now.AddDays(91);
        await Server.Tidy();
        Assert.Empty(await Records());
        Assert.True((await first.Comeback()).NoGame);
    }

    [Fact]
    public async Task MaintenanceStopsNewGamesButLetsPlayersBackIntoRunningOnes()
    {
        var ((first, second), late) = (await Friends(), await Player());
        await Server.Command("maintenance", "on", "soon");
        Assert.Equal("closed", (await Assert.ThrowsAsync<HubException>(() => late.Join())).Message);
        await first.Comeback();
        await Play(first, second, "7g7f");

        // Their own way back stays open until the game is over, and nothing else does.
        async Task<IEnumerable<string>> Open(ScriptedPlayer player)
        {
            // Posts to each route with the secret alone and no fields. Any answer but 503 counts
            // as open, even an error about the missing fields, and each reply must carry the
            // maintenance header.
            var client = Stranger with { Secret = player.Account.Secret };
            List<string> open = [];
            foreach (string path in Server.Get<Routes>().All.Select(static route => route.Path))
            {
                var reply = await client.Post(path);
                Assert.Equal("true", reply.Header(Protocol.MaintenanceHeader));
                if (reply.Status != HttpStatusCode.ServiceUnavailable) open.Add(path);
            }
            return open.Order(StringComparer.Ordinal);
        }
        // The stage of the game may reach the table a little after the move, so the test waits for
        // it before asking which paths are open.
        await Eventually(async () => (await Server.Query<int>("select stage from hub_games")).Single() == 1);
        Assert.Equal(["/Online/GetOnlineInfoList", "/UserEvent/GetUserEventMaster"], await Open(second));
        Assert.Equal(1, (await second.Account.Info(Server.Address)).server_no);
        Assert.Empty(await Open(late));
        await first.Resign();
        Assert.Empty(await Open(second));

        // A rematch is a new game.
        await first.AskRematch();
        await second.AskRematch();
        await Task.WhenAll(first.Line.WaitForDisconnect(), second.Line.WaitForDisconnect());
        // The one row is the finished game. A second would mean that the rematch had begun.
        Assert.Single(await Server.Query<int>("select stage from hub_games"));
    }

    [Fact]
    public async Task StrangersGoToTheFullestLivingHubWithRoomAndFriendsToTheFirst()
    {
        await Server.Stop();
        // Without a hub of its own the server has none to offer, which gives mst_server_no 0. Only
        // the rows inserted below then decide.
        Server.Options = Server.Options with { Hub = 0 };
        await Server.Start();
        var player = await Player();
        Assert.Equal(0, (await player.Account.Info(Server.Address)).mst_server_no);
        long now = Server.Get<ServerClock>().Stamp;
        await Server.Execute("""
            delete from hubs;
            insert into hubs (number, address, alive_at, players, bands)
            values (1, 'a', @now - 60, 900, '900'), (2, 'b', @now, 5, '5'), (3, 'c', @now, 70, '70'), (4, 'd', @now, @Capacity, '')
            """, new { now, HubDirectory.Capacity });
        var info = await player.Account.Info(Server.Address);
        // Hub 1 has the most players but was last alive 60 seconds ago, and hub 4 is full. Of the
        // two left, strangers get hub 3 with 70 players and friends hub 2, the lowest number.
        Assert.Equal((3, 2), (info.mst_server_no, info.friend_server_no));
        Assert.Equal([(2, "b"), (3, "c")], info.hubs);

        // The player's last game was on the dead hub and runs no more.
        await Server.Execute("insert into hub_seats (account_id, hub, play_id) select id, 1, 'room_1' from accounts");
        info = await player.Account.Info(Server.Address);
        // Number 1 now comes with address b, that of the living hub 2, so a client that looks for
        // its old hub finds one that answers.
        Assert.Equal((0, 1, (1, "b")), (info.server_no, info.server_no_result, info.hubs![0]));
    }
}
