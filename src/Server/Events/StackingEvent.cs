/*
 * Fills the stacking element of the event reply from the calendar month and from prices and a
 * waiting time, which are read and checked once at construction.
 */
namespace Shogi.Server.Events;

/// <summary>The tower of pieces always runs; each month is a period with best scores of its own.</summary>
internal sealed class StackingEvent : IEventPart
{
    private const string File = "stacking.json";

    private readonly Terms _terms;

    public StackingEvent(Content content)
    {
        _terms = content.Read<Terms>(File);
        Content.Check(_terms is { SkipPrice: >= 0, ContinuePrice: >= 0, WaitSeconds: >= 0 }, File, "its numbers", "none may be below 0");
    }

    public Task Fill(Call call, DateTime now, UserEventMasterJson reply)
    {
        // The number goes on across the turn of the year: December is followed by the next higher
        // number, so no month's id comes back.
        var month = Period.OfMonth(now);
        reply.stackShogiEventDto = new StackShogiEventDto
        {
            event_id = month.Number,
            start_datetime = ServerClock.Text(month.Start),
            end_datetime = ServerClock.Text(month.End),
            shorten_cooltime_price = _terms.SkipPrice,
            continue_price = _terms.ContinuePrice,
            cooltime_seconds = _terms.WaitSeconds,
        };
        // Nothing here waits for the database, so the finished task is enough.
        return Task.CompletedTask;
    }

    private sealed record Terms(int SkipPrice, int ContinuePrice, int WaitSeconds);
}
