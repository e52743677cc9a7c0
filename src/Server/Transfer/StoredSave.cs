/*
 * Reads what the server holds of a transferable save. A caller that has only a name gets the
 * account from HolderOf, loads the row with Of, and fetches the snapshot with Data once it is
 * really to be sent.
 */
namespace Shogi.Server.Transfer;

/// <summary>All about a save at the server but the snapshot itself.</summary>
internal sealed class StoredSave
{
    public long AccountId { get; init; }
    public string Name { get; init; } = "";
    public string PasswordHash { get; init; } = "";
    public int Version { get; init; }
    public int Failures { get; init; }
    public long FailedAt { get; init; }
    public StatusCode Status { get; init; }

    /// <summary>
    /// The joins are inner ones, so an account that lacks a transfer, a name or an account row
    /// yields nothing.
    /// </summary>
    public static Task<StoredSave?> Of(Sql sql, long account) => sql.First<StoredSave>("""
        select t.account_id, n.name, t.password_hash, t.version, t.failures, t.failed_at, a.status
        from transfers t join transfer_names n on n.account_id = t.account_id join accounts a on a.id = t.account_id where t.account_id = @account
        """, new { account });

    /// <summary>
    /// Nullable, so that an unknown name gives null and not account 0.
    /// </summary>
    public static Task<long?> HolderOf(Sql sql, string name) => sql.First<long?>("select account_id from transfer_names where name = @name", new { name });

    /// <summary>The fields that carry a snapshot.</summary>
    public static (string Data, int Version) Snapshot(Form form) => (form.Text("data", Form.LargeBytes / 2, 1), form.Int("savedata_ver", 0));

    public Task<string?> Data(Sql sql) => sql.First<string>("select data from transfers where account_id = @AccountId", new { AccountId });
}
