/*
 * Changes the transfer ID: the form opens with the present one, Fault gives the reason against a
 * new one, and Update sends it with the password.
 */
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Account;

public sealed class SaveDataIDDialog : ChangeForm
{
    private readonly UiTextField _name, _password;

    public SaveDataIDDialog() : base("transfer.change.id")
    {
        (_name, _password) = (AddName("transfer.id.new"), AddPassword("transfer.password"));
        _name.Text = TakeoverCustom.Name;
        AddFoot(_name, _password);
    }

    /// <summary>
    /// The field starts with the present ID, so an unchanged one counts as unfilled.
    /// </summary>
    protected override bool IsFilled => _name.Text != "" && _password.Text != "" && _name.Text != TakeoverCustom.Name;

    /// <summary>
    /// Length is tested first, so a short name costs no request. A name that exists is refused when
    /// it is another's; a free one or the player's own goes on to the password.
    /// </summary>
    protected override async Task<string?> Fault() =>
        _name.Text.Length < TransferRules.Shortest ? "transfer.check.short" : await TakeoverCustom.CheckName(_name.Text) switch
        {
            null => Offline,
            { exists: true, own: false } => "transfer.change.taken",
            _ => await FaultOf(_password.Text),
        };

    protected override Task<bool> Update() => TakeoverCustom.UpdateName(_password.Text, _name.Text);
}
