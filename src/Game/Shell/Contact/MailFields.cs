/*
 * Gives ContactManager and ContactManagerUGUIBase the same captions, category dropdown and name
 * field; the caller keeps the returned control to read it later.
 */
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>The fields that every mail form begins with.</summary>
internal static class MailFields
{
    public static void Caption(this UiColumn body, string key) => body.Line(Localization.Label(key), 21, Tone.Mid, Font.SansBold, TextAlign.Left, 20);

    public static UiDropDown Category(this UiColumn body, string caption, TextSource[] options)
    {
        body.Caption(caption);
        return body.Put(new UiDropDown(0, 0, 0, 76, options) { Name = "contact.category" }, 6);
    }

    /// <summary>
    /// The domain stands beside the field as fixed text, so just the name part is asked for;
    /// SupportMail.Sender cuts "ann@home" to "ann" before adding that domain.
    /// </summary>
    public static UiTextField MailName(this UiColumn body, TextSource placeholder)
    {
        body.Caption("contact.mail");
        var name = new UiTextField(0, 0, 0, 76, placeholder, 100) { Name = "contact.name" };
        body.Put(new UiAcross(name, new UiText(0, 0, "@" + Installation.Current.MailDomain, 24, Tone.Soft, max: 180) { Fit = TextFit.OneLine }), 6);
        return name;
    }
}
