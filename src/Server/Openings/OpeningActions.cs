using System.Text.Json;

namespace Shogi.Server.Openings;

/// <summary>What all players play. The figures come from the games that the server has stored, never from the reports.</summary>
internal sealed class OpeningActions(ServerClock clock) : IActions
{
    /// <summary>Ten pages of a game list, which sends all of these ids back for each page.</summary>
    private const int MostGames = 300;

    private static readonly string[] ReportedNumbers =
    [
        "rate", "rate_enemy", "result", "senkei_id_1", "senkei_id_2", "senkei_id_3", "kakoi_id_1", "kakoi_id_2", "kakoi_id_3",
        "ibifuri", "ibifuri_enemy", "ibifuri_type",
    ];

    public void Map(Routes routes)
    {
        routes.Write("/Senkei/Send", KeepReport);
        routes.Read("/Senkei/GetSenkeiIdList", Games);
        // It names no game, so nothing that it says can be checked.
        routes.Read("/SenkeiRate/Send", static _ => new SenkeiRateJson());
        routes.Read("/SenkeiRate/GetSenkeiRateList", call => Rates(call, online: true));
        routes.Read("/SenkeiRate/GetCPUSenkeiRateList", call => Rates(call, online: false));
        routes.Read("/Ibifuri/GetIbifuriList", static call => Rooks(call, online: true));
        routes.Read("/Ibifuri/GetCpuIbifuriList", static call => Rooks(call, online: false));
    }

    /// <summary>The first report of a game that the hub saw the caller play is kept with it.</summary>
    private static async Task<SenkeiJson> KeepReport(Call call)
    {
        var fields = ReportedNumbers.ToDictionary(static name => name, object (name) => call.Form.Int(name));
        fields["generate_id_enemy"] = call.Form.Text("generate_id_enemy");
        await call.Sql.Execute(
            "update opening_games set report = @report where account_id = @Id and play_id = @playId and report is null",
            new { report = JsonSerializer.Serialize(fields), call.Caller.Id, playId = call.Form.Text("play_id") });
        return new SenkeiJson();
    }

    private static async Task<SenkeiJson> Games(Call call)
    {
        // Both players of a game may have built it.
        var seats = await call.Sql.Query<string>("""
            select g.play_id from opening_uses u join opening_games g on g.id = u.game_id
            where u.senkei_id = @id order by u.game_id desc limit @most
            """, new { id = call.Form.Int("senkei_id"), most = 2 * MostGames });
        return new SenkeiJson { senkeiList = [.. seats.Distinct().Take(MostGames).Select(static id => new SenkeiDto { play_id = id })] };
    }

    private static async Task<IbifuriJson> Rooks(Call call, bool online) => new()
    {
        ibifuriList = await call.Sql.Query<IbifuriDto>(
            "select coalesce(sum(ibisha), 0) as ibisha, coalesce(sum(furibisha), 0) as furibisha from rook_days where online = @online", new { online }),
    };

    /// <summary>For 0 days a row for each formation over all games, dated today: the ranking would else be empty every morning.</summary>
    private async Task<SenkeiRateJson> Rates(Call call, bool online)
    {
        int days = call.Form.Int("day", 0, 366);
        var sums = await call.Sql.Query<Sum>(
            days == 0
                ? "select @Day as day, senkei_id, sum(games) as games, sum(wins) as wins from opening_days where online = @online group by senkei_id order by senkei_id"
                : "select day, senkei_id, games, wins from opening_days where online = @online and day >= @since order by day, senkei_id",
            new { online, clock.Day, since = DayNumber.Of(clock.Now.AddDays(-days)) });
        return new SenkeiRateJson { senkeiRateList = [.. sums.Select(static sum => sum.Row)] };
    }

    private sealed record Sum
    {
        public int Day { get; init; }
        public int SenkeiId { get; init; }
        public int Games { get; init; }
        public int Wins { get; init; }

        public SenkeiRateDto Row => new() { senkei_id = SenkeiId, count = Games, win = Wins, insert_date = ServerClock.Text(DayNumber.Date(Day)) };
    }
}
