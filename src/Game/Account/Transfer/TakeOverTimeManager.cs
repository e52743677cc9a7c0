using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Account;

/// <summary>Allows one request of the transfer in five seconds.</summary>
public sealed class TakeOverTimeManager : Component
{
    private const double TakeOverTimeMax = 5;

    private double _takeOverTime;

    public static bool TakeOverLock { get; private set; }

    /// <summary>Takes the lock, or tells the player to wait.</summary>
    public static bool Lock()
    {
        if (!TakeOverLock) return TakeOverLock = true;
        UiToast.Show(Localization.Label("transfer.wait"), ToastKind.Notice, Icon.Clock);
        return false;
    }

    protected override void OnEnabled() => (_takeOverTime, TakeOverLock) = (0, false);

    protected override void Step()
    {
        if (TakeOverLock && (_takeOverTime += App.Current.Clock.RealDelta) >= TakeOverTimeMax) (_takeOverTime, TakeOverLock) = (0, false);
    }
}
