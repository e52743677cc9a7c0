/*
 * Builds a screen with one dialog whose text and main button depend on the saved deletion status.
 * With the status deleted the button leads to BeginAnew, with any other to PlayOn; a second button
 * quits.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Account;

/// <summary>Comes in the place of the title while the account is being deleted, and once when it has been. Neither touches the save.</summary>
public sealed class DeleteAccountManager : Node
{
    public DeleteAccountManager() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        Add(new UiHeader(Localization.Label("deletion.title"))).BackButton.Active = false;
        bool finished = SaveData.DeleteAccountStatus == (int)StatusCode.deleted;
        string key = finished ? "deletion.finished" : "deletion.requested";
        // Going back is shut off here and in the header, so the player has to choose one of the
        // buttons.
        var dialog = Add(new ColumnDialog(Localization.Label(key), 640, scrim: 0) { ClosesOnBack = false });
        dialog.Body.Paragraph(Localization.Label(key + ".text"));
        var onward = dialog.Body.Put(new UiButton(Localization.Label(finished ? "deletion.anew" : "deletion.playon"), ButtonKind.Primary, height: 92), 28);
        onward.Clicked = finished ? BeginAnew : PlayOn;
        onward.Attach<FirstFocus>();
        dialog.Body.Put(new UiButton(Localization.Label("deletion.quit"), ButtonKind.Quiet, height: 72) { Clicked = App.Current.Host.Quit }, 12);
        dialog.Open();
    }

    public static void SetDeleteAccountFlg(int status) => SaveData.DeleteAccountStatus = status;

    private static void PlayOn()
    {
        // Set before the scene changes, so the title already finds it. The deletion status stays
        // as it is.
        Connection.Unplugged = true;
        SceneChanger.SceneChangeStart(Scene.Title);
    }

    private static void BeginAnew()
    {
        // The identity and the status are cleared before the start scene loads, so that it doesn't
        // meet the deleted account's values.
        SaveData.GenerateId = SaveData.Secret = SaveData.GoogleSignInId = SaveData.EditorUserId = "";
        TakeoverCustom.Forget();
        SetDeleteAccountFlg(0);
        App.Current.Scenes.Load(Scene.Start);
    }
}
