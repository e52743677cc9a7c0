/*
 * Shows a week as a line of dates and up to two sections, online games first, then those against
 * the computer, and records how players reach the report. The constructor chooses the sections,
 * and each Section gets its texts from WeeklySummary when it draws. Apart from that,
 * AddNavigatesData updates the counts in the save data, and SendActions hands them to GameHistory
 * and empties them.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>A week's dates and its sections, for the dialog and for the tab of the statistics. It counts how the player came to them.</summary>
public sealed class WeeklyReportView : UiColumn
{
    public const float SectionWidth = 608;

    /// <param name="hide">A section with too few games is left out instead of showing dashes.</param>
    public WeeklyReportView(WeeklyData week, bool hide) : base(0, 0, SectionWidth)
    {
        // A week has 7 * 24 * 60 = 10080 minutes; one fewer after Monday 00:00 gives Sunday 23:59,
        // so the range doesn't name the next Monday.
        var (first, last) = (week.mondayDateTime, week.mondayDateTime.AddMinutes(7 * 24 * 60 - 1));
        Line($"{Date(first)} ~ {Date(last)}", 23, Tone.Soft);
        // Even with hide set, a week from TryGetLastWeeklyData keeps at least one section, since
        // one kind must have reached minPlayNum there.
        if (!hide || week.Online.Count >= WeeklyReport.minPlayNum) Put(new Section(week.Online, online: true));
        if (!hide || week.Normal.Count >= WeeklyReport.minPlayNum) Put(new Section(week.Normal, online: false));

        static string Date(DateTime time) => DateTimeConverter.DateTimeToString(time, "MM/dd HH:mm");
    }

    /// <summary>
    /// DataButton is 2 and Tab is 3. These numbers go into counts that outlast the run, so existing
    /// entries must keep theirs.
    /// </summary>
    public enum NavigateType
    {
        Dialog = 1,
        DataButton,
        Tab,
    }

    /// <summary>The counts go out once in a run of the game.</summary>
    private static bool SendActionsData { get; set; } = true;

    public static void AddNavigatesData(NavigateType type) =>
        SaveData.WeeklyReportActionsData = ActionLog.Count(SaveData.WeeklyReportActionsData, (int)type, "週間成長レポート動向確認用データが不正");

    public static void SendActions()
    {
        // The flag drops before the text is looked at, so a call with nothing to send uses up this
        // run's turn too. Counts added later wait in the save for the next run.
        if (!SendActionsData) return;
        SendActionsData = false;
        if (SaveData.WeeklyReportActionsData.Length == 0) return;
        GameHistory.InsertWeeklyReportActionHistory(SaveData.WeeklyReportActionsData);
        SaveData.WeeklyReportActionsData = "";
    }

    private sealed class Section(IReadOnlyList<WeeklyData.Entry> games, bool online) : Node(0, 0, SectionWidth, 382)
    {
        protected override float KeptMargin => 1;

        protected override void Draw(SKCanvas canvas)
        {
            var week = WeeklySummary.Of(games, online);
            canvas.FillRound(Box, 16, Palette.Sunk);
            Icons.Draw(canvas, online ? Icon.Globe : Icon.Avatar, 38, 36, 30, Palette.Ai);
            canvas.Write(Localization.GetText(online ? "weekly.online" : "weekly.computer"), 64, 36, 27, Palette.Ink, font: Font.SerifBold, max: 520);
            Tile(16, 70, "mypage.games", week.Games);
            Tile(308, 70, "mypage.wins", week.Wins);
            Tile(16, 168, "mypage.percent", week.Rate);
            Tile(308, 168, "mypage.streak", week.Streak);
            Row(290, online ? "weekly.rating" : "weekly.level", week.Gain);
            Row(340, "weekly.opening", week.Strategy);

            // The label ends at x + 128 at the latest and the value, at most 134 wide up to x +
            // 266, starts no earlier than x + 132, so the two can't meet.
            void Tile(float x, float y, string key, string value)
            {
                canvas.FillRound(SKRect.Create(x, y, 284, 88), 12, Palette.Paper);
                canvas.Write(Localization.GetText(key), x + 18, y + 44, 21, Palette.InkSoft, max: 110);
                canvas.Write(value, x + 266, y + 44, 33, Palette.Ink, TextAlign.Right, Font.SerifBold, 134, fit: TextFit.OneLine);
            }

            void Row(float middle, string key, string value)
            {
                float taken = canvas.Write(Localization.GetText(key), 24, middle, 22, Palette.InkSoft);
                // The value gets what the label leaves, less 24 at either edge and a gap of 16: in
                // a width of 608, a label of 200 leaves 344.
                canvas.Write(value, Width - 24, middle, 26, Palette.Ink, TextAlign.Right, Font.SansBold, Width - 64 - taken);
            }
        }
    }
}
