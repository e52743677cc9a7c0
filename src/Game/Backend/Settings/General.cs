using Shogi.Wire;

namespace Shogi.Game.Backend;

public static class General
{
    /// <summary>Asks for the settings by which the server tunes the game, and for its time.</summary>
    public static void GetGeneralList(Action<GeneralJson> success, Action failure) =>
        WebRequestExtensions.SendWebRequest(Url.General("GetGeneralList"), [("type", 1)], success, failure);
}
