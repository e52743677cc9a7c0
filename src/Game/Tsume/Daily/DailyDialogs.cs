using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>What the entry to the daily run opens: the calendar, its help and the first choice of a set. They are built when they are first wanted.</summary>
public sealed class DailyDialogs : Node
{
    private CalenderManager? _calendar;
    private MessageDialog? _sets;

    public DailyDialogs(DailyTsumeManager daily) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        daily.CalendarWanted += () => Show(_calendar ??= Add(new CalenderManager(daily)));
        daily.HelpWanted += () => Show(Add(MessageDialog.NoticeOf("tsume.daily.help")));
        daily.SetWanted += () => Show(_sets ??= Add(new MessageDialog(
            Localization.Label("tsume.daily"), Localization.Label("tsume.daily.choose"),
            [.. Sets.All.Select(set => new MessageDialog.Answer(new TextSource(() => Localization.GetText("1462", set.Moves())), Chosen: () =>
            {
                daily.DailyTsumeSettingButton(set);
                daily.DailyTsumeButton();
            }))])));
    }

    private void Show(DialogOpenClose dialog)
    {
        BringToFront();
        dialog.Open();
    }
}
