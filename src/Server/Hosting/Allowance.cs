namespace Shogi.Server.Hosting;

/// <summary>What one account may add in a day where nothing else bounds it. No honest player comes near.</summary>
internal sealed class Allowance(ServerClock clock)
{
    /// <exception cref="Refusal">The account has had its share for today.</exception>
    public async Task Take(Sql sql, long account, string kind, int amount, int mostADay)
    {
        long used = await sql.First<long>("""
            insert into allowances (account_id, kind, day, used) values (@account, @kind, @Day, @amount)
            on conflict (account_id, kind) do update set day = excluded.day,
                used = excluded.used + case allowances.day when excluded.day then allowances.used else 0 end returning used
            """, new { account, kind, clock.Day, amount });
        if (used > mostADay) throw new Refusal("too much for one day");
    }
}
