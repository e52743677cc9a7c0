using Shogi.Server.History;

namespace Shogi.Server.Openings;

/// <summary>Takes down the openings of finished games. Each player's side of a game counts as one game.</summary>
internal sealed class OpeningStore(ServerClock clock) : IChore, IHistoryListener
{
    /// <summary>The summary of a game on a player's own machine.</summary>
    public string Action => "InsertGameNormal2";

    /// <summary>For each seat of a game that the hub stores, in the same transaction. A second call for the same seat changes nothing.</summary>
    public async Task AddOnlineGame(Sql sql, string playId, long account, PlayedOpenings played)
    {
        long? game = await sql.First<long?>(
            "insert into opening_games (play_id, account_id, at) values (@playId, @account, @Stamp) on conflict do nothing returning id",
            new { playId, account, clock.Stamp });
        if (game is null) return;
        foreach (int id in played.KnownIds) await sql.Execute("insert into opening_uses (senkei_id, game_id) values (@id, @game)", new { id, game });
        await Count(sql, online: true, played);
    }

    public Task Hear(Call call)
    {
        // Level -1 is a game between two persons.
        if (call.Form.Int("level") < 0) return Task.CompletedTask;
        var ids = call.Form.Text("senkei_data", Protocol.LongestReport).Split(',').Select(static text => int.TryParse(text, out int id) ? id : 0);
        bool? ranging = call.Form.Int("is_ibisha") switch { 0 => true, 1 => false, _ => null };
        return Count(call.Sql, online: false, new PlayedOpenings([.. ids], ranging, Won: call.Form.Int("result") == 0));
    }

    public async Task Tidy(Database database)
    {
        await database.DropBefore("opening_games", "at", clock.StampBefore(Housekeeping.Kept));
        int oldest = DayNumber.Of(clock.Now - Housekeeping.Kept);
        await database.DropBefore("opening_days", "day", oldest);
        await database.DropBefore("rook_days", "day", oldest);
    }

    private async Task Count(Sql sql, bool online, PlayedOpenings played)
    {
        int day = clock.Day;
        // Everybody takes the row of all games first, so two transactions never wait for each other's rows.
        foreach (int id in played.KnownIds.Prepend(0))
        {
            await sql.Execute("""
                insert into opening_days (online, day, senkei_id, games, wins) values (@online, @day, @id, 1, @wins)
                on conflict (online, day, senkei_id) do update set games = opening_days.games + 1, wins = opening_days.wins + excluded.wins
                """, new { online, day, id, wins = played.Won ? 1 : 0 });
        }
        if (played.Ranging is not { } ranging) return;
        await sql.Execute("""
            insert into rook_days (online, day, ibisha, furibisha) values (@online, @day, @ibisha, @furibisha)
            on conflict (online, day) do update set ibisha = rook_days.ibisha + excluded.ibisha, furibisha = rook_days.furibisha + excluded.furibisha
            """, new { online, day, ibisha = ranging ? 0 : 1, furibisha = ranging ? 1 : 0 });
    }
}
