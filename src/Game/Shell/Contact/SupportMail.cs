using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using VK;

namespace Shogi.Game.Shell;

/// <summary>A mail to whoever runs the server. The game only composes it; the player's mail program sends it.</summary>
public sealed partial record SupportMail(string Subject, string Body)
{
    public const string ProductName = "タヴァルネ将棋";

    /// <summary>Empty when the server names none.</summary>
    public static string MailAddress => SaveKeys.Text("ContactManager.MailAddressKey", ServerSave.SupportAddress);

    /// <summary>The lines about game and machine that end every mail.</summary>
    public static string Particulars =>
        $"Ver      : {ApplicationExtensions.Version}\nOS       : {RuntimeInformation.OSDescription}\nDevice   : {User.Model}\nLanguage : {User.SystemLanguage}\n";

    /// <summary>It comes from a server, and must not bring further recipients or headers into the mail.</summary>
    public static bool IsAddress(string text) => Address().IsMatch(text);

    /// <summary>The player's address from its name part; a domain that was typed along is dropped.</summary>
    public static string Sender(string name) => $"{(name.IndexOf('@') is > 0 and var at ? name[..at] : name)}@{Installation.Current.MailDomain}";

    /// <summary>Hands it to the mail program; where there is none the player is offered the text.</summary>
    public void Open(string address)
    {
        bool opened = App.Current.Host.Open(new Uri($"mailto:{address}?subject={Uri.EscapeDataString(Subject)}&body={Uri.EscapeDataString(Body)}"));
        Offer(address, opened ? "contact.opened" : "contact.nomailer");
    }

    [GeneratedRegex(@"\A[A-Za-z0-9._+-]{1,64}@[A-Za-z0-9-]{1,63}(\.[A-Za-z0-9-]{1,63}){0,8}\z")]
    private static partial Regex Address();

    /// <summary>Also after a success: some desktops say they have opened what they haven't.</summary>
    private void Offer(string address, string key) => new MessageDialog(Localization.Label(key), Localization.GetText("contact.copy.text", address),
        new(Localization.Label("contact.copy"), Chosen: () =>
        {
            App.Current.Host.Clipboard = $"{address}\n{Subject}\n\n{Body}";
            UiToast.Show(Localization.Label("contact.copied"));
        }),
        MessageDialog.Answer.Close).OpenOnce();
}
