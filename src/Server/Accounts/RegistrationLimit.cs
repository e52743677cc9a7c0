using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace Shogi.Server.Accounts;

/// <summary>Keeps one machine from filling the server with accounts.</summary>
internal sealed class RegistrationLimit(ServerClock clock, ServerOptions options) : IChore
{
    /// <summary>Enough for a school class behind one address.</summary>
    public const int MostInAnHour = 60;

    private const int Hour = 3600;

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

    /// <summary>The nearest address that is no proxy of the operator's. What the header says beyond it is only the caller's word.</summary>
    private IPAddress Origin(HttpContext http)
    {
        var origin = Plain(http.Connection.RemoteIpAddress ?? IPAddress.None);
        foreach (string named in http.Request.Headers["X-Forwarded-For"].ToString().Split(',').Reverse())
        {
            // The operator may have named the proxy in either form, and some proxies add the caller's port.
            if (!options.Proxies.Any(proxy => proxy.Contains(origin) || proxy.Contains(origin.MapToIPv6())) || !IPEndPoint.TryParse(named.Trim(), out var next)) break;
            origin = Plain(next.Address);
        }
        return origin;
    }

    private static IPAddress Plain(IPAddress address) => address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address;
}
