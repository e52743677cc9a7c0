/*
 * Keeps Ok in step with the text of one field. A change resets Ok and the verdict, and the pause
 * or leaving that TransferForm.Watch reports runs EndChack, which judges anew. Both end with the
 * judged callback so that the owner can read Ok again, except where a reply from the server comes
 * too late.
 */
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Account;

/// <summary>Judges one field of the registration: a password by its length, an ID also by the server's word.</summary>
internal sealed class SaveDataInputChack
{
    private readonly UiTextField _field;
    private readonly VerdictLine _verdict;
    private readonly Action _judged;

    public SaveDataInputChack(UiTextField field, VerdictLine verdict, Action judged)
    {
        (_field, _verdict, _judged) = (field, verdict, judged);
        verdict.Hint("transfer.check.empty");
        TransferForm.Watch(field, Changed, EndChack);
    }

    public bool Ok { get; private set; }

    public string Text => _field.Text;

    private void Changed()
    {
        (Ok, _field.Wrong) = (false, false);
        _verdict.Clear();
        // Nobody need be asked about a password.
        if (_field.Masked && InputLimit.Check(Text)) EndChack();
        _judged();
    }

    public async void EndChack()
    {
        string text = Text, fault = text == "" ? "transfer.check.empty" : text.Length < TransferRules.Shortest ? "transfer.check.short" : "";
        if (fault == "" && !_field.Masked)
        {
            _verdict.Busy();
            var reply = await TakeoverCustom.CheckName(text);
            // The field may have gone or its text changed during the request. Such a reply says
            // nothing about the present text, and the change has already reset Ok.
            if (!_field.Alive || text != Text) return;
            // A name that exists passes if it is the player's own. No reply is a fault, so Ok
            // stays false without a server.
            fault = reply switch { null => "transfer.check.offline", { exists: true, own: false } => "transfer.check.taken", _ => "" };
        }
        (Ok, _field.Wrong) = (fault == "", fault != "");
        if (Ok) _verdict.Good("transfer.check.free");
        else _verdict.Bad(fault);
        _judged();
    }
}
