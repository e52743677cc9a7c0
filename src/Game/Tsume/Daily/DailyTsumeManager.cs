using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The entry to the daily run, on the title and on the stage selection: to be played, or counting down to midnight.</summary>
public sealed class DailyTsumeManager : Component
{
    private (DateTime Second, bool Done) _shown;

    /// <summary>What is counted for the reports.</summary>
    private enum NavigateType
    {
        CountDown = 1,
        StageButton,
    }

    /// <summary>The set, the day or the time to midnight is another.</summary>
    public event Action? Changed;

    public event Action? CalendarWanted, HelpWanted, SetWanted;

    public static Difficulty Setting => SaveData.DailyTsumeSetting is 1 or 2 ? (Difficulty)SaveData.DailyTsumeSetting : Difficulty.Easy;

    public static bool IsDone => DailyStamp.IsDone(LoginTimer.NowDateTime);

    /// <summary>The time to midnight.</summary>
    public static string CountDown
    {
        get
        {
            double seconds = (TimeSpan.FromDays(1) - LoginTimer.NowDateTime.TimeOfDay).TotalSeconds;
            return Durations.Countdown(Math.Min(seconds, 86399));
        }
    }

    /// <summary>Leads on to the stages; none where they are already.</summary>
    public Action? Stages { get; init; }

    public void DailyTsumeButton()
    {
        if (IsDone) return;
        if (SaveData.DailyTsumeSetting == -1)
        {
            SetWanted?.Invoke();
            return;
        }
        FirstDayActivities.AddAction(FirstDayActivities.ActionType.Others);
        DailyMode.Start(Setting);
    }

    public void DailyTsumeSettingButton(Difficulty set)
    {
        SaveData.DailyTsumeSetting = (int)set;
        SaveData.Store.FlushSoon();
        Changed?.Invoke();
    }

    public void CalenderOpenButton()
    {
        CalendarWanted?.Invoke();
        if (IsDone) AddNavigatesData(NavigateType.CountDown);
        if (SaveData.DailyTsumeHelpCheck != 0) return;
        SaveData.DailyTsumeHelpCheck = 1;
        HelpWanted?.Invoke();
    }

    public void ToStageSelect()
    {
        AddNavigatesData(NavigateType.StageButton);
        Stages?.Invoke();
    }

    protected override void Step()
    {
        var now = LoginTimer.NowDateTime;
        var second = now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond));
        if (second == _shown.Second) return;
        var before = _shown;
        _shown = (second, IsDone);
        // A run that waits to be played shows no time, so its screen stays at rest.
        if (_shown.Done || before.Done || second.Date != before.Second.Date) Changed?.Invoke();
    }

    private static void AddNavigatesData(NavigateType type) =>
        SaveData.DailyTsumeActionsData = ActionLog.Count(SaveData.DailyTsumeActionsData, (int)type, "毎日詰将棋動向確認用データが不正");
}
