using Shogi.Game.Backend;
using Shogi.Wire;

namespace Shogi.Game.Openings;

/// <summary>How often all players build each formation, and how often it wins.</summary>
public static class SenkeiRate
{
    /// <param name="ids">Oldest first; they are sent the other way round.</param>
    public static void SendSenkeiRate(IEnumerable<int> ids, bool win, Action<SenkeiRateJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.SenkeiRate("Send"), [("sendSenkeiData", string.Join(',', ids.Reverse())), ("win", win)], success, failure);

    /// <param name="day">0 for a row a formation over all games; else a row a formation and date, for today and so many days before.</param>
    public static void GetSenkeiRateList(int day, Action<SenkeiRateJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.SenkeiRate("GetSenkeiRateList"), [("day", day)], success, failure);

    /// <summary>The same of the games against the computer.</summary>
    public static void GetCPUSenkeiRateList(int day, Action<SenkeiRateJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.SenkeiRate("GetCPUSenkeiRateList"), [("day", day)], success, failure);
}
