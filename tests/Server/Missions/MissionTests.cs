/*
 * Checks the daily missions, their exchange and clearing, the beginner missions that stand in for
 * them at first, and the checks on the content files at the start. Most calls go through a Client
 * to the running server, and Fetch and Daily read the state back after each change. Server.Now is
 * set by hand, because the daily list depends on the date and the beginner missions on the time
 * since the account began.
 */
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Shogi.Server.Missions;
using static Shogi.Wire.DailyMissionDto;

namespace Shogi.Server.Tests.Missions;

public sealed class MissionTests : ServerTest
{
    private const string Change = "/DailyMission/ChangeMission";

    private static Task<UserEventMasterJson> Fetch(Client player, int type = -1) => player.Call<UserEventMasterJson>("/UserEvent/GetUserEventMaster", ("active_type", type));

    private static async Task<List<DailyMissionDto>> Daily(Client player) => (await Fetch(player)).dailyMissionDtoList!;

    [Fact]
    public async Task EachDayHasThreeOtherMissionsThatStayUntilMidnightAndNoneIsOnlineAtHome()
    {
        var player = await NewPlayer();
        // Holds the list of the previous day, so that each new day can be compared with it.
        List<DailyMissionDto> before = [];
        for (int day = 0; day < 40; day++)
        {
            Server.Now = Server.Now.Date.AddDays(1);
            // On the first day eight requests race to draw the list, and all must get the same
            // one. The lists are compared as joined text, since two List objects are equal only if
            // they are the same object.
            var missions = day == 0 ? Assert.Single((await EightAtOnce(() => Daily(player))).DistinctBy(static list => string.Join(',', list))) : await Daily(player);
            Assert.Equal([0, 0, 1, 0], missions.Select(static mission => mission.difficulty));
            Assert.Equal(4, missions.DistinctBy(static mission => mission.mission_type).Count());
            Assert.DoesNotContain(missions, static mission => mission.mission_type == MissionType.PlayOnline);
            Assert.Equal((MissionType.AllClear, 0), (missions[3].mission_type, missions[3].mission_need));
            // The fourth row is left out because AllClear comes back each day. The other three may
            // not repeat yesterday's.
            Assert.Empty(missions[..3].Intersect(before));
            // 86399 seconds after midnight is 23:59:59, the last second in which the same list
            // must be given.
            Server.Now = Server.Now.AddSeconds(86399);
            Assert.Equal(before = missions, await Daily(player));
        }
    }

    [Fact]
    public void AServerForOthersAlsoAsksForOnlineGames()
    {
        using var key = ECDsa.Create();
        using var certificate = new CertificateRequest("CN=test", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.UnixEpoch.AddDays(1));
        // The certificate is the one change to the server's options, under which the daily lists
        // hold no PlayOnline. The fixed seed makes the draw repeatable.
        var pool = new MissionPool(Server.Get<Content>(), Server.Options with { Certificate = certificate }, new Random(1));
        Assert.NotNull(pool.Draw(1, static mission => mission.mission_type == MissionType.PlayOnline));
    }

    [Fact]
    public async Task AnExchangeKeepsToItsExclusionsAndIsKept()
    {
        var player = await NewPlayer();
        // Nothing has been fetched yet, so there is no list in which to exchange a mission.
        await player.Refused(Change, ("index", 0), ("exclusion_id", ""), ("exclusion_type", ""));
        var before = await Daily(player);
        for (int time = 0; time < 30; time++)
        {
            // The slots take turns as 0, 1, 2. Slot 3, the AllClear row, is not exchanged, and the
            // comparison of rows shows that it stays.
            int slot = time % 3;
            var after = (await player.Call<DailyMissionJson>(Change, ("index", slot), ("exclusion_id", "202_304"), ("exclusion_type", "3_7_8"))).dailyMissionList!;
            Assert.Equal([slot], Enumerable.Range(0, 4).Where(row => after[row] != before[row]));
            Assert.False(after[slot] is { mission_id: 202 or 304 } or { mission_type: MissionType.PlayDailyTsume or MissionType.Furikoma or MissionType.PlayStackShogi });
            // Fetching again shows that the exchange was stored and not only answered. The result
            // is the base for the next round.
            Assert.Equal(before = after, await Daily(player));
        }
        // With types 1 to 9 excluded the exchange is refused, and a refusal must leave the list as
        // it was.
        await player.Refused(Change, ("index", 0), ("exclusion_id", ""), ("exclusion_type", "1_2_3_4_5_6_7_8_9"));
        Assert.Equal(before, await Daily(player));
    }

    [Fact]
    public async Task AReportMayComeAgainAndLate()
    {
        var player = await NewPlayer();
        // Eight equal reports at once must leave one row for each id and raise no error.
        await EightAtOnce(() => player.Call<MessagePackObjectBase>("/DailyMission/ClearDailyMissions", ("clear_mission_id", "101_999")));
        Assert.Equal([101, 999], await Server.Query<int>("select mission_id from daily_mission_clears order by mission_id"));
    }

    /// <summary>
    /// 604800 seconds are seven days: the beginner missions are still there at that second and gone
    /// one second later. A clock 365 days behind the registration also ends them. With all five
    /// cleared, both kinds come in one reply, and types 0 and -1 bring the daily missions alone.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "0_0_0_0_0", true, false)]
    [InlineData(2, 604800, "1_0_1_1_0", true, false)]
    [InlineData(1, 60, "1_1_1_1_1", true, true)]
    [InlineData(1, 604801, "0_0_0_0_0", false, true)]
    [InlineData(1, -31536000, "0_0_0_0_0", false, true)]
    [InlineData(0, 0, "0_0_0_0_0", false, true)]
    [InlineData(-1, 0, "0_0_0_0_0", false, true)]
    public async Task ANewcomerHasTheFirstMissionsUntilTheyAreDoneOrOver(int type, int seconds, string cleared, bool beginner, bool daily)
    {
        var player = await NewPlayer();
        await player.Call("/BeginnerMission/ClearBeginnerMission", ("clear_data", cleared));
        Server.Now = Server.Now.AddSeconds(seconds);
        var reply = await Fetch(player, type);
        Assert.Equal((beginner, daily), (reply.beginnerMissionMasterMpo is not null, reply.dailyMissionDtoList is not null));
        if (reply.beginnerMissionMasterMpo?.user_beginner_mission_mpo is { } known)
            Assert.Equal(cleared, $"{known.clear_1}_{known.clear_2}_{known.clear_3}_{known.clear_4}_{known.clear_5}");
    }

    [Theory]
    [InlineData("daily-missions.json", "\"id\": 102", "\"id\": 101", "id 101")]
    [InlineData("daily-missions.json", "\"need\": 10", "\"need\": 0", "id 304")]
    [InlineData("daily-missions.json", "\"need\": 0", "\"need\": 3", "allClear")]
    [InlineData("beginner-missions.json", "674", "99999", "allClear")]
    public async Task AMistakeInTheContentStopsTheStart(string file, string right, string wrong, string entry)
    {
        // The server has to be stopped first, because the content is checked while it starts and
        // the exception comes out of Server.Start.
        await Server.Stop();
        Server.EditContent(file, text => text.Replace(right, wrong, StringComparison.Ordinal));
        Assert.Contains(entry, (await Assert.ThrowsAsync<ContentException>(Server.Start)).Message, StringComparison.Ordinal);
    }
}
