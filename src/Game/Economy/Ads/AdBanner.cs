namespace Shogi.Game.Economy;

/// <summary>The spot of a banner over all screens. It has no view and loads none, so it stays empty whatever the list says.</summary>
public sealed class AdBanner
{
    private readonly AdLauncher _adLauncher = new(AdManager.BannerSpot);

    public void Show() => _adLauncher.ShowAd();

    public void Close() => _adLauncher.HideAd();
}
