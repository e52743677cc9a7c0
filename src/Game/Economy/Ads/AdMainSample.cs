/*
 * Drives two launchers for the reward spot, one by buttons and one by switching it on and off, and
 * lists what they report. The dialog is a listener of both, and each event goes through Print,
 * which adds a line to the log and hides the loading sign.
 */
using Shogi.Game.Ui;

namespace Shogi.Game.Economy;

/// <summary>Lets a developer drive the rewarded spot by hand and read what its view tells.</summary>
public sealed class AdMainSample : ColumnDialog, IAdEvent
{
    private const int Lines = 8;

    private readonly AdLauncher _launcher, _switched;
    private readonly List<string> _heard = [];
    private readonly UiText _log;
    private readonly UiLoading _loading;

    public AdMainSample() : base("Ad sample")
    {
        _log = Body.Put(new UiText(0, 0, "", 20) { Fit = Stage.TextFit.Wrap, LineHeight = 28, Height = Lines * 28 });
        _loading = Body.Put(new UiLoading(0, 0, 60, 60, Stage.TextSource.Empty) { Bare = true, Active = false });
        // Both launchers share this one view, so its status carries over: after a load by the
        // first, switching on the second shows the clip at once instead of loading it again.
        var view = new RewardClipView();
        _launcher = Attach(new AdLauncher(AdManager.RewardSpot, view));
        // It starts disabled, so nothing is loaded until On/off is pressed. Switching it on loads
        // or shows, depending on the view's status, and switching it off closes the view.
        _switched = Attach(new AdLauncher(AdManager.RewardSpot, view) { OnEnableOpen = true, OnDisableClose = true, Enabled = false });
        _launcher.Listeners.Add(this);
        _switched.Listeners.Add(this);
        Body.Buttons(
            new UiButton("Load")
            {
                Clicked = () =>
                {
                    // Set before LoadAd, because a failure can be reported during that call, and
                    // Print must be able to hide the sign again.
                    _loading.Active = true;
                    _launcher.LoadAd();
                },
            },
            new UiButton("Show") { Clicked = _launcher.ShowAd },
            new UiButton("On/off") { Clicked = () => _switched.Enabled = !_switched.Enabled },
            CloseButton());
    }

    void IAdEvent.OnAdLoaded() => Print(nameof(IAdEvent.OnAdLoaded));
    void IAdEvent.OnAdFailedToLoad() => Print(nameof(IAdEvent.OnAdFailedToLoad));
    void IAdEvent.OnAdOpening() => Print(nameof(IAdEvent.OnAdOpening));
    void IAdEvent.OnAdClosed() => Print(nameof(IAdEvent.OnAdClosed));
    void IAdEvent.OnAdRewarded() => Print(nameof(IAdEvent.OnAdRewarded));
    void IAdEvent.OnAdLeavingApplication() => Print(nameof(IAdEvent.OnAdLeavingApplication));

    private void Print(string happening)
    {
        _heard.Add($"{_launcher.CurrenrtAdView?.GetType().Name}: {happening}");
        // The whole history is kept, but only its last eight lines fit the height given to the
        // text.
        _log.Text = string.Join('\n', _heard.TakeLast(Lines));
        _loading.Active = false;
    }
}
