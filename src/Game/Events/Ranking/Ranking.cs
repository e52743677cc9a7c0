/*
 * Sends the ranking's four requests, each as named fields with a callback for success and one for
 * failure. Nothing is kept here: RankingManager remembers the answers and decides which of them
 * still count.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The server's actions for the ranking of online wins.</summary>
public static class Ranking
{
    /// <param name="getType">1 for the day of <paramref name="dateTime"/>, 0 for its month.</param>
    public static void GetRankingList(DateTime dateTime, int getType, Action<RankingJson> success, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.Ranking("GetRankingList"),
            [("dateTimeString", DateTimeConverter.DateTimeToString(dateTime, "yyyy-MM-dd HH:mm:ss")), ("getType", getType), Field.GenerateId], success, failure);

    /// <summary>
    /// Adds one win to both scores at once; RankingManager reads score for months and score_daily
    /// for days. The account isn't checked here, but by RankingScorePlusCheck before the call.
    /// </summary>
    public static void InsertRankingList(Action<RankingJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.Ranking("InsertRankingList2"),
            [Field.GenerateId, ("user_name", SaveData.UserName), ("score", 1), ("score_daily", 1), ("country", User.SystemLanguage)], success, failure);

    /// <summary>Does nothing without an account.</summary>
    public static void UpDateRankingNameList(Action<RankingJson>? success = null, Action? failure = null)
    {
        if (SaveData.GenerateId == "") return;
        WebRequestExtensions.SendWebRequest(Url.Ranking("UpDateRankingNameList"), [Field.GenerateId, ("userName", SaveData.UserName)], success, failure);
    }

    /// <summary>
    /// Takes the id from the caller instead of Field.GenerateId, as the profile asked for may be
    /// another player's.
    /// </summary>
    public static void GetUserProfileList(string generate_id, Action<RankingCustomUserJson> success, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.Ranking("GetUserProfileList"), [("generate_id", generate_id)], success, failure);
}
