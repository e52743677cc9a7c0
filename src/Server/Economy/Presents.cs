/*
 * Keeps each player's present box, filled from two sources: standing presents in the content file
 * and rows that the operator's command adds. Waiting merges both and leaves out what has a
 * receipt, and HandOver writes the receipts that take a present out of the box. Receipts of both
 * sources share one table, which works because the operator's row ids are shifted past the range
 * of the content's ids. The history is read from the receipts alone.
 */
using System.Globalization;
using Shogi.Server.Accounts;
using Shogi.Server.Settings;

namespace Shogi.Server.Economy;

/// <summary>The present box: what the content gives to every player, and what the operator sends.</summary>
internal sealed class Presents : IActions, ICommands, IChore
{
    private const string File = "presents.json";
    private const int MostListed = 100, MostAmount = 99999, LongestText = 60, UsualDays = 30;

    /// <summary>Ids up to this are the content's; the operator's presents follow.</summary>
    private const int LastOfContent = 1000;

    /// <summary>In the order of <see cref="PresentKind"/>.</summary>
    private static readonly string[] Kinds = ["koban", "dust", "part", "zevovu", "avatar-ticket", "frame", "gacha-ticket"];

    private readonly List<Standing> _standing;
    private readonly MasterData _master;
    private readonly ServerClock _clock;

    public Presents(Content content, MasterData master, ServerClock clock)
    {
        (_standing, _master, _clock) = (content.Read<List<Standing>>(File), master, clock);
        // Received presents are remembered by these ids, so giving an id to another present would
        // hide it from those who have taken the old one.
        Content.CheckIds(_standing, static present => present.Id, File);
        foreach (var present in _standing)
        {
            string? mistake = present.Id is < 1 or > LastOfContent ? $"id must be 1 to {LastOfContent}" : MistakeIn(KindOf(present.Kind), present.Count, present.Text);
            Content.Check(mistake is null, File, $"id {present.Id}", mistake ?? "");
        }
    }

    public IEnumerable<Command> Commands =>
    [
        new("present ID KIND COUNT TEXT", $"puts a present into a player's box for {UsualDays} days, with the ID all into everybody's; KIND is {string.Join(", ", Kinds)}; "
            + "COUNT of a part or a frame is its id", Send),
    ];

    public void Map(Routes routes)
    {
        routes.Read("/Present/LoadPresentList", async call => Reply(await Waiting(call)));
        routes.Read("/Present/LoadPresentHistoryList", History);
        routes.Write("/Present/GetPresent", HandOver, Access.HandsOver);
    }

    /// <summary>
    /// Only present rows go, some time after their end. Their receipts hold a copy of kind, amount
    /// and text, so the history still shows them.
    /// </summary>
    public Task Tidy(Database database) => database.DropBefore("presents", "ends_at", _clock.StampBefore(Housekeeping.Kept));

    /// <summary>
    /// The enum counts from 1 here: "koban" is 0 + 1 = 1 and "gacha-ticket" is 6 + 1 = 7. An
    /// unknown word gives -1 + 1 = 0, which is left for MistakeIn to refuse.
    /// </summary>
    private static PresentKind KindOf(string word) => (PresentKind)(Array.IndexOf(Kinds, word) + 1);

    /// <summary>
    /// Returns null if all is well. The order of the arms matters: kind and text are checked for
    /// all presents first, then the count by its meaning, which is an id for parts and frames and
    /// an amount for the rest. The constructor and Send both rely on it, so the same rules hold for
    /// both sources.
    /// </summary>
    private string? MistakeIn(PresentKind kind, int count, string text) => kind switch
    {
        _ when !Enum.IsDefined(kind) => $"The kind must be one of {string.Join(", ", Kinds)}.",
        _ when text.Length is 0 or > LongestText => $"The text needs 1 to {LongestText} characters.",
        PresentKind.Avatar => _master.Avatars.Rows.Exists(part => part.id == count) ? null : "No part has this id.",
        PresentKind.BattleCard => _master.Cards.Rows.Exists(frame => frame.id == count) ? null : "No frame has this id.",
        _ => count is >= 1 and <= MostAmount ? null : $"The count must be 1 to {MostAmount}.",
    };

