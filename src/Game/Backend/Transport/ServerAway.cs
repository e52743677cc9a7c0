using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>
/// What to say while a joined server is off, as a friend's is on most days: which one it is, and the way back to the one inside. When something else
/// answers there, the line is no longer right.
/// </summary>
public static class ServerAway
{
    public static TextSource Which { get; } = new(static () => Localization.GetText(Connection.IsStranger ? "server.changed" : "server.away", Connection.Remote?.Uri.Authority));

    public static TextSource WayOut { get; } = new(static () => Localization.GetText(Connection.IsStranger ? "server.changed.host" : "server.away.home", Connection.Remote?.Uri.Authority));

    /// <summary>A text that says that something could not be fetched or sent, with both below it if that is the reason.</summary>
    public static TextSource Explain(string key, params object?[] values)
    {
        var text = Localization.Label(key, values);
        return Connection.IsSilent ? new(() => $"{text}\n\n{Which}\n{WayOut}") : text;
    }
}
