/*
 * Offers a category and a name field, then opens a mail that begins with the chosen category's
 * description. A subclass passes its texts and categories to the constructor and supplies Caution;
 * it may override the address and the particulars. Both the compose button and submitting the name
 * lead to OpenMailer, which either starts ErrorGmail or closes the dialog and opens a SupportMail.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>A form without a message: it starts a mail with the questions of a category, which the player answers in the mail program.</summary>
public abstract class ContactManagerUGUIBase : ColumnDialog
{
    private const double ErrorTime = 2;

    /// <summary>
    /// In the order of the dropdown's options, since OpenMailer looks up the entry by the selected
    /// index.
    /// </summary>
    private readonly (string Label, string Description)[] _categories;
    private readonly UiDropDown _dropdown;
    private readonly UiTextField _gmailInputField;
    private readonly UiParagraph _descriptionText, _errorText;
    private Routine? _hiding;

    protected ContactManagerUGUIBase(TextSource title, TextSource description, TextSource error, TextSource example, (string Label, string Description)[] categories)
        : base(title, 640)
    {
        (Top, _categories) = (300, categories);
        _dropdown = Body.Category("contact.category", [.. categories.Select(static category => (TextSource)category.Label)]);
        _gmailInputField = Body.MailName(example);
        // Both texts lie at the same spot in this node, so they must not be active together.
        var below = Body.Put(new Node(0, 0, 0, 60), 10);
        _descriptionText = below.Add(new UiParagraph(0, 0, Body.Width, description, 20, 30, Tone.Soft));
        _errorText = below.Add(new UiParagraph(0, 0, Body.Width, error, 20, 30, Palette.Shu, font: Font.SansBold) { Active = false });
        Body.Buttons(
            new UiButton(0, 0, 224, 92, Localization.Label("common.cancel")) { Clicked = Close },
            new UiButton(Localization.Label("contact.compose"), ButtonKind.Primary, height: 92) { Clicked = OpenMailer });
        _gmailInputField.Submitted = OpenMailer;
    }

    /// <summary>
    /// The key contains the name of the class at run time, so a subclass that doesn't override this
    /// has a key of its own, and renaming it changes that key.
    /// </summary>
    protected virtual string MailAddress => SaveKeys.Text(GetType().Name + ".MailAddressKey", ServerSave.SupportAddress);

    /// <summary>Asks the player to leave the particulars below it alone.</summary>
    protected abstract string Caution { get; }

    protected virtual string PublicId => "";

    /// <summary>The lines after the sender's address.</summary>
    protected virtual string Particulars => $"ID       : {(PublicId == "" ? "null " : PublicId)}\nUserID   : {SaveData.GenerateId}\n{SupportMail.Particulars}";

    private void OpenMailer()
    {
        string name = _gmailInputField.Text;
        if (name is "" or ['@', ..] || name == _gmailInputField.Placeholder.ToString())
        {
            // A second refusal within ErrorTime starts the time afresh; the earlier routine, left
            // running, would hide the message too soon.
            _hiding?.Stop();
            _hiding = Run(ErrorGmail());
            return;
        }
        if (!SupportMail.IsAddress(MailAddress)) return;
        string sender = _gmailInputField.Text = SupportMail.Sender(name);
        var (label, description) = _categories[_dropdown.Selected];
        Close();
        new SupportMail($"{SupportMail.ProductName} 【{label}】", $"{description}\n\n{Caution}\n\nGmail    : {sender}\n{Particulars}").Open(MailAddress);
    }

    private IEnumerator ErrorGmail()
    {
        (_descriptionText.Active, _errorText.Active) = (false, true);
        yield return Wait.RealSeconds(ErrorTime);
        _errorText.Active = false;
    }
}
