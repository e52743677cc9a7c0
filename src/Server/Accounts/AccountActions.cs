/*
 * Creates accounts, records each later start of the game and stores the games id that a client
 * sends. Each handler writes its row first and then answers through Describe, which turns a Caller
 * into the JSON that the game keeps. Register has no account to start from, so it builds a Caller
 * of its own; the other two describe the one that came with the call.
 */
namespace Shogi.Server.Accounts;

internal sealed class AccountActions(ServerClock clock, RegistrationLimit limit) : IActions
{
    public void Map(Routes routes)
    {
        routes.Write("/User/Register", Register, Access.Open);
        // Blocked and deleted accounts get through too, since the answer's status_code is what
        // tells the game of their state.
        routes.Write("/User/LoginNew", Login, Access.EvenBlocked | Access.EvenDeleted);
        routes.Write("/User/UpdateGooglePlayGamesId", UpdatePlayGamesId);
    }

    private async Task<UserJson> Register(Call call)
    {
        var (language, appVer, model) = (call.Form.Text("language"), call.Form.Text("appVer"), call.Form.Text("model"));
        // Counted before the insert, so that a refusal here comes before any account is made.
        await limit.Count(call);
        var account = new Caller { GenerateId = Tokens.New(128), CreatedAt = clock.Stamp };
        long id = await call.Sql.First<long>("""
            insert into accounts (generate_id, language, app_ver, model, created_at, seen_at)
            values (@GenerateId, @language, @appVer, @model, @CreatedAt, @CreatedAt) returning id
            """, new { account.GenerateId, language, appVer, model, account.CreatedAt });
        // The secret belongs to an account number, which exists only once the insert has returned
        // it.
        call.NewSecret = await Doorkeeper.IssueSecret(call.Sql, id);
        return Describe(account);
    }

    private async Task<UserJson> Login(Call call)
    {
        // A deleted account matches no row and stays as it is, yet the caller still gets the
        // answer with its status.
        await call.Sql.Execute("update accounts set app_ver = @appVer, model = @model, seen_at = @Stamp where id = @Id and status <> @deleted",
            new { appVer = call.Form.Text("appVer"), model = call.Form.Text("model"), clock.Stamp, call.Caller.Id, StatusCode.deleted });
        return Describe(call.Caller);
    }

    private async Task<UserJson> UpdatePlayGamesId(Call call)
    {
        await call.Sql.Execute("update accounts set play_games_id = @games where id = @Id", new { games = call.Form.Text("google_play_games_id"), call.Caller.Id });
        return Describe(call.Caller);
    }

    private UserJson Describe(Caller account) => new()
    {
        user = new()
        {
            generateId = account.GenerateId,
            debug = account.Debug ? 1 : 0,
            status_code = (int)account.Status,
            insertDateTime = ServerClock.Date(clock.Wall(account.CreatedAt)),
        },
    };
}
