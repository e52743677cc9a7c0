using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Account;

/// <summary>
/// The device that a save comes to. The order is what keeps every save: fetch, ask, fetch what the server has by then, back up the own one, write the
/// new one with its uid and secret in one go, and only then confirm. Whatever ends it before that write has changed nothing, and whatever comes after is
/// made up for by the next title.
/// </summary>
/// <param name="goOn">Asked before each step up to the write: false when the player is no longer waiting.</param>
/// <param name="wants">Asks the player whether to take a save of this date.</param>
public sealed class SaveReceiver(Func<bool> goOn, Func<DateTime, Task<bool>> wants)
{
    /// <summary>Of the save at the server, after <see cref="Arrival.OtherVersion"/>.</summary>
    public int Version { get; private set; }

    public Task<Arrival> Receive(string name, string password) => Receive(name, password, wanted: false);

    private async Task<Arrival> Receive(string name, string password, bool wanted)
    {
        if (await TakeoverCustom.CheckName(name) is not { } named || !goOn()) return Arrival.CannotConnect;
        if (!named.exists) return Arrival.NoSuchName;

        var answer = await TakeoverCustom.TransferData(name, password);
        if (answer.Reply is not { } reply || !goOn()) return Arrival.CannotConnect;
        Version = reply.savedata_var;
        if (Refusal(reply) is { } refusal) return refusal;
        if (reply.takeover is not { uid.Length: > 0, name.Length: > 0 } record || answer.Secret == ""
            || UserSaveData.FromJSON(record.data) is not { } snapshot) return Arrival.Failed;
        // The date may have sent the player to the old device, for a newer save.
        if (!wanted && snapshot.SavedAt is { } date) return await wants(date) ? await Receive(name, password, wanted: true) : Arrival.Declined;
        if (!await TakeoverCustom.SaveBeforeTakeOver() || !goOn()) return Arrival.Failed;

        var before = SaveData.Store.All.ToDictionary();
        if (!UsedTakeover.KeepCopy() || !Restore(snapshot, record, answer.Secret)) return Arrival.Failed;
        UsedTakeover.DropWhatIsHeld();
        if (await TakeoverCustom.InsertTakeOverUser() || await TakeoverCustom.LoadData() is UidVerdict.Owner or UidVerdict.NoAnswer) return Arrival.Complete;

        // Another receiver was quicker, or the owner has changed the password: this device gets its own save back.
        if (!SaveData.Store.Replace(before)) return Arrival.Complete;
        UsedTakeover.DropWhatIsHeld();
        return Arrival.Failed;
    }

    private static Arrival? Refusal(TakeoverCustomJson reply) => reply.error_code switch
    {
        TransferError.NoSuchName or TransferError.WrongPassword or TransferError.NoMatch => Arrival.NoMatch,
        TransferError.CannotServe => Arrival.CannotConnect,
        TransferError.OwnerIsBeingDeleted => Arrival.OwnerIsBeingDeleted,
        TransferError.Version => Arrival.OtherVersion,
        _ => reply.savedata_var == -1 ? null : Arrival.OtherVersion,
    };

    private static bool Restore(UserSaveData snapshot, TakeoverCustomDto record, string secret)
    {
        string oldId = SaveData.GenerateId;
        try
        {
            return SaveData.Replace(() =>
            {
                (TakeoverCustom.Uid, TakeoverCustom.Name, SaveData.Secret, SaveData.OldSaveDataGenerateId) = (record.uid!, record.name!, secret, oldId);
                snapshot.Load();
                SaveData.DailyLoginCount++;
            });
        }
        catch (Exception exception)
        {
            // Its message may quote the save.
            Log.Warning($"The save that came could not be read: {exception.GetType().Name}");
            return false;
        }
    }
}
