/*
 * Serves the device that receives a save. Fetch finds the account by the name and password in the
 * form and answers with the save's data, a uid from Ownership.Offer and a new secret for the call.
 * KeepBackup and Confirm work on the caller's own account instead: one stores the snapshot the
 * device sends, the other confirms through Ownership and writes a receipt. Fetch and Confirm take
 * the account's lock before they rely on what they read. Tidy drops backups and receipts once they
 * are older than Housekeeping.Kept.
 */
namespace Shogi.Server.Transfer;

/// <summary>The steps of the device that takes a save over: it fetches it, leaves its own as a backup, and confirms.</summary>
internal sealed class ReceiverActions(ServerClock clock, Allowance allowance) : IActions, IChore
{
    /// <summary>
    /// With nine failures stored, one more password is still checked, and if wrong it makes ten;
    /// from then on even the right one gets CannotServe until Rest is over.
    /// </summary>
    public const int MostFailures = 10, MostBackups = 5;

    /// <summary>Each offer may leave a retired uid behind, and those are kept for ever.</summary>
    private const int MostOffersADay = 50, MostReceipts = 20;

    /// <summary>After the last wrong password that was allowed, an ID is closed for so long.</summary>
    public static readonly TimeSpan Rest = TimeSpan.FromHours(1);

    public void Map(Routes routes)
    {
        routes.Write("/Takeover/LoadFromNameAndPasswordNew", Fetch);
        routes.Write("/Takeover/SaveBeforeTakeOver", KeepBackup, Access.Large);
        routes.Write("/TakeOverUser/InsertTakeOverUser", Confirm, Access.EvenBlocked);
    }

    public async Task Tidy(Database database)
    {
        // Age counts from when a newer backup took its place, not from when the backup was made.
        await database.DropBefore("transfer_backups", "replaced_at", clock.StampBefore(Housekeeping.Kept));
        await database.DropBefore("transfer_receipts", "at", clock.StampBefore(Housekeeping.Kept));
    }

    /// <summary>Turns away by a code, not by a refusal: that would undo the count.</summary>
    private async Task<TakeoverCustomJson> Fetch(Call call)
    {
        var (name, password, version) = (call.Form.Text("name"), call.Form.Text("password"), call.Form.Int("savedata_ver", 0));
        if (await StoredSave.HolderOf(call.Sql, name) is not { } account) return new() { error_code = TransferError.NoSuchName };
        await Ownership.Lock(call.Sql, account);
        // The name was looked up before the lock was held, so the save is read again under it and
        // must still bear that name.
        if (await StoredSave.Of(call.Sql, account) is not { } save || save.Name != name) return new() { error_code = TransferError.NoSuchName };

        // Once Rest has passed since the last failure the count is taken as 0, though the row
        // keeps its old number.
        int failures = clock.Past(save.FailedAt) <= clock.StampBefore(Rest) ? 0 : save.Failures;
        if (failures >= MostFailures) return new() { error_code = TransferError.CannotServe };
        if (!call.Passwords.Fit(password, save.PasswordHash))
        {
            // Writes the count worked out above rather than adding to the column, so after a rest
            // a stored 10 becomes 1, not 11.
            await call.Sql.Execute("update transfers set failures = @failures + 1, failed_at = @Stamp where account_id = @account",
                new { failures, clock.Stamp, account });
            return new() { error_code = TransferError.WrongPassword };
        }
        // Status and version are told only to a caller who knew the password.
        if (save.Status is StatusCode.deleterequest or StatusCode.deleted) return new() { error_code = TransferError.OwnerIsBeingDeleted };
        if (save.Version > version) return new() { error_code = TransferError.Version, savedata_var = save.Version };

        // Taken after the checks, so attempts turned away above use up no offer.
        await allowance.Take(call.Sql, account, "offers", MostOffersADay);
        (string uid, call.NewSecret) = await Ownership.Offer(call.Sql, account);
        return new() { isUid = true, isPassword = true, takeover = new() { uid = uid, name = name, data = await save.Data(call.Sql) } };
    }

    private async Task KeepBackup(Call call)
    {
        var (data, version) = StoredSave.Snapshot(call.Form);
        var values = new { call.Caller.Id, data, version, clock.Stamp, MostBackups };
        // Must run before the insert: it closes the open backup, and run later it would close the
        // new one too, leaving none with replaced_at null.
        await call.Sql.Execute("update transfer_backups set replaced_at = @Stamp where account_id = @Id and replaced_at is null", values);
        await call.Sql.Execute("insert into transfer_backups (account_id, data, version, at) values (@Id, @data, @version, @Stamp)", values);
        await call.Sql.Execute("""
            delete from transfer_backups where account_id = @Id
            and id not in (select id from transfer_backups where account_id = @Id order by id desc limit @MostBackups)
            """, values);
    }

    private async Task Confirm(Call call)
    {
        var receipt = new { call.Caller.Id, language = call.Form.Text("language"), appVer = call.Form.Text("appVer"), model = call.Form.Text("model"), clock.Stamp, MostReceipts };
        await Ownership.Lock(call.Sql, call.Caller.Id);
        // Another receiver may have confirmed while this one waited for the lock.
        await Doorkeeper.CheckAgain(call.Sql, call.Caller);
        await Ownership.Confirm(call.Sql, call.Caller.Id, call.Caller.SecretHash);
        await call.Sql.Execute("insert into transfer_receipts (account_id, language, app_ver, model, at) values (@Id, @language, @appVer, @model, @Stamp)", receipt);
        // The highest ids are the newest, so this keeps the latest twenty, the one just written
        // among them.
        await call.Sql.Execute("""
            delete from transfer_receipts where account_id = @Id
            and id not in (select id from transfer_receipts where account_id = @Id order by id desc limit @MostReceipts)
            """, receipt);
    }
}
