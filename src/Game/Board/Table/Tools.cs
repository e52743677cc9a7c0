using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The tools that several boards offer.</summary>
public static class Tools
{
    public static Tool Matta(GameMoveController game, Action clicked) => new("board.matta", Icon.Undo, clicked)
    {
        When = () => !game.mattaButtonGuard && !game.gameEnd,
        Badge = static () => SaveData.HitHaveKey is > 0 and int held ? held.ToString(CultureInfo.InvariantCulture) : "",
    };

    /// <summary>It says when a hint is thought about, is gilded while one is shown, and swells twice when a person has thought for long.</summary>
    public static Tool Hint(GameMoveController game, Action clicked)
    {
        var tool = new Tool("board.hint", Icon.Hint, clicked)
        {
            When = () => game.CanShowHint || game.HintTe is not null || game.hintThinking,
            Badge = static () => SaveData.SaleHint == 1 ? Localization.GetText("board.sale") : "",
        };
        var (name, thinking) = (tool.Text, Localization.Label("board.hint.thinking"));
        game.HintEffect += () =>
        {
            if (tool.Alive) Tween.Run(tool, 1.2, Ease.Linear, t => tool.ScaleX = tool.ScaleY = 1 + .05f * MathF.Abs(MathF.Sin(2 * MathF.PI * t)));
        };
        return tool.Follow(game, () =>
        {
            tool.Text = game.hintThinking ? thinking : name;
            tool.Kind = game.HintTe is not null || game.hintThinking ? ButtonKind.Reward : ButtonKind.Normal;
        });
    }

    /// <param name="clicked">Usually opens a <see cref="ResignDialog"/>.</param>
    public static Tool Resign(GameMoveController game, Action clicked) =>
        new("board.resign", Icon.Flag, clicked) { When = () => game.IsPersonToMove && !game.gameEnd };

    public static Tool Settings(GameMoveController game) => new("board.settings", Icon.Settings, game.SettingDialogActive) { When = () => !game.gameEnd };
}
