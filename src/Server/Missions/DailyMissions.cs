namespace Shogi.Server.Missions;

/// <summary>Deals a player the missions of a day and keeps them until its end. Their progress is the game's business.</summary>
internal sealed class DailyMissions(MissionPool pool, ServerClock clock) : IActions, IChore
{
    private const int Slots = DailyMissionJson.Slots;

    /// <summary>Far more than a day deals, so that reports of earlier days find room.</summary>
    private const int MostClearsADay = 50;

    public void Map(Routes routes)
    {
        routes.Write("/DailyMission/ClearDailyMissions", Clear);
        routes.Write("/DailyMission/ChangeMission", Change);
    }

    public Task Tidy(Database database) => database.DropBefore("daily_mission_clears", "at", clock.StampBefore(Housekeeping.Kept));

    /// <summary>The three missions and the reward for all.</summary>
    public async Task<List<DailyMissionDto>> Of(Call call, DateTime now)
    {
        int day = DayOf(now);
        var dealt = await Dealt(call);
        var missions = new DailyMissionDto?[Slots];
        // A day that has begun goes on after a flight to the west.
        int latest = DayOf(now + ServerClock.Zones);
        foreach (var row in dealt.Where(row => row.Day >= day && row.Day <= latest)) missions[row.Slot] = pool.Find(row.Slot, row.MissionId);
        for (int slot = 0; slot < Slots; slot++)
        {
            if (missions[slot] is not null) continue;
            int last = dealt.Find(row => row.Slot == slot)?.MissionId ?? 0;
            missions[slot] = pool.Draw(slot, mission => IsNewKind(mission) && mission.mission_id != last) ?? pool.Draw(slot, IsNewKind)!;
            await Keep(call, slot, day, missions[slot]!);
        }
        return [.. missions.OfType<DailyMissionDto>(), pool.AllClear];

        bool IsNewKind(DailyMissionDto mission) => missions.All(other => other?.mission_type != mission.mission_type);
    }

    /// <summary>Any ids are welcome: a game reports again until it has heard the answer, also days later, and pays only then.</summary>
    private async Task Clear(Call call)
    {
        foreach (int mission in call.Form.Ints("clear_mission_id", '_', DailyMissionJson.MostReported))
        {
            await call.Sql.Execute("""
                insert into daily_mission_clears (account_id, day, mission_id, at) select @Id, @Day, @mission, @Stamp
                where (select count(*) from daily_mission_clears where account_id = @Id and day = @Day) < @MostClearsADay on conflict do nothing
                """, new { call.Caller.Id, clock.Day, mission, clock.Stamp, MostClearsADay });
        }
    }

    /// <summary>Among the missions last dealt: past midnight a game goes on with those until it fetches the next.</summary>
    private async Task<DailyMissionJson> Change(Call call)
    {
        int slot = call.Form.Int("index", 0, Slots - 1);
        var (ids, kinds) = (call.Form.Ints("exclusion_id", '_', 16), call.Form.Ints("exclusion_type", '_', 16));
        var dealt = await Dealt(call);
        List<DailyMissionDto> missions = [.. dealt.Select(row => pool.Find(row.Slot, row.MissionId)).OfType<DailyMissionDto>()];
        if (missions.Count < Slots) throw new Refusal("no missions");
        missions[slot] = pool.Draw(slot, mission => IsAllowed(mission) && missions.TrueForAll(other => other.mission_type != mission.mission_type))
            ?? pool.Draw(slot, IsAllowed) ?? throw new Refusal("no other mission");
        await Keep(call, slot, dealt[slot].Day, missions[slot]);
        return new DailyMissionJson { dailyMissionList = [.. missions, pool.AllClear] };

        bool IsAllowed(DailyMissionDto mission) => mission != missions[slot] && !ids.Contains(mission.mission_id) && !kinds.Contains((int)mission.mission_type);
    }

    private static int DayOf(DateTime time) => time.Year * 10000 + time.Month * 100 + time.Day;

    private static Task<List<Row>> Dealt(Call call) =>
        call.Sql.Query<Row>("select slot, day, mission_id from daily_missions where account_id = @Id order by slot", new { call.Caller.Id });

    private static Task<int> Keep(Call call, int slot, int day, DailyMissionDto mission) => call.Sql.Execute(
        """
        insert into daily_missions (account_id, slot, day, mission_id) values (@Id, @slot, @day, @mission_id)
        on conflict (account_id, slot) do update set day = excluded.day, mission_id = excluded.mission_id
        """, new { call.Caller.Id, slot, day, mission.mission_id });

    private sealed record Row
    {
        public int Slot { get; init; }
        public int Day { get; init; }
        public int MissionId { get; init; }
    }
}
