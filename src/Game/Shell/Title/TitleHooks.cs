using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>
/// Where features that stand on top of the title join it. Each adds itself once, at start-up; a feature that isn't there isn't shown and
/// nobody waits for it.
/// </summary>
public static class TitleHooks
{
    /// <summary>Closes the room of an online game that was left and, when one is saved, goes back into it.</summary>
    public static Func<Task>? SettleRoom { get; set; }

    /// <summary>Searches an opponent. Without it there is no online play.</summary>
    public static Action? FindInternetMatch { get; set; }

    /// <summary>The player may not play online for a while, after too many games left.</summary>
    public static Func<bool> IsLockedOut { get; set; } = static () => false;
}
