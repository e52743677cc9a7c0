using System.Net;
using System.Net.NetworkInformation;
using Shogi.Game.Store;
using Shogi.Server.Hosting;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>The line to the profile's server. It lies on the root, so a request outlives the screen that made it.</summary>
public sealed class Connection : Component
{
    /// <summary>Of one reply. A pack or a save may have four million.</summary>
    private const int MostBytes = 5 << 20;

    private HomeServer? _homeServer;
    private Func<Task<Uri>>? _home;
    private HttpClient? _http;
    private int _underWay;

    public static Connection? Instance { get; private set; }

    /// <summary>Stands in for the server inside when set before the start: gives the address of one that somebody else runs.</summary>
    public static Func<Task<Uri>>? OtherHome { get; set; }

    /// <summary>Every request waits for this before it leaves. A check makes the line slow with it.</summary>
    public static Func<Task>? Departure { get; set; }

    public static Func<bool> HasNetwork { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    /// <summary>Null at home.</summary>
    public static ServerAddress? Remote => Instance?.Server;

    /// <summary>The server is the one inside the game, to which nobody else can come.</summary>
    public static bool IsHome => Remote is null;

    /// <summary>The player has chosen to go on without the server, until the game starts over.</summary>
    public static bool Unplugged { get; set; }

    /// <summary>Only a server on another machine needs a network.</summary>
    public static bool IsReachable => !Unplugged && (Remote is not { Uri.IsLoopback: false } || HasNetwork());

    /// <summary>The joined server has not answered the last call.</summary>
    public static bool IsSilent { get => field && Remote is not null && !Unplugged; internal set; }

    /// <summary>And that because what answers there has another certificate than the line names.</summary>
    public static bool IsStranger { get => field && IsSilent; internal set; }

    public static HomeTrouble HomeTrouble => Instance?._homeServer?.Trouble ?? HomeTrouble.None;

    /// <summary>Requests that are on their way.</summary>
    public int UnderWay => Volatile.Read(ref _underWay);

    private ServerAddress? Server { get; set; }

    /// <summary>Where the server listens, on any thread. The one inside may still be starting, or fail to.</summary>
    public Task<Uri> Address() => Server is { } remote ? Task.FromResult(remote.Uri) : _home!();

    /// <summary>A handler that trusts what the profile trusts and notices a dead line. Each client or channel needs its own.</summary>
    public SocketsHttpHandler NewHandler()
    {
        var handler = new SocketsHttpHandler
        {
            // The system's proxy would catch the loopback address too.
            UseProxy = Server is { Uri.IsLoopback: false },
            UseCookies = false,
            AllowAutoRedirect = false,
            EnableMultipleHttp2Connections = true,
            ConnectTimeout = TimeSpan.FromSeconds(15),
            KeepAlivePingDelay = TimeSpan.FromSeconds(5),
            KeepAlivePingTimeout = TimeSpan.FromSeconds(5),
            KeepAlivePingPolicy = HttpKeepAlivePingPolicy.WithActiveRequests,
        };
        if (Server is { Fingerprint: not "" and var pin })
            handler.SslOptions.RemoteCertificateValidationCallback = (_, shown, _, _) => shown is not null && Certificates.Fingerprint(shown) == pin;
        return handler;
    }

    /// <summary>Sends beside the frame loop; the task ends when <paramref name="read"/> has had the whole reply.</summary>
    internal Task<T> Send<T>(HttpRequestMessage request, TimeSpan patience, Func<HttpResponseMessage, byte[], T> read)
    {
        Interlocked.Increment(ref _underWay);
        return App.Current.Background.Start(async () =>
        {
            try
            {
                using var limit = new CancellationTokenSource(patience);
                request.RequestUri = new Uri(await Address().WaitAsync(limit.Token), request.RequestUri!);
                request.Version = HttpVersion.Version20;
                // Without TLS the version cannot be talked over; with it a load balancer may speak only the older one.
                request.VersionPolicy = request.RequestUri.Scheme == Uri.UriSchemeHttp ? HttpVersionPolicy.RequestVersionExact : HttpVersionPolicy.RequestVersionOrLower;
                using var response = await _http!.SendAsync(request, limit.Token);
                return read(response, await response.Content.ReadAsByteArrayAsync(limit.Token));
            }
            finally
            {
                Interlocked.Decrement(ref _underWay);
            }
        });
    }

    protected override void Awake()
    {
        Instance = this;
        try { Server = ServerAddress.Parse(SaveData.Server); }
        catch (FormatException exception)
        {
            Log.Warning($"The profile's server is forgotten: {exception.Message}");
            SaveData.Server = "";
        }
        if (Server is null) _home = OtherHome ?? (_homeServer = new HomeServer(App.Current.Host.DataFolder)).Address;
        _http = new HttpClient(NewHandler()) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = MostBytes };
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        _http?.Dispose();
        _homeServer?.Dispose();
    }
}
