/*
 * Keeps each player's favourites and furthest stage per set, and answers with the favourites and
 * the share of players who came how far. KeepProgress raises the player's own row in
 * tsume_progress and, along with it, the shared counters in tsume_reach, which Get turns into
 * percentages. The two tables must move together, since the counters are only ever added to and
 * not worked out anew.
 */
namespace Shogi.Server.Tsume;

/// <summary>A player's favourite problems and progress, and how far all players have come.</summary>
internal sealed class TsumeActions : IActions
{
    public void Map(Routes routes)
    {
        routes.Read("/TsumeShogi/GetTsumeShogi", Get);
        routes.Write("/TsumeFavorites/UpdateTsumeFavorites", KeepFavorites);
        routes.Write("/StageWinRate/UpdateUserTsumeStageProgress", KeepProgress);
    }

    /// <summary>Fields are named after the moves to mate.</summary>
    private static string Field(string name, int set) => FormattableString.Invariant($"{name}{2 * set + 1}");

    private static async Task<TsumeShogiJson> Get(Call call)
    {
        var reach = (await call.Sql.Query<Reach>("select difficulty, hundreds, players from tsume_reach"))
            .ToDictionary(static row => (row.Difficulty, row.Hundreds), static row => row.Players);
        // Without any counters the rates are left null, as there would be nothing to divide by.
        return new TsumeShogiJson
        {
            tsumeStageUserDataDto = reach.Count == 0 ? null : new() { stage_progress_1 = Rates(0), stage_progress_3 = Rates(1), stage_progress_5 = Rates(2) },
            tsumeFavoritesDto = await call.Sql.First<TsumeFavoritesDto>(
                "select favorites_num, stage_1, stage_3, stage_5 from tsume_favorites where account_id = @Id", new { call.Caller.Id }),
        };

        // Percent of the set's counted players who reached each step: with 40 players at step 0
        // and 10 at step 2, the third entry is 25. A step without a row gives 0. Step 0 must exist
        // for each set, which KeepProgress sees to.
        List<float> Rates(int set) =>
            [.. Enumerable.Range(0, TsumeLimits.LastStage(set) / TsumeLimits.ReachStep + 1)
                .Select(hundreds => 100f * reach.GetValueOrDefault((set, hundreds)) / reach[(set, 0)])];
    }

    private static Task KeepFavorites(Call call)
    {
        // Repeats are dropped before counting, and the stages are stored in rising order.
        int[][] lists = [.. Enumerable.Range(0, TsumeLimits.Sets).Select(set =>
            call.Form.Ints(Field("stage_", set), '_', TsumeLimits.Favorites, 1, TsumeLimits.LastStage(set)).Distinct().Order().ToArray())];
        int count = lists.Sum(static list => list.Length);
        // The limit holds for the three lists together, not only for each one.
        if (count > TsumeLimits.Favorites) throw new Refusal("Too many favourites");
        return call.Sql.Execute(
            """
            insert into tsume_favorites (account_id, favorites_num, stage_1, stage_3, stage_5) values (@Id, @count, @one, @three, @five)
            on conflict (account_id) do update set favorites_num = @count, stage_1 = @one, stage_3 = @three, stage_5 = @five
            """, new { call.Caller.Id, count, one = string.Join('_', lists[0]), three = string.Join('_', lists[1]), five = string.Join('_', lists[2]) });
    }

    /// <summary>Progress only rises. No other call of this player runs meanwhile, so each hundred is counted once.</summary>
    private static async Task<StageWinRateJson> KeepProgress(Call call)
    {
        // A stage beyond the last one counts as the last, and a negative one as 0.
        int[] sent = [.. Enumerable.Range(0, TsumeLimits.Sets).Select(set => Math.Clamp(call.Form.Int(Field("stageProgress", set)), 0, TsumeLimits.LastStage(set)))];
        // Who has solved nothing is no player of problems yet.
        for (int set = 0; set < sent.Length && sent.Max() > 0; set++)
        {
            // Once one set has progress, the sets still at 0 are written too. That gives each set
            // its row for step 0, by which Get divides.
            var values = new { call.Caller.Id, set, stage = sent[set] };
            int? known = await call.Sql.First<int?>("select stage from tsume_progress where account_id = @Id and difficulty = @set", values);
            // A comparison with null is false, so a first report passes here even with stage 0.
            if (known >= sent[set]) continue;
            await call.Sql.Execute(
                """
                insert into tsume_progress (account_id, difficulty, stage) values (@Id, @set, @stage)
                on conflict (account_id, difficulty) do update set stage = @stage
                """, values);
            // Counts only steps newly reached. With a step of 100, going from 150 to 320 adds to 2
            // and 3, and from 150 to 180 to none; a player not known before starts at 0 and adds
            // to 0, 1, 2 and 3 for 320.
            for (int hundreds = known / TsumeLimits.ReachStep + 1 ?? 0; hundreds <= sent[set] / TsumeLimits.ReachStep; hundreds++)
                await call.Sql.Execute(
                    """
                    insert into tsume_reach (difficulty, hundreds, players) values (@set, @hundreds, 1)
                    on conflict (difficulty, hundreds) do update set players = tsume_reach.players + 1
                    """, new { set, hundreds });
        }
        return new StageWinRateJson { stageWinRateList = [] };
    }

    private sealed record Reach
    {
        public int Difficulty { get; init; }

        public int Hundreds { get; init; }

        /// <summary>
        /// Players who came at least this far, not those who stopped here, so the numbers fall or
        /// stay level as Hundreds rises.
        /// </summary>
        public int Players { get; init; }
    }
}
