using Shogi.Game.Ui;

namespace Shogi.Game.Economy;

/// <summary>The title's offer of a reward for trying another app. There never is one, so its turn never comes.</summary>
public sealed class IncentiveManager2 : IncentiveController
{
    public static bool IsShowAppIncentive() => false;

    /// <param name="closed">The title's next step.</param>
    public static void ShowDilog(IncentiveController controller, Action closed)
    {
        if (controller.Incentive is { } offer) new MessageDialog(offer.Title, offer.Message, new(offer.No), new(offer.Yes, ButtonKind.Primary)).OpenOnce(closed);
        else closed();
    }
}
