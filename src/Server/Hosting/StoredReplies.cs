using MessagePack;

namespace Shogi.Server.Hosting;

/// <summary>Keeps the replies that handed something over, so that one lost on its way can be asked for again.</summary>
internal sealed class StoredReplies(ServerClock clock) : IChore
{
    /// <summary>A player may stay away for long with a key still open.</summary>
    private static readonly TimeSpan Kept = TimeSpan.FromDays(365);

    /// <summary>Of one action to one player. A game has one call of a kind open at a time, so it needs only the last.</summary>
    private const int MostKept = 20;

    private static readonly byte[] Void = MessagePackSerializer.Serialize(new MessagePackObjectBase { error = Protocol.Void }, Protocol.Packing);

    /// <summary>Belongs into the action's transaction, after the caller's account was locked.</summary>
    /// <param name="asks">The game only wants to know: a call that never arrived is void from now on, however late it comes.</param>
    public async Task<byte[]> Once(Sql sql, Caller caller, Route route, string key, bool asks, Func<Task<byte[]>> act, Func<bool> keep)
    {
        if (key.Length is < 16 or > 64 || !key.All(char.IsAsciiLetterOrDigit)) throw new Refusal(Protocol.BadForm + "the key needs 16 to 64 letters and digits");
        var stored = await sql.First<byte[]>("select reply from replies where account_id = @Id and path = @Path and call_key = @key", new { caller.Id, route.Path, key });
        if (stored is not null) return stored;
        byte[] reply = asks ? Void : await act();
        if (!asks && !keep()) return reply;
        await sql.Execute("insert into replies (account_id, path, call_key, reply, at) values (@Id, @Path, @key, @reply, @Stamp)",
            new { caller.Id, route.Path, key, reply, clock.Stamp });
        await sql.Execute("""
            delete from replies where account_id = @Id and path = @Path and call_key not in
                (select call_key from replies where account_id = @Id and path = @Path order by case call_key when @key then 0 else 1 end, at desc limit @MostKept)
            """, new { caller.Id, route.Path, key, MostKept });
        return reply;
    }

    public Task Tidy(Database database) => database.DropBefore("replies", "at", clock.StampBefore(Kept));
}
