/*
 * Gives the operator commands that switch the debug and blocked flags of an account. Each passes
 * its update to Mark, which looks the account up by its public id through Find and then runs the
 * statement. Find is shared with other features whose commands name a player.
 */
namespace Shogi.Server.Accounts;

internal sealed class AccountCommands : ICommands
{
    public IEnumerable<Command> Commands =>
    [
        new("debug ID on|off", "gives a player the developer's tools from the next start on, or takes them", static (sql, words) =>
            Mark(sql, "update accounts set debug = @on where id = @id", words[0], words[1] == "on")),
        new("block ID", "refuses all that a player asks of the server but to be deleted", static (sql, words) => Block(sql, words[0], true)),
        new("block ID off", "takes that back", static (sql, words) => Block(sql, words[0], false)),
    ];

    /// <summary>The number of the account that an operator names by its public id.</summary>
    public static async Task<long> Find(Sql sql, string generateId) =>
        await sql.First<long?>("select id from accounts where generate_id = @generateId and status <> @deleted", new { generateId, StatusCode.deleted })
        ?? throw new Refusal("No player has this id.");

    private static Task<string> Block(Sql sql, string player, bool on) => Mark(sql, "update accounts set blocked = @on where id = @id", player, on);

    private static async Task<string> Mark(Sql sql, string update, string player, bool on)
    {
        await sql.Execute(update, new { id = await Find(sql, player), on });
        return "Done.";
    }
}
