using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>Tells in every frame how the list stands, or only once.</summary>
/// <param name="loadedDestroy">It goes as soon as it has told whether there is a list.</param>
public sealed class AdManagerListener(bool loadedDestroy) : Component
{
    public event Action? Loaded, FailedToLoad, Show;

    protected override void Step()
    {
        (AdManager.AdStatus switch { AdStatus.Loaded => Loaded, AdStatus.FailedToLoad => FailedToLoad, AdStatus.Show => Show, _ => null })?.Invoke();
        if (loadedDestroy && AdManager.AdStatus is AdStatus.Loaded or AdStatus.FailedToLoad) Enabled = false;
    }
}
