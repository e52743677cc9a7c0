/*
 * Registers the save on the server under an ID and a password. Each of the two fields has a
 * SaveDataInputChack that writes to the VerdictLine below it and calls InputChack, which enables
 * the send button while both are Ok. Send then passes on the save as JSON and ends with a notice.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Ui;

namespace Shogi.Game.Account;

/// <summary>Hands the save to the server under an ID and a password.</summary>
public sealed class SaveDataSend : TransferForm
{
    private readonly SaveDataInputChack _name, _password;

    public SaveDataSend() : base("transfer.register", Localization.Label(Connection.IsHome ? "transfer.home" : "transfer.register.text"),
        "transfer.register.ok", Icon.Share)
    {
        _name = new(AddName("transfer.id"), Body.Put(new VerdictLine(), 10), InputChack);
        _password = new(AddPassword("transfer.password", "transfer.password.hint"), Body.Put(new VerdictLine(), 10), InputChack);
        AddFoot();
        // Neither field is Ok yet, so the button starts disabled.
        InputChack();
    }

    protected override void Chack()
    {
        // An ID already found free is not asked about again; the password is judged without the
        // server, so repeating that costs no request.
        if (!_name.Ok) _name.EndChack();
        _password.EndChack();
    }

    protected override async Task Send()
    {
        if (!await TakeoverCustom.InsertData(_name.Text, _password.Text, UserSaveData.Save().ToJSON())) End("transfer.unsent");
        else if (Connection.IsHome) End("transfer.registered.home", TakeoverCustom.Name, Localization.GetText("transfer.home"));
        else End("transfer.registered", TakeoverCustom.Name);
    }

    private void InputChack() => SendButton.Enabled = _name.Ok && _password.Ok;
}
