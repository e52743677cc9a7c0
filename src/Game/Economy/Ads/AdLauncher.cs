namespace Shogi.Game.Economy;

/// <summary>A spot with its views; the list chooses among them anew for each load.</summary>
/// <param name="views">A row's type is a place in this list.</param>
public sealed class AdLauncher(int spot, params AdViewBase[] views)
{
    public AdViewBase? CurrenrtAdView { get; private set; }

    /// <summary>When no row is drawn, or one whose view isn't here, the listener hears nothing.</summary>
    public void LoadAd(IAdEvent listener)
    {
        if (AdManager.Judge(spot) is not { } row || views.ElementAtOrDefault(row.type) is not { } view) return;
        CurrenrtAdView = view;
        view.LoadAd(listener);
    }

    public void ShowAd() => CurrenrtAdView?.ShowAd();

    public void CloseAd() => CurrenrtAdView?.CloseAd();
}
