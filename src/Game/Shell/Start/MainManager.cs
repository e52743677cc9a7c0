using System.Collections;
using Shogi.Game.Account;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Events;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shell;

/// <summary>Carries the game from its start to the title and keeps what lives as long as the process.</summary>
public sealed class MainManager : Component
{
    /// <summary>Nobody waits longer for the server; the title comes without it.</summary>
    private const double Patience = 10;

    private bool _starting;

    /// <summary>The server is being asked about the account, or has answered.</summary>
    private bool _asked;

    public static MainManager? Instance { get; private set; }

    /// <summary>What else the title waits for: each is started once and may fail.</summary>
    public static List<Func<Task>> Preloads { get; } = [];

    /// <summary>The player has an account, or has asked for one with success.</summary>
    public static bool RegisterEnd { get; private set; }

    /// <summary>The server has answered about the account, or never will.</summary>
    public static bool ConnectEnd { get; private set; }

    public static void ExitApplication() => App.Current.Host.Quit();

    protected override void Awake()
    {
        Instance = this;
        User.Registered += OnRegistered;
        App.Current.Paused += KeepRoom;
        App.Current.Resumed += KeepRoom;
        App.Current.Quitting += KeepRoom;
        StartOver();
    }

    /// <summary>Registers or logs in and leads to the title. The start scene calls it, so whoever loads that scene starts the game over.</summary>
    internal void StartOver()
    {
        if (_starting) return;
        _starting = true;
        _asked = RegisterEnd = ConnectEnd = Connection.Unplugged = false;
        UsedTakeover.EraseOnceMore();
        SaveData.LoadRoomdIdSave();
        // The way back into a room leads past the lobby, which would hand over the chosen ranks.
        if (SaveData.RoomIdSave != "" && SaveData.MatchingRankMin >= 0) Matching.SetMatchingRankRange(SaveData.MatchingRankMin, SaveData.MatchingRankMax);
        ServerSave.LoadOnlineForceReconnectUseSave();
        SaveData.SocialOnlineCountAll = Math.Max(SaveData.SocialOnlineCountAll, SaveData.OnlineCountAll);
        // A save from before the default figures were stored may also come from another machine.
        AvatarManager.StoreDefault();
        Connect();
        MasterDataController.Load();
        Run(SceneChangeRoutine());
    }

    protected override void Step() => LogQueue.Print();

    protected override void OnDestroyed()
    {
        LogQueue.Print();
        User.Registered -= OnRegistered;
        App.Current.Paused -= KeepRoom;
        App.Current.Resumed -= KeepRoom;
        App.Current.Quitting -= KeepRoom;
        if (Instance == this) Instance = null;
    }

    /// <summary>Registers or logs in, if the server has not answered yet. So one that was off at the start is there from the next visit of the title on.</summary>
    internal void Connect()
    {
        if (_asked) return;
        _asked = true;
        UpdateContentsDialog.FirstLogin |= SaveData.GenerateId.Length == 0;
        if (SaveData.GenerateId.Length == 0) Register();
        else
        {
            if (!RegisterEnd) TellAccount(isNew: false);
            RegisterEnd = true;
            User.Login(OnLogin, OnLoginFailed, unknown: OnUnknown);
        }
    }

    /// <summary>The server has lost the account, or the save has moved and taken it along. Only the uid can tell which.</summary>
    private async void OnUnknown()
    {
        switch (await UsedTakeover.Check())
        {
            case UidVerdict.NoAnswer:
                OnLoginFailed();
                break;
            // Past the start, the erasure has begun the game anew.
            case UidVerdict.Retired when UsedTakeover.State != TakeoverState.Erased:
                break;
            case not UidVerdict.Retired when SaveData.Server != "":
                PutBack();
                break;
            default:
                UsedTakeover.EraseOnceMore();
                TakeoverCustom.Forget();
                Register();
                break;
        }
    }

