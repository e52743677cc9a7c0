using Microsoft.AspNetCore.Http;

namespace Shogi.Server.Hosting;

/// <summary>The switch that closes the server to all games. It lies in the database, and so holds for every process.</summary>
internal sealed class Maintenance : ICommands
{
    public IEnumerable<Command> Commands =>
    [
        new("maintenance on TEXT", "closes the server; players read TEXT as the time when it opens again", static async (sql, words) =>
        {
            await sql.Execute("insert into maintenance (id, end_time) values (1, @text) on conflict (id) do update set end_time = excluded.end_time", new { text = words[1] });
            return "The server is closed for maintenance.";
        }),
        new("maintenance off", "opens it again", static async (sql, _) =>
        {
            await sql.Execute("delete from maintenance");
            return "The server is open.";
        }),
    ];

    /// <summary>Null while the server is open.</summary>
    public static Task<string?> EndTime(Sql sql) => sql.First<string>("select end_time from maintenance");

    /// <summary>Running games go on, and whoever plays one must find back to it.</summary>
    public static async Task<bool> Spares(Sql sql, Caller caller) => await sql.First<int>(
        "select 1 from hub_seats s join hub_games g on g.play_id = s.play_id where s.account_id = @Id and g.stage = 1", new { caller.Id }) == 1;

    public static Task Announce(HttpResponse response, string endTime)
    {
        response.StatusCode = StatusCodes.Status503ServiceUnavailable;
        response.Headers[Protocol.MaintenanceHeader] = "true";
        response.ContentType = "text/plain; charset=utf-8";
        return response.WriteAsync(endTime);
    }
}
