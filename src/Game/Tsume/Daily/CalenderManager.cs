/*
 * Shows a month of daily runs as a grid of reused cells, which Reflesh refills whenever the month
 * or the current day changes. With a DailyTsumeManager it is the browsable calendar, with month
 * buttons, the controls of the run and a way out. Without one the foot stays empty, and StampSet
 * opens the sheet and plays the stamp on a single day. Both ways of opening go through the private
 * Open, which picks the month before the sheet is shown.
 */
using System.Collections;
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>A month of daily runs, with a stamp on each day that was done.</summary>
public sealed class CalenderManager : UiDialog
{
    /// <summary>Where the sheet ends when it takes a stamp.</summary>
    public const float StampBottom = 860;

    /// <summary>
    /// A month needs at most 6 blank cells and 31 days, 37 in all, so 40 suffice. The month names
    /// are texts with consecutive keys, January 639 to December 650.
    /// </summary>
    private const int Cells = 40, FirstMonthKey = 639;
    private const float Left = 24, Room = 624, Top = 156;

    /// <summary>
    /// Neither the pages nor the search for stamps go back beyond this day. It has to be the first
    /// of a month, because it is compared with _shown.
    /// </summary>
    private static readonly DateTime StartDateTime = new(2018, 8, 1);

    private readonly DailyTsumeManager? _daily;
    private readonly CalenderButton[] _cells;
    private readonly UiText _month, _year;
    private readonly UiButton _earlier, _later;
    private readonly Node _foot;
    private readonly DailyControls? _controls;
    private readonly UiButton? _close;
    private readonly UiButton? _stages;
    private DateTime _shown, _today;

    /// <param name="daily">The entry that the calendar belongs to; none at the end of a run, where it only takes the stamp.</param>
    public CalenderManager(DailyTsumeManager? daily) : base(24, 170, 672, 0, scrim: ResultScrim)
    {
        (_daily, ClosesOnBack) = (daily, daily is not null);
        _month = Sheet.Add(new UiText(336, 58, TextSource.Empty, 38, Tone.Text, TextAlign.Centre, Font.SerifBold, 400));
        _year = Sheet.Add(new UiText(336, 98, TextSource.Empty, 21, Tone.Soft, TextAlign.Centre));
        _earlier = Sheet.Add(new UiButton(Left, 34, 72, 76, Icon.Prev) { Name = "month.previous", Clicked = () => PageChangeButton(-1) });
        _later = Sheet.Add(new UiButton(Left + Room - 72, 34, 72, 76, Icon.Step) { Name = "month.next", Clicked = () => PageChangeButton(1) });
        foreach (var (column, name) in Localization.GetText("tsume.weekdays").Split(',').Index())
            Sheet.Add(new UiText(Left + (column + .5f) * CalenderButton.CellWidth, 136, name, 20, Tone.Soft, TextAlign.Centre, Font.SansBold));
        // Cell 9 lands in column 2 of row 1, both counted from 0.
        _cells = [.. Enumerable.Range(0, Cells).Select(i => Sheet.Add(new CalenderButton(Left + i % 7 * CalenderButton.CellWidth, Top + i / 7 * CalenderButton.CellHeight)))];
        _foot = Sheet.Add(new Node(32, 0, 608, 0));
        // From here on the controls and buttons of the foot stay null without a manager, which the
        // other methods test for.
        if (daily is null) return;

        _controls = _foot.Add(new DailyControls(0, 0, 240, 356, 88, daily));
        if (daily.Stages is not null) _stages = _foot.Add(new UiButton(0, 100, 298, 84, Localization.Label("tsume.stages"), icon: Icon.List) { Clicked = ToStages });
        _close = _foot.Add(new UiButton(0, 100, 608, 84, Localization.Label("common.close")) { Clicked = Close });
        _foot.Height = 184;
        daily.Changed += () =>
        {
            // An open calendar is rebuilt only once the date has moved on, so that today's frame
            // and the last page follow midnight.
            if (IsOpen && LoginTimer.NowDateTime.Date != _today) Reflesh();
        };
    }


    public IReadOnlyList<CalenderButton> Days => _cells;

    public static string MonthName(DateTime date) => Localization.GetText((FirstMonthKey + date.Month - 1).ToString(CultureInfo.InvariantCulture));

    public override void Open() => Open(LoginTimer.NowDateTime);

    private void Open(DateTime day)
    {
        // Kept on the first of the month: Reflesh counts the cells from it and compares it with
        // the limits of paging.
        _shown = new DateTime(day.Year, day.Month, 1);
        Reflesh();
        base.Open();
        // The start button is disabled once today's run is done, and the focus then goes to the
        // close button.
        if (_controls is not null) App.Current.Input.SetFocus(_controls.Start.Enabled ? _controls.Start : _close, App.Current.Input.FocusVisible);
    }

    public void PageChangeButton(int months)
    {
        _shown = _shown.AddMonths(months);
        Reflesh();
    }

    /// <summary>Shows how a day gets the stamp that has been saved for it: today, or yesterday when it is fetched after midnight.</summary>
    public IEnumerator StampSet(DateTime day)
    {
        // The stamp must be saved before this call, since Reflesh loads it here. The day must
        // carry no time, or no cell equals it and First throws.
        Open(day);
        var stamped = _cells.First(cell => cell.Active && cell.Date == day);
        stamped.Pressed = 0;
        yield return Wait.Seconds(.5);
        yield return Tween.Run(stamped, .3, Ease.In, t => stamped.Pressed = t);
        SoundManager.CallSE((int)SoundName.Se.SE_Daily_Stamp);
        yield return Wait.Seconds(.7);
    }

    private void ToStages()
    {
        Close();
        _daily!.ToStageSelect();
    }

    private void Reflesh()
    {
        _today = LoginTimer.NowDateTime.Date;
        // Sunday is 0, so this is also the number of blank cells before the first day.
        int first = (int)_shown.DayOfWeek, days = DateTime.DaysInMonth(_shown.Year, _shown.Month);
        for (int i = 0; i < Cells; i++)
        {
            _cells[i].Active = i >= first && i < first + days;
            var day = _shown.AddDays(i - first);
            // Cells outside the month are not refilled and keep their old day, which is why
            // StampSet looks at Active as well.
            if (_cells[i].Active) _cells[i].Initialize(day, day == _today, day >= StartDateTime ? DailyStamp.Load(day) : null);
        }
        (_month.Text, _year.Text) = (MonthName(_shown), _shown.Year.ToString(CultureInfo.InvariantCulture));
        _earlier.Active = _daily is not null && _shown > StartDateTime;
        // The month of today is the last page, as the next one would begin after today.
        _later.Active = _daily is not null && _shown.AddMonths(1) <= _today;
        // Adding 6 rounds the rows up: 6 blanks and 31 days give 43 / 7 = 6 rows, 0 and 28 give 4.
        _foot.Y = Top + (first + days + 6) / 7 * CalenderButton.CellHeight + 16;
        Sheet.Height = _foot.Y + (_daily is null ? 8 : _foot.Height + 32);
        // The head stays where it is, so that the months can be clicked through. At the end of a run the reward follows below the stamp.
        Sheet.Y = _daily is null ? StampBottom - Sheet.Height : 110;
        if (_close is not { } close) return;
        // The stages button shows only after the run, and the close button then gives up half its
        // width to it.
        bool done = DailyTsumeManager.IsDone, beside = done && _stages is not null;
        _stages?.Active = done;
        (close.X, close.Width, close.Kind) = (beside ? 310 : 0, beside ? 298 : 608, done ? ButtonKind.Primary : ButtonKind.Normal);
    }
}
