using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>Drives missions by hand: a row above the dialog, for debug users only. Its first button folds it away.</summary>
internal sealed class MissionDebugPanel : Node
{
    private static bool IsShowDebugButton = true;

    public MissionDebugPanel(params (string Text, Action Clicked)[] tools) : base(8, 6, App.CanvasWidth - 16, 60)
    {
        var buttons = Add(new UiAcross([.. tools.Select(tool => new UiButton(tool.Text, size: 18, height: Height) { Clicked = tool.Clicked })]) { Gap = 4 });
        buttons.SetBox(Height + 4, 0, Width - Height - 4, Height).Active = IsShowDebugButton;
        Add(new UiButton(0, 0, Height, Height, Icon.Settings) { Clicked = () => buttons.Active = IsShowDebugButton = !buttons.Active });
        Attach<DebugObjSelf>();
    }
}
