using System.Collections;
using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Online;

/// <summary>
/// Takes the player into a room and out of it: asks the server, starts a <see cref="Online.Match"/>, and gives it the scenes, the saves and the
/// dialogs that it needs. The match ends as soon as any other scene than the game's is shown.
/// </summary>
public sealed class OnlineManager : Component, IMatchOwner
{
    /// <summary>After more failures of one kind the saved room is given up, lest it lead into the same one for ever.</summary>
    private const int FailureLimit = 4;

    /// <summary>Seconds for a question that the player hasn't asked: the title lies under the cover meanwhile, at every visit while the server is off.</summary>
    private const double QuietPatience = 10;

    private static OnlineManager? instance;

    private LoadingObjectOnline _loading = null!;
    private Match? _match;

    /// <summary>Counts what was asked for, so that the answer to something older does nothing.</summary>
    private int _request;

    private int _searchAgainCount, _emptyReadyCount, _failedBoardCount;

    /// <summary>The way back has failed, so the server's word of a running game is not followed again.</summary>
    private bool _ignoreFlg;

    /// <summary>The player didn't want to wait for the way back. The next search or the next run tries it again.</summary>
    private bool _postponed;

    /// <summary>A game has been broken off with a result.</summary>
    private bool _result;

    /// <summary>What the title has to say when it comes.</summary>
    private Action? _notice;

    public static Match? Match => instance?._match;
    public static bool IsWaiting => Match?.State is MatchState.Waiting or MatchState.Found;
    public static bool IsMatching => Match?.State is >= MatchState.Seated and < MatchState.Closed;

    /// <summary>The server's last answer before a search.</summary>
    public static OnlineInfoJson OnlineInfoJson { get; private set; } = new();

    public static string FinalRoomName { get; private set; } = "";

    /// <summary>The games of this room that have been booked.</summary>
    public static int PlayIdCount { get => Int(AtServer("TemporaryPlayIdCountSave")); set => Set(AtServer("TemporaryPlayIdCountSave"), value); }

    public static string PlayId => string.Create(CultureInfo.InvariantCulture, $"{FinalRoomName}{Define.SplitId}{PlayIdCount}");

    /// <summary>What the handicap of this room's first game was called.</summary>
    public static string Online_TeaiName { get => Text(AtServer("Online_TeaiName_Key")); set => SetNow(AtServer("Online_TeaiName_Key"), value); }

    /// <summary>Title and lobby begin with this: it leads back into a room that is saved. True when it tries to.</summary>
    public static bool Initialize()
    {
        if (instance is not { } manager) return false;
        var notice = manager._notice;
        manager._notice = null;
        notice?.Invoke();
        // Who has just failed to get back would only fail again.
        if (notice is not null || manager._postponed || !SavedRoom.Exists) return false;
        manager.Check(quiet: true, manager.Enter);
        return true;
    }

    /// <summary>Searches as <see cref="Matching"/> says, unless a game of this player is still running.</summary>
    public static void FindInternetMatch() => instance?.Check(quiet: false, instance.Enter);

    /// <param name="asked">The wish is on its way. When the opponent has it too, the scene is loaded anew.</param>
    public static void AskRematch(Action asked) => instance?.Check(quiet: false, _ =>
    {
        instance._loading.Hide();
        if (Match is not { State: MatchState.Ended } match) return;
        match.SetRetry();
        asked();
    });

    /// <summary>Leaves the room of a finished game and looks for a stranger.</summary>
    public static void SearchAnother()
    {
        Matching.FriendReset();
        instance?.Check(quiet: false, info =>
        {
            SavedRoom.ForgetRoom();
            instance.Enter(info);
        });
    }

    /// <summary>Leaves the room in which nobody has come, and searches among more ranks.</summary>
    public static async void SearchAgain()
    {
        if (instance is not { _match: { State: MatchState.Waiting } match } manager) return;
        int request = ++manager._request;
        manager._loading.Show();
        await match.Leave();
        if (request == manager._request) manager.Search(++manager._searchAgainCount);
    }

    /// <summary>Gives the search up.</summary>
    public static void RunLeave()
    {
        if (instance is { _match: { } match } manager && IsWaiting)
        {
            manager._match = null;
            _ = match.Leave();
        }
        ForceTitle();
    }

    /// <summary>To be called in the step that books a result: no later start will find that game again.</summary>
    public static void ResultBooked() => SavedRoom.ForgetGame();

