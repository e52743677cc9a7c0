using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Shogi.Server.Settings;

namespace Shogi.Server.Hub;

/// <summary>Everybody who is connected to this hub, and where they wait or sit. An account has one line and one table at most.</summary>
internal sealed class Hall : IHostedLifecycleService
{
    private const int ClockRow = 15;

    private readonly Lock _gate = new();
    private readonly Dictionary<long, Line> _lines = [];
    private readonly Dictionary<long, Line> _waiting = [];
    private readonly Dictionary<long, Table> _tables = [];
    private readonly CancellationTokenSource _stopping = new();
    private readonly Matchmaker _matchmaker;
    private readonly Table.Surroundings _around;
    private readonly HubNumber _number;
    private readonly int _hub;
    private readonly TaskCompletionSource _listening = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly Task _opened;

    public Hall(HubNumber number, HubClock clock, Outages outages, GameStore store, ProgressWriter progress, GeneralSettings settings, ServerOptions options, ILogger<Hall> log)
    {
        var row = settings.Row(ClockRow);
        Content.Check(row is { int4: > 0, int5: >= 0 }, "settings.json", $"id {ClockRow}", "a clock needs some seconds to begin with");
        _matchmaker = new(TimeRule.Of(TimeLimitType.PerOneMovePlus, row.int5, row.int4), options.Random);
        _around = new(clock, outages, store, progress, log, Clear, _stopping.Token);
        _number = number;
        _hub = options.Hub;
        _opened = TakeUp();
    }

    /// <summary>The ratings of those who wait or play.</summary>
    public List<int> Rates()
    {
        lock (_gate) return [.. _lines.Values.Select(static line => line.Rate).OfType<int>()];
    }

    /// <summary>An older line of the same account ends first: it may be dead without anybody having noticed.</summary>
    public async Task Enter(Line line)
    {
        Line? older;
        lock (_gate)
        {
            _lines.Remove(line.Caller.Id, out older);
            _lines[line.Caller.Id] = line;
            if (_stopping.IsCancellationRequested) line.Close();
        }
        older?.Close();
        if (older is not null) await older.Gone.Task;
        await _opened;
    }

    public async Task Exit(Line line)
    {
        try { await Vacate(line, forGood: false); }
        finally
        {
            lock (_gate)
            {
                if (_lines.GetValueOrDefault(line.Caller.Id) == line) _lines.Remove(line.Caller.Id);
            }
            line.Gone.SetResult();
        }
    }

    /// <summary>Whether the player waited or sat anywhere.</summary>
    public async Task<bool> Vacate(Line line, bool forGood)
    {
        Table? table;
        lock (_gate)
        {
            (table, line.Table, line.Rate) = (line.Table, null, null);
            if (line.Search is { } search)
            {
                line.Search = null;
                _waiting.Remove(line.Caller.Id);
                _matchmaker.Remove(search);
                return true;
            }
        }
        if (table is not null) await table.Vacate(line, forGood);
        return table is not null;
    }

    /// <summary>Who sits at a table here and has this secret. Null for others, whose secret only the database can tell.</summary>
    public Caller? Seated(string? secretHash)
    {
        lock (_gate)
        {
            var player = _tables.Values.SelectMany(static table => table.Setup.Players).FirstOrDefault(player => player.SecretHash == secretHash);
            return player is null ? null : new Caller { Id = player.Account, SecretHash = player.SecretHash };
        }
    }

    /// <exception cref="Refusal">The player has a running game, or the password is taken.</exception>
    public async Task Join(Line line, HubMessage call, Search search)
    {
        // Who has waited may no longer play by now. Then the search goes on.
        while (Meet(line, call, search) is var (table, first) && !await table.Open(first, line, call)) continue;
    }

    /// <summary>Null when the player has to wait.</summary>
    private (Table Table, Line First)? Meet(Line line, HubMessage call, Search search)
    {
        lock (_gate)
        {
            line.Table = null;
            if (_tables.ContainsKey(line.Caller.Id)) throw new Refusal("playing");
            var setup = _matchmaker.Add(search);
            line.Rate = search.Player.Profile.Rate;
            if (setup is null)
            {
                (line.Search, _waiting[line.Caller.Id]) = (search, line);
                var alone = search.Waiting();
                line.Reply(call, new JoinResult(alone.Members![0]));
                line.Send(HubMessage.FromHub(HubMethod.OnJoin, alone));
                return null;
            }
            _waiting.Remove(setup.Players[0].Account, out var first);
            var table = first!.Table = line.Table = Lay(new Room(setup, _around.Clock.Now));
            first.Search = null;
            return (table, first);
        }
    }

    /// <exception cref="Refusal">The player's game runs on another hub.</exception>
    public async Task Comeback(Line line, HubMessage call)
    {
        Table? table;
        lock (_gate) table = _tables.GetValueOrDefault(line.Caller.Id);
        if (table is not null && await table.Return(line, call)) return;

        var last = await _around.Store.Last(line.Caller.Id);
        var room = last?.Restore(_around.Clock.Now);
        if (room is { IsRunning: true } && last!.Hub != _hub) throw new Refusal("on another hub");
        bool ended = room is { IsRunning: false };
        if (ended)
        {
            // A table for this one player, to hear how it ended.
            table = new Table(room!, _around with { Finished = static _ => { } });
            table.Open();
            if (await table.Return(line, call)) return;
        }
        line.Reply(call, new ComebackResult(RoomMember.Create(), NoGame: !ended));
    }

    public Task StartingAsync(CancellationToken cancellation) => _number.Take(cancellation);

    /// <summary>Only with number and port in hand: a second start by mistake must leave the games of the running hub alone.</summary>
    public Task StartedAsync(CancellationToken cancellation)
    {
        _listening.SetResult();
        return Task.CompletedTask;
    }

    /// <summary>Before the web server stops, which would wait for the streams in vain.</summary>
    public Task StoppingAsync(CancellationToken cancellation)
    {
        _stopping.Cancel();
        lock (_gate)
        {
            foreach (var line in _lines.Values) line.Close();
        }
        return Task.CompletedTask;
    }

    public async Task StopAsync(CancellationToken cancellation) => await _opened.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

    public Task StartAsync(CancellationToken cancellation) => Task.CompletedTask;
    public Task StoppedAsync(CancellationToken cancellation) => Task.CompletedTask;

    private async Task TakeUp()
    {
        await _listening.Task.WaitAsync(_stopping.Token).ConfigureAwait(false);
        foreach (var game in await _around.Store.Interrupted(_stopping.Token))
        {
            try
            {
                lock (_gate) Lay(game.Restore(_around.Clock.Now)).Open();
            }
            catch (System.Text.Json.JsonException exception)
            {
                _around.Log.LogError(exception, "A stored game could not be taken up");
            }
        }
    }

    private Table Lay(Room room)
    {
        var table = new Table(room, _around);
        foreach (var player in room.Setup.Players) _tables[player.Account] = table;
        return table;
    }

    private void Clear(Table table)
    {
        lock (_gate)
        {
            _matchmaker.Release(table.Setup);
            foreach (var player in table.Setup.Players)
                if (_tables.GetValueOrDefault(player.Account) == table) _tables.Remove(player.Account);
        }
    }
}
