using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Account;

/// <summary>On the title: asks whether the save is still this device's, and keeps the server's copy of it fresh.</summary>
public sealed class ChackUidReturn : Component
{
    /// <summary>The setting from which a developer's game takes a uid to try.</summary>
    public const string TestUid = "SHOGI_TEST_UID";

    private static string? underWay;

    public static async void SendData()
    {
        if (SaveData.DeleteAccountStatus > 0 || TakeoverCustom.Uid == "" || TakeoverCustom.Name == "") return;
        string data = UserSaveData.Save().ToJSON();
        // Closing the window is a pause and a quit.
        if (data == underWay) return;
        underWay = data;
        await TakeoverCustom.UpdateData(data);
        underWay = null;
    }

    protected override void Start()
    {
        // An erasure during the start has not had its second one yet, which would take all that is played from now on.
        if (UsedTakeover.State == TakeoverState.Erased)
        {
            App.Current.Scenes.Load(Scene.Start);
            return;
        }
        if (Developer.DebugMode && Environment.GetEnvironmentVariable(TestUid) is { Length: > 0 } uid) TakeoverCustom.Uid = uid;
        // Over the first steps, which open in this frame.
        if (SaveData.SaveHasMoved) After(.1, TellOfTheMove);
        CheckAndSend();
    }

    private static async void CheckAndSend()
    {
        if (await UsedTakeover.Check() == UidVerdict.Owner) SendData();
    }

    /// <summary>Told until it has been read: the window may be closed at any moment.</summary>
    private static void TellOfTheMove()
    {
        var notice = new MessageDialog(Localization.Label("transfer.moved"), Localization.Label("transfer.moved.text", App.Current.Host.DataFolder),
            MessageDialog.Answer.Close with { Chosen = static () => SaveData.SaveHasMoved = false });
        notice.Back = notice.Buttons[0].Clicked;
        notice.OpenOnce();
    }
}
