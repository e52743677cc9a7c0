using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>Lies over its screen for as long as the whole server is closed.</summary>
public sealed class FullMaintenanceDialog : MaintenanceSheet
{
    private const double reloadWaitTime = 60;

    private readonly UiText _endTime;
    private readonly UiButton _reload;
    private double _reloadTimer = reloadWaitTime;
    private int _secondsLeft;

    private FullMaintenanceDialog(float scrim) : base(Localization.Label("maintenance.title"), scrim)
    {
        Top = 360;
        Back = static () => { };
        Body.Paragraph(Localization.Label("maintenance.text"), gap: 12);
        var box = AddBox();
        box.Line(new TextSource(static () => Announcement[0]), 22, Tone.Soft);
        _endTime = box.Line("", 44, Tone.Text, Font.SerifBold);
        _reload = Body.Put(new UiButton(Localization.Label("maintenance.reload"), ButtonKind.Primary, Icon.Retry, 30, 96) { Clicked = Reload }, 40);
    }

    /// <summary>What is announced, and below it the time.</summary>
    private static string[] Announcement => Localization.GetText("1338", FullMaintenance.MaintenanceEndTime.ReplaceLineEndings(" ")).Split('\n', 2);

    /// <summary>What watches for it lies on the screen, since a closed dialog has no frames.</summary>
    /// <param name="scrim">0 on a screen that shows nothing else.</param>
    public static void AddTo(Node screen, float scrim = QuestionScrim) => screen.Attach(new EachFrame(screen.Add(new FullMaintenanceDialog(scrim)).Follow));

    /// <summary>Once a minute at most: everybody asks at the same time.</summary>
    private void Reload()
    {
        _reloadTimer = 0;
        ShowWait();
        FullMaintenance.Reload();
    }

    private void ShowWait()
    {
        int left = (int)Math.Ceiling(Math.Max(0, reloadWaitTime - _reloadTimer));
        if (left == _secondsLeft) return;
        _secondsLeft = left;
        _reload.Enabled = left == 0;
        _reload.Text = left == 0 ? Localization.Label("maintenance.reload") : Localization.GetText("maintenance.wait", left);
    }

    private void Follow()
    {
        _reloadTimer += App.Current.Clock.RealDelta;
        ShowWait();
        if (SceneLoader.IsActive || IsOpen == FullMaintenance.IsServerMaintenance) return;
        if (IsOpen) Close();
        else
        {
            _endTime.Text = Announcement[^1];
            Open();
        }
    }
}
