using System.Collections.Concurrent;
using System.Net.NetworkInformation;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Shogi.Server.Hosting;
using Shogi.Server.Storage;

namespace Shogi.Server.Tests;

/// <summary>The real server on a loopback port, with a database, a clock and dice of its own. The game's tests use it too.</summary>
internal sealed class TestServer : IAsyncDisposable
{
    private readonly TestDatabase _database = new();
    private readonly OwnPort _port = new();
    private ServerHost? _host;

    public TestServer(DateTime? now = null)
    {
        Options = new ServerOptions(_database.Folder)
        {
            Port = _port.Number,
            Database = _database.Address,
            Zone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(9), null, null),
            Time = Time,
            Random = new SharedDice(),
            Tidies = false,
            Log = (level, line) => Lines.Enqueue((level, line)),
        };
        Now = now ?? new DateTime(2026, 4, 15, 12, 0, 0);
    }

    /// <summary>For the next start.</summary>
    public ServerOptions Options { get; set; }

    /// <summary>It stands still unless a test moves it.</summary>
    public TestTime Time { get; } = new();

    /// <summary>The server's wall time, nine hours ahead of UTC. Setting it fires no timer; <c>Time.Advance</c> does.</summary>
    public DateTime Now
    {
        get => TimeZoneInfo.ConvertTime(Time.GetUtcNow(), Options.Zone).DateTime;
        set => Time.AdjustTime(new DateTimeOffset(DateTime.SpecifyKind(value, DateTimeKind.Unspecified), Options.Zone.GetUtcOffset(value)).ToUniversalTime());
    }

    public ConcurrentQueue<(LogLevel Level, string Text)> Lines { get; } = [];
    public IEnumerable<string> Errors => Lines.Where(static line => line.Level >= LogLevel.Error).Select(static line => line.Text);
    public Uri Address => new($"{(Options.Certificate is null ? "http" : "https")}://127.0.0.1:{Options.Port}");

    private IServiceProvider Services => (_host ?? throw new InvalidOperationException("The server doesn't run")).Services;

    /// <summary>After a stop it comes back on the same port with the same data.</summary>
    public async Task Start()
    {
        await _database.Make();
        await OldLinesClose();
        _host = await ServerHost.Start(Options);
    }

    public async Task Stop()
    {
        if (Interlocked.Exchange(ref _host, null) is { } host) await host.DisposeAsync();
    }

    public T Get<T>() where T : notnull => Services.GetRequiredService<T>();

    public Task<List<T>> Query<T>(string sql, object? values = null) => Get<Database>().Read(database => database.Query<T>(sql, values));

    public Task<int> Execute(string sql, object? values = null) => Get<Database>().Write(database => database.Execute(sql, values));

    /// <summary>Every row of every table, to see that nothing has changed.</summary>
    public async Task<string> Dump()
    {
        var tables = await Query<string>(TestDatabase.IsPostgres
            ? "select table_name from information_schema.tables where table_schema = current_schema() order by 1"
            : "select name from sqlite_master where type = 'table' order by 1");
        List<string> rows = [];
        foreach (string table in tables) rows.AddRange((await Query<object>($"select * from {table}")).Select(row => $"{table} {row}"));
        return string.Join('\n', rows.Order(StringComparer.Ordinal));
    }

    /// <summary>What the operator would type after ./serve.</summary>
    public Task<string> Command(params string[] words) => Operator.Run(Services, words);

    /// <summary>Has the hourly chores done now.</summary>
    public Task Tidy() => Get<Housekeeping>().Tidy();

    /// <summary>From the next start on one content file reads differently.</summary>
    public void EditContent(string file, Func<string, string> edit)
    {
        string own = Path.Combine(_database.Folder, "content");
        if (Options.ContentFolder != own)
        {
            foreach (string source in Directory.EnumerateFiles(Options.ContentFolder, "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(own, Path.GetRelativePath(Options.ContentFolder, source));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(source, copy);
            }
            Options = Options with { ContentFolder = own };
        }
        string path = Path.Combine(own, file);
        File.WriteAllText(path, edit(File.Exists(path) ? File.ReadAllText(path) : ""));
    }

    public async ValueTask DisposeAsync()
    {
        await Stop();
        await _database.DisposeAsync();
        _port.Dispose();
    }

    /// <summary>After a restart a client may send one more request on the line that has just been closed, as long as it has not noticed.</summary>
    private async Task OldLinesClose()
    {
        for (int wait = 0; wait < 500 && IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpConnections()
                 .Any(line => line.RemoteEndPoint.Port == Options.Port && line.State == TcpState.CloseWait); wait++)
            await Task.Delay(10);
    }

    /// <summary>The same throws in every run, from any thread.</summary>
    private sealed class SharedDice() : Random(1)
    {
        private readonly Lock _gate = new();

        public override int Next() => Next(int.MaxValue);
        public override int Next(int max) => Next(0, max);
        public override int Next(int min, int max) => (int)(min + (long)(Sample() * ((long)max - min)));

        protected override double Sample()
        {
            lock (_gate) return base.Sample();
        }
    }
}
