/*
 * Links a platform account to a game account and keeps its rating and number of games in
 * social_links. Each request first passes Proven, which yields the id that the statements then
 * use. Insert creates a link, Move hands it to the caller's account, and UpdateRate writes only to
 * a link that the caller holds. The rules on room and movability stand inside the SQL statements,
 * and the count of changed rows or a second look tells whether they held.
 */
namespace Shogi.Server.Social;

/// <summary>Keeps a player's standing under a platform account, so that it outlives a profile. Every call proves the account by its key.</summary>
internal sealed class SocialActions : IActions
{
    private const string Blocked = "このアカウントは運営者により停止されています。\nThis account has been blocked by the operator.\n该账号已被运营者停用。";

    /// <summary>Of one account: a player has one on each computer.</summary>
    private const int MostLinks = 20;

    private const string Room = "(select count(*) from social_links where account_id = @account) < @MostLinks";

    /// <summary>Neither a block nor a deletion is escaped by taking the link to a new account.</summary>
    private const string Movable = "account_id in (select id from accounts where id = social_links.account_id and not blocked and deletion_asked_at is null)";

    public void Map(Routes routes)
    {
        // Open to blocked players too, since the answer carries the message that tells them of the
        // block.
        routes.Read("/Social2/GetUserSocial", static call => Describe(call, Proven(call.Form)), Access.EvenBlocked);
        routes.Write("/Social2/InsertUserSocial", Insert);
        routes.Write("/Social2/UpdateGenerateId", Move);
        routes.Write("/Social2/UpdateUserSocial", MoveWithRate);
        routes.Write("/Social2/UpdateRate", UpdateRate);
    }

    private static async Task<UserSocialJson> Insert(Call call)
    {
        var (rate, id) = (Rate(call.Form), Proven(call.Form));
        // An existing link stays untouched, whoever holds it, and is then described as it stands.
        await call.Sql.Execute($"insert into social_links (social_id, account_id, rate) select @id, @account, @rate where {Room} on conflict do nothing",
            new { id, account = call.Caller.Id, rate, MostLinks });
        // An empty id means that no link exists even now, which leaves the lack of room as the
        // reason.
        return await Describe(call, id) is { userSocial.google: not (null or "") } link ? link : throw new Refusal("too many links");
    }

    private static async Task<UserSocialJson> Move(Call call)
    {
        string id = Proven(call.Form);
        // A caller who already holds the link passes without room, so repeating a move succeeds
        // even with 20 links. The present holder must be neither blocked nor waiting for deletion.
        int moved = await call.Sql.Execute($"update social_links set account_id = @account where social_id = @id and {Movable} and (account_id = @account or {Room})",
            new { id, account = call.Caller.Id, MostLinks });
        return moved == 1 ? await Describe(call, id) : throw new Refusal("there is no link that may move");
    }

    private static async Task MoveWithRate(Call call)
    {
        // Read before the move, so that a bad rate is refused while the link is still where it
        // was.
        int rate = Rate(call.Form);
        await Move(call);
        // The id alone suffices here: Move has thrown unless the link now belongs to the caller.
        await call.Sql.Execute("update social_links set rate = @rate where social_id = @id", new { rate, id = Proven(call.Form) });
    }

    private static async Task UpdateRate(Call call)
    {
        var standing = new { rate = Rate(call.Form), games = call.Form.Int("count_all", 0), id = Proven(call.Form), account = call.Caller.Id };
        // A profile that the link has left has another rating, which must not take the place of this one.
        if (await call.Sql.Execute("update social_links set rate = @rate, count_all = @games where social_id = @id and account_id = @account", standing) == 0)
            throw new Refusal("the link is not the caller's");
    }

    private static int Rate(Form form) => form.Int("rate", 0);

    /// <summary>
    /// The id must be the hash of the proof, so knowing an id is not enough and nothing need be
    /// looked up. A proof of 31 characters is refused even if its hash fits.
    /// </summary>
    private static string Proven(Form form)
    {
        form.Choice("type", "1");
        var (id, proof) = (form.Text("id"), form.Text("proof"));
        return proof.Length >= 32 && Tokens.Hash(proof) == id ? id : throw new Refusal("the proof doesn't fit the account");
    }

    private static async Task<UserSocialJson> Describe(Call call, string id)
    {
        // An unknown id gives an empty description and not an error; Insert relies on that.
        var link = await call.Sql.First<UserSocialDto>("""
            select l.social_id as google, a.generate_id, l.rate, l.count_all, case when a.blocked then 1 else 0 end as ng,
                case when a.deletion_asked_at is null then 0 else 1 end as delete_request
            from social_links l join accounts a on a.id = l.account_id where l.social_id = @id
            """, new { id }) ?? new();
        if (link.ng == 1) link.ng_message = Blocked;
        return new() { userSocial = link };
    }
}
