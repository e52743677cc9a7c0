/*
 * Runs a server within the game's process and tells callers its address once it is up. The
 * constructor starts one task, and both Address and Dispose await its result. Start turns a
 * failure into a null host and leaves the outcome in Trouble.
 */
using Shogi.Server.Hosting;
using Shogi.Server.Storage;
using Shogi.Stage;
using Level = Microsoft.Extensions.Logging.LogLevel;

namespace Shogi.Game.Backend;

/// <summary>The server inside the game. It starts beside the first picture; if it can't, every request fails and the game goes on.</summary>
internal sealed class HomeServer : IDisposable
{
    /// <summary>Its folder within the profile's.</summary>
    public const string Folder = "server";

    private readonly Task<ServerHost?> _host;

    public HomeServer(string profile) => _host = Task.Run(() => Start(profile));

    /// <summary>
    /// Is None while the start is still under way, so None alone doesn't prove that the server
    /// runs.
    /// </summary>
    public HomeTrouble Trouble { get; private set; }

    public async Task<Uri> Address() => await _host.ConfigureAwait(false) is { } host
        ? new Uri($"http://127.0.0.1:{host.Port}")
        : throw new HttpRequestException("The server inside doesn't run");

    /// <summary>
    /// A start still under way is awaited first, as there is no host to close before it ends. The
    /// wait gives up after three seconds.
    /// </summary>
    public void Dispose() => Task.Run(async () =>
    {
        if (await _host is { } host) await host.DisposeAsync();
    }).Wait(TimeSpan.FromSeconds(3));

    private async Task<ServerHost?> Start(string profile)
    {
        var options = new ServerOptions(Path.Combine(profile, Folder)) { ContentFolder = Assets.PathOf("server"), ChecksFile = true, Log = Write };
        try
        {
            try { return await ServerHost.Start(options); }
            catch (DamagedDatabaseException damage)
            {
                // Must come before the second start, which would meet the damaged file again. If
                // either throws, the outer catch reports Failed.
                damage.PutAside();
                Log.Warning($"{damage.Message}; it is put aside");
            }
            var host = await ServerHost.Start(options);
            Trouble = HomeTrouble.Renewed;
            return host;
        }
        catch (Exception exception)
        {
            Log.Warning($"The server inside could not start: {exception.Message}");
            Trouble = HomeTrouble.Failed;
            return null;
        }
    }

    private static void Write(Level level, string line)
    {
        if (level >= Level.Error) Log.Error($"Server: {line}");
        else if (level == Level.Warning) Log.Warning($"Server: {line}");
        else Log.Info($"Server: {line}");
    }
}
