using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Online;

// What the two players tell each other, and what it does when the hub has passed it on.
public sealed partial class Match
{
    private const int Greetings = 3;

    private readonly Outbox _outbox = new();
    private readonly bool[] _retry = new bool[Define.MemberMax];

    /// <summary>The player has resigned and the hub hasn't said so. It is sent again after a lost line.</summary>
    private bool _resigning;

    /// <summary>The opponent wants another game.</summary>
    public bool GetEnemyRetry => Seat is 0 or 1 && _retry[1 - Seat];

    /// <param name="turn">The number of the move, from 1.</param>
    public void SetMove(GameProgram.Te te, bool myMove, int turn)
    {
        if (myMove) _outbox.Put(new(Seat, CommandType.Te) { te = new(te._from.dan, te._from.suji, te._to.dan, te._to.suji, (int)te.koma, te.promote), turn = turn });
    }

    public void SetResign()
    {
        if (State is MatchState.Ended or MatchState.Closed) return;
        _resigning = true;
        _outbox.Put(new(Seat, CommandType.Resign));
    }

    public void SetGreeting(int number) => _outbox.Put(new(Seat, CommandType.Message) { messageId = number });

    public void SetZevovu() => _outbox.Put(new(Seat, CommandType.Zevovu));

    public void SetLongThought() => _outbox.Put(new(Seat, CommandType.LongThought));

    /// <summary>Asks for another game. When both have, it needs a new screen.</summary>
    public void SetRetry()
    {
        if (State != MatchState.Ended) return;
        Run(() => _room.Ready(false));
        _outbox.Put(new(Seat, CommandType.Retry) { isRetry = true });
    }

    private void SendNext()
    {
        if (_outbox.Take() is not { } command) return;
        if (Outbox.Matters(command)) _watchdog.Sent(command.GetStringFormat());
        Run(() => _room.Act(command));
    }

    private void ForgetCommands()
    {
        _outbox.Clear();
        _watchdog.Echoed();
        Array.Clear(_retry);
    }

    /// <summary>A command that can't be read is dropped, and one that fails takes no other with it.</summary>
    private void Reproduce(string? text)
    {
        var command = new ReproductionAction();
        if (!Listens || command.SetStringFormat(text) != 0 || command.playerIndex is not (0 or 1)) return;
        bool own = command.playerIndex == Seat;
        try
        {
            switch (command.commandType)
            {
                case CommandType.Te when State == MatchState.Playing:
                    Moved(command, own);
                    break;
                case CommandType.Resign when State == MatchState.Playing:
                    Resigned(own ? Game.Side : 1 - Game.Side);
                    break;
                case CommandType.Retry when State == MatchState.Ended:
                    AskedAgain(command, own);
                    break;
                case CommandType.Message when !own && command.messageId >= 0:
                    // One that only a later version knows is shown as the one that fits the moment.
                    _screen?.Greeted(command.messageId < Greetings ? command.messageId : State == MatchState.Ended ? 1 : 0);
                    break;
                case CommandType.LongThought when own:
                    Clocks.LongThoughtTime = ReproductionAction.Seconds(command.longThoughtTime) ?? 0;
                    _screen?.LongThoughtGranted();
                    break;
            }
        }
        catch (Exception exception) { Log.Error("Error: Receive Action", exception); }
    }

    private void Moved(ReproductionAction command, bool own)
    {
        if (own && command.error == 1)
        {
            Log.Error("自分の手がエラー");
            Fail(MatchEnd.MoveRefused);
            return;
        }
        // The restored record has it already.
        if (command.error != 1 && command.turn <= Game.Moves.Count) return;
        var move = command.te;
        var te = new GameProgram.Te(new(move.FromDan, move.FromSuji), new(move.ToDan, move.ToSuji), (KOMAINF)move.Koma, move.Promote);
        if (command.error == 1 || command.turn != Game.Moves.Count + 1 || own != (Game.SideToMove == Game.Side) || !Game.Play(te))
        {
            if (ServerSave.OnlineForceReconnectUse != 1) return;
            Log.Error("相手の手がエラー");
            _owner.OutOfStep(te.koma);
            LoseLine();
            return;
        }
        Clocks.Take(command);
        Clocks.Run(Game.SideToMove);
        if (own) _watchdog.Echoed();
        try
        {
            if (own) _screen!.MoveConfirmed();
            else _screen!.OpponentMoved(Game.Moves[^1]);
        }
        finally
        {
            if (Game.Verdict is not null) End();
        }
    }

    /// <summary>The hub resigns for a player whose time is up, and says no more than that.</summary>
    private void Resigned(int loser)
    {
        Game.Verdict = new(loser == Game.SideToMove && Clocks.Rest(loser) < 1 ? EndReason.TimeUp : EndReason.Resignation, loser);
        Game.EnemyWasAway = _enemyIsAway && loser != Game.Side;
        End();
    }

    private void AskedAgain(ReproductionAction command, bool own)
    {
        bool news = !own && command.isRetry && !GetEnemyRetry;
        _retry[command.playerIndex] = command.isRetry;
        if (_retry.All(static asked => asked))
        {
            (_lastGame, Game) = (Game, new MatchGame(Game.Teai, Game.Side));
            AskForScreen(MatchState.Seated);
        }
        else if (news) _screen!.RematchAsked();
    }
}
