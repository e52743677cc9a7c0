using Shogi.Game.Shell;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The settings that matter at the board, within reach of the game.</summary>
public sealed class BoardSettingDialog : UiDialog
{
    private const float Top = 100;

    public BoardSettingDialog() : base(16, 140, 688, 900, Localization.Label("setting.title"))
    {
        var card = Sheet.Add(new UiSettingCard(16, Top, 656));
        card.AddSound();
        card.AddBoard();
        float end = Top + card.Height + 24;
        Sheet.Add(new UiButton(16, end, 656, 84, Localization.Label("common.close"), ButtonKind.Primary) { Clicked = Close });
        Sheet.Height = end + 84 + 28;
        Sheet.Y = (App.CanvasHeight - Sheet.Height) / 2;
    }
}
