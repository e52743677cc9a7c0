using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The gates before a search. The first that is shut says why, and ends the attempt.</summary>
public static class OnlineEntry
{
    /// <summary>The title's button, where the server has it lead to an opponent at once.</summary>
    public static async void FromTitle()
    {
        if (!await WaitForAccount() || !PassesCommonGates()) return;
        if (SaveData.UserName == "") new NameDialog { Registered = FromTitle }.OpenOnce();
        else OnlineManager.FindInternetMatch();
    }

    /// <summary>The lobby's start button: a search among strangers, whatever was tried before.</summary>
    public static void GameStartButton()
    {
        Matching.FriendReset();
        SaveData.ShishiodoshiGetPoint = 0;
        FromLobby();
    }

    /// <summary>Opens a friend's room, or enters one when there is no rule to give.</summary>
    public static void Friend(string password, MatchingParameter? rule)
    {
        Matching.FriendPassword = password;
        Matching.CurrentMatchingParameter = rule ?? Matching.CurrentMatchingParameter with { Create = 0 };
        FromLobby();
    }

    private static async void FromLobby()
    {
        if (!await WaitForAccount()) return;
        if (!Connection.IsReachable)
        {
            Matching.FriendReset();
            ErrorCodeManager.OpenDialog(ErrorCode.E14, SaveData.GenerateId);
        }
        else if (!PassesCommonGates()) Matching.FriendReset();
        else if (SaveData.UserName == "" || SaveData.TermsOfServiceCheck == 0) new NameDialog(withTerms: true) { Registered = FromLobby }.OpenOnce();
        else if (Matching.FriendMode) OnlineManager.FindInternetMatch();
        else SignInGate.Pass(OnlineManager.FindInternetMatch);
    }

    /// <summary>Waits for the account, if there is none yet. False when the player has gone elsewhere meanwhile.</summary>
    private static async Task<bool> WaitForAccount()
    {
        if (SaveData.GenerateId != "") return true;
        var screen = App.Current.Scenes.Root!;
        LoadingOverlay.Instance.Active = true;
        await User.HasAccount();
        LoadingOverlay.Instance.Active = false;
        return screen.Alive;
    }

    private static bool PassesCommonGates()
    {
        if (DisconnectWarning.DisconnectLockJudge()) new DisconnectWarning.PenaltyDialog().OpenOnce();
        else if (SaveData.OnlineMaintenance == 1 || SaveData.GenerateId == "") OnlineNotice.Maintenance();
        else if (SaveData.OnlineLocalVersion < SaveData.OnlineServerVersion) OnlineNotice.Update();
        else return true;
        return false;
    }
}
