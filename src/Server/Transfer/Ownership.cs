namespace Shogi.Server.Transfer;

/// <summary>
/// Which device owns a save. A receiver gets an offer: a uid and a secret that are good beside the owner's. Only when it shows one of them,
/// and so has the save on its disk, do all others lose theirs. Everything here belongs into a transaction.
/// </summary>
internal static class Ownership
{
    /// <summary>Receivers that may be under way at once. An older offer is withdrawn; its device keeps whatever it has.</summary>
    public const int MostOffers = 16;

    /// <summary>Until the transaction ends nobody else changes this account's save. Not the account's own lock: two who receive each other's would wait for ever.</summary>
    public static Task Lock(Sql sql, long account) => sql.Execute("update transfers set version = version where account_id = @account", new { account });

    /// <summary>Makes the caller's device the owner. Earlier uids are forgotten, not retired: nothing has moved.</summary>
    /// <exception cref="Refusal">The caller's secret is an offer's, which would stay good beside the owner's for ever.</exception>
    public static async Task<string> Begin(Sql sql, Caller caller)
    {
        await Withdraw(sql, caller.Id, keep: 0);
        await Doorkeeper.CheckAgain(sql, caller);
        await sql.Execute("delete from transfer_uids where account_id = @Id", new { caller.Id });
        return await NewUid(sql, caller.Id, null);
    }

    public static async Task<(string Uid, string Secret)> Offer(Sql sql, long account)
    {
        await Withdraw(sql, account, keep: MostOffers - 1);
        string secret = await Doorkeeper.IssueSecret(sql, account);
        return (await NewUid(sql, account, Tokens.Hash(secret)), secret);
    }

    /// <summary>Takes back all offers but the newest few.</summary>
    public static async Task Withdraw(Sql sql, long account, int keep)
    {
        var offers = await sql.Query<string>("select secret_hash from transfer_uids where account_id = @account and secret_hash is not null order by id desc", new { account });
        foreach (string secret in offers.Skip(keep))
        {
            await sql.Execute("delete from transfer_uids where account_id = @account and secret_hash = @secret", new { account, secret });
            await sql.Execute("delete from secrets where hash = @secret", new { secret });
        }
    }

    /// <summary>The account whose save a uid owns or has been offered; null for a retired one. It changes nothing.</summary>
    /// <exception cref="Refusal">The uid is none of this server's.</exception>
    public static async Task<long?> AccountOf(Sql sql, string uid) => (await Find(sql, uid)).AccountId;

    /// <summary>The same with the save locked, and an offered uid made the owner.</summary>
    public static async Task<long?> Claim(Sql sql, string uid)
    {
        if (await AccountOf(sql, uid) is not { } account) return null;
        await Lock(sql, account);
        // Another receiver may have come first meanwhile.
        var row = await Find(sql, uid);
        if (row.SecretHash is { } secret) await Confirm(sql, account, secret);
        return row.AccountId;
    }

    /// <summary>Ends the move, if this secret is an offer's. The save must be locked.</summary>
    public static async Task Confirm(Sql sql, long account, string secret)
    {
        var winner = await sql.First<long?>("update transfer_uids set secret_hash = null where account_id = @account and secret_hash = @secret returning id",
            new { account, secret });
        if (winner is null) return;
        await sql.Execute("update transfer_uids set account_id = null, secret_hash = null where account_id = @account and id <> @winner", new { account, winner });
        await sql.Execute("delete from secrets where account_id = @account and hash <> @secret", new { account, secret });
    }

    private static async Task<UidRow> Find(Sql sql, string uid) =>
        await sql.First<UidRow>("select account_id, secret_hash from transfer_uids where hash = @hash", new { hash = Tokens.Hash(uid) })
        ?? throw new Refusal(TransferRules.UnknownUid);

    private static async Task<string> NewUid(Sql sql, long account, string? secretHash)
    {
        string uid = Tokens.New();
        await sql.Execute("insert into transfer_uids (hash, account_id, secret_hash) values (@hash, @account, @secretHash)",
            new { hash = Tokens.Hash(uid), account, secretHash });
        return uid;
    }

    private sealed record UidRow
    {
        public long? AccountId { get; init; }
        public string? SecretHash { get; init; }
    }
}
