/*
 * Fetches a registered save and puts it in the place of this device's. Send turns away a device
 * with a deletion status and empty fields, then Receive runs a SaveReceiver with StillWaiting and
 * Wants as its callbacks. The Arrival that comes back becomes a message in the form, a notice that
 * closes it, or the way to the start. Both callbacks answer false once the form is closed.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Account;

/// <summary>Asks for ID and password, and takes that save in the place of this device's.</summary>
public sealed class SaveDataReception : TransferForm
{
    private readonly UiTextField _name, _password;

    public SaveDataReception() : base("transfer.receive", Localization.Label(Connection.IsHome ? "transfer.home" : "transfer.receive.text"),
        "transfer.receive.ok", Icon.Save)
    {
        Sheet.Add(new UiText(Sheet.Width - 32, 58, $"Ver {SaveData.SaveDataVer}", 19, Tone.Soft, TextAlign.Right));
        (_name, _password) = (AddName("transfer.id", hint: null), AddPassword("transfer.password"));
        AddFoot();
    }

    protected override async Task Send()
    {
        if (SaveData.DeleteAccountStatus != 0) End("deletion.requested");
        else if (_name.Text == "") Say("transfer.receive.noid");
        else if (_password.Text == "") Say("transfer.receive.nopassword");
        else await Receive();
    }

    private async Task Receive()
    {
        var receiver = new SaveReceiver(StillWaiting, Wants);
        switch (await receiver.Receive(_name.Text, _password.Text))
        {
            case Arrival.Complete: Complete(); break;
            case Arrival.Declined: break;
            // While the form lives, the player can correct the entry in place. Once it is gone the
            // guard fails, and the same arrival falls to the next case and becomes a notice, as
            // nobody would see a message in the form.
            case Arrival.NoSuchName when Alive: Say("transfer.receive.mismatch"); break;
            case Arrival.NoSuchName or Arrival.NoMatch: End("transfer.refused"); break;
            case Arrival.CannotConnect: End("transfer.offline"); break;
            case Arrival.OwnerIsBeingDeleted: End("transfer.leaving"); break;
            case Arrival.OtherVersion: End("transfer.version", $"Ver {receiver.Version}", $"Ver {SaveData.SaveDataVer}"); break;
            default: End("transfer.failed"); break;
        }
    }

    /// <summary>The loading sign's patience is for one request, and there are several.</summary>
    private bool StillWaiting()
    {
        LoadingOverlay.Instance.Active = false;
        // The value of the assignment is also the answer: with the form closed the sign stays off
        // and the result is false.
        return LoadingOverlay.Instance.Active = Alive && IsOpen;
    }

    /// <summary>The old computer may have played on without the server.</summary>
    private async Task<bool> Wants(DateTime date)
    {
        // The sign is off while the question stands. A yes brings it back through StillWaiting,
        // while a no skips that call and leaves it off.
        LoadingOverlay.Instance.Active = false;
        var answer = new TaskCompletionSource<bool>();
        var question = new MessageDialog(Localization.Label("transfer.date"), Localization.Label("transfer.date.text", DateTimeConverter.DateTimeToString(date, "yyyy/MM/dd HH:mm")),
            new MessageDialog.Answer(Localization.Label("common.cancel"), Chosen: () => answer.TrySetResult(false)),
            new MessageDialog.Answer(Localization.Label("transfer.receive.ok"), ButtonKind.Primary, () => answer.TrySetResult(true)));
        // Going back counts as the cancel button. Without an answer the task would not complete,
        // and Receive would go on waiting. TrySetResult lets a second answer pass without an
        // exception.
        question.Back = question.Buttons[0].Clicked;
        question.OpenOnce();
        return await answer.Task && StillWaiting();
    }

    /// <summary>The screens still show the old save, so the only way on is through the start.</summary>
    private void Complete()
    {
        if (Alive) Close();
        new MessageDialog(Localization.Label("transfer.received"), Localization.Label("transfer.received.text"),
            new MessageDialog.Answer(Localization.Label("common.title"), ButtonKind.Primary, StartOver))
        { Back = StartOver }.OpenOnce();

        static void StartOver() => App.Current.Scenes.Load(Scene.Start);
    }
}
