using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>What is left of a time in its largest whole unit: days, hours or minutes.</summary>
public class TimerText : UiText
{
    private string _day = "", _hour = "", _minute = "";
    private (string Format, int Number) _shown;

    public TimerText(float x, float middle, float size = 22, Tone tone = default, TextAlign align = TextAlign.Left, Font font = Font.Sans, float max = 0)
        : base(x, middle, TextSource.Empty, size, tone, align, font, max) => Attach(new EachFrame(Count));

    public TimeSpan restTime { get; private set; }

    /// <summary>Starts the countdown. The formats have a {0} for the number; those that are empty say it in the usual words.</summary>
    public void Initialize(TimeSpan rest, string day = "", string hour = "", string minute = "")
    {
        (restTime, _day, _hour, _minute) = (rest, day, hour, minute);
        _shown = Now();
        Text = new TextSource(() => Now() is var (format, number) ? format.Replace("{0}", $"{number}", StringComparison.Ordinal) : "");
    }

    private (string Format, int Number) Now() => restTime switch
    {
        { TotalDays: >= 1 } => (Or(_day, "1183"), restTime.Days),
        { TotalHours: >= 1 } => (Or(_hour, "1184"), restTime.Hours),
        { Ticks: >= 0 } => (Or(_minute, "1213"), restTime.Minutes),
        _ => (Localization.GetText("1300"), 0),
    };

    private static string Or(string format, string key) => format.Length > 0 ? format : Localization.GetText(key);

    private void Count()
    {
        restTime -= TimeSpan.FromSeconds(App.Current.Clock.RealDelta);
        var now = Now();
        if (now == _shown) return;
        _shown = now;
        Refresh();
    }
}
