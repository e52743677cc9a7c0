using System.Globalization;
using System.Net;
using MessagePack;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hosting;

/// <summary>A running server, in whichever process.</summary>
public sealed class ServerHost : IAsyncDisposable
{
    private readonly WebApplication _app;

    private ServerHost(WebApplication app) => _app = app;

    public int Port => new Uri(_app.Urls.First()).Port;

    internal IServiceProvider Services => _app.Services;

    /// <exception cref="ContentException">A content file has a mistake.</exception>
    /// <exception cref="DamagedDatabaseException">Nothing holds the file any more.</exception>
    public static async Task<ServerHost> Start(ServerOptions options)
    {
        // For the content and for all that runs by itself; the caller's culture comes back when this method returns.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        _ = Task.Run(static () => MessagePackSerializer.Serialize(new UserJson { user = new() }, Protocol.Packing)); // its first use is slow
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => Listen(kestrel, options));
        builder.Services.AddSingleton<IHostLifetime, NoSignals>().Configure<HostOptions>(static host => host.ShutdownTimeout = TimeSpan.FromSeconds(5));
        AddServices(builder.Services, options);
        var app = builder.Build();
        try
        {
            // The schema and the content don't need each other, and the game waits for both.
            var schema = Task.Run(() => Prepare(app.Services.GetRequiredService<Database>()));
            try { Map(app, options); }
            finally { await schema.ConfigureAwait(false); }
            await app.StartAsync().ConfigureAwait(false);
            return new ServerHost(app);
        }
        catch
        {
            // Else what runs by itself takes its end for a failure of its own, and buries the reason under it.
            app.Lifetime.StopApplication();
            await app.DisposeAsync().ConfigureAwait(false);
            throw;
        }
    }

    /// <summary>Lets running calls end, then closes the database.</summary>
    public async ValueTask DisposeAsync()
    {
        await _app.StopAsync().ConfigureAwait(false);
        await _app.DisposeAsync().ConfigureAwait(false);
    }

    internal static void AddServices(IServiceCollection services, ServerOptions options)
    {
        services.AddLogging(logging => logging.AddProvider(new LineLog(options.Log))).AddRoutingCore();
        services.AddSingleton(options).AddSingleton(options.Time).AddSingleton(options.Random).AddSingleton(new ServerClock(options.Time, options.Zone));
        services.AddSingleton<Database>(_ => options.Database is { } address ? new PostgresDatabase(address) : new SqliteDatabase(options.DataFolder, options.ChecksFile));
        services.AddSingleton<Content>().AddSingleton<Routes>().AddSingleton<Dispatcher>().AddSingleton<PasswordHashing>().AddSingleton<Allowance>();
        Features.AddTo(services);
    }

    /// <summary>The first query takes a tenth of a second, which no caller should wait for.</summary>
    private static async Task Prepare(Database database)
    {
        await database.Prepare();
        await database.Read(static sql => sql.First<Caller>("select id, generate_id from accounts where id = @id", new { id = 0L }));
    }

    private static void Map(WebApplication app, ServerOptions options)
    {
        var clock = app.Services.GetRequiredService<ServerClock>();
        app.Use((HttpContext http, RequestDelegate next) =>
        {
            // Inside the game the process has the game's culture.
            CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
            var offset = clock.Offset;
            http.Response.Headers[Protocol.ZoneHeader] = $"{(offset < TimeSpan.Zero ? '-' : '+')}{offset:hh\\:mm}";
            http.Response.Headers[Protocol.ZoneNameHeader] = options.Zone.Id;
            return next(http);
        });
        app.MapPost(Protocol.Root + "/{**action}", app.Services.GetRequiredService<Dispatcher>().Answer);
        foreach (var feature in app.Services.GetServices<IEndpoints>()) feature.Map(app);
    }

    private static void Listen(KestrelServerOptions kestrel, ServerOptions options)
    {
        kestrel.AddServerHeader = false;
        kestrel.Limits.Http2.KeepAlivePingDelay = kestrel.Limits.Http2.KeepAlivePingTimeout = TimeSpan.FromSeconds(5);
        if (options.Certificate is null) kestrel.Listen(IPAddress.Loopback, options.Port, static listen => listen.Protocols = HttpProtocols.Http2);
        else kestrel.ListenAnyIP(options.Port, listen => listen.UseHttps(Tls(options)));
    }

    private static HttpsConnectionAdapterOptions Tls(ServerOptions options) => new() { ServerCertificate = options.Certificate, ServerCertificateChain = options.Chain };

    /// <summary>Signals belong to the program around the server; the usual lifetime would swallow them.</summary>
    private sealed class NoSignals : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
