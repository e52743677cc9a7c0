using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>
/// Where features that stand on top of the title join it. Each adds itself once, at start-up; a feature that isn't there isn't shown and
/// nobody waits for it.
/// </summary>
public static class TitleHooks
{
    /// <summary>The title is being entered: features leave whatever a game or a problem has left behind.</summary>
    public static Action? Entering { get; set; }

    /// <summary>The server's settings are known, or it is known that there are none.</summary>
    public static Action? SettingsKnown { get; set; }

    /// <summary>Follows the events: reminder, reports, banners and, last of all, the queue of messages.</summary>
    public static Action? AfterEvents { get; set; }

    /// <summary>The server has told its time, so the login bonus of that day may be given.</summary>
    public static Action<DateTime>? BonusLogin { get; set; }

    /// <summary>The first frame of the title after a login.</summary>
    public static Action? LoggedIn { get; set; }

    /// <summary>The banner of an event and the fortune; either takes the whole row when it is alone. Both may be null for now; <see cref="TitleManager.ShowMenu"/> asks again.</summary>
    public static Func<Node?>? Banner { get; set; }
    public static Func<Node?>? Fortune { get; set; }

    /// <summary>Texts of the badges on the tiles by the name of the scene they lead to, "" for none.</summary>
    public static Dictionary<string, Func<string>> Badges { get; } = new(StringComparer.Ordinal);
}
