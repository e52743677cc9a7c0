using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace Shogi.Server.Accounts;

/// <summary>Keeps one machine from filling the server with accounts.</summary>
internal sealed class RegistrationLimit(ServerClock clock) : IChore
{
    /// <summary>Enough for a school class behind one address.</summary>
    public const int MostInAnHour = 60;

    private const int Hour = 3600;

    private static readonly IPNetwork[] OwnNetworks =
        [.. ((string[])["127.0.0.0/8", "10.0.0.0/8", "172.16.0.0/12", "192.168.0.0/16", "::1/128", "fc00::/7"]).Select(IPNetwork.Parse)];

    /// <exception cref="Refusal">The caller's machine has had its share.</exception>
    public async Task Count(Call call)
    {
        var origin = Origin(call.Http);
        if (IPAddress.IsLoopback(origin)) return;
        // One household has a whole network of 64 bits.
        byte[] machine = origin.AddressFamily == AddressFamily.InterNetworkV6 ? origin.GetAddressBytes()[..8] : origin.GetAddressBytes();
        int made = await call.Sql.First<int>("""
            insert into registrations (origin, hour_at, made) values (@origin, @hour, 1)
            on conflict (hour_at, origin) do update set made = registrations.made + 1 returning made
            """, new { origin = Convert.ToHexString(machine), hour = clock.Stamp / Hour * Hour });
        if (made > MostInAnHour) throw new Refusal("too many registrations; try again later");
    }

    public Task Tidy(Database database) => database.DropBefore("registrations", "hour_at", clock.Stamp - Hour);

    /// <summary>A load balancer in the server's own network is believed about whom it calls for.</summary>
    private static IPAddress Origin(HttpContext http)
    {
        var peer = Plain(http.Connection.RemoteIpAddress ?? IPAddress.None);
        string last = http.Request.Headers["X-Forwarded-For"].ToString().Split(',')[^1].Trim();
        return OwnNetworks.Any(network => network.Contains(peer)) && IPAddress.TryParse(last, out var named) ? Plain(named) : peer;
    }

    private static IPAddress Plain(IPAddress address) => address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address;
}
