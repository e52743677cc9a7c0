/*
 * Decides whether a search may begin and calls the given action only if nothing stands against it.
 * Pass lets the player through at once when SocialManager isn't active, signs in directly or asks
 * first; SignIn then checks the answer.
 */
using Shogi.Game.Account;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The last gate before a search among strangers, on a server that wants players to sign in.</summary>
internal static class SignInGate
{
    /// <summary>Who has never signed in is asked first.</summary>
    public static void Pass(Action passed)
    {
        if (!SocialManager.IsActive) passed();
        else if (SocialManager.IsSignIn) SignIn(passed);
        else
        {
            new MessageDialog(
                Localization.Label("online.signin"), Localization.Label("online.signin.text"),
                new(Localization.Label("common.cancel")), new(Localization.Label("online.signin"), ButtonKind.Primary, () => SignIn(passed))).OpenOnce();
        }
    }

    private static async void SignIn(Action passed)
    {
        var screen = App.Current.Scenes.Root!;
        // The sign-in may outlast the screen that began it. If that screen is gone, or there is no
        // record, it ends without a word and without the action.
        if (await SocialLink.SocialSignIn() is not { Record: var record } link || !screen.Alive) return;
        // The first obstacle found is the only one told, and each ends the attempt. That includes
        // a changed grade: the player sees the new rank and rate, and no search starts.
        if (record.ng == 1) OnlineNotice.Say("online.barred", Barred(record.ng_message ?? "", record.GetNGDatetime()));
        else if (record.delete_request != 0) OnlineNotice.Tell("online.barred", "812");
        else if (link.GradeChanged) OnlineNotice.Say("online.grade", Localization.GetText("online.grade.text", OnlineProfile.Rank(SaveData.OnlineRank).Name, SaveData.OnlineRate));
        else passed();
    }

    /// <summary>
    /// A message of 250 characters is cut to 200 and an ellipsis. A default date means no known
    /// end, so the lines about it are left out.
    /// </summary>
    private static string Barred(string message, DateTime until) => (message.Length > 200 ? message[..200] + "…" : message)
        + (until == default ? "" : $"\n\n{Localization.GetText("693")}\n{until.ToPattern()}");
}
