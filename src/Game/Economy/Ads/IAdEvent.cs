namespace Shogi.Game.Economy;

/// <summary>Hears what becomes of a view's load and show.</summary>
public interface IAdEvent
{
    void OnAdLoaded();
    void OnAdFailedToLoad();
    void OnAdOpening();
    void OnAdClosed();
    void OnAdRewarded();

    /// <summary>What was shown has led the player out of the game.</summary>
    void OnAdLeavingApplication()
    {
    }
}
