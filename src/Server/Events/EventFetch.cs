namespace Shogi.Server.Events;

/// <summary>The one reply that carries all live content.</summary>
internal sealed class EventFetch(IEnumerable<IEventPart> parts, ServerClock clock) : IActions
{
    /// <summary>A game that goes on after a restart counts for the events only if the game knows them.</summary>
    public void Map(Routes routes) => routes.Write("/UserEvent/GetUserEventMaster", Fetch, Access.WayBack | Access.HandsOver);

    private async Task<UserEventMasterJson> Fetch(Call call)
    {
        var now = clock.Now;
        var reply = new UserEventMasterJson { serverDateTime = ServerClock.Text(now), presence = true };
        // It is large and comes at every visit of the title: a part that hands something over asks for it to be kept.
        call.KeepsReply = false;
        foreach (var part in parts) await part.Fill(call, now, reply);
        reply.mstEventNoticeDtoList = await Reminders.For(call, reply, clock);
        return reply;
    }
}
