/*
 * Tests the notes, called tags, that players attach to positions of a recorded game, with their
 * likes, reports and expiry. InitializeAsync gives each test three players and one game between
 * the first two; the third is an outsider. Form supplies a valid set of fields in which a test
 * replaces what it is about, Write stores a tag with it, and OfGame, All and Likes read back what
 * a given player sees. Refusals are checked by comparing a dump of the database before and after.
 * Age is tested by moving Server.Now and then calling Tidy, which does the removing.
 */
using Shogi.Server.Tags;

namespace Shogi.Server.Tests.Tags;

public sealed class TagTests : ServerTest
{
    /// <summary>Nine moves from the position after the game's second.</summary>
    private const string Nine = "8822UM3122GI0045KA6152KI4534KA0065KA2726FU6547UM2625FU";

    private Client _first = null!, _second = null!, _third = null!;
    private string _game = "";

    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        (_first, _second, _third) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        // The game is stored under the players' ids, so they must exist first. The names and ranks
        // given here are what tags must show later, whatever the form claims.
        _game = await Server.Game(await Server.Player(_first.Id, "Hanako", 25), await Server.Player(_second.Id, "Taro", 3));
    }

    [Fact]
    public async Task ATagTellsOfItsGameWhatTheRecordSaysAndIsWrittenOnceThoughSentTwice()
    {
        var form = Form(_third, ("order_id", 1), ("name", "<b>Ji\nro%"), ("tag_process", Nine), ("tag_comment", "'%_\"<i>\n\u202Eok"));
        await _third.Call("/OnlineTag/InsertOnlineTag", form);
        await _third.Call("/OnlineTag/InsertOnlineTag", form);
        var tag = Assert.Single(await OfGame(_first));
        Assert.Equal((1, _game, _third.Id, "7", "bJiro"), (tag.order_id, tag.play_id, tag.owner_id, tag.owner_rank, tag.name));
        // The form claims "forged" and rank 33, but the names and ranks come from the record.
        // Since order_id is 1, Taro is player1; with the usual 0 it is Hanako, as a later test
        // shows.
        Assert.Equal(("Taro", "3", "Hanako", "25"), (tag.player1_name, tag.player1_rank, tag.player2_name, tag.player2_rank));
        // The comment is kept to the letter, while the name above has lost its brackets, line
        // break and percent sign.
        Assert.Equal((2, Nine, "'%_\"<i>\n\u202Eok", ServerClock.Text(Server.Now)), (tag.tag_trun, tag.tag_process, tag.tag_comment, tag.update_datetime));
    }

    [Fact]
    public async Task WhatCannotBePlayedOrShownIsRefusedWhenWrittenAndWhenChanged()
    {
        int id = await Write(_first);
        // The dump is taken after one good tag is stored, so that the updates below have something
        // they could damage.
        string before = await Server.Dump();
        (string, object)[] wrong =
        [
            ("tag_trun", 9), ("tag_trun", -1), ("tag_process", Nine + "2233GI"), ("tag_process", "7775FU"), ("tag_process", "8384FU"), ("tag_process", "2726F"),
            ("tag_process", "0055KI"), ("tag_comment", " "), ("tag_comment", new string('あ', 1000)),
        ];
        // Each of the nine fields spoils an otherwise good form, once for a new tag and once for
        // the stored one. Turn 9 is one past the 8 that a later test saves. Nine moves are
        // accepted above, so a tenth is too many; 7775FU moves a pawn two squares, and 2726F lacks
        // a character of the six a move takes.
        foreach (var field in wrong)
        {
            await _first.Refused("/OnlineTag/InsertOnlineTag", Form(_first, field));
            await _first.Refused("/OnlineTag/UpdateOnlineTagOwner", Form(_first, field, ("id", id)));
        }
        await _first.Refused("/OnlineTag/InsertOnlineTag", Form(_first, ("play_id", "none")));
        Assert.Equal(before, await Server.Dump());
    }

    [Fact]
    public async Task OnlyItsWriterChangesDeletesAndCollectsAndOnlyOthersLikeAndReport()
    {
        int id = await Write(_first);
        await _second.Call("/OnlineTag/UpdateOnlineTagLikeUP", ("id", id));
        // Reading the likes makes them ready to be collected, so a collection wrongly granted to
        // the other player would change the dump. It must come before the dump, as the reading
        // itself may leave a trace.
        await Likes(_first);
        string before = await Server.Dump();
        // The form names the writer as owner_id, so only the caller's own secret can give the
        // forgery away.
        foreach (string action in (string[])["InsertOnlineTag", "UpdateOnlineTagOwner", "UpdateOnlineTagDelete", "UpdateOnlineTagLikeGET", "GetOnlineTagOwnerLikeList", "GetOnlineTagOwnerList"])
            await _second.Refused("/OnlineTag/" + action, Form(_first, ("id", id), ("tag_comment", "forged")));
        foreach (string action in (string[])["UpdateOnlineTagLikeUP", "UpdateOnlineTagNG"]) await _first.Refused("/OnlineTag/" + action, ("id", id));
        Assert.Equal(before, await Server.Dump());

        await _first.Call("/OnlineTag/UpdateOnlineTagOwner", Form(_first, ("id", id), ("tag_trun", 8), ("tag_comment", "at the end")));
        Assert.Equal([(8, "at the end", 1)], (await OfGame(_second)).Select(static tag => (tag.tag_trun, tag.tag_comment, tag.like_count)));
        // The second is the try after a lost reply.
        for (int i = 0; i < 2; i++) await _first.Call("/OnlineTag/UpdateOnlineTagDelete", ("id", id));
        Assert.Empty(await OfGame(_second));
    }

    [Fact]
    public async Task ALikeCountsOnceAndOneThatComesAfterTheListIsPaidNextTime()
    {
        int id = await Write(_first);
        await EightAtOnce(() => _second.Call<OnlineTagJson>("/OnlineTag/UpdateOnlineTagLikeUP", ("id", id)));
        Assert.Equal([(1, 0)], await Likes(_first));
        await _third.Call("/OnlineTag/UpdateOnlineTagLikeUP", ("id", id));
        // Collecting pays what the list has last told, which is one like; the second came after
        // it. So the next list says 2 received and 1 paid.
        await _first.Call("/OnlineTag/UpdateOnlineTagLikeGET", ("owner_id", _first.Id));
        Assert.Equal([(2, 1)], await Likes(_first));
    }

    [Fact]
    public async Task LikesStayPayableWhenTheirTagIsDeletedOrGoesWithItsGame()
    {
        int[] ids = [await Write(_third, "deleted"), await Write(_third, "expires")];
        foreach (int id in ids) await _first.Call("/OnlineTag/UpdateOnlineTagLikeUP", ("id", id));
        await _third.Call("/OnlineTag/UpdateOnlineTagDelete", ("id", ids[0]));
        Server.Now += TimeSpan.FromDays(91);
        await Server.Tidy();
        Assert.Empty(await OfGame(_third));
        // Both likes are still owed, now as one entry, though one tag was deleted by hand and the
        // other went with its game after 91 days.
        Assert.Equal([(2, 0)], await Likes(_third));
        await _third.Call("/OnlineTag/UpdateOnlineTagLikeGET", ("owner_id", _third.Id));
        Assert.Equal([(2, 2)], await Likes(_third));
    }

    [Fact]
    public async Task ListsLeaveOutWhatTheReaderHasReportedAndWhatABlockedPlayerWrote()
    {
        int[] ids = [await Write(_first, "a"), await Write(_first, "b"), await Write(_second, "c")];
        Assert.Equal("cba", await All(_third));
        // Ids to hide are joined by underscores. The unknown 999 does no harm, and of "cba",
        // newest first, "ca" remains.
        Assert.Equal("ca", await All(_third, $"{ids[1]}_999_"));
        await _third.Refused("/OnlineTag/GetOnlineTagAllList", ("ng_id", "1) or (1=1_"), ("komaoti_type_max", 17));
        await _third.Call("/OnlineTag/UpdateOnlineTagNG", ("id", ids[0]));
        // A report hides the tag from the reporter's overall list alone: the other player still
        // gets "cba", and the list of the game still has both of the writer's tags for the
        // reporter.
        Assert.Equal(("cb", "cba", 2), (await All(_third), await All(_second), (await OfGame(_third)).Count));
        await Server.Command("block", _second.Id);
        Assert.Equal("b", await All(_third));
        // All asks for types up to 17, so a record of type 18 takes its last visible tag out of
        // the list.
        await Server.Execute("update online_records set komaoti_type = 18");
        Assert.Equal("", await All(_third));
    }

    [Fact]
    public async Task TheOperatorSeesReportedTagsAsTheyWereAndReportedPlayers()
    {
        int id = await Write(_first, "rude\u001b[2J");
        await EightAtOnce(() => _second.Call<OnlineTagJson>("/OnlineTag/UpdateOnlineTagNG", ("id", id)));
        await _third.Call("/OnlineTag/UpdateOnlineTagNG", ("id", id));
        await _first.Call("/OnlineTag/UpdateOnlineTagDelete", ("id", id));
        // Only one of these three reports may be listed: the second by the same player is a
        // repetition, and the third player had no part in the game. The name comes from the
        // record, not from the form.
        foreach (var reporter in (Client[])[_second, _second, _third])
            await reporter.Call("/GameHistory/InsertReportNGUser", ("type_id", 2), ("name_enemy", "forged"), ("freedom_description", "too good"), ("play_id", _game));
        await _second.Call("/Online/SendRating", ("send_type", 1), ("play_id", _game));
        await _first.Call("/Online/SendRating", ("send_type", 0), ("play_id", _game));
        string listed = await Server.Command("reports") + "\n", from = $"  {ServerClock.Text(Server.Now)} {_first.Id}";
        Assert.All(
        [
            $"Players rated bad:\n{from} (Hanako)\n    bad in 1 of 1 ratings\n",
            $"Players reported:\n{from} (Hanako), by {_second.Id}\n    uses a program: too good\n",
            $"Tags reported:\n{from} (Jiro), tag {id}, reports: 2\n    rude [2J\n",
        ], section => Assert.Contains(section, listed, StringComparison.Ordinal));
        // The time stands once in each entry, so three occurrences mean one rating, one reported
        // player and one tag. This catches entries that the checks for single sections would let
        // pass.
        Assert.Equal(3, listed.Split(ServerClock.Text(Server.Now)).Length - 1);
    }

    [Fact]
    public async Task TagsGoWithTheirWriterAndWithTheirGame()
    {
        await _first.Call("/OnlineTag/UpdateOnlineTagNG", ("id", await Write(_second, "gone")));
        await _first.Call("/OnlineTag/UpdateOnlineTagNG", ("id", await Write(_third, "stays")));
        await _second.Call("/User/SendOfferDeleteAccount");
        Server.Now += TimeSpan.FromDays(89);
        await Server.Tidy();
        // The deleted account's tag is gone, but its opponent's game stays until it is too old,
        // with the name of the deleted player left blank.
        Assert.Equal([("stays", "Hanako", "")], (await OfGame(_third)).Select(static tag => (tag.tag_comment, tag.player1_name, tag.player2_name)));
        Assert.Equal(["stays"], await Server.Query<string>("select comment from tag_reports"));
        Server.Now += TimeSpan.FromDays(2);
        await Server.Tidy();
        Assert.Empty(await Server.Query<string>("select comment from tags union all select comment from tag_reports"));
    }

    [Fact]
    public async Task NobodyHasMoreTagsThanTheirOwnListShows()
    {
        await Write(_first);
        // One tag exists, and the numbers 2 to MostOwn each add a copy, which makes exactly
        // MostOwn. Writing them by SQL spares that many calls.
        await Server.Execute($"""
            with recursive more (n) as (select 2 union all select n + 1 from more where n < {TagLists.MostOwn})
            insert into tags (record_id, account_id, name, rank, turn, line, comment, at) select record_id, account_id, name, rank, 0, line, comment, at from tags, more
            """);
        await _first.Refused("/OnlineTag/InsertOnlineTag", Form(_first, ("tag_comment", "one more")));
        Assert.Equal(TagLists.MostOwn, (await _first.Call<OnlineTagJson>("/OnlineTag/GetOnlineTagOwnerList", Form(_first))).onlineTagList!.Count);
        // Lists for other readers end at 100. The length of the string counts tags because each
        // comment is the single letter x.
        Assert.Equal((100, 100), ((await OfGame(_second)).Count, (await All(_second)).Length));
    }

    private static async Task<string> All(Client reader, string hidden = "") => string.Concat(
        (await reader.Call<OnlineTagJson>("/OnlineTag/GetOnlineTagAllList", ("ng_id", hidden), ("komaoti_type_max", 17))).onlineTagList!.Select(static tag => tag.tag_comment));

    /// <summary>
    /// Pairs of likes received and likes already paid out.
    /// </summary>
    private static async Task<IEnumerable<(int, int)>> Likes(Client owner) =>
        (await owner.Call<OnlineTagLikeJson>("/OnlineTag/GetOnlineTagOwnerLikeList", ("owner_id", owner.Id))).onlineTagList!.Select(static tag => (tag.like_count, tag.like_get));

    private async Task<List<OnlineTagDto>> OfGame(Client reader) => (await reader.Call<OnlineTagJson>("/OnlineTag/GetOnlineTagPlayList", ("play_id", _game))).onlineTagList!;

    private async Task<int> Write(Client writer, string comment = "x") =>
        (await writer.Call<OnlineTagJson>("/OnlineTag/InsertOnlineTag", Form(writer, ("tag_comment", comment)))).onlineTagList!.Single().id;

    /// <summary>A good form for any action, but for the fields given.</summary>
    private (string, object)[] Form(Client owner, params (string Name, object Value)[] other) =>
    [
        .. other.Concat<(string Name, object Value)>([
            ("order_id", 0), ("play_id", _game), ("owner_id", owner.Id), ("owner_rank", 7), ("name", "Jiro"), ("player1_name", "forged"), ("player2_rank", 33),
            ("tag_trun", 2), ("tag_process", ""), ("tag_comment", "x"), ("komaoti_type_max", 17),
        ]).DistinctBy(static field => field.Name),
    ];
}
