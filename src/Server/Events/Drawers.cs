/*
 * Tells the game of the drawer event and keeps what it reports from it. Fill adds texts, times and
 * offers to the event reply while drawers run, Note stores one find per call, and History reads
 * the caller's finds back. The rules come from DrawerSets by way of the master data, and the
 * event's id is the number of its fortnight.
 */
using Shogi.Server.Avatars;
using Shogi.Server.Online;
using Shogi.Server.Settings;

namespace Shogi.Server.Events;

/// <summary>The event of the drawers. They are opened in the game, which only reports what it has found.</summary>
internal sealed class Drawers(MasterData master, Packs packs, ServerClock clock) : IEventPart, IActions, IChore
{
    /// <summary>
    /// An event has at most 26 finds, so this limit cuts none off.
    /// </summary>
    private const int HistoryLength = 30;

    /// <summary>A report may come late, but not of an event whose finds have been dropped.</summary>
    private const int LatestEvents = 8;

    /// <summary>
    /// Looked up once, at construction, so that a picture no pack holds shows then and not in a
    /// player's request.
    /// </summary>
    private readonly string _picture = master.EventRewards.PictureIn(packs.Manifest);

    public void Map(Routes routes)
    {
        routes.Write("/UserEvent/InsertUserEvent", Note);
        routes.Read("/UserEvent/GetUserEventHistory", History);
    }

    public async Task Fill(Call call, DateTime now, UserEventMasterJson reply)
    {
        var (fortnight, rules) = (Fortnight.Of(now), master.EventRewards.Rules);
        // In a fortnight of the fountain the reply is left as it is, and the query below is
        // spared.
        if (!fortnight.HasDrawers) return;
        bool announce = await EventGames.PlaysOnline(call);
        reply.userEventExchangeDtoList = rules.Offers;
        reply.userEventMasterList =
        [
            .. Wording.Languages.Select(language => new UserEventMaster
            {
                active = 1,
                event_id = fortnight.Id,
                language = language,
                event_type = 1,
                text_title = rules.Title.In(language),
                text_message = rules.Message.In(language),
                text_attention = rules.Attention.In(language),
                start_dateTime = fortnight.Before,
                end_dateTime = fortnight.After,
                information = announce ? 1 : 0,
                banner_name = _picture,
            }),
        ];
    }

    public Task Tidy(Database database) => database.DropBefore("drawer_finds", "at", clock.StampBefore(Housekeeping.Kept));

    /// <summary>The count of drawers opened before it tells one find from another, so no event has more than 26.</summary>
    private Task Note(Call call)
    {
        var (form, newest) = (call.Form, Fortnight.Of(clock.Now).Id);
        // The lower limit of item_id, -2, is the lowest of the coin codes in DrawerSets; a higher
        // one would shut out that coin.
        var find = new
        {
            call.Caller.Id,
            eventId = form.Int("event_id", 0, 9999),
            opened = form.Int("event_sub_count", 0, 25),
            item = form.Int("item_id", -2),
            amount = form.Int("item_num", 0),
            bought = form.Flag("open_type"),
            name = PlayerName.Clean(form.Text("user_name")),
            clock.Stamp,
        };
        // With 1401 as the newest, ids 1394 to 1401 pass: eight fortnights, the running one
        // included.
        if (find.eventId <= newest - LatestEvents || find.eventId > newest) throw new Refusal("no such event runs");
        // A repeated report meets the row already there and changes nothing, so the first one
        // stands.
        return call.Sql.Execute("""
            insert into drawer_finds (account_id, event_id, opened, item_id, amount, bought, name, at)
            values (@Id, @eventId, @opened, @item, @amount, @bought, @name, @Stamp) on conflict do nothing
            """, find);
    }

    /// <summary>
    /// The count of opened drawers serves as the order in time, so the latest find comes first.
    /// </summary>
    private static async Task<UserEventHistoryJson> History(Call call) => new()
    {
        userEventHistoryList = await call.Sql.Query<UserEventHistory>(
            "select item_id, name as user_name from drawer_finds where account_id = @Id and event_id = @eventId order by opened desc limit @HistoryLength",
            new { call.Caller.Id, eventId = call.Form.Int("event_id"), HistoryLength }),
    };
}
