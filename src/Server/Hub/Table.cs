using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hub;

/// <summary>A room in the world: its lock, its timer, its players' lines, and the rule that nobody hears of what isn't stored yet.</summary>
internal sealed class Table
{
    private static readonly TimeSpan Unnoticed = TimeSpan.FromSeconds(1);

    private readonly Room _room;
    private readonly Surroundings _around;
    private readonly Line?[] _lines = new Line?[Define.MemberMax];
    private readonly SemaphoreSlim _gate;
    private readonly ITimer _timer;
    private bool _finished;
    private TimeSpan _outages;

    /// <summary>Nothing happens at a new table before <see cref="Open"/>.</summary>
    public Table(Room room, Surroundings around)
    {
        (_room, _around, _gate, _outages) = (room, around, new SemaphoreSlim(0), around.Outages.Until(around.Clock.Now));
        _timer = around.Clock.NewTimer(() => _ = Tick());
    }

    public GameSetup Setup => _room.Setup;

    /// <summary>For two who have just met; the second still waits for the reply to Join. False, and no reply, when nothing comes of it.</summary>
    public async Task<bool> Open(Line first, Line second, HubMessage join)
    {
        bool begins = false;
        await Holding(async () =>
        {
            _lines[0] = first;
            await Store();
            if (begins = _room.Stage != RoomStage.Void)
            {
                _lines[1] = second;
                second.Reply(join, new JoinResult(_room.Member(1, Now)));
                _room.Introduce(Now);
            }
            Deliver();
        });
        return begins;
    }

    /// <summary>For a game that was stored.</summary>
    public void Open()
    {
        SetTimer();
        _gate.Release();
    }

    /// <summary>Answers a call of a player who sits here; one who no longer does gets the default.</summary>
    public Task Answer<T>(Line line, HubMessage call, Func<Room, int, DateTime, T> ask) => Step(
        now => Array.IndexOf(_lines, line) is >= 0 and var seat ? ask(_room, seat, now) : default,
        result => line.Reply(call, result));

    /// <summary>Seats a player again and answers the call. False, and no answer, when the room doesn't take them.</summary>
    public Task<bool> Return(Line line, HubMessage call)
    {
        int seat = Setup.SeatOfAccount(line.Caller.Id);
        return Step(now => _room.Return(seat, now), taken =>
        {
            if (!taken) return;
            (_lines[seat], line.Table, line.Rate) = (line, this, Setup.Players[seat].Profile.Rate);
            Setup.Players[seat] = Setup.Players[seat] with { SecretHash = line.Caller.SecretHash };
            line.Reply(call, new ComebackResult(_room.Member(seat, Now)));
        });
    }

    /// <param name="forGood">The player has said so; else only the line has ended.</param>
    public Task Vacate(Line line, bool forGood) => Step(now =>
    {
        if (Array.IndexOf(_lines, line) is not (>= 0 and var seat)) return false;
        _lines[seat] = null;
        if (forGood) _room.Leave(seat, now);
        else _room.Disconnect(seat, now);
        return true;
    });

    private DateTime Now => _around.Clock.Now;

    private async Task Tick()
    {
        try { await Step(static _ => true); }
        catch (OperationCanceledException) { _timer.Dispose(); }
        catch (Exception exception) { _around.Log.LogError(exception, "The game {PlayId} failed", Setup.PlayId); }
    }

    private async Task<T> Step<T>(Func<DateTime, T> change, Action<T>? reply = null)
    {
        await _gate.WaitAsync();
        T result = default!;
        await Holding(async () =>
        {
            // From here on the game stays as it is, for the next start: nobody loses because the hub stops.
            _around.Stopping.ThrowIfCancellationRequested();
            var now = Now;
            var outages = _around.Outages.Until(now);
            _room.Excuse(outages - _outages);
            _outages = outages;
            _room.Tick(now);
            await Store();
            result = change(now);
            await Store();
            reply?.Invoke(result);
            Deliver();
        });
        return result;
    }

    private async Task Holding(Func<Task> work)
    {
        try { await work(); }
        finally { _gate.Release(); }
    }

    private async Task Store()
    {
        var (change, store) = (_room.TakeChange(), _around.Store);
        try
        {
            if (change == RoomChange.Progress) _around.Progress.Note(Setup.PlayId, _room.Game.Progress);
            else if (change == RoomChange.NewGame) await Begin();
            else if (change == RoomChange.End) await StoreEnd();
            else if (change == RoomChange.Void) await store.Forget(Setup.PlayId, _around.Stopping);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            // What could not be stored must not be booked by anybody either.
            _around.Log.LogError(exception, "The game {PlayId} could not be stored and is given up", Setup.PlayId);
            _room.TakeLetters();
            if (change != RoomChange.Void) _room.GiveUp();
            await Store();
        }
        if (_room.IsFinished && !_finished)
        {
            _finished = true;
            _around.Finished(this);
        }
        SetTimer();
    }

    private async Task Begin()
    {
        if (await _around.Store.Begin(Setup, _around.Stopping) is { } setup) _room.Setup = setup;
        else
        {
            _room.TakeLetters();
            _room.GiveUp();
        }
    }

    /// <summary>When that takes long, the players hear at least that their clocks stand.</summary>
    private async Task StoreEnd()
    {
        var storing = _around.Store.End(new FinishedGame(Setup, _room.Game.Moves, _room.Game.Progress), _around.Stopping);
        if (!await _around.Clock.EndsWithin(storing, Unnoticed))
            for (int seat = 0; seat < _lines.Length; seat++) _lines[seat]?.Send(new Letter(seat, _room.Standing(Now)).Pack());
        await storing;
    }

    private void SetTimer()
    {
        // A timer may ring a hair early; then it is set again.
        var wait = _room.Deadline is { } deadline ? TimeSpan.FromMilliseconds(Math.Max(0, Math.Ceiling((deadline - Now).TotalMilliseconds))) : Timeout.InfiniteTimeSpan;
        _timer.Change(wait, Timeout.InfiniteTimeSpan);
    }

    private void Deliver()
    {
        foreach (var letter in _room.TakeLetters()) _lines[letter.Seat]?.Send(letter.Pack());
        // Their games come back and learn that there is nothing to book.
        if (_room.Stage == RoomStage.Void) Array.ForEach(_lines, static line => line?.Close());
    }

    /// <param name="Finished">Told once, when no more games will be played at a table.</param>
    public sealed record Surroundings(HubClock Clock, Outages Outages, GameStore Store, ProgressWriter Progress, ILogger Log, Action<Table> Finished, CancellationToken Stopping);
}
