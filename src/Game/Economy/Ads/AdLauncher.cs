using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>A spot with its views; the list chooses among them anew for each load. All that a view tells is passed on to whoever listens.</summary>
/// <param name="views">A row's type is a place in this list.</param>
public sealed class AdLauncher(int spot, params AdViewBase[] views) : Component, IAdEvent
{
    private AdViewBase? _view;

    public List<IAdEvent> Listeners { get; } = [];

    /// <summary>Loads and shows by itself whenever it is switched on.</summary>
    public bool OnEnableOpen { get; init; }

    public bool OnDisableClose { get; init; }

    /// <summary>The view of the last load. Before the first one is drawn.</summary>
    public AdViewBase? CurrenrtAdView => _view ??= Draw();

    private static bool HasList => AdManager.AdStatus is not (AdStatus.Loading or AdStatus.FailedToLoad);

    /// <summary>When no row is drawn, or one whose view isn't here, nobody hears anything.</summary>
    public void LoadAd()
    {
        if (!HasList) OnAdFailedToLoad();
        else if (Draw() is { } view) (_view = view).LoadAd(this);
    }

    public void ShowAd()
    {
        if (HasList) CurrenrtAdView?.ShowAd();
        else OnAdFailedToLoad();
    }

    public void CloseAd()
    {
        if (HasList) CurrenrtAdView?.CloseAd();
        else OnAdFailedToLoad();
    }

    public void HideAd() => CurrenrtAdView?.HideAd();

    public void OnAdLoaded()
    {
        if (OnEnableOpen) ShowAd();
        ExecuteEvent(static listener => listener.OnAdLoaded());
    }

    public void OnAdFailedToLoad() => ExecuteEvent(static listener => listener.OnAdFailedToLoad());

    public void OnAdOpening() => ExecuteEvent(static listener => listener.OnAdOpening());

    public void OnAdClosed() => ExecuteEvent(static listener => listener.OnAdClosed());

    public void OnAdRewarded() => ExecuteEvent(static listener => listener.OnAdRewarded());

    public void OnAdLeavingApplication() => ExecuteEvent(static listener => listener.OnAdLeavingApplication());

    protected override void OnEnabled()
    {
        if (!OnEnableOpen) return;
        if (CurrenrtAdView?.AdStatus is AdStatus.None or AdStatus.FailedToLoad) LoadAd();
        else if (CurrenrtAdView?.AdStatus is AdStatus.Loaded) ShowAd();
    }

    protected override void OnDisabled()
    {
        if (OnDisableClose) CloseAd();
    }

    private AdViewBase? Draw() => HasList && AdManager.Judge(spot) is { } row ? views.ElementAtOrDefault(row.type) : null;

    /// <summary>Whoever is destroyed drops out, and one that fails keeps nothing from the others.</summary>
    private void ExecuteEvent(Action<IAdEvent> happening)
    {
        Listeners.RemoveAll(static listener => listener is Component { Alive: false } or Node { Alive: false });
        foreach (var listener in Listeners.AsEnumerable().Reverse().ToArray()) Log.Guard("A spot's listener failed", () => happening(listener));
    }
}
