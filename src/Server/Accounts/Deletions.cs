namespace Shogi.Server.Accounts;

/// <summary>A player's wish to be forgotten, and its fulfilment a week later.</summary>
internal sealed class Deletions(ServerClock clock) : IActions, IChore
{
    public static readonly TimeSpan Delay = TimeSpan.FromDays(7);

    public void Map(Routes routes) => routes.Write("/User/SendOfferDeleteAccount", Ask, Access.EvenBlocked);

    public async Task Tidy(Database database)
    {
        // Asked for by a clock that was wrong: the seven days begin now.
        await database.Write(sql => sql.Execute("update accounts set deletion_asked_at = @Stamp where deletion_asked_at > @tomorrow",
            new { clock.Stamp, tomorrow = clock.StampBefore(-TimeSpan.FromDays(1)) }));
        var due = await database.Read(sql => sql.Query<long>("select id from accounts where deletion_asked_at <= @due", new { due = clock.StampBefore(Delay) }));
        foreach (long id in due) await database.Write(sql => CarryOut(sql, id));
    }

    /// <summary>The secret says whose account it is, so the link and the uid in the form add nothing. Asking again doesn't put the day off.</summary>
    private Task Ask(Call call) => call.Sql.Execute("update accounts set status = @deleterequest, deletion_asked_at = @Stamp where id = @Id and status = @none",
        new { StatusCode.deleterequest, StatusCode.none, clock.Stamp, call.Caller.Id });

    /// <summary>Deleting the row takes along all that refers to it, in whichever feature's tables. What the login needs to tell of it is put back.</summary>
    private static async Task CarryOut(Sql sql, long id)
    {
        await sql.LockAccount(id);
        var secrets = await sql.Query<string>("select hash from secrets where account_id = @id", new { id });
        if (await sql.First<string>("delete from accounts where id = @id and deletion_asked_at is not null returning generate_id", new { id }) is not { } name) return;
        await sql.Execute("insert into accounts (id, generate_id, status) values (@id, @name, @deleted)", new { id, name, StatusCode.deleted });
        await sql.Execute("insert into secrets (hash, account_id) values (@hash, @id)", secrets.Select(hash => new { hash, id }));
    }
}
