/*
 * Runs the drawer that follows a won game as a coroutine. A caller asks IsDue first, then runs
 * Play, which waits for a choice, has DrawerBox open the drawer and passes each prize to Announce.
 * Announce may offer a clip and leads to Double when it has been watched. What has been found is
 * kept in DrawerBox, not here.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>After a won game: the player pulls one drawer, sees what it held, and may double coins by a clip.</summary>
internal static class DrawerAfterWin
{
    /// <summary>Whether a game opens a drawer. What is wrong with the event is reported.</summary>
    public static bool IsDue(bool win)
    {
        string? fault = DrawerBox.NowUserEventMaster is null ? "UserEventManager.NowUserEventMaster is null"
            : DrawerBox.NowUserEventRewardList.Count == 0 ? "UserEventManager.NowUserEventRewardList is null or empty" : null;
        // Reported for lost games too, since the check comes before win is looked at.
        if (fault is not null) GameHistory.InsertEventErrorLog(1, (int)EventTimers.UserEventRestTimer, win ? 0 : 1, fault);
        // DataLoad reads the id of the running event, so it must not run until IsReady has ruled
        // out null. RestNum then counts freshly loaded marks.
        if (!win || !DrawerBox.IsReady) return false;
        DrawerBox.DataLoad();
        return DrawerBox.RestNum > 0;
    }

    public static IEnumerator Play()
    {
        DrawerBox.DataLoad();
        int? chosen = null;
        // The back key is shut off because the wait below ends only with a chosen drawer.
        var dialog = new UiDialog(24, 224, 672, 828, DrawerBox.NowUserEventMaster!.text_title, UiDialog.ResultScrim) { ClosesOnBack = false };
        dialog.Sheet.Add(new UiText(336, 102, Localization.Label("drawers.choose"), 23, Tone.Accent, TextAlign.Centre, Font.SansBold, 608));
        var box = dialog.Sheet.Add(new EventBox(32, 132, chosen: drawer => chosen = drawer));
        dialog.OpenOnce();
        yield return Wait.Until(() => chosen is not null);
        // The next event's rewards may have come under the dialog.
        if (!DrawerBox.IsReady || DrawerBox.Open(chosen!.Value) is not { } find)
        {
            // When IsReady fails, Open is not called, so the win still counts as owed.
            dialog.Close();
            yield break;
        }
        // Open has already marked the drawer and granted the prize; the animation only shows it.
        box.PlayOpenAnimation(find);
        yield return Wait.Seconds(EventBox.OpeningTime);
        dialog.Close();
        bool again = false;
        // One drawer was opened, so there is one prize. A completed set leaves no drawer for
        // another round.
        yield return Announce("drawers.got", find.Prizes[0], find.Complete is null ? () => again = true : null);
        if (find.Complete is { } complete) yield return Announce("drawers.complete", complete);
        if (again && IsDue(win: true)) yield return Play();
    }

    /// <param name="again">A developer wants one more drawer.</param>
    private static IEnumerator Announce(string title, Prize prize, Action? again = null)
    {
        bool doubled = false;
        var clip = prize.Item is ItemType.Diamond or ItemType.Sakin ? new UiButton(Localization.Label("event.double"), ButtonKind.Reward, Icon.Video, height: 88) : null;
        var dialog = new PrizeDialog(Localization.Label(title), [prize], offer: clip);
        if (again is not null) dialog.AddDeveloperTools(("One more drawer", again + dialog.Close));
        clip?.Clicked = () => EventDialogs.AskForClip("drawers.double.ask", () => AdReward.Instance.RewardStart(() =>
        {
            // Keeps a repeated reward callback from granting twice.
            if (doubled) return;
            doubled = true;
            Double(prize);
            // The dialog may have been closed while the clip ran.
            if (dialog.Alive) dialog.Close();
        }));
        yield return dialog.Shown();
        if (doubled) yield return new PrizeDialog(Localization.Label("drawers.doubled"), [prize]).Shown();
    }

    /// <summary>
    /// Grants the amount once more: 30 from the drawer and 30 here make 60. Anything but Sakin is
    /// booked under the diamond reasons, so callers must pass only those two kinds.
    /// </summary>
    private static void Double(Prize prize)
    {
        var (reason, kind) = prize.Item == ItemType.Sakin
            ? ((int)GameHistory.SakinGetType.EventVideo, GameHistory.VideoGetType.Sakin)
            : ((int)GameHistory.DiamondGetType.EventVideo, GameHistory.VideoGetType.Gold);
        Balances.Grant(prize.Item, prize.Amount, new Reason(reason));
        GameHistory.InsertVideo("イベント報酬2倍", (int)GameHistory.VideoType.Event, (int)kind, prize.Amount, 0, 0, 0, "");
    }
}
