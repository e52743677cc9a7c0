/*
 * Builds its texts and bars once, then brings them up to date from the game's state in the
 * callback given to Follow.
 */
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The row above a game: the number of moves, the computer's thinking while it lasts, and the gauge.</summary>
public sealed class TurnRow : Node
{
    public TurnRow(GameMoveController game) : base(0, 0, App.CanvasWidth, 96)
    {
        var turn = Add(new UiText(108, 32, new TextSource(() => Localization.GetText("board.turn", game.gameTurn)), 24, font: Font.SansBold, max: 150));
        var doing = new TextSource(() => Localization.GetText(game.hintThinking ? "hint.thinking" : "board.thinking"));
        var thinking = Add(new UiText(500, 32, doing, 19, Tone.Soft, TextAlign.Right, max: 230));
        var meter = Add(new UiProgress(510, 28, 102, 9) { RollTime = 0 });
        Add(new GaugeBar(game, 108, 56, 504));
        this.Follow(game, () =>
        {
            turn.Refresh();
            thinking.Refresh();
            // Besides a hint search, this needs a started, unfinished game without a Record in
            // which no person is to move.
            meter.Active = game.hintThinking || game is { gameEnd: false, Record: null, IsPersonToMove: false, startAnimatedFlg: true };
            thinking.Active = meter.Active || (game.IsComputingSituation && !game.gameEnd);
            // Refresh must come first, as Width depends on the text. The text ends at 500, just
            // before the meter, or at 612, the meter's own right end (510 + 102), while that is
            // hidden.
            thinking.X = (meter.Active ? 500 : 612) - thinking.Width;
            meter.Jump(game.thinkMeter);
        });
    }
}
