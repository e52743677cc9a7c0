using System.Collections;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>What the events make of an online game among strangers. It lives on the screen of that game.</summary>
public sealed class UserEventGameJudge : Component
{
    private const int NoEvent = 0, Drawers = 1, Fountain = 2;

    /// <summary>The drawers or the fountain are being shown. It ends on every path, with their last dialog.</summary>
    public bool IsJudge { get; private set; }

    /// <summary>Tells ranking and cup, as soon as the result is known.</summary>
    public static void Report(Outcome outcome, int moves)
    {
        RankingManager.RankingScorePlusCheck(outcome == Outcome.Won);
        CupEventManager.ReportGame(outcome, moves);
    }

    /// <summary>Opens the running event, if the game has anything to do with it.</summary>
    /// <param name="fountainTotal">As the hub told it before the game.</param>
    public void EventJudge(Outcome outcome, int fountainTotal)
    {
        var (kind, rest) = DrawerBox.NowUserEventMaster is not null ? (Drawers, (int)EventTimers.UserEventRestTimer)
            : ShishiodoshiEventManager.State is not null ? (Fountain, (int)EventTimers.ShishiodoshiEventRestTimer) : (NoEvent, 0);
        bool win = outcome == Outcome.Won;
        try
        {
            if (kind == Drawers && DrawerAfterWin.IsDue(win)) Run(Judging(DrawerAfterWin.Play()));
            if (kind == Fountain && ShishiodoshiEventManager.AddGame(win, fountainTotal) is { } state) Run(Judging(new FountainAfterGame(state, win).Play()));
            int running = EventTimers.UserEventNow ? Drawers : EventTimers.ShishiodoshiEventNow ? Fountain : NoEvent;
            if (ServerSave.EventHistoryCheck == 1 && running != NoEvent) GameHistory.InsertEventPlayLog(running, kind, rest, (int)outcome);
        }
        catch (Exception exception)
        {
            Log.Error("The event could not judge a game", exception);
            GameHistory.InsertEventErrorLog(kind, rest, (int)outcome, exception.Message);
        }
    }

    /// <summary>Waits for the event's dialogs and for the cup's answer, then shows what the game has done in the cup.</summary>
    public void OpenPointChangeDialog(int moves) => Run(ShowCup(moves));

    private IEnumerator ShowCup(int moves)
    {
        yield return Wait.Until(() => !IsJudge && CupEventPointChangeDialog.ShowFlag);
        new CupEventPointChangeDialog(moves).OpenOnce();
    }

    private IEnumerator Judging(IEnumerator dialogs)
    {
        IsJudge = true;
        try { yield return dialogs; }
        finally { IsJudge = false; }
    }
}
