using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The answer, worked out from the position as it stands. While it is shown it follows the defender's replies.</summary>
public sealed class TsumeAnswer(TumeshogiGameController game)
{
    private Routine? _search;

    public bool IsOpen { get; private set; }

    /// <summary>Nothing can be played meanwhile, so the answer always fits the position.</summary>
    public bool IsThinking { get; private set; }

    /// <summary>The moves in words, or that there is no mate.</summary>
    public string Text => game.checkmateText ?? "";

    public bool CanShow => game.WaitsForPerson && game.MovesLeft > 0 && !IsThinking;

    /// <summary>False when it can't be shown now.</summary>
    public bool Show()
    {
        if (!CanShow) return false;
        Log.Info(FormattableString.Invariant($"!!!!!!!! 答えの検索範囲 {game.MovesLeft}"));
        game.DropSelection();
        game.HintMarkReset();
        IsOpen = true;
        _search = game.Run(Search());
        return true;
    }

    public void Close()
    {
        _search?.Stop();
        IsOpen = false;
        game.HintMarkReset();
        game.Touch();
    }

    internal void TurnStarted()
    {
        if (IsOpen && game.IsPersonToMove) game.Run(Again());

        // The move that has just landed is finished only after this.
        IEnumerator Again()
        {
            yield return null;
            if (IsOpen) Show();
        }
    }

    private IEnumerator Search()
    {
        IsThinking = true;
        game.Touch();
        try { yield return game.AnswerShow(game.MovesLeft); }
        finally
        {
            IsThinking = false;
            game.Touch();
        }
    }
}
