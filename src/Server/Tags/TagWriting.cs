/*
 * Lets players write, change and delete their own tags on recorded games. Insert and Change both
 * read the form into a Draft, fetch the game's record and let the Draft check itself against it
 * before anything is stored. They answer with the tag as TagLists reads it back. Delete needs no
 * Draft and can be repeated.
 */
using Shogi.Rules;
using Shogi.Server.Online;

namespace Shogi.Server.Tags;

/// <summary>Writing, changing and deleting one's own tags. What the form says of the game and its players is not believed: the record knows.</summary>
internal sealed class TagWriting(TagLists lists, ServerClock clock) : IActions
{
    private const int HighestRank = 33;

    public void Map(Routes routes)
    {
        routes.Write("/OnlineTag/InsertOnlineTag", Insert);
        routes.Write("/OnlineTag/UpdateOnlineTagOwner", Change);
        routes.Write("/OnlineTag/UpdateOnlineTagDelete", Delete);
    }

    private async Task<OnlineTagJson> Insert(Call call)
    {
        var (form, draft) = (call.Form, Draft.Of(call.Form));
        var (name, rank) = (PlayerName.Clean(form.Text("name")), form.Int("owner_rank", 0, HighestRank));
        var side = new { playId = form.Text("play_id"), order = form.Int("order_id", 0, 1) };
        long owner = TagLists.Owner(call);
        // Both players have a record of the same game, told apart by the order 0 or 1; the tag
        // hangs on the one named here.
        var game = await call.Sql.First<Game>("select id, kifu, komaoti_type from online_records where play_id = @playId and play_order = @order", side)
            ?? throw new Refusal("no such game");
        draft.Check(game);
        // The limit is part of the insert: with 499 tags a row is written and its id returned,
        // with 500 there is none and the call is refused. The ids are read as long?, because a
        // missing row would otherwise pass as id 0.
        var values = new { record = game.Id, owner, name, rank, draft.Turn, draft.Line, draft.Comment, clock.Stamp, TagLists.MostOwn };
        // Whoever tries again after a lost reply has still written one tag.
        long id = await call.Sql.First<long?>(
                "select id from tags where record_id = @record and account_id = @owner and turn = @Turn and line = @Line and comment = @Comment", values)
            ?? await call.Sql.First<long?>("""
                insert into tags (record_id, account_id, name, rank, turn, line, comment, at) select @record, @owner, @name, @rank, @Turn, @Line, @Comment, @Stamp
                where (select count(*) from tags where account_id = @owner) < @MostOwn returning id
                """, values)
            ?? throw new Refusal("too many tags");
        return await lists.One(call.Sql, id);
    }

    private async Task<OnlineTagJson> Change(Call call)
    {
        var (id, draft) = (call.Form.Int("id"), Draft.Of(call.Form));
        // This query is also the check of ownership, which is why the update below can go by the
        // id alone.
        draft.Check(await call.Sql.First<Game>(
            "select r.id, r.kifu, r.komaoti_type from tags t join online_records r on r.id = t.record_id where t.id = @id and t.account_id = @owner",
            new { id, owner = call.Caller.Id }) ?? throw new Refusal("not the caller's tag"));
        // The new stamp moves the tag to the front of the lists that show the newest first.
        await call.Sql.Execute("update tags set turn = @Turn, line = @Line, comment = @Comment, at = @Stamp where id = @id",
            new { id, draft.Turn, draft.Line, draft.Comment, clock.Stamp });
        return await lists.One(call.Sql, id);
    }

    /// <summary>One that is gone already counts as deleted, so that a second try succeeds.</summary>
    private static async Task<OnlineTagJson> Delete(Call call)
    {
        var values = new { id = call.Form.Int("id"), owner = call.Caller.Id };
        await call.Sql.Execute("delete from tags where id = @id and account_id = @owner", values);
        // Counts without regard to the owner: 0 means the tag is gone, whoever deleted it, and 1
        // means that it is another player's and was left alone.
        return await call.Sql.First<int>("select count(*) from tags where id = @id", values) == 0 ? new() : throw new Refusal("not the caller's tag");
    }

    /// <summary>
    /// What a player may choose about a tag. Of keeps to the limits of the form, but only Check
    /// knows whether the moves fit the game, so it must come before storing.
    /// </summary>
    private sealed record Draft(int Turn, string Line, string Comment)
    {
        public static Draft Of(Form form) => new(
            form.Int("tag_trun", 0, GameProgram.MoveLimit + 1), form.Text("tag_process", OnlineTagDto.LongestLine * KifuUtility.MoveLength),
            form.Text("tag_comment", OnlineTagDto.LongestComment));

        public void Check(Game game)
        {
            // Either part may be missing, but not both: moves without a comment pass, and so does
            // a comment without moves.
            if (Line.Length == 0 && string.IsNullOrWhiteSpace(Comment)) throw new Refusal("an empty tag");
            if (KifuUtility.Variation(game.Kifu, game.KomaotiType, Turn, Line) is null) throw new Refusal("the moves can't be played in this game");
        }
    }

    /// <summary>
    /// Filled from columns by name. A query that leaves one out raises no error but keeps the
    /// default, such as an empty Kifu.
    /// </summary>
    private sealed class Game
    {
        public long Id { get; init; }
        public string Kifu { get; init; } = "";
        public int KomaotiType { get; init; }
    }
}
