namespace Shogi.Game.Economy;

/// <summary>The spot between two game screens. Nothing is shown there, so nobody is kept waiting.</summary>
public static class AdInterstitial
{
    /// <param name="closed">The caller's next step; it has run when this returns.</param>
    public static void Show(Action? closed = null) => closed?.Invoke();
}
