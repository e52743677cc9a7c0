using System.Globalization;

namespace Shogi.Server.Hub;

/// <summary>The hubs of this database, as their heartbeats have left them.</summary>
internal sealed class HubDirectory(ServerOptions options, ServerClock clock)
{
    /// <summary>A hub with so many players is given no more strangers while another has room.</summary>
    public const int Capacity = 4000;

    private static readonly TimeSpan Silence = 4 * Heartbeat.Every;

    /// <summary>Fills in where a player's game goes, for whatever it may want.</summary>
    public async Task Direct(Sql sql, long account, OnlineInfoJson reply)
    {
        var hubs = await All(sql);
        var alive = hubs.FindAll(IsAlive);
        var last = await sql.First<LastSeat>(
            "select s.hub, g.stage from hub_seats s left join hub_games g on g.play_id = s.play_id where s.account_id = @account", new { account });
        reply.server_no_result = last?.Hub ?? 0;
        reply.server_no = last is { Stage: 1 } ? last.Hub : 0;
        reply.friend_server_no = alive.FirstOrDefault()?.Number ?? 0;
        // People only meet where the others are.
        reply.mst_server_no = (alive.Where(static hub => hub.Players < Capacity).MaxBy(static hub => hub.Players) ?? alive.MinBy(static hub => hub.Players))?.Number ?? 0;
        int[] named = [reply.server_no_result, reply.friend_server_no, reply.mst_server_no];
        // Any hub can tell how a game has ended. One that is down for good would keep its last players from ever searching again.
        var standIn = reply.server_no == 0 ? alive.FirstOrDefault() : null;
        reply.hubs = [.. hubs.Where(hub => named.Contains(hub.Number)).Select(hub => (hub.Number, (IsAlive(hub) ? hub : standIn ?? hub).Address))];
    }

    /// <summary>The players on all hubs, by band of ratings.</summary>
    public async Task<int[]> Bands(Sql sql)
    {
        int[] sums = new int[RatingBands.Lowest.Length];
        foreach (var hub in (await All(sql)).Where(IsAlive))
            foreach (var (band, count) in hub.Bands.Split(',', StringSplitOptions.RemoveEmptyEntries).Take(sums.Length).Index())
                sums[band] += int.Parse(count, CultureInfo.InvariantCulture);
        return sums;
    }

    /// <summary>If the process that answers is a hub, it is evidently alive.</summary>
    private bool IsAlive(Row hub) => hub.Number == options.Hub || hub.AliveAt >= clock.StampBefore(Silence);

    /// <summary>By number.</summary>
    private async Task<List<Row>> All(Sql sql)
    {
        var hubs = await sql.Query<Row>("select number, address, alive_at, players, bands from hubs");
        if (options.Hub > 0 && !hubs.Exists(hub => hub.Number == options.Hub)) hubs.Add(new Row { Number = options.Hub, Address = options.Address });
        return [.. hubs.OrderBy(static hub => hub.Number)];
    }

    private sealed record Row
    {
        public int Number { get; init; }
        public string Address { get; init; } = "";
        public long AliveAt { get; init; }
        public int Players { get; init; }
        public string Bands { get; init; } = "";
    }

    private sealed record LastSeat
    {
        public int Hub { get; init; }
        public int? Stage { get; init; }
    }
}
