using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Account;

/// <summary>A form that changes ID or password. Its button wakes when the server has found nothing wrong with both fields.</summary>
public abstract class ChangeForm(string title)
    : TransferForm(title, new TextSource(static () => Localization.GetText("transfer.current", TakeoverCustom.Name)), "transfer.change.ok", Icon.Pen)
{
    protected const string Offline = "transfer.check.offline", Mismatch = "transfer.change.mismatch";

    private readonly VerdictLine _verdict = new();

    /// <summary>An answer counts only for the texts that it was asked about.</summary>
    private int _edits;

    /// <summary>There is something to ask the server about.</summary>
    protected abstract bool IsFilled { get; }

    /// <summary>The key of what is wrong, or null.</summary>
    protected abstract Task<string?> Fault();

    protected abstract Task<bool> Update();

    protected void AddFoot(UiTextField first, UiTextField second)
    {
        Body.Put(_verdict, 10);
        AddFoot();
        SendButton.Enabled = false;
        Watch(first, Edited, Chack);
        Watch(second, Edited, Chack);
    }

    protected override async void Chack()
    {
        if (!IsOpen || !IsFilled) return;
        int edits = ++_edits;
        _verdict.Busy();
        string? fault = await Fault();
        if (!Alive || edits != _edits) return;
        SendButton.Enabled = fault is null;
        if (fault is null) _verdict.Good("transfer.check.free");
        else _verdict.Bad(fault);
    }

    protected override async Task Send() => End(await Update() ? "transfer.changed" : "transfer.unchanged", TakeoverCustom.Name);

    protected static async Task<string?> FaultOf(string password) =>
        await TakeoverCustom.CheckPassword(password) switch { null => Offline, false => Mismatch, true => null };

    private void Edited()
    {
        _edits++;
        SendButton.Enabled = false;
        _verdict.Clear();
    }
}
