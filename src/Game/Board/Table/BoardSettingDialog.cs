using Shogi.Game.Ui;

namespace Shogi.Game.Board;

/// <summary>The settings that matter at the board, within reach of the game.</summary>
public sealed class BoardSettingDialog : ColumnDialog
{
    public BoardSettingDialog() : base(Localization.Label("setting.title"), 688)
    {
        // As wide as on the screen of the settings, for which its rows are made.
        var card = Body.Put(new UiSettingCard(0, 0, 656));
        card.AddSound();
        card.AddBoard();
        Body.Put(new UiButton(Localization.Label("common.close"), ButtonKind.Primary) { Width = card.Width, Clicked = Close }, 24);
    }
}
