using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The dialogs that say why there is no online game, over whatever screen is there.</summary>
internal static class OnlineNotice
{
    public static void CommunicationFailed() => Say("online.noline", ServerAway.Explain("675"));

    /// <summary>The server's words are gone with the dialog: a later one must not repeat them.</summary>
    public static void Maintenance(string? message = null)
    {
        string standing = MaintenanceManager.MessageString;
        MaintenanceManager.MessageString = message ?? standing;
        new MaintenanceManager().OpenOnce();
        MaintenanceManager.MessageString = standing;
    }

    /// <param name="returned">The assistants that were given back.</param>
    public static void CalledOff(int returned) =>
        Say("online.nogame", Localization.GetText("online.nogame.text") + (returned > 0 ? "\n" + Localization.GetText("online.nogame.zevovu", returned) : ""));

    public static void Update()
    {
        MessageDialog.Answer[] answers = ServerSave.StorePage is { } page
            ? [new(Localization.Label("common.close")), new(Localization.Label("online.update"), ButtonKind.Primary, () => App.Current.Host.Open(page))]
            : [MessageDialog.Answer.Close];
        new MessageDialog(Localization.Label("title.update"), Localization.Label("title.update.text"), answers).OpenOnce();
    }

    /// <summary>Both are keys of texts.</summary>
    public static void Tell(string title, string text) => Say(title, Localization.Label(text));

    public static void Say(string title, TextSource text) => MessageDialog.Notice(Localization.Label(title), text).OpenOnce();
}
