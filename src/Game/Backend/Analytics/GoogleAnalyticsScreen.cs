using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>Reports a screen whenever its node is shown.</summary>
public sealed class GoogleAnalyticsScreen(string title = "Title", bool onEnable = true) : Component
{
    protected override void OnEnabled()
    {
        if (onEnable) GoogleAnalytics.LogScreen(title);
    }
}
