/*
 * Checks what the game tells others about itself: hits to an analytics host and the install
 * referrer to the game's server. For the hits, a listener on the loopback address plays the host,
 * and Collect puts the first line of each request into a queue that the test compares whole. The
 * referrer is read from a replaceable source and looked up afterwards in the server's table.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Shogi.Game.Backend;

namespace Shogi.Game.Tests.Backend;

public class AnalyticsTests : GameTest
{
    [Fact]
    public void HitsGoOutOnlyOnceAHostIsNamed()
    {
        // Port 0 lets the system choose a free port, which is read back from LocalEndpoint when
        // the host is named.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        ConcurrentQueue<string> hits = [];
        _ = Task.Run(() => Collect(listener, hits), TestContext.Current.CancellationToken);
        using var game = Start(KnownPlayer());
        // Until a host is named, starting the game must not even store a device identifier.
        Assert.Equal(("", false), (Installation.Current.AnalyticsHost, game.App.Preferences.Has(GoogleAnalytics.DeviceUniqueIdentifierKey)));

        Installation.Current = new() { AnalyticsHost = $"http://{listener.LocalEndpoint}", TrackingId = "T-1", ApplicationId = "shogi" };
        // The space in the identifier shows that values are escaped: it arrives as cid=a%20b.
        game.App.Preferences.SetText(GoogleAnalytics.DeviceUniqueIdentifierKey, "a b");
        game.App.Scenes.Load("Setting");
        game.App.Scenes.Root!.Attach(new GoogleAnalyticsEvent("王&")).OnClick();
        game.Step();
        string Hit(string type, string what) =>
            $"GET /collect?v=1&ul=Japanese&t={type}&sr=720x1280&an={Uri.EscapeDataString("タヴァルネ将棋")}&a=448166238&tid=T-1&aid=shogi&cid=a%20b&_u=.sB&av=5.9.0&_v=ma1b3&qt=2500&z=185&{what} HTTP/1.1";
        // The two requests may arrive in either order, so they are sorted; "t=appview" comes
        // before "t=event".
        Assert.Equal([Hit("appview", "cd=Setting"), Hit("event", "ec=%E7%8E%8B%26&ea=")], hits.Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// The two numbers are the last two parts, since a referrer may hold commas itself, as in
    /// "a,b". With a part missing or a number unreadable, nothing is reported.
    /// </summary>
    [Theory]
    // What the platform answers, what the server is told, and how many parameters the referrer has.
    [InlineData(",5,6", " 5 6", 0)]
    [InlineData("utm_source=a,b&utm_medium=y,5,6", "utm_source=a,b&utm_medium=y 5 6", 2)]
    [InlineData("club,5,6", "club 5 6", 0)]
    [InlineData("club,5", "", 0)]
    [InlineData("a=b,5,soon", "", 0)]
    public void TheReferrerIsTriedOnce(string answer, string told, int parameters)
    {
        InstallReferrer.Source = () => answer;
        var game = Start(KnownPlayer());
        Assert.Equal(parameters, InstallReferrer.Query?.Count ?? 0);
        Assert.Equal(told, string.Concat(Server.Query<string>("select referrer || ' ' || clicked_at || ' ' || begun_at from install_referrers")));
        // With the first report deleted, one sent again after the restart would be the only row.
        Server.Execute("delete from install_referrers");
        using var next = Restart(game);
        Assert.Empty(Server.Query<string>("select referrer from install_referrers"));
    }

    /// <summary>
    /// The 999 milliseconds are dropped, not rounded up to 951868800, the first second of March.
    /// </summary>
    [Fact]
    public void UnixTimeIsInWholeSeconds() => Assert.Equal(951868799, InstallReferrer.ToUnixTime(new DateTime(2000, 2, 29, 23, 59, 59, 999)));

    private static async Task Collect(TcpListener listener, ConcurrentQueue<string> hits)
    {
        for (int i = 0; i < 2; i++)
        {
            using var client = await listener.AcceptTcpClientAsync();
            using var reader = new StreamReader(client.GetStream());
            hits.Enqueue(await reader.ReadLineAsync() ?? "");
            // The headers are read up to the blank line before answering; the end of the stream, a
            // null line, stops the loop too.
            while (await reader.ReadLineAsync() is { Length: > 0 }) { }
            // Closing the connection makes the next hit open a new one, which the next round of
            // the loop accepts.
            await client.GetStream().WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8.ToArray());
        }
    }
}