    /// <summary>The account is another server's, whose address this one had or has taken, or comes back with this one's data.</summary>
    private void PutBack()
    {
        Log.Info("The account is put back for its own server");
        // What has come since the start is of this server, and what came before of the other; neither may keep the other's.
        MasterDataController.ResetMaster();
        ServerPlaces.PutBack();
        // Whatever list the server has by then has missed the changes since.
        SaveData.TsumeFavoritesServer = "";
        MasterDataController.ResetMaster();
        MasterDataController.Load();
        UsedTakeover.DropWhatIsHeld();
        _asked = false;
        Connect();
    }

    private async void Register()
    {
        _asked = await User.Register();
        if (!_asked)
        {
            // What was put aside for the new account comes back: by the next try the server may have its data again.
            ServerPlaces.Join(SaveData.Server);
            SaveData.LoadRoomdIdSave();
        }
        ConnectEnd = true;
    }

    private void OnRegistered(UserDto user)
    {
        _asked = true;
        Log.Info("【GenerateID】");
        Developer.DebugMode = user.debug == 1;
        // Another server, or one that has lost its data, doesn't make a beginner of the player again.
        bool first = SaveData.InstallTime == "";
        if (first) SaveData.InstallTime = user.insertDateTime.ToPattern();
        if (first) SaveData.BegMissionVer = BeginnerMissionVersions.TargetVersion();
        RegisterEnd = ConnectEnd = true;
        TellAccount(first);
    }

    private static void TellAccount(bool isNew)
    {
        if (SaveData.OldGenerateId.Length == 0) SaveData.OldGenerateId = SaveData.GenerateId;
        InstallReferrer.Initialize(SaveData.GenerateId);
        if (isNew) EventFile.Note("first_open", ("token", "vqfo01"));
        EventFile.Note("login");
    }

    private void OnLogin(UserDto user)
    {
        var status = (StatusCode)user.status_code;
        bool deleted = status is StatusCode.deleterequest or StatusCode.deleted;
        if (deleted) SaveData.DeleteAccountStatus = (int)status;
        else if (Enum.IsDefined(status)) SaveData.DeleteAccountStatus = 0;
        if (deleted && ShowDeletion()) return;
        Developer.DebugMode = user.debug == 1;
        ConnectEnd = true;
        Log.Info("【ユーザーログイン】 成功");
    }

    private void OnLoginFailed()
    {
        if (SaveData.DeleteAccountStatus != 0 && ShowDeletion()) return;
        _asked = false;
        ConnectEnd = true;
        Log.Warning("【ユーザーログイン】 失敗 : サーバーの状態と、userテーブルに該当のIDがあるかを確認してください");
    }

    /// <summary>Leads to the screen for accounts that are being deleted, unless the player is past the start.</summary>
    private bool ShowDeletion()
    {
        if (!_starting) return false;
        App.Current.Scenes.Load(Scene.DeleteAccount);
        return true;
    }

    private IEnumerator SceneChangeRoutine()
    {
        Task[] preloads = [.. Preloads.Select(static start => Guard(start))];
        bool Ready() => ConnectEnd && MasterDataController.ConnectEnd && preloads.All(static work => work.IsCompleted);
        // Maintenance or the deletion of the account may have taken the stage.
        static bool TakenOver() => App.Current.Scenes.Active is not ("" or Scene.Start) || FullMaintenance.IsServerMaintenance;

        if (App.Current.Scenes.Active == "") App.Current.Scenes.Load(Scene.Start);
        yield return null;
        for (double left = Patience; !Ready() && !TakenOver(); left -= App.Current.Clock.RealDelta)
        {
            if (left < 0)
            {
                Log.Warning("MainManagerの通信: TimeOut");
                break;
            }
            yield return null;
        }
        _starting = false;
        LoginTimer.TitleLoadMasterCoolTime = TitleManager.MasterCoolTime;
        if (TakenOver()) yield break;
        EventFile.Note("app_open", ("token", "vqao01"));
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
