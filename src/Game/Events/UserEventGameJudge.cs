using System.Collections;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>What the events make of an online game among strangers.</summary>
public static class UserEventGameJudge
{
    private const int NoEvent = 0, Drawers = 1, Fountain = 2;

    /// <summary>Opens the running event, if the game has anything to do with it. On every path but the leaving of the screen, <paramref name="next"/> follows.</summary>
    /// <param name="fountainTotal">As the hub told it before the game.</param>
    public static void EventJudge(Outcome outcome, int fountainTotal, Action next)
    {
        var (kind, rest) = DrawerBox.NowUserEventMaster is not null ? (Drawers, (int)EventTimers.UserEventRestTimer)
            : ShishiodoshiEventManager.State is not null ? (Fountain, (int)EventTimers.ShishiodoshiEventRestTimer) : (NoEvent, 0);
        bool win = outcome == Outcome.Won;
        IEnumerator? dialogs = null;
        try
        {
            if (kind == Drawers && DrawerAfterWin.IsDue(win)) dialogs = DrawerAfterWin.Play();
            if (kind == Fountain && ShishiodoshiEventManager.AddGame(win, fountainTotal) is { } state) dialogs = new FountainAfterGame(state, win).Play();
            int running = EventTimers.UserEventNow ? Drawers : EventTimers.ShishiodoshiEventNow ? Fountain : NoEvent;
            if (ServerSave.EventHistoryCheck == 1 && running != NoEvent) GameHistory.InsertEventPlayLog(running, kind, rest, (int)outcome);
        }
        catch (Exception exception)
        {
            Log.Error("The event could not judge a game", exception);
            GameHistory.InsertEventErrorLog(kind, rest, (int)outcome, exception.Message);
        }
        if (dialogs is null) next();
        else dialogs.Then(next);
    }
}
