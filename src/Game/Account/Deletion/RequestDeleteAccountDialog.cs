/*
 * Leads from the player's confirmation to the server request and on to a notice of success or
 * failure. The saved deletion status guards the way in: only while it is 0 can a request be made,
 * and only a successful answer changes it here.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Account;

/// <summary>Asks the server to forget the account.</summary>
public static class RequestDeleteAccountDialog
{
    /// <summary>It can't be taken back, so the player is asked first.</summary>
    public static void Ask()
    {
        if (SaveData.DeleteAccountStatus != 0) MessageDialog.NoticeOf("deletion.requested").OpenOnce();
        else new MessageDialog(Localization.Label("deletion.question"), Localization.Label("deletion.question.text"),
            new(Localization.Label("common.cancel")), new(Localization.Label("deletion.ok"), ButtonKind.Danger, RequestDeleteAccount)).OpenOnce();
    }

    private static void RequestDeleteAccount()
    {
        // Both callbacks have to take the overlay down again, or it would stay up after the
        // answer.
        LoadingOverlay.Instance.Active = true;
        WebRequestExtensions.SendWebRequest<UserSocialJson>(Url.User("SendOfferDeleteAccount"),
            [("generateId", SaveData.GenerateId), ("platform", SocialManager.SocialType == SocialType.SignInWithApple), ("socialid", SocialManager.UserId),
                ("uid", TakeoverCustom.Uid)],
            static _ => OpenRequestDeleteAccountDialog(), SendOfferDeleteError);
    }

    private static void OpenRequestDeleteAccountDialog()
    {
        LoadingOverlay.Instance.Active = false;
        SaveData.DeleteAccountStatus = (int)StatusCode.deleterequest;
        // Written out at once, so that the pending request is still known if the game ends soon
        // after.
        SaveData.Store.Flush();
        MessageDialog.NoticeOf("deletion.requested").OpenOnce();
    }

    /// <summary>
    /// Leaves the status untouched at 0, so the player can ask again later.
    /// </summary>
    private static void SendOfferDeleteError()
    {
        LoadingOverlay.Instance.Active = false;
        Log.Warning("ユーザーデータ削除申請の通信に失敗しました。");
        MessageDialog.Notice(Localization.Label("deletion.offline"), ServerAway.Explain("deletion.offline.text")).OpenOnce();
    }
}
