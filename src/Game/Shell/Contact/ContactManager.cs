/*
 * Collects a category, a name for the sender's address and a message, and passes them on by mail
 * or to the server. The constructor builds the fields and ties their changes to SendAble, which
 * governs the send button. OpenMailer composes one text from them; it goes to Post unless
 * SupportMail.MailAddress holds a usable address, in which case the form closes and a mail opens.
 * isContact selects the wording, the categories and the extra lines throughout.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Ui.Localization;

namespace Shogi.Game.Shell;

/// <summary>The form for a question, or for an opinion. It makes a mail, or goes to the server when that names no address.</summary>
public sealed class ContactManager : FeedBackForm
{
    private readonly bool isContact;
    private readonly UiDropDown dropdown;
    private readonly UiTextField gmailInputField;
    private readonly UiTextArea inputField;

    public ContactManager(bool contact) : base(Label(contact ? "101" : "702"))
    {
        isContact = contact;
        // The prompt to choose must stay first: SendAble and OpenMailer take index 0 for no
        // choice.
        string[] categories = contact ? ["choose", "bug", "item", "online", "transfer", "other"] : ["choose", "wish", "computer", "online", "look", "other"];
        dropdown = Body.Category(CategoryKey, [.. categories.Select(static key => Label("contact.kind." + key))]);
        gmailInputField = Body.MailName(Label("contact.name.hint"));
        Body.Caption(MessageKey);
        inputField = Body.Put(new UiTextArea(0, 0, 0, 290) { Name = "contact.message", MaximumLength = 1500 }, 6);
        Body.Paragraph(Label(ByMail ? "contact.note.mail" : Connection.IsHome ? "contact.note.home" : "contact.note.server"), 20, Tone.Soft, TextAlign.Left, 10);
        Body.Put(Problem, 6);
        var sendButton = new UiButton(Label("feedback.send"), ButtonKind.Primary, height: 92) { Clicked = OpenMailer, Enabled = false };
        Body.Buttons(new UiButton(0, 0, 224, 92, Label("common.cancel")) { Clicked = Close }, sendButton);
        dropdown.Changed = gmailInputField.Changed = inputField.Changed = () => sendButton.Enabled = SendAble;
    }

    /// <summary>
    /// A question needs a category; an opinion may go without one, and then carries the text of key
    /// 735 in its place.
    /// </summary>
    public bool SendAble => inputField.Text != "" && gmailInputField.Text != "" && (!isContact || dropdown.Selected != 0);

    private static bool ByMail => SupportMail.IsAddress(SupportMail.MailAddress);

    private string CategoryKey => isContact ? "737" : "705";
    private string MessageKey => isContact ? "738" : "736";

    private void OpenMailer()
    {
        if (!SendAble) return;
        string subject = $"{SupportMail.ProductName}【{GetText(isContact ? "101" : "702")}】";
        string body = (isContact ? "" : GetText("708") + "\n\n")
            + $"【{GetText(CategoryKey)}】\n{(dropdown.Selected == 0 ? GetText("735") : dropdown.Caption)}\n\n【{GetText(MessageKey)}】\n{inputField.Text}\n\n"
            + $"---------【{GetText("197")}】---------\n\nGmail    :{SupportMail.Sender(gmailInputField.Text)}\nUserID   :{SaveData.GenerateId}\n{SupportMail.Particulars}"
            + (isContact ? $"Name     : {SaveData.UserName}\n" : "");
        if (!ByMail)
        {
            Post(isContact ? FeedBackType.Contact : FeedBackType.Opinion, body);
            return;
        }
        Close();
        // An & parts the fields of a mailto link, so subject and body carry ■ instead: "A&B"
        // leaves as "A■B". The text given to Post above keeps its &.
        new SupportMail(subject.Replace('&', '■'), body.Replace('&', '■')).Open(SupportMail.MailAddress);
    }
}
