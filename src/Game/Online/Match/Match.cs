using Shogi.Game.Avatars;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>
/// One stay in a room of the hub, from the search to the last rematch. It knows no scene and no save, so a process may run many.
/// What the hub says waits in its order until a screen is there to hear it.
/// </summary>
public sealed partial class Match
{
    /// <summary>Seconds between two questions to a hub that is away or waits for the other player.</summary>
    private const double AskAgain = 2;

    private readonly IHubAccess _access;
    private readonly IMatchOwner _owner;
    private readonly Room _room;
    private readonly Watchdog _watchdog;
    private IMatchScreen? _screen;

    /// <summary>The game before a rematch that hasn't begun. The hub may still take it for the room's game, and it must not end twice.</summary>
    private MatchGame? _lastGame;

    /// <summary>The game was over when the player came back. The opponent has gone home since, which says nothing of how it ended.</summary>
    private bool _endedMeanwhile;

    private bool _enemyIsAway;

    public Match(IHubAccess access, IMatchOwner owner)
    {
        (_access, _owner) = (access, owner);
        (_room, _watchdog, Clocks) = (new Room(access), new Watchdog(access), new MatchClocks(() => access.Now));
    }

    public MatchState State { get; private set; }
    public MatchGame Game { get; private set; } = new(0, 0);
    public MatchClocks Clocks { get; }
    public string RoomId { get; private set; } = "";
    public OnlineDto OnlineUserData { get; private set; } = new();
    public OnlineDto OnlineEnemyData { get; private set; } = new();

    /// <summary>Empty between strangers.</summary>
    public string FriendPassword { get; private set; } = "";

    public bool FriendMode => FriendPassword != "";

    /// <summary>1 in a handicap room.</summary>
    public int CurrentRoomType { get; private set; }

    public int ShishiodoshiNowPoint { get; private set; }

    private int Seat => _room.Member.GetPlayerIndex;

    private bool Listens => State is MatchState.Waiting or MatchState.Ready or MatchState.Playing or MatchState.Ended;

    public void Search(JoinRequest request) => Run(async () =>
    {
        try { await _room.Join(request); }
        catch (Exception exception) when (exception is IOException or HubException)
        {
            Log.Warning($"RunJoin Error: {exception.Message}");
            Fail(exception is HubException ? MatchEnd.Full : MatchEnd.NoLine);
            return;
        }
        // A room without a seat is one in which the player sits already.
        if (Seat < 0) await Return(0);
        else State = MatchState.Waiting;
    });

    /// <summary>Goes back to the game that an earlier run has left.</summary>
    /// <param name="room">Its room, or empty if there was no time to save it.</param>
    public void Resume(string room)
    {
        RoomId = room;
        Run(() => Return(0));
    }

    /// <summary>The player who waited has seen that somebody is there.</summary>
    public void SitDown()
    {
        if (State == MatchState.Found) AskForScreen(MatchState.Seated);
    }

    /// <summary>The screen of the game stands. For a new game this tells the hub that the player is ready.</summary>
    public void Attach(IMatchScreen screen)
    {
        _screen = screen;
        if (State == MatchState.Seated) Run(GetReady);
    }

    /// <summary>Once a frame.</summary>
    public void Step()
    {
        if (State == MatchState.Restored && _screen is not null) Begin();
        if (Listens) SendNext();
        while (Listens && _room.Take() is { } message) Hear(message);
        if (Listens && _room.IsLost) LoseLine();
        if (State is not (MatchState.Ready or MatchState.Playing)) return;
        if (_screen!.ZevovuThinking) _watchdog.ResetTimeOut();
        else if (_watchdog.Complaint(_room.SignsOfLife) is { } complaint) ForceReconnect(complaint);
    }

    /// <summary>Replaces a line that may be dead, at most every 20 s and only during a game.</summary>
    public void ForceReconnect(string why)
    {
        if (State is not (MatchState.Ready or MatchState.Playing) || !_watchdog.MayForce()) return;
        Log.Warning($"ForceReconnect info {why}");
        LoseLine();
    }

