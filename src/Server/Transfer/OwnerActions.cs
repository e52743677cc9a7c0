using static Shogi.Wire.TransferRules;

namespace Shogi.Server.Transfer;

/// <summary>What the device that owns a save does with it. The uid tells which save is meant, so the name in these forms adds nothing.</summary>
/// <remarks>Wrong passwords are not counted here: whoever has uid and secret has the save, and a stranger's guesses must not lock the owner out.</remarks>
internal sealed class OwnerActions : IActions
{
    private static TakeoverCustomJson Retired => new() { isUid = false };

    public void Map(Routes routes)
    {
        routes.Write("/Takeover/InsertData", Insert, Access.Large);
        routes.Read("/Takeover/CheckName", CheckName);
        routes.Read("/Takeover/CheckPassword", CheckPassword);
        routes.Write("/Takeover/LoadFromUid", Load, Access.Open);
        routes.Write("/Takeover/UpdateData", UpdateData, Access.Large);
        routes.Write("/Takeover/UpdateName", UpdateName);
        routes.Write("/Takeover/UpdatePassword", UpdatePassword);
    }

    /// <summary>An account that has a save here already has missed the reply, and begins again.</summary>
    private static async Task<TakeoverCustomJson> Insert(Call call)
    {
        var (name, password) = (call.Form.Text("name", LongestName, Shortest), call.Form.Text("password", LongestPassword, Shortest));
        var (data, version) = StoredSave.Snapshot(call.Form);
        await Ownership.Lock(call.Sql, call.Caller.Id);
        if (!await TakeName(call, name)) return new() { exists = true };
        await call.Sql.Execute("""
            insert into transfers (account_id, password_hash, data, version) values (@Id, @hash, @data, @version)
            on conflict (account_id) do update set password_hash = excluded.password_hash, data = excluded.data, version = excluded.version, failures = 0
            """, new { call.Caller.Id, hash = call.Passwords.Hash(password), data, version });
        return Record(await Ownership.Begin(call.Sql, call.Caller), name);
    }

    private static async Task<TakeoverCustomJson> CheckName(Call call)
    {
        long? holder = await StoredSave.HolderOf(call.Sql, call.Form.Text("name"));
        return new() { exists = holder is not null, own = holder == call.Caller.Id };
    }

    private static async Task<TakeoverCustomJson> CheckPassword(Call call)
    {
        var (uid, password) = (call.Form.Text("uid"), call.Form.Text("password"));
        return await Own(call, await Ownership.AccountOf(call.Sql, uid)) is { } save ? new() { isUid = true, isPassword = call.Passwords.Fit(password, save.PasswordHash) } : Retired;
    }

    /// <summary>Open, since a device whose save has moved has no secret any more.</summary>
    private static async Task<TakeoverCustomJson> Load(Call call)
    {
        string uid = call.Form.Text("uid");
        return await Ownership.Claim(call.Sql, uid) is { } account ? Record(uid, (await Stored(call, account)).Name) : Retired;
    }

    private static async Task<TakeoverCustomJson> UpdateData(Call call)
    {
        string uid = call.Form.Text("uid");
        var (data, version) = StoredSave.Snapshot(call.Form);
        if (await Own(call, await Ownership.Claim(call.Sql, uid)) is not { } save) return Retired;
        await call.Sql.Execute("update transfers set data = @data, version = @version where account_id = @AccountId", new { data, version, save.AccountId });
        return Record(uid, save.Name);
    }

    private static async Task<TakeoverCustomJson> UpdateName(Call call)
    {
        var (uid, password, name) = (call.Form.Text("uid"), call.Form.Text("password"), call.Form.Text("newName", LongestName, Shortest));
        if (await Unlock(call, uid, password) is not { } save) return Retired;
        return await TakeName(call, name) ? Record(uid, name, await save.Data(call.Sql)) : new() { isUid = true, exists = true };
    }

    private static async Task<TakeoverCustomJson> UpdatePassword(Call call)
    {
        var (uid, password, next) = (call.Form.Text("uid"), call.Form.Text("password"), call.Form.Text("newPassword", LongestPassword, Shortest));
        if (await Unlock(call, uid, password) is not { } save) return Retired;
        await call.Sql.Execute("update transfers set password_hash = @hash, failures = 0 where account_id = @AccountId",
            new { hash = call.Passwords.Hash(next), save.AccountId });
        // Whoever knew the old one must not be able to end a move with it later.
        await Ownership.Withdraw(call.Sql, save.AccountId, keep: 0);
        return Record(uid, save.Name, await save.Data(call.Sql));
    }

    private static async Task<StoredSave?> Unlock(Call call, string uid, string password)
    {
        var save = await Own(call, await Ownership.Claim(call.Sql, uid));
        return save is null || call.Passwords.Fit(password, save.PasswordHash) ? save : throw new Refusal("the password doesn't match");
    }

    /// <summary>The save of a uid's account, which must be the caller's; null for a retired uid.</summary>
    private static async Task<StoredSave?> Own(Call call, long? account) =>
        account is null ? null : account == call.Caller.Id ? await Stored(call, call.Caller.Id) : throw new Refusal("not the caller's save");

    private static async Task<StoredSave> Stored(Call call, long account) => await StoredSave.Of(call.Sql, account) ?? throw new Refusal("the save can't be read");

    private static async Task<bool> TakeName(Call call, string name)
    {
        await call.Sql.Execute("insert into transfer_names (name, account_id) values (@name, @Id) on conflict do nothing", new { name, call.Caller.Id });
        if (await StoredSave.HolderOf(call.Sql, name) != call.Caller.Id) return false;
        await call.Sql.Execute("delete from transfer_names where account_id = @Id and name <> @name", new { name, call.Caller.Id });
        return true;
    }

    private static TakeoverCustomJson Record(string uid, string name, string? data = "") =>
        new() { isUid = true, takeover = new() { uid = uid, name = name, data = data } };
}
