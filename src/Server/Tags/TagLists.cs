using System.Globalization;

namespace Shogi.Server.Tags;

/// <summary>Tags to read. The players' names come from the game's records, so they go with a deleted account.</summary>
internal sealed class TagLists(ServerClock clock) : IActions
{
    /// <summary>The tags that an account may have at a time; its own list shows them all.</summary>
    public const int MostOwn = 500;

    private const int MostListed = 100, MostHidden = 5000;

    /// <summary>Blocking a writer is how the operator takes tags out of sight.</summary>
    private const string Visible = "not a.blocked and not exists (select 1 from tag_reports p where p.account_id = @Id and p.tag_id = t.id)";

    private const string Newest = "order by t.at desc, t.id desc";

    public void Map(Routes routes)
    {
        routes.Read("/OnlineTag/GetOnlineTagAllList", All);
        routes.Read("/OnlineTag/GetOnlineTagOwnerList", call => List(call.Sql, $"t.account_id = @owner and r.komaoti_type <= @handicap {Newest} limit {MostOwn}",
            new { owner = Owner(call), handicap = call.Form.Int("komaoti_type_max") }));
        routes.Read("/OnlineTag/GetOnlineTagPlayList", call => List(call.Sql, $"r.play_id = @playId and {Visible} order by t.turn, t.id limit {MostListed}",
            new { playId = call.Form.Text("play_id"), call.Caller.Id }));
    }

    /// <summary>The caller, whom the form must name too.</summary>
    public static long Owner(Call call) => call.Form.Text("owner_id") == call.Caller.GenerateId ? call.Caller.Id : throw new Refusal("not the caller's account");

    public Task<OnlineTagJson> One(Sql sql, long id) => List(sql, "t.id = @id", new { id });

    private async Task<OnlineTagJson> All(Call call)
    {
        // The game also knows of reports that never arrived.
        var hidden = call.Form.Ints("ng_id", '_', MostHidden).ToHashSet();
        var reply = await List(call.Sql, $"r.komaoti_type <= @handicap and {Visible} {Newest} limit {MostListed}",
            new { handicap = call.Form.Int("komaoti_type_max"), call.Caller.Id });
        reply.onlineTagList!.RemoveAll(tag => hidden.Contains(tag.id));
        return reply;
    }

    private async Task<OnlineTagJson> List(Sql sql, string which, object values)
    {
        // The date comes as a stamp: only the clock knows the zone.
        var tags = await sql.Query<OnlineTagDto>($"""
            select t.id, r.platform, r.play_order as order_id, r.play_id, a.generate_id as owner_id, cast(t.rank as text) as owner_rank, t.name,
                cast(r.rank as text) as player1_rank, coalesce(cast(e.rank as text), '') as player2_rank, r.name as player1_name, coalesce(e.name, '') as player2_name,
                t.turn as tag_trun, t.line as tag_process, t.comment as tag_comment, t.like_count, cast(t.at as text) as update_datetime
            from tags t join online_records r on r.id = t.record_id join accounts a on a.id = t.account_id
            left join online_records e on e.play_id = r.play_id and e.play_order = 1 - r.play_order
            where {which}
            """, values);
        foreach (var tag in tags) tag.update_datetime = ServerClock.Text(clock.Wall(long.Parse(tag.update_datetime!, CultureInfo.InvariantCulture)));
        return new OnlineTagJson { onlineTagList = tags };
    }
}
