using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The choice of the set beside the button that starts the run or counts down to the next.</summary>
internal sealed class DailyControls : Node
{
    private readonly UiDropDown _set;
    private readonly UiButton _start;

    public DailyControls(float x, float y, float setWidth, float startWidth, float height, DailyTsumeManager daily) : base(x, y, setWidth + 12 + startWidth, height)
    {
        _set = Add(new UiDropDown(0, 0, setWidth, height - UiButton.Thickness, [.. Sets.All.Select(Sets.Title)]) { Name = "daily.set" });
        _set.Changed = () => daily.DailyTsumeSettingButton((Difficulty)_set.Selected);
        _start = Add(new UiButton(setWidth + 12, 0, startWidth, height, TextSource.Empty, ButtonKind.Reward) { Name = "daily.start", Clicked = daily.DailyTsumeButton });
        daily.Changed += Follow;
        Follow();
    }

    public UiButton Start => _start;

    private void Follow()
    {
        bool done = DailyTsumeManager.IsDone;
        _set.Selected = (int)DailyTsumeManager.Setting;
        (_start.Enabled, _start.Icon) = (!done, done ? Icon.None : Icon.Play);
        // The narrow button has room for the time alone.
        _start.Text = done ? (_start.Width > 300 ? Localization.GetText("911") : "") + DailyTsumeManager.CountDown : Localization.Label("651");
    }
}
