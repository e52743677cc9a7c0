using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Last week's report as it comes up on the title, once a week.</summary>
public sealed class WeeklyReportDialog : ColumnDialog
{
    private WeeklyReportDialog(WeeklyData week) : base(scrim: ResultScrim)
    {
        (Body.X, Body.Y, Body.Width) = (24, 32, WeeklyReportView.SectionWidth);
        Body.Line(Localization.Label("1495"), 31, Tone.Text, Font.SerifBold);
        Body.Put(new WeeklyReportView(week, hide: true), 6);
        Body.Buttons(
            new UiButton(0, 0, 240, 104, Localization.Label("common.close")) { Clicked = Close },
            new UiButton(0, 0, 352, 104, Localization.Label("weekly.more"), ButtonKind.Primary, Icon.Chart, 30) { Clicked = OpenRecord });
    }

    public static bool IsShowWeeklyReport() =>
        (SaveData.WeeklyReportDateTime < WeeklyReport.GetThisMonday() || PastStamp.IsImpossible(SaveData.WeeklyReportDateTime, DateTimeConverter.DateTimeNow()))
        && WeeklyReport.TryGetLastWeeklyData(out _);

    /// <summary>Shows the report over the screen of now.</summary>
    /// <param name="closeAction">Runs exactly once: when the dialog has gone, be it with its screen, or at once when there is no report.</param>
    public static void Open(Action? closeAction)
    {
        if (!WeeklyReport.TryGetLastWeeklyData(out var week))
        {
            closeAction?.Invoke();
            return;
        }
        SaveData.WeeklyReportDateTime = DateTimeConverter.DateTimeNow();
        WeeklyReportView.AddNavigatesData(WeeklyReportView.NavigateType.Dialog);
        var dialog = new WeeklyReportDialog(week);
        dialog.Closed += closeAction;
        dialog.OpenOnce();
    }

    private void OpenRecord()
    {
        // It stays in sight while the screen fades, but a second click must not count.
        Sheet.Inert = true;
        WeeklyReportView.AddNavigatesData(WeeklyReportView.NavigateType.DataButton);
        RecordPageGenerator.startTab = RecordPageGenerator.Tab.WeeklyReport;
        SceneChanger.SceneChangeStart(Scene.Record);
    }
}
