using System.Text.Json;
using System.Text.Json.Nodes;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Server.Tests;

namespace Shogi.Game.Tests;

/// <summary>The real server in the place of the one inside, with a database for one check. It starts when it is first needed.</summary>
public sealed class GameServer : IDisposable
{
    private readonly Lock _gate = new();
    private TestServer? _server;
    private DateTime? _now;
    private State _state;

    private enum State { Asleep, Running, Away, Ended }

    /// <summary>While it is away every request fails at once. Its data stay.</summary>
    public bool Away
    {
        get => _state == State.Away;
        set => Stop(value ? State.Away : State.Asleep);
    }

    /// <summary>Its clock, which stands still. Unless set it shows what the machine's did when the server was first needed.</summary>
    public DateTime Now
    {
        get => Made.Now;
        set => _now = Made.Now = value;
    }

    /// <summary>For what has no short form here; wait for its tasks with <see cref="Do{T}"/>.</summary>
    internal TestServer Running
    {
        get
        {
            lock (_gate)
            {
                if (_state is State.Away or State.Ended) throw new HttpRequestException("The server is away");
                if (_state == State.Asleep) Task.Run(Made.Start).GetAwaiter().GetResult();
                _state = State.Running;
                return Made;
            }
        }
    }

    internal IEnumerable<string> Errors => _server?.Errors ?? [];

    private TestServer Made
    {
        get
        {
            lock (_gate)
            {
                if (_server is not null) return _server;
                _server = new TestServer();
                _server.Options = _server.Options with { Zone = TimeZoneInfo.Local };
                _server.Now = _now ?? DateTimeConverter.DateTimeNow();
                return _server;
            }
        }
    }

    public List<T> Query<T>(string sql, object? values = null) => Do(server => server.Query<T>(sql, values));

    public int Execute(string sql, object? values = null) => Do(server => server.Execute(sql, values));

    /// <summary>What the operator would type after ./serve.</summary>
    public string Command(params string[] words) => Do(server => server.Command(words));

    /// <summary>Moves its clock on. The timers must not fire on the check's thread: what they await would need a frame to go on, and the server could never stop.</summary>
    /// <remarks>A thread of its own, because waiting for a task of the pool may run it right here.</remarks>
    public void Pass(double seconds) => Task.Factory.StartNew(
        () => Running.Time.Advance(TimeSpan.FromSeconds(seconds)), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default).GetAwaiter().GetResult();

    /// <summary>Its machine's clock is set while it runs. A game on the hub goes on.</summary>
    public void SetClock(TimeSpan leap)
    {
        Made.Time.Leap(leap);
        _now = Made.Now;
    }

    /// <summary>Has the hourly chores done now.</summary>
    public void Tidy() => Task.Run(Running.Tidy).GetAwaiter().GetResult();

    /// <summary>The reports of one action that the game has sent, each as the values of the fields asked for, joined by blanks.</summary>
    public List<string> History(string action, params string[] fields) =>
        [.. Query<string>("select fields from history where action = @action order by id", new { action })
            .Select(static json => JsonNode.Parse(json)!).Select(report => string.Join(' ', fields.Select(field => report[field]!.ToString())))];

    /// <summary>Changes a file of assets/server for this check.</summary>
    public void EditContent(string file, Func<string, string> edit)
    {
        Away = Away;
        Made.EditContent(file, edit);
    }

    /// <summary>Changes a column such as "int1" in a row of the settings. The game hears of it on its next visit of the title.</summary>
    public void Setting(int row, string column, JsonNode value) => EditContent("settings.json", text =>
    {
        var rows = JsonNode.Parse(text, null, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true })!.AsArray();
        rows.Single(entry => (int)entry!["id"]! == row)![column] = value;
        return rows.ToJsonString();
    });

    public void Dispose()
    {
        lock (_gate) _state = State.Ended;
        if (Interlocked.Exchange(ref _server, null) is { } server) Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
    }

    /// <summary>Lets the game's requests arrive first. Runs beside the test's thread, whose awaits would need a frame to go on.</summary>
    internal T Do<T>(Func<TestServer, Task<T>> work)
    {
        AwaitRequests();
        return Task.Run(() => work(Running)).GetAwaiter().GetResult();
    }

    internal static void AwaitRequests() => SpinWait.SpinUntil(static () => Connection.Instance is not { UnderWay: > 0 }, TimeSpan.FromSeconds(30));

    private void Stop(State then)
    {
        AwaitRequests();
        lock (_gate)
        {
            if (_state == State.Running) Task.Run(Made.Stop).GetAwaiter().GetResult();
            _state = then;
        }
    }
}
