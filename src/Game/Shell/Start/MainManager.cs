using System.Collections;
using Shogi.Game.Board;
using Shogi.Game.LocalGame;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Carries the game from its start to the title and keeps what lives as long as the process.</summary>
public sealed class MainManager : Component
{
    /// <summary>Nobody waits longer for the server; the title comes without it.</summary>
    private const double Patience = 10;

    private bool _timeOut;

    public static MainManager? Instance { get; private set; }

    /// <summary>The account, set before the start. Without one the game is played on this machine alone.</summary>
    public static IAccount? User { get; set; }

    /// <summary>What else the title waits for: each is started once and may fail.</summary>
    public static List<Func<Task>> Preloads { get; } = [];

    /// <summary>For features that begin with an account: told once a start when there is one, with true when it has just been made.</summary>
    public static Action<bool>? AccountKnown { get; set; }

    /// <summary>The player has an account, or has asked for one with success.</summary>
    public static bool RegisterEnd { get; private set; }

    /// <summary>The server has answered about the account, or never will.</summary>
    public static bool ConnectEnd { get; private set; }

    public static void ExitApplication() => App.Current.Host.Quit();

    protected override void Awake()
    {
        Instance = this;
        RegisterEnd = ConnectEnd = false;
        App.Current.Paused += KeepRoom;
        App.Current.Resumed += KeepRoom;
        App.Current.Quitting += KeepRoom;
        SaveData.LoadRoomdIdSave();
        ServerSave.LoadOnlineForceReconnectUseSave();
        if (SaveData.OldGenerateId.Length == 0 && SaveData.GenerateId.Length > 0)
        {
            SaveData.OldGenerateId = SaveData.GenerateId;
            SaveData.Store.FlushSoon();
        }
        SaveData.SocialOnlineCountAll = Math.Max(SaveData.SocialOnlineCountAll, SaveData.OnlineCountAll);
        Connect();
        Run(SceneChangeRoutine());
    }

    protected override void Step() => LogQueue.Print();

    protected override void OnDestroyed()
    {
        LogQueue.Print();
        App.Current.Paused -= KeepRoom;
        App.Current.Resumed -= KeepRoom;
        App.Current.Quitting -= KeepRoom;
        if (Instance == this) Instance = null;
    }

    private void Connect()
    {
        if (User is null)
        {
            ConnectEnd = true;
            GeneralController.Fail();
        }
        else if (SaveData.GenerateId.Length == 0) User.Register(OnRegistered, static () => ConnectEnd = true);
        else
        {
            RegisterEnd = true;
            User.Login(OnLogin, OnLoginFailed);
            TellAccount(isNew: false);
        }
    }

    private static void OnRegistered(UserRecord user)
    {
        if (user.GenerateId.Length > 0) SaveData.GenerateId = user.GenerateId;
        Developer.DebugMode = user.Debug;
        SaveData.InstallTime = user.Registered.ToPattern();
        RegisterEnd = ConnectEnd = true;
        TellAccount(isNew: true);
    }

    private static void TellAccount(bool isNew)
    {
        try { AccountKnown?.Invoke(isNew); }
        catch (Exception exception) { Log.Error("A feature failed to begin with the account", exception); }
    }

    private void OnLogin(UserRecord user)
    {
        bool deleted = user.StatusCode is StatusCode.deleterequest or StatusCode.deleted;
        if (deleted) SaveData.DeleteAccountStatus = (int)user.StatusCode;
        else if (Enum.IsDefined(user.StatusCode)) SaveData.DeleteAccountStatus = 0;
        if (deleted && ShowDeletion()) return;
        Developer.DebugMode = user.Debug;
        ConnectEnd = true;
    }

    private void OnLoginFailed()
    {
        if (SaveData.DeleteAccountStatus != 0 && ShowDeletion()) return;
        ConnectEnd = true;
        Log.Warning("【ユーザーログイン】 失敗 : サーバーの状態と、userテーブルに該当のIDがあるかを確認してください");
    }

    /// <summary>Leads to the screen for accounts that are being deleted, unless the player is past the start.</summary>
    private bool ShowDeletion()
    {
        if (_timeOut || !Scene.Exists(Scene.DeleteAccount)) return false;
        App.Current.Scenes.Load(Scene.DeleteAccount);
        return true;
    }

    private IEnumerator SceneChangeRoutine()
    {
        Task[] preloads = [.. Preloads.Select(static start => Guard(start))];
        bool Ready() => ConnectEnd && preloads.All(static work => work.IsCompleted);
        // Maintenance or the deletion of the account may have taken the stage.
        static bool TakenOver() => App.Current.Scenes.Active is not ("" or Scene.Start);

        if (!Ready() && !TakenOver()) App.Current.Scenes.Load(Scene.Start);
        for (double left = Patience; !Ready() && !TakenOver(); left -= App.Current.Clock.RealDelta)
        {
            if (left < 0)
            {
                _timeOut = true;
                Log.Warning("MainManagerの通信: TimeOut");
                break;
            }
            yield return null;
        }
        if (TakenOver()) yield break;
        LoginTimer.TitleLoadMasterCoolTime = TitleManager.MasterCoolTime;
        App.Current.Scenes.Load(BackButton.BaseScene);
    }

    private static async Task Guard(Func<Task> start)
    {
        try { await start(); }
        catch (Exception exception) { Log.Error("Something failed to load at the start", exception); }
    }

    private static void KeepRoom()
    {
        if (SaveData.DeleteAccountStatus == 0) SaveData.RecordRoomdIdSave();
    }
}
