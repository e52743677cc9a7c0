/*
 * Stores a player's complaint about an opponent and lists the complaints for the operator. Hear
 * finds the opponent through the two records of the same game, and Report later joins that record
 * to show both the accused and the reporter.
 */
using Shogi.Server.History;
using Shogi.Server.Messages;

namespace Shogi.Server.Online;

/// <summary>Complaints about opponents, one a game. Who is meant is told by the record, so nobody can report a player they never met.</summary>
internal sealed class PlayerReports(ServerClock clock) : IHistoryListener, IReported
{
    public string Action => "InsertReportNGUser";

    /// <summary>
    /// A reason outside 1 to 5 is shown as "something else". The player's own words follow after a
    /// colon only if there are any, as in "wastes time: left for ten minutes".
    /// </summary>
    public Report Report => new("Players reported", """
        select p.at, a.generate_id || ' (' || r.name || '), by ' || reporter.generate_id as who,
            case p.reason when 1 then 'offensive name' when 2 then 'uses a program' when 3 then 'wastes time' when 4 then 'disconnects' when 5 then 'loses on purpose'
                else 'something else' end || case p.description when '' then '' else ': ' || p.description end as what
        from player_reports p join online_records r on r.id = p.record_id join accounts a on a.id = r.account_id join accounts reporter on reporter.id = p.account_id
        """);

    /// <summary>
    /// If the caller has no record of that game the select yields no row, so nothing is stored and
    /// no error is raised. A repeated complaint is dropped in the same way, and the first one
    /// stays.
    /// </summary>
    public Task Hear(Call call) => call.Sql.Execute("""
        insert into player_reports (record_id, account_id, reason, description, at) select theirs.id, @Id, @reason, @description, @Stamp
        from online_records own join online_records theirs on theirs.play_id = own.play_id and theirs.play_order <> own.play_order
        where own.play_id = @playId and own.account_id = @Id on conflict do nothing
        """, new
    {
        call.Caller.Id,
        clock.Stamp,
        reason = call.Form.Int("type_id"),
        description = call.Form.Text("freedom_description", Protocol.LongestReport),
        playId = call.Form.Text("play_id", Protocol.LongestReport),
    });
}
