/*
 * Stores players' feedback and install referrers, offers the feedback to the operator as a report,
 * and drops old feedback. Map ties the two routes, Report holds the query, and Tidy deletes what
 * is older than Housekeeping.Kept.
 */
namespace Shogi.Server.Messages;

/// <summary>What players write to the operator, and where they have come from.</summary>
internal sealed class FeedBackActions(ServerClock clock) : IActions, IReported, IChore
{
    private const int MostADay = 10;

    public Report Report => new("Feedback", """
        select f.at, a.generate_id || ', version ' || f.app_ver as who, f.comment as what from feedback f join accounts a on a.id = f.account_id
        """);

    public void Map(Routes routes)
    {
        routes.Write("/FeedBack/Send", Send);
        // A conflicting row is left as it is, so the first referrer stays and a repeated call
        // succeeds without effect.
        routes.Write("/InstallReferrer/Register", static call => call.Sql.Execute("""
            insert into install_referrers (account_id, referrer, clicked_at, begun_at) values (@Id, @referrer, @click, @begin) on conflict do nothing
            """, new { call.Caller.Id, referrer = call.Form.Text("referrer", 1000), click = call.Form.Long("click"), begin = call.Form.Long("begin") }));
    }

    public Task Tidy(Database database) => database.DropBefore("feedback", "at", clock.StampBefore(Housekeeping.Kept));

    private async Task Send(Call call)
    {
        // The member names must match the @ parameters of the statement below.
        var values = new
        {
            call.Caller.Id,
            clock.Stamp,
            kind = call.Form.Int("type", (int)FeedBackType.Comment, (int)FeedBackType.Opinion),
            comment = call.Form.Text("comment", 4000, 1),
            version = call.Form.Text("app_ver", 32),
            since = clock.StampBefore(TimeSpan.FromDays(1)),
            MostADay,
        };
        // Limit and insert are one statement: with ten entries in the last 24 hours the select
        // yields no row, nothing is stored, and the count of 0 becomes the refusal. The window
        // slides and doesn't begin anew at midnight.
        int stored = await call.Sql.Execute("""
            insert into feedback (account_id, at, kind, comment, app_ver) select @Id, @Stamp, @kind, @comment, @version
            where (select count(*) from feedback where account_id = @Id and at > @since and at <= @Stamp) < @MostADay
            """, values);
        if (stored == 0) throw new Refusal("Too much feedback for one day");
    }
}
