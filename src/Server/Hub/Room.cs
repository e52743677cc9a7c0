using Shogi.Rules;

namespace Shogi.Server.Hub;

/// <summary>
/// Two players and their games, as a plain state machine: commands and the time go in, letters and changes come out.
/// Whoever drives it calls <see cref="Tick"/> before each command and at the <see cref="Deadline"/>.
/// </summary>
internal sealed class Room
{
    /// <summary>Seconds in which both must get ready.</summary>
    public const int LongestSeating = 60;

    /// <summary>Between two moves. More would only fill the other player's line.</summary>
    public const int MostRemarks = 16;

    /// <summary>Tells the game that it is among friends when the password is no longer known.</summary>
    private const string SomePassword = "****";

    private readonly Seat[] _seats = [new(), new()];
    private List<Letter> _letters = [];
    private RoomChange _change;
    private DateTime _stageBegan;

    /// <summary>A room whose players have just met.</summary>
    public Room(GameSetup setup, DateTime now) => (Setup, Game, _stageBegan, _change) = (setup, new Referee(setup), now, RoomChange.NewGame);

    /// <summary>A game that was stored. Both players are away.</summary>
    public Room(GameSetup setup, GameProgress saved, DateTime now)
    {
        (Setup, Game, _stageBegan) = (setup, new Referee(setup, saved), now);
        Stage = saved.Verdict is null ? RoomStage.Suspended : RoomStage.Over;
        foreach (var seat in _seats) seat.Set(ConnectType.Disconnect, now);
        OwesEnding = Stage == RoomStage.Over;
    }

    public GameSetup Setup { get; set; }
    public Referee Game { get; private set; }
    public RoomStage Stage { get; private set; }
    public bool IsRunning => Stage is RoomStage.Playing or RoomStage.Suspended;

    /// <summary>No more games will be played here.</summary>
    public bool IsFinished => Stage == RoomStage.Void || Stage == RoomStage.Over && !BothAreHere;

    /// <summary>When something will happen by itself.</summary>
    public DateTime? Deadline => Stage switch
    {
        RoomStage.Seating => _stageBegan.AddSeconds(LongestSeating),
        RoomStage.Suspended => _stageBegan.AddSeconds(Define.LongestAbsence),
        RoomStage.Playing => AbsenceUp < Game.TimeUp ? AbsenceUp : Game.TimeUp,
        _ => null,
    };

    private bool BothAreHere => _seats[0].IsHere && _seats[1].IsHere;
    private int LongestAway => _seats[0].IsHere || _seats[1].AwaySince < _seats[0].AwaySince ? 1 : 0;
    private DateTime? AbsenceUp => _seats[LongestAway].AwaySince?.AddSeconds(Define.LongestAbsence);

    /// <summary>The game ended before its player came back, who has yet to hear how.</summary>
    private bool OwesEnding { get; set; }

    public List<Letter> TakeLetters() => Interlocked.Exchange(ref _letters, []);

    public RoomChange TakeChange() => Interlocked.Exchange(ref _change, RoomChange.None);

    public RoomMember Member(int seat, DateTime now)
    {
        var status = _seats[seat].Status;
        status.isMyTurn = IsRunning && Setup.SideOf(seat) == Game.SideToMove;
        (status.onePlayLifeTime, status.reserveLifeTime) = (Setup.Time.PerMove, (float)Game.Left(Setup.SideOf(seat), now));
        status.paifuIndex = Game.Moves.Count;
        return Setup.Players[seat].Member(Setup.RoomId, seat, status);
    }

    /// <summary>Tells both who they have met.</summary>
    public void Introduce(DateTime now) => TellBoth(new JoinResponse { Members = Members(now), KyokuInit = Describe(KyokuState.Ready, now) });

    /// <summary>The members alone. After the end it is nobody's turn in them, and nothing tells who has won.</summary>
    public ActResponse Standing(DateTime now) => Relay(now);

    public void Tick(DateTime now)
    {
        if (Deadline is not { } deadline || now < deadline) return;
        if (Stage != RoomStage.Playing) GiveUp();
        else if (deadline == Game.TimeUp) Lose(Setup.SeatOf(Game.SideToMove), EndReason.TimeUp, byAbsence: false, deadline);
        else Lose(LongestAway, EndReason.Resignation, byAbsence: true, deadline);
    }