    private async Task<string> Send(Sql sql, IReadOnlyList<string> words)
    {
        // A count that is no number becomes 0, which MistakeIn refuses for all kinds that have an
        // amount.
        var (kind, amount, text) = (KindOf(words[1]), int.TryParse(words[2], CultureInfo.InvariantCulture, out int count) ? count : 0, words[3]);
        if (MistakeIn(kind, amount, text) is { } mistake) throw new Refusal(mistake);
        // A null account stands for everybody; Waiting looks for it beside the player's own
        // number.
        long? account = words[0] == "all" ? null : await AccountCommands.Find(sql, words[0]);
        // The negative span turns StampBefore around, so the end lies 30 days ahead.
        await sql.Execute("insert into presents (account_id, kind, amount, description, starts_at, ends_at) values (@account, @kind, @amount, @text, @Stamp, @ends)",
            new { account, kind = (int)kind, amount, text, _clock.Stamp, ends = _clock.StampBefore(TimeSpan.FromDays(-UsualDays)) });
        return "Done.";
    }

    /// <summary>Newest first.</summary>
    private async Task<List<Row>> Waiting(Call call)
    {
        var values = new { call.Caller.Id, _clock.Stamp, LastOfContent, MostListed };
        // Row 1 goes out as id 1001, since 1 to 1000 belong to the content. The receipts hold the
        // shifted id, so the subquery has to add the same 1000. The limit applies to these rows
        // only; the standing presents are added after it.
        var rows = await call.Sql.Query<Row>("""
            select id + @LastOfContent as id, kind, amount, description, starts_at, ends_at from presents
            where (account_id = @Id or account_id is null) and ends_at > @Stamp
                and not exists (select 1 from present_receipts r where r.account_id = @Id and r.present_id = presents.id + @LastOfContent)
            order by presents.id desc limit @MostListed
            """, values);
        var received = await call.Sql.Query<int>("select present_id from present_receipts where account_id = @Id and present_id <= @LastOfContent", values);
        // A standing present counts from the day the account was made. Its EndsAt stays 0, which
        // Reply shows as an empty end.
        rows.AddRange(_standing.ExceptBy(received, static present => present.Id).Select(present =>
            new Row { Id = present.Id, Kind = (int)KindOf(present.Kind), Amount = present.Count, Description = present.Text, StartsAt = call.Caller.CreatedAt }));
        return rows;
    }

    /// <summary>
    /// The time of receipt is returned as starts_at, so that Reply can serve the history too. No
    /// end is selected, so it comes out empty.
    /// </summary>
    private async Task<PresentJson> History(Call call) => Reply(await call.Sql.Query<Row>("""
        select present_id as id, kind, amount, description, at as starts_at from present_receipts where account_id = @Id order by at desc, present_id desc limit @MostListed
        """, new { call.Caller.Id, MostListed }));

    private async Task HandOver(Call call)
    {
        var ids = call.Form.Ints("presentId", ',', MostListed, 1);
        if (ids.Count == 0) throw new Refusal("no present is named");
        // Read once for the whole request. It also supplies kind, amount and text, so the client
        // decides nothing but the ids.
        var waiting = await Waiting(call);
        foreach (int id in ids)
        {
            // Two conditions must hold: the present is in the waiting list, and the insert adds a
            // row. If a receipt exists already, the insert affects 0 rows and the call is refused.
            // That also covers an id named twice in one request, since the list isn't read again
            // in between.
            bool given = waiting.Find(row => row.Id == id) is { } row && 1 == await call.Sql.Execute("""
                insert into present_receipts (account_id, present_id, kind, amount, description, at) values (@account, @id, @Kind, @Amount, @Description, @Stamp)
                on conflict do nothing
                """, new { account = call.Caller.Id, id, row.Kind, row.Amount, row.Description, _clock.Stamp });
            if (!given) throw new Refusal("this present isn't waiting");
        }
    }

    private PresentJson Reply(List<Row> rows) => new()
    {
        presentList = rows.ConvertAll(row => new PresentDto
        {
            id = (int)row.Id,
            itemId = row.Kind,
            count = row.Amount,
            description = row.Description,
            start = ServerClock.Text(_clock.Wall(row.StartsAt)),
            end = row.EndsAt == 0 ? "" : ServerClock.Text(_clock.Wall(row.EndsAt)),
        }),
    };

    /// <summary>
    /// Count is the id of the part or frame for those kinds, as in the operator's command.
    /// </summary>
    private sealed record Standing(int Id, string Kind, int Count, string Text);

    /// <summary>
    /// Filled from presents, from receipts or from a Standing. What a source doesn't set keeps its
    /// default, and Reply depends on that for EndsAt.
    /// </summary>
    private sealed record Row
    {
        public long Id { get; init; }
        public int Kind { get; init; }
        public int Amount { get; init; }
        public string Description { get; init; } = "";
        public long StartsAt { get; init; }
        public long EndsAt { get; init; }
    }
}
