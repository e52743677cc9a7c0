/*
 * Lines up a button for each pair of name and GameController action in a small table, beside a
 * text with the level of the second computer.
 */
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

/// <summary>A narrow row at the foot of the table, for developers only.</summary>
internal sealed class DeveloperPanel : Node
{
    public DeveloperPanel(GameController game) : base(0, 1246, App.CanvasWidth, 34)
    {
        (string Text, Action Act)[] buttons =
        [
            ("Win", game.DebugWinButton), ("Lose", game.DebugLoseButton), ("Seat", game.DebugAILevelChangeButton), ("Fast", game.DebugSpeedChangeButton),
            ("Send", game.DebugKifuSend),
        ];
        for (int i = 0; i < buttons.Length; i++)
            Add(new UiButton(8 + i * 88, 0, 84, 32, buttons[i].Text, size: 18) { Clicked = buttons[i].Act, Radius = 8 });
        // The text reaches left to 712 - 264 = 448 at most, just clear of the fifth button, which
        // ends at 444.
        Add(new UiText(712, 16, $"後手(手前)CPUレベル : {GameMoveController.CPULevel2}", 18, Tone.Soft, TextAlign.Right, max: 264));
    }
}
