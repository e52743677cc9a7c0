/*
 * Lays out a card with three rows: handing the save over, receiving one, and deleting the account.
 * The first row changes with the account: without a transfer ID it opens the registration form,
 * with one it offers to change ID or password. Its caption and note follow the same test,
 * IsRegistered.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Account;

/// <summary>The card in the settings that leads to the transfer and to the deletion of the account.</summary>
public sealed class SaveDataDialogManager : UiColumn
{
    private const float RowHeight = 92;

    public SaveDataDialogManager(float width) : base(width: width)
    {
        var card = Put(new UiCard(0, 0, width, 3 * RowHeight, 18));
        // Caption and note are passed as functions, since both depend on whether a transfer ID
        // exists.
        Row(Icon.Share, new TextSource(Caption), new TextSource(Note), SelectDialog).Name = "transfer.open";
        Row(Icon.Save, Localization.Label("transfer.receive"), Localization.Label("transfer.receive.note"), static () => new SaveDataReception().OpenOnce());
        Row(Icon.Trash, Localization.Label("deletion.ask"),
            new TextSource(static () => Localization.GetText(SaveData.DeleteAccountStatus == 0 ? "deletion.ask.note" : "deletion.requested")),
            RequestDeleteAccountDialog.Ask);
        if (Connection.IsHome) Paragraph(Localization.Label("transfer.home"), 20, Tone.Soft, gap: 12);

        // The place comes from the number of rows already in the card: the third starts at 2 x 92
        // = 184. The first has no line above it. A fourth row would need a taller card.
        UiRow Row(Icon icon, TextSource name, TextSource note, Action open) =>
            card.Add(new UiRow(0, card.Children.Count * RowHeight, width, name, note, RowHeight) { Icon = icon, Line = card.Children.Count > 0, Clicked = open });
    }

    /// <summary>
    /// An empty Uid stands for no registration.
    /// </summary>
    private static bool IsRegistered => TakeoverCustom.Uid != "";

    private static string Caption() => Localization.GetText("transfer.row", Localization.GetText(IsRegistered ? "transfer.change" : "transfer.registration"));

    private static string Note() => IsRegistered ? Localization.GetText("transfer.current", TakeoverCustom.Name) : Localization.GetText("transfer.row.note");

    private static void SelectDialog()
    {
        // A requested deletion comes before everything else, so neither registration nor a change
        // can be started while it is pending.
        if (SaveData.DeleteAccountStatus != 0) MessageDialog.NoticeOf("deletion.requested").OpenOnce();
        else if (IsRegistered) ChooseChange();
        else new SaveDataSend().OpenOnce();
    }

    /// <summary>Whoever comes here may be about to walk over to the other computer, so the server gets the save of now.</summary>
    private static void ChooseChange()
    {
        ChackUidReturn.SendData();
        var dialog = new ColumnDialog(Localization.Label("transfer.change.title"), 640);
        dialog.Body.Line(Localization.GetText("transfer.current", TakeoverCustom.Name), 26, Tone.Text, Font.SansBold);
        dialog.Body.Paragraph(Localization.Label("transfer.change.text"));
        dialog.Body.Buttons(Way("transfer.change.id", static () => new SaveDataIDDialog()), Way("transfer.change.password", static () => new SaveDataPassDialog()));
        dialog.Body.Put(dialog.CloseButton());
        dialog.OpenOnce();

        // Takes a function and not a finished form, so that only the chosen form is built, and
        // only on the click. The chooser closes before the form opens.
        UiButton Way(string key, Func<TransferForm> form) => new(Localization.Label(key), size: 24)
        {
            Clicked = () =>
            {
                dialog.Close();
                form().OpenOnce();
            },
        };
    }
}
