using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Game.Store;

namespace Shogi.Game.Records;

/// <summary>
/// Notes what reviews are used for, for the play history. The text is sessions joined by ",": each its id and, once for every use, "@" and its number.
/// </summary>
public static class KansouUse
{
    public enum Kind
    {
        Opened = 1,
        Graph,
        Restart,
        Saved,
        Left,
    }

    /// <summary>It stays when the review is left; without one nothing is noted.</summary>
    public static string Review_session_id { get; private set; } = "";

    /// <summary>The notes are on their way.</summary>
    public static bool InsertingHistory { get; private set; }

    public static void BeginSession() =>
        Review_session_id = SaveData.GenerateId + "_" + DateTimeConverter.DateTimeNow().ToString(DateTimeConverter.StandardCultureInfo);

    public static void AddUseKansouData(Kind type)
    {
        if (Review_session_id.Length == 0) return;
        string number = ((int)type).ToString(CultureInfo.InvariantCulture);
        var sessions = SaveData.UseKansouData.Split(',', StringSplitOptions.RemoveEmptyEntries).ToList();
        int at = sessions.FindIndex(static session => session.Split('@')[0] == Review_session_id);
        if (at < 0) sessions.Add($"{Review_session_id}@{number}");
        else if (sessions[at].Split('@').Contains(number)) return;
        else sessions[at] += "@" + number;
        SaveData.UseKansouData = string.Join(',', sessions);
    }

    /// <summary>Nobody waits for it. Notes that don't arrive are sent again the next time.</summary>
    public static void Send()
    {
        if (InsertingHistory || SaveData.UseKansouData.Length == 0) return;
        InsertingHistory = true;
        GameHistory.InsertNormalKansouHistory(static _ => (SaveData.UseKansouData, InsertingHistory) = ("", false), static () => InsertingHistory = false);
    }
}
