using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>Reports a button's click, or that its node is shown.</summary>
public sealed class GoogleAnalyticsEvent(string eventName = "Click", string description = "", bool onEnable = false) : Component
{
    public void OnClick() => GoogleAnalytics.LogEvent(eventName, description);

    protected override void OnEnabled()
    {
        if (onEnable) OnClick();
    }
}
