using System.Globalization;
using System.Text.Json;
using Dapper;

namespace Shogi.Server.Records;

/// <summary>Finds the games that the hub has stored. They are open to every player.</summary>
internal sealed class RecordActions(ServerClock clock) : IActions
{
    private const int PageSize = OnlineRecordJson.PageSize, LastPage = 1000, MostPlayers = 50;

    public void Map(Routes routes)
    {
        routes.Read("/OnlineRecord/GetOnlineRecordListDays", call => OfPlayers(call, [call.Form.Text("generate_id")]), Access.AboutOthers);
        routes.Read("/OnlineRecord/GetOnlineRecordListGenerateIDHst", call => OfPlayers(call, FormerIds(call.Form)));
        routes.Read("/OnlineRecord/GetOnlineRecordAllKifuList", LatestWithMoves, Access.AboutOthers);
        routes.Read("/OnlineRecord/GetOnlineRecordPlayIdList", OfOpening);
        routes.Read("/OnlineRecord/GetOnlineRecordListMatchName", OfName);
        routes.Read("/OnlineRecord/GetOnlineRecordKifuListAddPlatform", call => WithMoves(call,
            "select id from online_records where id = @id and komaoti_type <= @handicap", new { id = call.Form.Int("id"), handicap = Handicap(call) }));
        routes.Read("/OnlineRecord/GetOnlineRecordPlayIDOnlyList", call => WithMoves(call,
            "select id from online_records where play_id = @game and play_order = @side", new { game = call.Form.Text("play_id"), side = call.Form.Int("play_order") }));
        routes.Read("/OnlineRecord/GetOnlineRecordListID", OfIds, Access.Debug);
        routes.Read("/OnlineRecord/GetHistoryKifuList", FromHistory, Access.Debug);
        routes.Read("/OnlineRecord/Send", static OnlineRecordJson (_) => throw new Refusal("only the hub stores games"));
    }

    private static int Handicap(Call call) => call.Form.Int("komaoti_type_max");

    private static int Skipped(Call call) => call.Form.Int("page", 0, LastPage) * PageSize;

    private static DynamicParameters Paged(Call call) => new(new { handicap = Handicap(call), most = PageSize, skipped = Skipped(call) });

    private static string[] Pieces(Form form, string name) => form.Text(name, Form.UsualBytes).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Each is an id, "_" and a platform. A save that has moved very often is asked about by its latest ids.</summary>
    private static IEnumerable<string> FormerIds(Form form) =>
        Pieces(form, "generateIdHstJoin").Select(static piece => piece.LastIndexOf('_') is >= 0 and var end ? piece[..end] : piece).Reverse().Distinct().Take(MostPlayers);

    /// <summary>Binds each item and gives their names for "in (…)": the two databases have no common way to bind a list.</summary>
    private static string Bind<T>(DynamicParameters values, IEnumerable<T> items)
    {
        List<string> names = [];
        foreach (var item in items)
        {
            names.Add(FormattableString.Invariant($"@item{names.Count}"));
            values.Add(names[^1], item);
        }
        return names.Count == 0 ? "null" : string.Join(',', names);
    }

    private Task<OnlineRecordJson> OfPlayers(Call call, IEnumerable<string> players)
    {
        var values = Paged(call);
        values.Add("since", clock.StampBefore(TimeSpan.FromDays(call.Form.Int("days", 0, 366))));
        return Listed(call, $"""
            select r.id from accounts a join online_records r on r.account_id = a.id
            where a.generate_id in ({Bind(values, players)}) and r.at >= @since and r.komaoti_type <= @handicap order by r.id desc limit @most offset @skipped
            """, values);
    }

    private Task<OnlineRecordJson> LatestWithMoves(Call call) => WithMoves(call, """
        select r.id from accounts a join online_records r on r.account_id = a.id
        where a.generate_id = @player and r.komaoti_type <= @handicap order by r.id desc limit @PageSize
        """, new { player = call.Form.Text("generate_id"), handicap = Handicap(call), PageSize });