    /// <summary>So much of the time since the last step runs against nobody who is away: they could not have come back.</summary>
    public void Excuse(TimeSpan time)
    {
        if (Stage == RoomStage.Suspended) _stageBegan += time;
        if (!_seats[Setup.SeatOf(Game.SideToMove)].IsHere) Game.Excuse(time);
        foreach (var seat in _seats) seat.Excuse(time);
    }

    /// <summary>Ends the room without a result.</summary>
    public void GiveUp() => (Stage, _change) = (RoomStage.Void, RoomChange.Void);

    public KyokuInit? Ready(int seat, bool requestInit, DateTime now)
    {
        if (Stage == RoomStage.Void) return null;
        if (Stage == RoomStage.Seating) return requestInit ? GetReady(seat, now) : Describe(KyokuState.Ready, now);
        _seats[seat].Set(ConnectType.Ready, now);
        if (OwesEnding && !requestInit)
        {
            OwesEnding = false;
            TellEnding(now);
        }
        return Describe(Stage switch { RoomStage.Playing => KyokuState.Playing, RoomStage.Over => KyokuState.Shukyoku, _ => KyokuState.NextKyokuWait }, now);
    }

    /// <summary>Whether the command was taken. Whose it is goes by the seat, never by its text.</summary>
    public bool Act(int seat, string? text, DateTime now)
    {
        var command = new ReproductionAction();
        if (Stage == RoomStage.Void || command.SetStringFormat(text) != 0) return false;
        command.playerIndex = seat;
        switch (command.commandType)
        {
            // A move that the end has overtaken is no fault of its sender, who must still hear the result: it is not flagged.
            case CommandType.Te when Stage == RoomStage.Playing:
                return Move(command, now);
            case CommandType.Resign when IsRunning:
                Lose(seat, EndReason.Resignation, byAbsence: false, now);
                return true;
            case CommandType.Retry when Stage == RoomStage.Over && BothAreHere && MayRemark(seat):
                WishRematch(command, now);
                return true;
            case CommandType.LongThought when Stage == RoomStage.Playing:
                command.longThoughtTime = ReproductionAction.TimeText(Define.LongThoughtTime);
                _letters.Add(new(seat, Relay(now, command)));
                return true;
            case CommandType.Message or CommandType.KomaSelect or CommandType.Zevovu when MayRemark(seat):
                TellBoth(Relay(now, command));
                return true;
            default:
                return false;
        }
    }

    /// <summary>The player goes for good.</summary>
    public void Leave(int seat, DateTime now)
    {
        if (!IsRunning) Disconnect(seat, now);
        else
        {
            _seats[seat].Set(ConnectType.Disconnect, now);
            Lose(seat, EndReason.Resignation, byAbsence: true, now);
        }
    }

    public void Disconnect(int seat, DateTime now)
    {
        bool wasFinished = IsFinished;
        _seats[seat].Set(ConnectType.Disconnect, now);
        if (IsRunning || wasFinished) return;
        TellBoth(Farewell);
        if (Stage == RoomStage.Seating) GiveUp();
    }

    /// <summary>False when there is nothing to come back to, or the player has lost by absence or on time.</summary>
    public bool Return(int seat, DateTime now)
    {
        if (!IsRunning && !OwesEnding) return false;
        if (Game.Progress is { Verdict: { } verdict } ended && verdict.Loser == Setup.SideOf(seat) && (ended.ByAbsence || verdict.Reason == EndReason.TimeUp)) return false;
        _seats[seat].Set(ConnectType.Comeback, now);
        // The one who came first learns of it only when asking again, which the delay leaves time for.
        if (Stage == RoomStage.Suspended && BothAreHere) Play(now);
        return true;
    }

    private static ResultResponse Farewell => new("left", 0, Shukyoku: true);

    private KyokuInit GetReady(int seat, DateTime now)
    {
        _seats[seat].Rematch = Rematch.Arrived;
        if (Setup.Number > 1 && _seats[1 - seat].Rematch != Rematch.Arrived) return Describe(KyokuState.NextKyokuWait, now);
        _seats[seat].Set(ConnectType.Ready, now);
        if (_seats[1 - seat].IsReady)
        {
            Play(now);
            _change = RoomChange.Progress;
            TellBoth(Relay(now));
        }
        return Describe(KyokuState.Ready, now);
    }