    /// <summary>Gives the seat up. The task ends with the line, whether the hub has answered or not.</summary>
    public async Task Leave()
    {
        State = MatchState.Closed;
        try { await _room.Leave(); }
        catch (Exception exception) when (exception is IOException or OperationCanceledException) { Log.Info($"Leave: {exception.Message}"); }
        Close();
    }

    /// <summary>Ends the line. A game that runs stays on the hub for the player to come back to.</summary>
    public void Close()
    {
        (State, _screen) = (MatchState.Closed, null);
        Clocks.Stop();
        _room.Shutdown();
    }

    /// <summary>A line that fails under a call is noticed by <see cref="Step"/>.</summary>
    private static async void Run(Func<Task> steps)
    {
        try { await steps(); }
        catch (Exception exception) when (exception is IOException or OperationCanceledException) { }
        catch (Exception exception) { Log.Error("The match failed", exception); }
    }

    private void Hear(object message)
    {
        switch (message)
        {
            case JoinResponse { Members: { } members, KyokuInit: { } init }:
                Joined(members, init);
                break;
            case ActResponse act:
                if (State == MatchState.Playing && act.CommandList is null or [] && !act.Members!.Any(static member => member.gameStatus?.isMyTurn == true)) Halt(act.Members!);
                if (State == MatchState.Ready && act.Members!.All(static member => member.gameStatus?.connectType == ConnectType.Ready)) Begin();
                _enemyIsAway = !_endedMeanwhile && act.Members!.Any(member => member.GetPlayerIndex != Seat && member.gameStatus?.IsDisConnect == true);
                foreach (string? text in act.CommandList ?? []) Reproduce(text);
                break;
            case ResultResponse { Result: var result }:
                Log.Info($"最終結果: {Log.Quote(result ?? "")}");
                if (State == MatchState.Ready) Fail(MatchEnd.NoGame);
                else _screen?.OpponentLeft();
                break;
        }
    }

    private void Joined(RoomMember[] members, KyokuInit init)
    {
        bool waited = State == MatchState.Waiting && RoomId != "";
        TakeRoom(members, init, record: null);
        if (members.Length != Define.MemberMax) _owner.Alone();
        else if (waited) State = MatchState.Found;
        else AskForScreen(MatchState.Seated);
    }

    private void TakeRoom(RoomMember[] members, KyokuInit init, string? record)
    {
        RoomId = _room.Member.RoomId!;
        (CurrentRoomType, ShishiodoshiNowPoint) = (init.RoomType, init.ShishiodoshiNowPoint);
        FriendPassword = init.Friend is null or Define.NoFriend or "1" ? "" : init.Friend;
        OnlineUserData = OnlineProfile.Of(members.FirstOrDefault(member => member.GetPlayerIndex == Seat, _room.Member));
        OnlineEnemyData = OnlineProfile.Of(members.FirstOrDefault(member => member.GetPlayerIndex != Seat, RoomMember.Create()));
        Game = new MatchGame(init.Teai, init.FirstPlayer == Seat ? 0 : 1, record);
        Clocks.Take(init);
    }

    private void AskForScreen(MatchState state)
    {
        (State, _screen) = (state, null);
        ForgetCommands();
        _owner.NeedsScreen();
    }

    private async Task GetReady()
    {
        State = MatchState.Readying;
        try
        {
            if (await AskForGame() is not { } init) return;
            Clocks.Take(init);
            (State, ShishiodoshiNowPoint) = (MatchState.Ready, init.ShishiodoshiNowPoint);
            _watchdog.ResetTimeOut();
        }
        catch (IOException) { LoseLine(); }
    }

    /// <summary>Null when the match has failed over it.</summary>
    /// <param name="waiting">Told of each answer that the other player isn't there yet.</param>
    private async Task<KyokuInit?> AskForGame(Action<KyokuInit>? waiting = null)
    {
        KyokuInit? init;
        while ((init = await _room.Ready(true)) is { State: KyokuState.NextKyokuWait })
        {
            waiting?.Invoke(init);
            await _room.Pause(AskAgain);
        }
        if (init is null) Fail(MatchEnd.NoRoom);
        else if (init.Members?.Any(member => member.GetPlayerIndex == Seat && member.gameStatus?.connectType == ConnectType.NoResponse) == true) Fail(MatchEnd.NoResponse);
        else return init;
        return null;
    }

