using System.Globalization;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The mark that a day's run is done: its set and how long it took.</summary>
public readonly record struct DailyStamp(Difficulty Difficulty, float Seconds)
{
    /// <summary>Also when the stamp can't be read.</summary>
    public static bool IsDone(DateTime day) => SaveData.DailyTsumeLoad(KeyOf(day)).Length > 0;

    public static DailyStamp? Load(DateTime day)
    {
        if (!IsDone(day)) return null;
        if (SaveData.DailyTsumeLoad(KeyOf(day)).Split('_') is [var set, var time]
            && int.TryParse(set, CultureInfo.InvariantCulture, out int number) && float.TryParse(time, CultureInfo.InvariantCulture, out float seconds)
            && seconds is >= 0 and < int.MaxValue)
            return new DailyStamp((Difficulty)number, seconds);
        Log.Error("Error");
        return null;
    }

    public void Save(DateTime day) => SaveData.DailyTsumeRecord(KeyOf(day), FormattableString.Invariant($"{(int)Difficulty}_{Seconds}"));

    private static string KeyOf(DateTime day) => FormattableString.Invariant($"{day.Year}_{day.Month}_{day.Day}");
}