    private void Play(DateTime now)
    {
        Stage = RoomStage.Playing;
        Game.StartClock(now.AddSeconds(Define.FirstClockDelay));
    }

    private bool Move(ReproductionAction command, DateTime now)
    {
        int seat = command.playerIndex, side = Setup.SideOf(seat);
        if (Game.HasPlayed(side, command.turn, command.te)) return true;
        var played = Game.Play(side, command.turn, command.te, now);
        (command.te, command.error) = (played ?? command.te, played is null ? 1 : 0);
        command.restTimes = [ReproductionAction.TimeText(Game.Left(0, now)), ReproductionAction.TimeText(Game.Left(1, now))];
        (command.restStartTime, command.longThoughtTime) = (ReproductionAction.TimeText(RestStartTime(now)), ReproductionAction.TimeText(Define.LongThoughtTime));
        if (played is null)
        {
            _letters.Add(new(seat, Relay(now, command)));
            return false;
        }
        _seats[0].Remarks = _seats[1].Remarks = 0;
        _change = RoomChange.Progress;
        TellBoth(Relay(now, command));
        if (Game.Progress.Verdict is not null) End(now);
        return true;
    }

    private void Lose(int seat, EndReason reason, bool byAbsence, DateTime now)
    {
        Game.End(new Verdict(reason, Setup.SideOf(seat)), byAbsence, now);
        End(now);
    }

    private void End(DateTime now)
    {
        (Stage, _change) = (RoomStage.Over, RoomChange.End);
        foreach (var seat in _seats) (seat.Rematch, seat.Remarks) = (Rematch.None, 0);
        TellEnding(now);
    }

    /// <summary>What the last move has decided the games see for themselves.</summary>
    private void TellEnding(DateTime now)
    {
        if (Game.Progress.Verdict is { Reason: EndReason.Resignation or EndReason.TimeUp, Loser: { } loser })
            TellBoth(Relay(now, new ReproductionAction(Setup.SeatOf(loser), CommandType.Resign)));
        if (!BothAreHere) TellBoth(Farewell);
    }

    private void WishRematch(ReproductionAction command, DateTime now)
    {
        _seats[command.playerIndex].Rematch = command.isRetry ? Rematch.Wished : Rematch.None;
        if (_seats.All(static seat => seat.Rematch == Rematch.Wished))
        {
            Setup = Setup with { Number = Setup.Number + 1 };
            (Game, Stage, _stageBegan, _change) = (new Referee(Setup), RoomStage.Seating, now, RoomChange.NewGame);
            foreach (var seat in _seats) seat.Set(ConnectType.Connect, now);
        }
        TellBoth(Relay(now, command));
    }

    private bool MayRemark(int seat) => ++_seats[seat].Remarks <= MostRemarks;

    private double RestStartTime(DateTime now) => Setup.AmongFriends ? 0 : Game.Left(Game.SideToMove, now);

    private RoomMember[] Members(DateTime now) => [Member(0, now), Member(1, now)];

    private ActResponse Relay(DateTime now, ReproductionAction? command = null) =>
        new() { Members = Members(now), CommandList = command is null ? [] : [command.GetStringFormat()] };

    private void TellBoth(object body)
    {
        for (int seat = 0; seat < _seats.Length; seat++)
            if (_seats[seat].IsHere) _letters.Add(new(seat, body));
    }

    private KyokuInit Describe(KyokuState state, DateTime now) => new()
    {
        ReproductionKyokuData = Game.Progress.Kifu,
        State = state,
        DefaultUserHaveTime = Setup.Time.Start,
        OnePlayTime = Setup.Time.PerMove,
        OnePlayUseHaveTime = [(float)Game.Left(0, now), (float)Game.Left(1, now)],
        Members = Members(now),
        Friend = Setup.AmongFriends ? Setup.Password ?? SomePassword : Define.NoFriend,
        FirstPlayer = Setup.FirstSeat,
        Teai = Setup.Teai,
        TimeLimitType = (int)Setup.Time.Type,
        TimeLimitNum = Setup.Time.Number,
        RoomType = Setup.RoomType,
        RestStartTime = (float)RestStartTime(now),
        LongThoughtTime = Define.LongThoughtTime,
        ShishiodoshiNowPoint = Setup.FountainTotal,
    };
}
