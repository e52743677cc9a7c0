/*
 * Changes the transfer password: Fault judges the present one through FaultOf and the new one with
 * InputLimit, and Update sends both.
 */
using Shogi.Game.Ui;

namespace Shogi.Game.Account;

public sealed class SaveDataPassDialog : ChangeForm
{
    private const string PasswordMismatch = "transfer.change.password.mismatch";

    private readonly UiTextField _current, _next;

    public SaveDataPassDialog() : base("transfer.change.password")
    {
        (_current, _next) = (AddPassword("transfer.password.current"), AddPassword("transfer.password.new", "transfer.password.hint"));
        AddFoot(_current, _next);
    }

    protected override bool IsFilled => _current.Text != "" && _next.Text != "";

    /// <summary>
    /// A lost connection keeps its own message, and every other fault gets the same one. If FaultOf
    /// returns null but InputLimit rejects the new text, the guard fails and the last arm answers.
    /// </summary>
    protected override async Task<string?> Fault() => await FaultOf(_current.Text) switch
    {
        Offline => Offline,
        null when InputLimit.Check(_next.Text) => null,
        _ => PasswordMismatch,
    };

    protected override Task<bool> Update() => TakeoverCustom.UpdatePassword(_current.Text, _next.Text);
}
