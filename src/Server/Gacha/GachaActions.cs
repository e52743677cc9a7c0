/*
 * Tells games the current gacha and serves its draws, point exchanges and point returns, all
 * against one gacha_players row per account. Fill has to run first in each gacha: it creates the
 * row or moves it on, and Draw answers with no prizes until then. Draw checks the gacha, then the
 * payment or free allowance, and only then adds points and rolls prizes. Prices, dates and odds
 * come from GachaPlan; the balances come from the request, and nothing here deducts them.
 */
using Shogi.Server.Events;
using Shogi.Server.Settings;

namespace Shogi.Server.Gacha;

/// <summary>Draws the prizes and keeps the bonus points, the one free draw and the day's video draws. The balances are the game's: it tells them and pays.</summary>
internal sealed class GachaActions(Content content, MasterData master, ServerClock clock, Random dice) : IActions, IEventPart
{
    private readonly GachaPlan _plan = GachaPlan.Read(content, master.Avatars.Rows);

    public void Map(Routes routes)
    {
        // All three change points, so a repeated request would draw or pay twice. HandsOver lets a
        // call with a key get its stored reply instead.
        routes.Write("/Gacha/DrawGacha", Draw, Access.HandsOver);
        routes.Write("/Gacha/ExchangeRevolution", Exchange, Access.HandsOver);
        routes.Write("/Gacha/ReturnPoints", ReturnPoints, Access.HandsOver);
    }

    public async Task Fill(Call call, DateTime now, UserEventMasterJson reply)
    {
        if (_plan.At(now) is not { } held) return;
        // Null leads to an upsert that swaps the two remembered gachas, reading the old values on
        // its right-hand side. From gacha 3 with 40 points, entering 4 gives 0 points and keeps 3
        // with 40 aside; going back to 3 restores the 40.
        int? points = await Points(call, held);
        if (points is null)
        {
            // A gacha comes back only when a clock was wrong for a while, and then with its points.
            points = await call.Sql.First<int>("""
                insert into gacha_players (account_id, event_id) values (@Id, @Number) on conflict (account_id) do update set event_id = @Number,
                    points = case gacha_players.other_event_id when @Number then gacha_players.other_points else 0 end,
                    other_event_id = gacha_players.event_id, other_points = gacha_players.points
                returning points
                """, new { call.Caller.Id, held.Period.Number });
        }
        reply.gachaEventJson = held.Tell(points.Value);
        reply.gachaEventNotifyData = new()
        {
            gachaEventStartTime = ServerClock.Date(held.Period.Start),
            gachaEventOneWeekLater = ServerClock.Date(held.Period.Start.AddDays(7)),
            gachaEventTwoWeekLater = ServerClock.Date(held.Period.Start.AddDays(14)),
            gachaEventEndThreeDaysPrior = ServerClock.Date(held.DrawEnd.AddDays(-3)),
        };
    }

    /// <summary>Null for a player whose game still shows an earlier gacha.</summary>
    private static Task<int?> Points(Call call, GachaPlan.Held held) =>
        call.Sql.First<int?>("select points from gacha_players where account_id = @Id and event_id = @Number", new { call.Caller.Id, held.Period.Number });

    private async Task<GachaResultJson> Draw(Call call)
    {
        var (form, now) = (call.Form, clock.Now);
        int count = form.Choice("count", "1", "10") == 0 ? 1 : 10, gold = form.Int("gold"), tickets = form.Int("ticket");
        var (type, gachaTickets) = ((DrawGachaType)form.Int("isFree", 0, 2), form.Int("gachaticket"));
        var reply = new GachaResultJson { gachaResults = [], serverTime = ServerClock.Text(now) };
        // These cases return an empty list before anything is spent or counted, unlike the
        // refusals below. A draw at exactly DrawEnd still passes.
        if (_plan.At(now) is not { } held || now > held.DrawEnd || !IsMeant(held) || await Points(call, held) is null) return reply;
        if (type != DrawGachaType.UseCurrency && count != 1) throw new Refusal("only one is free");
        var values = new { call.Caller.Id, count, clock.Day, _plan.VideoDraws };
        switch (type)
        {
            // Row's prices don't depend on the language, so 1 serves as well as another. When the
            // balance suffices, no case matches and the draw goes on below.
            case DrawGachaType.UseCurrency when !GachaCost.Of(held.Row(1), tickets, count).IsCoveredBy(gold, gachaTickets):
                throw new Refusal("the balance is short");
            // The update both tests and marks the free draw, so two calls at once can't both get
            // it. Fill leaves free_used alone when the gacha changes. Debug callers pass even when
            // no row was changed.
            case DrawGachaType.FirstFree when await call.Sql.Execute("update gacha_players set free_used = 1 where account_id = @Id and free_used = 0", values) == 0
                && !call.Caller.Debug:
                throw new Refusal(GachaResultJson.FreeDrawUsed);
            // The count restarts at 1 on a new day. With VideoDraws 3, a third draw raises the
            // count from 2 to 3 and a fourth changes no row, which refuses it; with 0 even the
            // first is refused.
            case DrawGachaType.FreeVideo when await call.Sql.Execute("""
                update gacha_players set video_draws = case when video_day = @Day then video_draws + 1 else 1 end, video_day = @Day
                where account_id = @Id and case when video_day = @Day then video_draws else 0 end < @VideoDraws
                """, values) == 0:
                throw new Refusal(GachaResultJson.VideoDrawsUsed);
        }
        // Free and video draws earn points too, one for each prize.
        reply.revolutionBonus = await call.Sql.First<int>("update gacha_players set points = points + @count where account_id = @Id returning points", values);
        for (int i = 0; i < count; i++) reply.gachaResults.Add(held.Draw(dice));
        return reply;

        // A call that found no line may come when the next gacha has begun, which nobody asked for. Older games don't say which one they mean.
        bool IsMeant(GachaPlan.Held held) => !form.All.ContainsKey("event_id") || form.Int("event_id") == held.Period.Number;
    }

    /// <summary>Of a draw that the game could neither pay nor give.</summary>
    private static async Task<GachaResultJson> ReturnPoints(Call call)
    {
        // The condition keeps points from going below 0: returning 10 of 7 is refused. So is a
        // return for a gacha that the row has already left, even if its points are kept aside.
        int left = await call.Sql.First<int?>(
            "update gacha_players set points = points - @count where account_id = @Id and event_id = @gacha and points >= @count returning points",
            new { call.Caller.Id, gacha = call.Form.Int("event_id"), count = call.Form.Int("count", 1, 10) }) ?? throw new Refusal("there are no such points");
        return new() { revolutionBonus = left };
    }

    private async Task<GachaResultJson> Exchange(Call call)
    {
        var (price, now) = (call.Form.Int("use_revolution_bonus", 1), clock.Now);
        // DrawEnd is not checked here, because the exchange stays open for the rest of the period.
        // The price sent must equal the plan's.
        if (_plan.At(now) is not { } held || price != _plan.ExchangePoints) throw new Refusal("there is no such exchange");
        int? left = await call.Sql.First<int?>(
            "update gacha_players set points = points - @price where account_id = @Id and event_id = @Number and points >= @price returning points",
            new { call.Caller.Id, held.Period.Number, price });
        return new() { gachaResults = [], revolutionBonus = left ?? throw new Refusal("the points are short"), serverTime = ServerClock.Text(now) };
    }
}
