using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>Looks for an offer among those of the server. No list of them is loaded, so it has none.</summary>
public class IncentiveController : Component
{
    /// <summary>Looks as soon as it is switched on.</summary>
    public bool OnEnable { get; init; }

    public IncentiveDto? Incentive { get; init; }

    /// <summary>Whether an offer was found.</summary>
    public static bool Judge() => false;

    protected override void OnEnabled()
    {
        if (OnEnable) Judge();
    }
}
