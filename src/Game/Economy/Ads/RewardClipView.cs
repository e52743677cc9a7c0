/*
 * Runs the built-in clip through the steps of an ad. LoadAd takes AdStatus from Loading to Loaded
 * a frame later, ShowAd opens a RewardClip, and the clip's Closed handler resets the status and
 * reports to the listener.
 */
using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>The game's own clip. It is loaded a frame after it is asked for, and never fails.</summary>
internal sealed class RewardClipView : AdViewBase
{
    private IAdEvent? _listener;
    private RewardClip? _clip;

    public override void LoadAd(IAdEvent listener)
    {
        _listener = listener;
        // A load under way reads _listener only when it ends, so the latest caller hears of it.
        if (AdStatus is AdStatus.Loading or AdStatus.Show) return;
        AdStatus = AdStatus.Loading;
        App.Current.Persistent.Run(Load());

        IEnumerator Load()
        {
            yield return null;
            AdStatus = AdStatus.Loaded;
            _listener.OnAdLoaded();
        }
    }

    public override void ShowAd()
    {
        if (AdStatus != AdStatus.Loaded) return;
        AdStatus = AdStatus.Show;
        var clip = _clip = App.Current.Persistent.Add(new RewardClip());
        clip.Closed += () =>
        {
            // Reset before the listener is told: a LoadAd from inside OnAdClosed would return
            // early at Show.
            AdStatus = AdStatus.None;
            if (clip.HasEnded) _listener?.OnAdRewarded();
            _listener?.OnAdClosed();
            if (clip.Alive) clip.Destroy();
        };
        clip.Open();
        _listener?.OnAdOpening();
    }

    public override void CloseAd() => _clip?.Close();
}