    private void Begin()
    {
        if (State == MatchState.Ready) Clocks.Run(0, Define.FirstClockDelay);
        (State, _lastGame) = (MatchState.Playing, null);
        _watchdog.ResetTimeOut();
        _owner.Started();
        _screen!.GameStarted();
        if (Game.Verdict is not null) End();
        else if (_resigning) SetResign();
    }

    /// <summary>It is nobody's turn: the game is over, but the hub doesn't say how before it has stored it.</summary>
    private void Halt(RoomMember[] members)
    {
        Clocks.Stop();
        foreach (var member in members)
            if (member.gameStatus is { } status) Clocks.Set(member.GetPlayerIndex == Seat ? Game.Side : 1 - Game.Side, status.reserveLifeTime);
        _watchdog.Echoed();
        _screen!.Halted();
    }

    private void End()
    {
        if (State != MatchState.Playing) return;
        (State, _resigning) = (MatchState.Ended, false);
        Clocks.Stop();
        _screen!.Decided(Game.Verdict!.Value);
    }

    private void LoseLine()
    {
        var screen = _screen;
        if (State == MatchState.Waiting)
        {
            Log.Warning("Reconnect: 待機中に切断した");
            Fail(MatchEnd.NoLine);
        }
        else if (State == MatchState.Ended)
        {
            Log.Info("Reconnect: リザルト画面なので再接続しない");
            Close();
            screen?.OpponentLeft();
        }
        else
        {
            Log.Warning($"Reconnect: Start {State}");
            screen?.LineLost();
            Run(() => Return(Define.LongestAbsence));
        }
    }

    /// <param name="patience">Seconds for which a hub that is away is called again.</param>
    private async Task Return(double patience)
    {
        State = MatchState.Returning;
        _room.Shutdown();
        double end = _access.Now + patience;
        bool waited = false;
        for (int tryCount = 0; ; tryCount++)
        {
            try
            {
                var result = await _room.Comeback();
                if (string.IsNullOrEmpty(result.RoomMember.RoomId)) Refused(result.NoGame);
                else if (await AskForGame(Wait) is { } init) Restore(init);
                return;
            }
            catch (IOException exception) { Log.Warning($"Comeback tryCount = {tryCount}: {exception.Message}"); }
            if (waited) _screen?.LineLost();
            waited = false;
            if (tryCount >= Room.RunJoinRetryMax && _access.Now >= end) break;
            if (patience > 0) await _room.Pause(AskAgain);
        }
        Fail(MatchEnd.NoLine);

        // The hub has started again, and its clocks stand until both are back.
        void Wait(KyokuInit init)
        {
            (end, waited) = (_access.Now + patience, true);
            Clocks.Take(init);
            _screen?.OpponentAwaited();
        }
    }

    private void Refused(bool noGame)
    {
        if (noGame || _lastGame is not null) Fail(MatchEnd.NoGame);
        else if (_screen is not { } screen) Fail(MatchEnd.Forfeited);
        else
        {
            Close();
            screen.Forfeited();
        }
    }

    private void Restore(KyokuInit init)
    {
        string left = RoomId;
        TakeRoom(init.Members ?? [], init, init.ReproductionKyokuData ?? "");
        _endedMeanwhile = init.State == KyokuState.Shukyoku;
        // A server that was given older data knows an earlier room, whose games have been booked.
        if (_endedMeanwhile && ((left != "" && left != RoomId) || (_lastGame is { } last && Game.Moves.SequenceEqual(last.Moves))))
        {
            Fail(MatchEnd.NoGame);
            return;
        }
        if (init.State == KyokuState.Playing) Clocks.Run(Game.SideToMove);
        Run(() => _room.Ready(false));
        AskForScreen(MatchState.Restored);
    }

    private void Fail(MatchEnd why)
    {
        Close();
        _owner.Failed(why);
    }
}
