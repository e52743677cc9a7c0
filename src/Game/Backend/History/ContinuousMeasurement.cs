/*
 * Measures whether a player comes back, by comparing the time of each Measure call with a stored
 * first time. The first call stores that time, a later one inside the window notes the event, and
 * a stored flag then ends the measurement. Both values live in the save, so they carry over from
 * one run to the next.
 */
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>Notes one event if the game is started again within a window after its first start.</summary>
/// <param name="next">Seconds until the window opens.</param>
/// <param name="period">Seconds for which it stays open.</param>
public sealed class ContinuousMeasurement(double next, double period, string eventName, string? saveKey = null)
{
    private readonly string _firstTimeKey = (saveKey ?? eventName) + ".FirstTime", _isFinishKey = (saveKey ?? eventName) + ".IsFinish";

    /// <summary>
    /// Whole numbers pick this constructor and mean hours; 8.0 and 24.0 would pick the other one
    /// and mean seconds.
    /// </summary>
    public ContinuousMeasurement(int nextHours, int periodHours, string eventName, string? saveKey = null) : this(nextHours * 3600.0, periodHours * 3600.0, eventName, saveKey)
    {
    }

    public DateTime FirstTime
    {
        get => DateTimeConverter.StringToDateTime(SaveKeys.Text(_firstTimeKey));
        private set => SaveKeys.SetNow(_firstTimeKey, value.ToString(DateTimeConverter.StandardCultureInfo));
    }

    public bool IsFinish { get => SaveKeys.Flag(_isFinishKey); private set => SaveKeys.SetNow(_isFinishKey, value); }

    public void Measure()
    {
        if (IsFinish) return;
        var now = DateTimeConverter.DateTimeNow();
        // A first time that can't be right is replaced, which starts the wait again from zero.
        if (FirstTime == default || PastStamp.IsImpossible(FirstTime, now)) FirstTime = now;
        double since = (now - FirstTime).TotalSeconds;
        // Both ends count as inside. With 8 and 24 hours the window runs from 28800 to 115200
        // seconds, so a start after 10 hours counts and one after 33 does not.
        if (since < next || since > next + period) return;
        Log.Info(eventName);
        EventFile.Note(eventName);
        IsFinish = true;
    }

    public void Delete()
    {
        SaveData.Store.Delete(_firstTimeKey);
        SaveData.Store.Delete(_isFinishKey);
    }
}
