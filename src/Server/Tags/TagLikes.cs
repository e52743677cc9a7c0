namespace Shogi.Server.Tags;

/// <summary>Likes, each counted once and paid once. The game pays what a list has shown it, so exactly that is marked as paid.</summary>
internal sealed class TagLikes : IActions
{
    public void Map(Routes routes)
    {
        routes.Write("/OnlineTag/UpdateOnlineTagLikeUP", Like);
        routes.Write("/OnlineTag/GetOnlineTagOwnerLikeList", List);
        routes.Write("/OnlineTag/UpdateOnlineTagLikeGET", Collect, Access.HandsOver);
    }

    private static async Task<OnlineTagJson> Like(Call call)
    {
        var values = new { tag = call.Form.Int("id"), call.Caller.Id };
        // Changing nothing, it holds the row against its writer deleting it just now.
        if (await call.Sql.Execute("update tags set like_count = like_count where id = @tag and account_id <> @Id", values) == 0) throw new Refusal("no such tag of another player");
        if (await call.Sql.Execute("insert into tag_likes (tag_id, account_id) values (@tag, @Id) on conflict do nothing", values) == 0) return new();
        await call.Sql.Execute("update tags set like_count = like_count + 1 where id = @tag", values);
        await call.Sql.Execute("""
            insert into earned_likes (account_id, like_count) select account_id, 1 from tags where id = @tag
            on conflict (account_id) do update set like_count = earned_likes.like_count + 1
            """, values);
        return new();
    }

    /// <summary>One entry for all tags, also those that are gone: the game only adds them up.</summary>
    private static async Task<OnlineTagLikeJson> List(Call call)
    {
        var values = new { owner = TagLists.Owner(call) };
        await call.Sql.Execute("update earned_likes set like_listed = like_count where account_id = @owner and like_listed <> like_count", values);
        var likes = await call.Sql.Query<OnlineTagLikeDto>("select like_listed as like_count, like_get from earned_likes where account_id = @owner", values);
        return new() { onlineTagList = likes };
    }

    private static async Task<OnlineTagJson> Collect(Call call)
    {
        await call.Sql.Execute("update earned_likes set like_get = like_listed where account_id = @owner and like_get <> like_listed", new { owner = TagLists.Owner(call) });
        return new();
    }
}
