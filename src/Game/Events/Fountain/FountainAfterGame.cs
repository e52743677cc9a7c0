/*
 * Leads through the fountain after a game. The constructor fills the dialog with the new points
 * still held back; Play opens it, asks the server for rewards, and Show then presents the steps
 * earned and lets the points fall. The button for doubling runs beside this: AskForBoost settles
 * with the server and offers the clip, Watched notes that it was seen, and PresentMaterial fetches
 * the extra points, which go through Show once more. Each request puts up the loading overlay, and
 * both of its answers must take it down again.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>After a game: the server is asked what the player's points have earned, they fall into the meter, and a win may be doubled by a clip.</summary>
internal sealed class FountainAfterGame
{
    private readonly FountainDialog _dialog;
    private readonly FountainState _state;
    private readonly int _points = SaveData.ShishiodoshiGetPoint;
    private bool hasWatchedBoostMaterialVideo;

    public FountainAfterGame(FountainState state, bool win)
    {
        _state = state;
        var clip = new UiButton(Localization.Label("event.double"), ButtonKind.Reward, Icon.Video) { Active = win, Clicked = AskForBoost };
        _dialog = new FountainDialog(state, TextSource.Empty, clip);
        _dialog.SayGot(_points);
        _dialog.Show(state, _points);
    }

    public IEnumerator Play()
    {
        // Shown opens the dialog right away; only the wait for its closing is kept for the end, so
        // the other dialogs come up while it is already open.
        var gone = _dialog.Shown();
        bool waiting = LoadingOverlay.Instance.Active = true;
        void Answered() => waiting = LoadingOverlay.Instance.Active = false;
        // A failure counts as an answer too: the wait ends either way, and the points still fall.
        UserEventConnection.CheckShiShiodoshiReward(_state.Lap, _state.Own, _ => Answered(), Answered);
        yield return Wait.While(() => waiting);
        yield return Show(_state, _points);
        yield return gone;
    }

    private IEnumerator Show(FountainState state, int points)
    {
        if (FountainRewards.TakeSteps() is { } steps) yield return steps.Shown();
        if (state.Next is { item_type: (int)ItemType.Avatar }) yield return Near(state).Shown();
        // The player may have closed the fountain by now. The rain is not waited for, so Play can
        // go on to wait for the closing.
        if (_dialog.Alive) _dialog.Run(_dialog.Rain(state, points));
    }

    /// <summary>Only the part of the lap is left to win.</summary>
    private static ColumnDialog Near(FountainState state)
    {
        var dialog = new ColumnDialog(Localization.Label("fountain.near"), 520);
        dialog.Body.Put(new FountainPrizeCard(0, 0, "fountain.next")).ShowNext(state);
        dialog.Body.Put(dialog.CloseButton(height: 88), 24).Attach<FirstFocus>();
        return dialog;
    }

    private void AskForBoost()
    {
        // The clip was seen but the button is still there, as after a failed request: only the
        // request is repeated, without a second clip.
        if (hasWatchedBoostMaterialVideo)
        {
            PresentMaterial();
            return;
        }
        // A clip that would outlast the event isn't offered; the button goes, and the one that
        // closes takes the whole row.
        if (EventTimers.ShishiodoshiEventRestTimer < RewardClip.Length)
        {
            _dialog.HideMain();
            UiToast.Show(Localization.Label("fountain.over"));
            return;
        }
        LoadingOverlay.Instance.Active = true;
        UserEventConnection.SettleBoost(() =>
        {
            LoadingOverlay.Instance.Active = false;
            if (_dialog.Alive) EventDialogs.AskForClip("fountain.double.ask", () => AdReward.Instance.RewardStart(Watched));
        }, static () =>
        {
            LoadingOverlay.Instance.Active = false;
            UiToast.Fail("event.failed");
        });
    }

    private void Watched()
    {
        // Set before the request is made, so that a failure there doesn't cost the player another
        // clip.
        hasWatchedBoostMaterialVideo = true;
        PresentMaterial();
        GameHistory.InsertVideo(GameHistory.VideoType.DoubleShishiodoshiReward);
    }

    private void PresentMaterial()
    {
        LoadingOverlay.Instance.Active = true;
        UserEventConnection.PresentMaterial(reply =>
        {
            LoadingOverlay.Instance.Active = false;
            // TakeBoost comes first in the test, so the reply is taken in even if the dialog has
            // been closed; only the showing is left out.
            if (ShishiodoshiEventManager.TakeBoost(reply.shishiodoshiEventData) is not { } state || !_dialog.Alive) return;
            _dialog.HideMain();
            _dialog.SayGot(_points + reply.addMaterialVolume);
            _dialog.Run(ShowBoost(state, reply.addMaterialVolume));
        }, () =>
        {
            LoadingOverlay.Instance.Active = false;
            if (_dialog.Alive) MessageDialog.Notice(Localization.Label("event.failed"), ServerAway.Explain("fountain.double.failed")).OpenOnce();
        });
    }

    private IEnumerator ShowBoost(FountainState state, int points)
    {
        // Holds back just the added points: after 5 from the game and 5 from the clip, the meter
        // starts again from the first 5.
        _dialog.Show(state, points);
        yield return MessageDialog.NoticeOf("fountain.doubled", points).Shown();
        yield return Show(state, points);
    }
}
