using System.Net;
using System.Security.Cryptography.X509Certificates;
using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hosting;

/// <summary>How a server runs. As they stand the values are those of the server inside the game.</summary>
/// <param name="DataFolder">Holds the SQLite file and the server's own certificate.</param>
public sealed record ServerOptions(string DataFolder)
{
    /// <summary>An address postgres://USER:PASSWORD@HOST:PORT/NAME; without one SQLite is used.</summary>
    public string? Database { get; init; }

    /// <summary>With one the server speaks TLS to everybody; without, plain HTTP/2 to this machine alone.</summary>
    public X509Certificate2? Certificate { get; init; }

    /// <summary>The certificates between that one and an authority's.</summary>
    public X509Certificate2Collection? Chain { get; init; }

    /// <summary>0 takes a free one.</summary>
    public int Port { get; init; }

    /// <summary>This process's number among the hubs of one database; 0 when it hosts no games.</summary>
    public int Hub { get; init; } = 1;

    /// <summary>Where games reach this hub; empty when at the server's own address.</summary>
    public string Address { get; init; } = "";

    /// <summary>They are believed about whom they call for.</summary>
    public IReadOnlyList<IPNetwork> Proxies { get; init; } = [];

    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "assets", "server");
    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Local;
    public TimeProvider Time { get; init; } = ShiftedTime.Instance;

    /// <summary>For lots and draws, on any thread. Secrets never come from it.</summary>
    public Random Random { get; init; } = Random.Shared;

    /// <summary>Reads the whole SQLite file for damage at the start; for a small one that no operator looks after.</summary>
    public bool ChecksFile { get; init; }

    /// <summary>Does its chores by itself. A test that moves the clock has them done when it wants.</summary>
    public bool Tidies { get; init; } = true;

    /// <summary>Takes the lines of the log, on any thread.</summary>
    public Action<LogLevel, string> Log { get; init; } = static (level, line) => Console.Error.WriteLine($"{level}: {line}");

    /// <summary>No other process shares the data, and no other machine can call.</summary>
    internal bool IsInsideGame => Database is null && Certificate is null;

    public override string ToString() => nameof(ServerOptions); // the database's address may hold a password
}