    /// <summary>
    /// The games come as the opening's list gave them, the newest first, so the page is cut from them before any is read.
    /// Where both players built the formation, the game is told by the first mover.
    /// </summary>
    private Task<OnlineRecordJson> OfOpening(Call call)
    {
        var values = new DynamicParameters(new { handicap = Handicap(call), built = FormattableString.Invariant($"%,{call.Form.Int("senkei_id")},%") });
        string games = Bind(values, Pieces(call.Form, "play_id_list").Distinct().Skip(Skipped(call)).Take(PageSize));
        return Listed(call, $"""
            select min(id) as id from online_records where play_id in ({games}) and ',' || senkei_id || ',' like @built and komaoti_type <= @handicap group by play_id
            """, values);
    }

    /// <summary>The latest game of each player whose name begins so. Pages are cut in the order of the names, so the very name is on the first.</summary>
    private Task<OnlineRecordJson> OfName(Call call)
    {
        var values = Paged(call);
        string from = RecordStore.NameKey(call.Form.Text("name", shortest: 1));
        values.AddDynamicParams(new { from, to = from + "\U0010FFFF" });
        return Listed(call, """
            select r.id from record_names n join online_records r on r.id = n.record_id
            where n.name_key >= @from and n.name_key < @to and r.komaoti_type <= @handicap order by n.name_key, n.record_id desc limit @most offset @skipped
            """, values);
    }

    private Task<OnlineRecordJson> OfIds(Call call)
    {
        var values = new DynamicParameters();
        return WithMoves(call, $"select id from online_records where id in ({Bind(values, call.Form.Ints("idJoin", ',', PageSize))})", values);
    }

    private async Task<HistoryKifuJson> FromHistory(Call call)
    {
        int id = call.Form.Int("id");
        if (await call.Sql.First<Report>("select at, fields from history where id = @id and action = 'InsertKifu2'", new { id }) is not { } report)
            return new() { historyKifuList = [] };
        var game = JsonSerializer.Deserialize<HistoryKifuDto>(report.Fields)!;
        (game.id, game.insert_datetime) = (id, Time(report.At));
        return new HistoryKifuJson { historyKifuList = [game] };
    }

    private Task<OnlineRecordJson> Listed(Call call, string ids, object values) => Records(call, ids, values, moves: "''");

    private Task<OnlineRecordJson> WithMoves(Call call, string ids, object values) => Records(call, ids, values, moves: "own.kifu");

    /// <summary>The records whose ids a statement picks, each with its opponent, the newest first.</summary>
    private async Task<OnlineRecordJson> Records(Call call, string ids, object values, string moves)
    {
        var records = await call.Sql.Query<OnlineRecordDto>($"""
            select own.id, own.play_id, player.generate_id, own.name, own.play_order, {moves} as kifu, own.rank, own.result, own.play_count, own.play_time,
                own.senkei_id, own.avatar, own.platform, own.komaoti_type, cast(own.at as text) as insert_datetime,
                coalesce(opponent.generate_id, '') as generate_id_enemy, coalesce(other.name, '') as name_enemy, coalesce(other.rank, 0) as rank_enemy,
                coalesce(other.avatar, '') as avatar_enemy, coalesce(other.platform, 0) as platform_enemy
            from ({ids}) picked join online_records own on own.id = picked.id join accounts player on player.id = own.account_id
            left join online_records other on other.play_id = own.play_id and other.play_order = 1 - own.play_order
            left join accounts opponent on opponent.id = other.account_id
            order by picked.id desc
            """, values);
        // Only the clock knows the zone, so the stamp has come in the place of its text.
        foreach (var record in records) record.insert_datetime = Time(long.Parse(record.insert_datetime!, CultureInfo.InvariantCulture));
        return new OnlineRecordJson { onlineRecordList = records };
    }

    private string Time(long stamp) => clock.Wall(stamp).ToString(OnlineRecordJson.TimePattern, CultureInfo.InvariantCulture);

    private sealed record Report
    {
        public long At { get; init; }
        public string Fields { get; init; } = "";
    }
}
