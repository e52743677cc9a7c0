/*
 * Stores players' reports of tags, groups them for the operator and drops them when they are old.
 * Add copies the tag's writer, name and comment into the report, so Report shows the words as they
 * were when reported.
 */
using Shogi.Server.Messages;

namespace Shogi.Server.Tags;

/// <summary>Tags that players want the operator to look at. A report hides a tag only from the one who made it.</summary>
internal sealed class TagReports(ServerClock clock) : IActions, IReported, IChore
{
    /// <summary>Of one player, while reports are kept.</summary>
    private const int MostReports = 1000;

    /// <summary>
    /// Name and comment are part of the group: three reports before a tag is rewritten and two
    /// after it give two entries, with 3 and 2.
    /// </summary>
    public Report Report => new("Tags reported", """
        select max(p.at) as at, a.generate_id || ' (' || p.name || '), tag ' || p.tag_id || ', reports: ' || count(*) as who, p.comment as what
        from tag_reports p join accounts a on a.id = p.writer_id group by a.generate_id, p.tag_id, p.name, p.comment
        """);

    public void Map(Routes routes) => routes.Write("/OnlineTag/UpdateOnlineTagNG", Add);

    public Task Tidy(Database database) => database.DropBefore("tag_reports", "at", clock.StampBefore(Housekeeping.Kept));

    private async Task<OnlineTagJson> Add(Call call)
    {
        const string theirs = "from tags where id = @tag and account_id <> @Id";
        var values = new { tag = call.Form.Int("id"), call.Caller.Id, clock.Stamp };
        if (await call.Sql.First<int>($"select count(*) {theirs}", values) == 0) throw new Refusal("no such tag of another player");
        if (await call.Sql.First<int>("select count(*) from tag_reports where account_id = @Id", values) >= MostReports) throw new Refusal("too many reports");
        // The values come from the tag's row, not from the form. A report that the table already
        // has adds nothing, and the call still succeeds.
        await call.Sql.Execute($"""
            insert into tag_reports (account_id, tag_id, writer_id, name, comment, at) select @Id, id, account_id, name, comment, @Stamp {theirs} on conflict do nothing
            """, values);
        return new();
    }
}
