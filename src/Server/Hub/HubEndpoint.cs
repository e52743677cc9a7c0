using Grpc.AspNetCore.Server.Model;
using Grpc.Core;
using MessagePack;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hub;

/// <summary>The hub's one gRPC method: it lets a player in, then reads their calls one after the other and writes what is sent to them.</summary>
internal sealed class HubEndpoint(Hall hall, HubCalls calls, Database database, HubClock clock, Outages outages, ServerOptions options, ILogger<HubEndpoint> log) : IEndpoints
{
    private const int LongestCall = 2048;

    /// <summary>For a database that doesn't answer. The game itself waits 8 s for the line and a reply.</summary>
    private static readonly TimeSpan PatienceWithDatabase = TimeSpan.FromSeconds(3);

    /// <summary>For the last messages of a line that is closed.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    public static void AddTo(IServiceCollection services)
    {
        services.AddGrpc(static grpc => (grpc.MaxReceiveMessageSize, grpc.IgnoreUnknownServices, grpc.CompressionProviders) = (LongestCall, true, []));
        // It would report every broken or hostile stream as an error of ours.
        services.AddLogging(static logging => logging.AddFilter("Grpc", LogLevel.None));
        services.AddSingleton<IServiceMethodProvider<HubEndpoint>, Binding>().Feature<HubEndpoint>();
    }

    public void Map(IEndpointRouteBuilder endpoints)
    {
        if (options.Hub > 0) endpoints.MapGrpcService<HubEndpoint>();
    }

    private async Task Connect(IAsyncStreamReader<byte[]> incoming, IServerStreamWriter<byte[]> outgoing, ServerCallContext context)
    {
        var http = context.GetHttpContext();
        var caller = await Identify(http.Request);
        if (!caller.MayPlay) throw new RpcException(new(Grpc.Core.StatusCode.PermissionDenied, "the account is blocked or deleted"));
        await context.WriteResponseHeadersAsync([]);

        var line = new Line(caller);
        var writing = Write(line, outgoing);
        using (CheckAlive(line)) await Serve(line, incoming);
        await writing.WaitAsync(Patience).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (!writing.IsCompleted) http.Abort();
        await writing;
    }

    /// <summary>While the database is away, those who have a running game are known by their seat.</summary>
    private async Task<Caller> Identify(HttpRequest request)
    {
        var asking = database.Read(sql => Doorkeeper.Identify(request, sql));
        try
        {
            if (await clock.EndsWithin(asking, PatienceWithDatabase))
            {
                var caller = await asking;
                outages.Note(isAway: false);
                return caller ?? throw new RpcException(new(Grpc.Core.StatusCode.Unauthenticated, "unknown secret"));
            }
        }
        catch (Exception exception) when (database.IsOutage(exception))
        {
            // The seat may do.
        }
        outages.Note(isAway: true);
        return hall.Seated(Doorkeeper.Shown(request)) ?? throw new RpcException(new(Grpc.Core.StatusCode.Unavailable, "no database"));
    }

    private async Task Serve(Line line, IAsyncStreamReader<byte[]> incoming)
    {
        try
        {
            try
            {
                await hall.Enter(line);
                while (await Next(line, incoming) && await calls.Take(line, incoming.Current)) continue;
            }
            finally
            {
                line.Close();
                await hall.Exit(line);
            }
        }
        catch (Exception exception)
        {
            if (exception is not OperationCanceledException) log.LogError(exception, "A line of the hub failed");
        }
    }

    /// <summary>False however the stream has ended.</summary>
    private static async Task<bool> Next(Line line, IAsyncStreamReader<byte[]> incoming)
    {
        try { return await incoming.MoveNext(line.Closed); }
        catch (Exception) { return false; }
    }

    private static async Task Write(Line line, IServerStreamWriter<byte[]> outgoing)
    {
        try
        {
            await foreach (byte[] message in line.Unsent) await outgoing.WriteAsync(message);
        }
        catch (Exception)
        {
            line.Close();
        }
    }

    private ITimer CheckAlive(Line line)
    {
        var every = TimeSpan.FromSeconds(Define.CheckAliveEvery);
        ITimer? timer = null;
        // Set anew each time: after a pause of the process one call is enough.
        timer = clock.NewTimer(() =>
        {
            timer!.Change(every, Timeout.InfiniteTimeSpan);
            line.Send(HubMessage.FromHub(HubMethod.OnCheckAlive, Nil.Default));
        });
        timer.Change(every, Timeout.InfiniteTimeSpan);
        return timer;
    }

    private sealed class Binding : IServiceMethodProvider<HubEndpoint>
    {
        public void OnServiceMethodDiscovery(ServiceMethodProviderContext<HubEndpoint> context)
        {
            var bytes = Marshallers.Create<byte[]>(static message => message, static message => message);
            context.AddDuplexStreamingMethod(new Method<byte[], byte[]>(MethodType.DuplexStreaming, HubMessage.Service, HubMessage.Connect, bytes, bytes), [],
                static (hub, incoming, outgoing, call) => hub.Connect(incoming, outgoing, call));
        }
    }
}
