using Shogi.Game.Ui;

namespace Shogi.Game.Economy;

/// <summary>Lets a developer drive the rewarded spot by hand and read what its view tells.</summary>
public sealed class AdMainSample : ColumnDialog, IAdEvent
{
    private const int Lines = 8;

    private readonly AdLauncher _launcher = new(AdManager.RewardSpot, new RewardClipView());
    private readonly List<string> _heard = [];
    private readonly UiText _log;

    public AdMainSample() : base("Ad sample")
    {
        _log = Body.Put(new UiText(0, 0, "", 20) { Fit = Stage.TextFit.Wrap, LineHeight = 28, Height = Lines * 28 });
        Body.Buttons(
            new UiButton("Load") { Clicked = () => _launcher.LoadAd(this) },
            new UiButton("Show") { Clicked = _launcher.ShowAd },
            CloseButton());
    }

    void IAdEvent.OnAdLoaded() => Print(nameof(IAdEvent.OnAdLoaded));
    void IAdEvent.OnAdFailedToLoad() => Print(nameof(IAdEvent.OnAdFailedToLoad));
    void IAdEvent.OnAdOpening() => Print(nameof(IAdEvent.OnAdOpening));
    void IAdEvent.OnAdClosed() => Print(nameof(IAdEvent.OnAdClosed));
    void IAdEvent.OnAdRewarded() => Print(nameof(IAdEvent.OnAdRewarded));

    private void Print(string happening)
    {
        _heard.Add($"{_launcher.CurrenrtAdView?.GetType().Name}: {happening}");
        if (Alive) _log.Text = string.Join('\n', _heard.TakeLast(Lines));
    }
}