    /// <summary>Ends the line and forgets the room.</summary>
    public static void Disconnect()
    {
        SavedRoom.ForgetRoom();
        instance?.Stop();
    }

    /// <summary>Breaks a game off with a result, once in a run of the app.</summary>
    public static void DisconnectResult(bool win)
    {
        if (instance is not { _result: false } manager) return;
        Log.Error($"切断: {win}");
        manager._result = true;
        Disconnect();
    }

    /// <summary>None: the opponent's result is what the hub tells.</summary>
    public static int GetEnemyForceResult() => -1;

    /// <summary>Ends the line. A game that isn't over is resumed from the title.</summary>
    public static void ForceTitle()
    {
        instance?.Stop();
        SceneChanger.SceneChangeStart(Scene.Title);
    }

    /// <summary>The game's screen could not be built.</summary>
    public static void BoardFailed(Exception exception)
    {
        Log.Error("Board Init Error", exception);
        ErrorCodeManager.InsertErrorCode(ErrorCode.E10, SaveData.GenerateId, 0, $"0, {IsMatching}, {IsWaiting}, {SaveData.RoomIdSave}, {exception}");
        if (instance is { } manager && IsTooOften(ref manager._failedBoardCount)) Disconnect();
        ForceTitle();
    }

    void IMatchOwner.Alone()
    {
        _loading.Hide();
        SceneChanger.SceneChangeStart(Scene.OnlineGame);
    }

    void IMatchOwner.NeedsScreen()
    {
        var match = _match!;
        // The room of a rematch is saved when that has begun; until then it would lead back to the game before.
        if (match.RoomId != FinalRoomName) SavedRoom.Keep(FinalRoomName = match.RoomId);
        Matching.FriendPassword = match.FriendPassword;
        Kyokumen.SetTeaiStatus(true, match.Game.Teai);
        _loading.Hide();
        if (match.State == MatchState.Restored && App.Current.Scenes.Active == Scene.OnlineGame) App.Current.Scenes.Load(Scene.OnlineGame);
        else SceneChanger.SceneChangeStart(Scene.OnlineGame);
    }

    void IMatchOwner.Started()
    {
        _failedBoardCount = 0;
        SavedRoom.KeepGame(_match!);
    }

    void IMatchOwner.OutOfStep(KOMAINF koma) => ErrorCodeManager.InsertErrorCode(ErrorCode.E12, SaveData.GenerateId, string1: SaveData.RoomIdSave);

    void IMatchOwner.Failed(MatchEnd why)
    {
        Log.Warning($"The match has ended: {why}");
        Stop();
        int returned = why == MatchEnd.NoGame ? CallOff() : 0;
        if (why == MatchEnd.NoRoom && IsTooOften(ref _emptyReadyCount))
        {
            Log.Warning("何度やっても部屋に入れない場合はRoomIdをリセット");
            ErrorCodeManager.InsertErrorCode(ErrorCode.E11, SaveData.GenerateId, string1: SaveData.RoomIdSave);
            SavedRoom.ForgetRoom();
        }
        Action? notice = why switch
        {
            MatchEnd.Full => static () => OnlineNotice.Tell("online.full", "online.full.text"),
            MatchEnd.NoGame => () => OnlineNotice.CalledOff(returned),
            MatchEnd.NoResponse => static () => OnlineNotice.Tell("online.failed", "online.absent"),
            MatchEnd.Forfeited => ComebackError,
            // The title fetches the game anew.
            MatchEnd.MoveRefused => null,
            _ => OnlineNotice.CommunicationFailed,
        };
        Matching.FriendReset();
        bool stays = App.Current.Scenes.Active == Scene.Title || (App.Current.Scenes.Active != Scene.OnlineGame && why is MatchEnd.Full or MatchEnd.Forfeited or MatchEnd.NoGame);
        if (stays) notice?.Invoke();
        else
        {
            _notice = notice;
            ForceTitle();
        }
    }

    protected override void Awake()
    {
        instance = this;
        _loading = Node.Add(new LoadingObjectOnline(GiveUp));
        // Also before the game's screen is there, or there again.
        Node.Attach(new AtPlay(static () => Match?.State is >= MatchState.Found and < MatchState.Closed));
        App.Current.Scenes.Loaded += Arrived;
        App.Current.Resumed += Woken;
        Run(WatchNetwork());
    }

    protected override void Step() => _match?.Step();

    protected override void OnDestroyed()
    {
        App.Current.Scenes.Loaded -= Arrived;
        App.Current.Resumed -= Woken;
        _match?.Close();
        if (instance == this) instance = null;
    }

