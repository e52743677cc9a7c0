using Microsoft.AspNetCore.Http;

namespace Shogi.Server.Hosting;

/// <summary>Tells who is calling.</summary>
internal static class Doorkeeper
{
    private const string Bearer = "Bearer ";

    /// <summary>Null without a secret or with an unknown one.</summary>
    public static async Task<Caller?> Identify(HttpRequest request, Sql sql) => Shown(request) is { } hash ? await Find(sql, hash) : null;

    /// <summary>The hash of the secret that a caller shows.</summary>
    public static string? Shown(HttpRequest request)
    {
        string shown = request.Headers.Authorization.ToString();
        return shown.StartsWith(Bearer, StringComparison.Ordinal) ? Tokens.Hash(shown[Bearer.Length..]) : null;
    }

    /// <summary>Whose secret has this hash.</summary>
    public static Task<Caller?> Find(Sql sql, string hash) => sql.First<Caller>("""
        select a.id, a.generate_id, a.debug, a.blocked, a.status, a.created_at, s.hash as secret_hash
        from secrets s join accounts a on a.id = s.account_id where s.hash = @hash
        """, new { hash });

    /// <summary>For the moment of writing: a caller may take hours over the form, and the save may have moved meanwhile.</summary>
    /// <exception cref="Refusal">The secret that was good at the door has died.</exception>
    public static async Task CheckAgain(Sql sql, Caller caller)
    {
        if (await sql.First<int>("select count(*) from secrets where hash = @SecretHash", new { caller.SecretHash }) == 0) throw new Refusal("the save has moved on");
    }

    /// <summary>Makes one more secret for an account. Only its hash is kept.</summary>
    public static async Task<string> IssueSecret(Sql sql, long account)
    {
        string secret = Tokens.New();
        await sql.Execute("insert into secrets (hash, account_id) values (@hash, @account)", new { hash = Tokens.Hash(secret), account });
        return secret;
    }

    /// <exception cref="Refusal">The caller may not use an action of this kind, or the form claims another account.</exception>
    public static void Admit(Caller caller, Access access, Form form)
    {
        if (caller.Status == StatusCode.deleted && !access.HasFlag(Access.EvenDeleted)) throw new Refusal("the account is deleted");
        if (caller.Blocked && !access.HasFlag(Access.EvenBlocked)) throw new Refusal(Protocol.Blocked);
        if (access.HasFlag(Access.Debug) && !caller.Debug) throw new Refusal("for developers only");
        if (access.HasFlag(Access.AboutOthers)) return;
        foreach (string name in (string[])["generate_id", "generateId"])
            if (form.All.GetValueOrDefault(name) is { Length: > 0 } claimed && claimed != caller.GenerateId) throw new Refusal("not the caller's account");
    }
}
