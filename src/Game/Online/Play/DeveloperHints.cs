/*
 * Asks the hint engine for a move and either marks it on the board or, in a routine beside the
 * game, plays it on the player's turn.
 */
using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>For developers: the hint engine in a game against a person. It marks a move, or plays all of the player's.</summary>
internal sealed class DeveloperHints(OnlineGameController game)
{
    private Routine? _playing;

    public bool IsAutomatic => _playing is { IsDone: false };

    public void Show()
    {
        if (!game.IsMyTurn) return;
        game.OnShowHintOnline(te =>
        {
            game.HintMarkReset();
            game.HintMarkSet(te);
        });
    }

    public void SwitchAutomatic()
    {
        if (IsAutomatic) _playing!.Stop();
        else _playing = game.Run(Play());
    }

    private IEnumerator Play()
    {
        for (int asked = -1; ;)
        {
            // A position is asked about once: after a request at Played 4 this waits until the
            // count changes. Starting at -1 lets 0 moves qualify.
            yield return Wait.Until(() => game.IsMyTurn && game.Played != asked && !game.komaMoving && !game.hintThinking && !game.situationUsing);
            bool thinks = game.OnShowHintOnline(te =>
            {
                // The answer may come after the turn or the automatic mode has ended.
                if (!IsAutomatic || !game.IsMyTurn || game.komaMoving) return;
                game.CancelAction();
                game.DropSelection();
                game.Move(te);
            });
            // The assignment in this text marks the position as asked; a refused request is
            // retried.
            if (thinks) Log.Info($"オンラインヒント思考開始:{asked = game.Played}");
            yield return null;
        }
    }
}