    /// <summary>A game that the hub has given up costs nothing. Tells how many assistants have gone back for it.</summary>
    private static int CallOff()
    {
        int spent = SaveData.ZevovuAtStake;
        SavedRoom.ForgetGame();
        if (spent > 0) Balances.Grant(ItemType.Zevovu, spent, new Reason((int)GameHistory.ZevovuGetType.OnlineUseReturn));
        return spent;
    }

    /// <summary>Whatever the player had begun is over, and no board will show how. As there, an assistant that wasn't used up goes back.</summary>
    private static void ForgetLostGame()
    {
        bool helped = SaveData.ZevovuKeepUntil > 0;
        SavedRoom.ForgetGame();
        if (!helped) return;
        Balances.Grant(ItemType.Zevovu, 1, new Reason((int)GameHistory.ZevovuGetType.OnlineUseReturn));
        UiToast.Show(Localization.Label("511"));
    }

    private static bool IsTooOften(ref int count)
    {
        count = (count + 1) % (FailureLimit + 1);
        return count == 0;
    }

    /// <summary>Asks the server under the cover, which stays when the player may go on.</summary>
    /// <param name="quiet">The player hasn't asked for anything, and is told of no refusal.</param>
    private async void Check(bool quiet, Action<OnlineInfoJson> passed)
    {
        int request = ++_request;
        _loading.Show();
        var answer = await OnlineServer.CheckServerInformation(quiet ? QuietPatience : 0);
        if (request != _request || !Alive) return;
        if (ServerCheck.Refusal(answer, handicapRoom: !quiet && !Matching.FriendMode && Matching.MatchingRoomType == 1) is not { } refusal) passed(answer.Reply!);
        else if (quiet) _loading.Hide();
        else Refuse(refusal);
    }

    private void Refuse(Action dialog)
    {
        _loading.Hide();
        if (_match is null) Matching.FriendReset();
        dialog();
    }

    private void Enter(OnlineInfoJson info)
    {
        OnlineInfoJson = info;
        if (!_ignoreFlg && ServerCheck.HubToResume(info) is > 0 and var hub) Open(hub).Resume(SaveData.RoomIdSave);
        else if (SavedRoom.Exists) ComebackError();
        else if (ServerCheck.HubToSearch(info) == 0) Refuse(OnlineNotice.CommunicationFailed);
        else
        {
            ForgetLostGame();
            (_ignoreFlg, _searchAgainCount, PlayIdCount) = (false, 0, 0);
            Search(0);
        }
    }

    private void Search(int searchAgainCount) => Open(ServerCheck.HubToSearch(OnlineInfoJson)).Search(Matching.Request(searchAgainCount));

    private Match Open(int hub)
    {
        _match?.Close();
        (FinalRoomName, _postponed) = ("", false);
        return _match = new Match(new GameHubAccess(OnlineInfoJson, hub), this);
    }

    /// <summary>The saved room is gone, and its game lost.</summary>
    private void ComebackError()
    {
        _ignoreFlg = true;
        _loading.Hide();
        Matching.FriendReset();
        ResumeSequence.Resume();
        ForgetLostGame();
    }

    private void GiveUp()
    {
        // Without its room a rated game would never be booked, won or lost.
        _postponed = SaveData.GamePauseOnline != "";
        if (_postponed) Stop();
        else Disconnect();
        Matching.FriendReset();
        if (App.Current.Scenes.Active == Scene.OnlineGame) ForceTitle();
    }

    private void Stop()
    {
        _request++;
        _loading.Hide();
        _match?.Close();
        _match = null;
    }

    private void Arrived(string scene)
    {
        if (scene != Scene.OnlineGame) Stop();
        // Another save may have come, with a game to which there is a way back.
        if (scene == Scene.Start) _ignoreFlg = _postponed = false;
    }

    /// <summary>A machine that knows its network to be gone needn't wait for the watchdog.</summary>
    private IEnumerator WatchNetwork()
    {
        for (int last = 2; ;)
        {
            yield return Wait.RealSeconds(1);
            if (_match is not { } match) continue;
            int now = Connection.IsReachable ? 2 : 0;
            if (now != last) Log.Info($"{OnlineLog.NetworkReachabilityJp(last)}→{OnlineLog.NetworkReachabilityJp(now)}");
            last = now;
            if (now == 0 && match.State == MatchState.Playing) match.ForceReconnect("no network");
        }
    }

    private void Woken() => _match?.ForceReconnect("OnApplicationPause");
}
