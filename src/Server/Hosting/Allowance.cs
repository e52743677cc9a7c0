namespace Shogi.Server.Hosting;

/// <summary>What one account may add in a day where nothing else bounds it. No honest player comes near.</summary>
internal sealed class Allowance(ServerClock clock)
{
    /// <exception cref="Refusal">The account has had its share for today.</exception>
    public async Task Take(Sql sql, long account, string kind, int mostADay)
    {
        if (!await Spend(sql, account, kind, mostADay)) throw new Refusal("too much for one day");
    }

    /// <summary>False when the share is too small for it; the attempt counts all the same.</summary>
    public async Task<bool> Spend(Sql sql, long account, string kind, int mostADay) => await sql.First<long>("""
        insert into allowances (account_id, kind, day, used) values (@account, @kind, @Day, 1)
        on conflict (account_id, kind) do update set day = excluded.day,
            used = 1 + case allowances.day when excluded.day then allowances.used else 0 end returning used
        """, new { account, kind, clock.Day }) <= mostADay;

    public async Task<bool> IsLeft(Sql sql, long account, string kind, int mostADay) =>
        await sql.First<long>("select used from allowances where account_id = @account and kind = @kind and day = @Day", new { account, kind, clock.Day }) < mostADay;
}
