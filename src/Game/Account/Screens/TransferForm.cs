using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Account;

/// <summary>The look that the four forms of the transfer share: some words, two fields, a message, cancel and send. Each is made for one use.</summary>
public abstract class TransferForm : ColumnDialog
{
    /// <summary>So long after the last key a text is checked as if its field had been left.</summary>
    private const double TypingPause = .8;

    private readonly List<UiTextField> _fields = [];
    private readonly MessageBar _message = new() { Active = false };

    protected TransferForm(string title, TextSource text, string send, Icon icon) : base(Localization.Label(title), 640)
    {
        // It must not jump when a message comes.
        Top = 250;
        Body.Paragraph(text);
        SendButton = new UiButton(Localization.Label(send), ButtonKind.Primary, icon, 28, 92) { Name = "transfer.send", Clicked = Press };
    }

    protected UiButton SendButton { get; }

    public override void Open()
    {
        base.Open();
        _fields[0].SelectAll();
    }

    /// <summary>The request that the form is for. It runs behind the loading sign and within the transfer's lock.</summary>
    protected abstract Task Send();

    /// <summary>Judges the fields again, as after a check that found no server.</summary>
    protected virtual void Chack()
    {
    }

    protected UiTextField AddName(string label, string? hint = "transfer.id.hint") => AddField(label, hint, TransferRules.LongestName, masked: false);

    protected UiTextField AddPassword(string label, string? hint = null) => AddField(label, hint, TransferRules.LongestPassword, masked: true);

    protected void AddFoot()
    {
        Body.Put(_message, 22);
        Body.Put(new UiAcross(new UiButton(0, 0, 224, 92, Localization.Label("common.cancel")) { Clicked = Close }, SendButton), 22);
    }

    /// <summary>Tells of every change, and that the player seems to have finished.</summary>
    internal static void Watch(UiTextField field, Action changed, Action finished)
    {
        Routine? pause = null;
        bool untold = false;
        field.Changed = () =>
        {
            pause?.Stop();
            untold = true;
            changed();
            if (field.Text.Length >= TransferRules.Shortest) pause = field.Run(Pause());
        };
        field.Left = Finish;

        IEnumerator Pause()
        {
            yield return Wait.RealSeconds(TypingPause);
            Finish();
        }

        void Finish()
        {
            if (!untold) return;
            untold = false;
            finished();
        }
    }

    /// <summary>Null takes the message away.</summary>
    protected void Say(string? key) => (_message.Key, _message.Active) = (key, key is not null);

    /// <summary>Makes way for a notice, which comes even if the player has left meanwhile.</summary>
    protected void End(string notice, params object[] values)
    {
        // A save that has moved takes the screen with it, and has its own words.
        if (SaveData.SaveHasMoved) return;
        if (Alive) Close();
        MessageDialog.Notice(Localization.Label(notice), ServerAway.Explain(notice + ".text", values)).OpenOnce();
    }

    private async void Press()
    {
        if (!IsOpen || !SendButton.Enabled || !TakeOverTimeManager.Lock()) return;
        Say(null);
        LoadingOverlay.Instance.Active = true;
        try { await Send(); }
        finally { LoadingOverlay.Instance.Active = false; }
    }

    private UiTextField AddField(string label, string? hint, int longest, bool masked)
    {
        var head = Body.Put(new Node(0, 0, Body.Width, 28), 22);
        head.Add(new UiText(0, 14, Localization.Label(label), 21, Tone.Mid, font: Font.SansBold, max: 360));
        if (hint is not null) head.Add(new UiText(Body.Width, 14, Localization.Label(hint), 20, Tone.Soft, TextAlign.Right, max: 200));
        var field = Body.Put(new UiTextField(0, 0, 0, 76, TextSource.Empty, longest)
        {
            Name = masked ? label + ".field" : "transfer.id.field",
            Masked = masked,
            TextSize = 26,
        }, 6);
        int next = _fields.Count + 1;
        field.Submitted = () =>
        {
            if (next < _fields.Count) App.Current.Input.SetFocus(_fields[next]);
            else if (SendButton.Enabled) Press();
            else Chack();
        };
        if (_fields.Count == 0) field.Attach<FirstFocus>();
        _fields.Add(field);
        return field;
    }

    private sealed class MessageBar() : Node(0, 0, 0, 60)
    {
        public string? Key { get; set => Change(ref field, value); }

        protected override void Draw(SKCanvas canvas)
        {
            canvas.FillRound(Box, 12, Palette.ShuTint);
            Icons.Draw(canvas, Icon.Alert, 32, Height / 2, 26, Palette.ShuDeep);
            if (Key is not null) canvas.Write(Localization.GetText(Key), 58, Height / 2, 22, Palette.ShuDeep, font: Font.SansBold, max: Width - 74);
        }
    }
}
