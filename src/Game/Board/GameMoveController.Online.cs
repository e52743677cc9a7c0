using System.Collections;
using Shogi.Rules;

namespace Shogi.Game.Board;

// The points where an online game plugs in.
public abstract partial class GameMoveController
{
    private readonly Queue<GameProgram.Te> _enemyMoves = [];

    /// <summary>Moves are made in advance, during the opponent's turn.</summary>
    public bool predictMode { get; set; }

    /// <summary>The moves made in advance can't be changed now.</summary>
    public bool predictUnChange { get; set; }

    public int predictMoveCount { get; private set; }

    /// <summary>The player at this machine has made a move.</summary>
    public bool netWorkFirstMoved { get; private set; }

    /// <summary>Moves are played again after a reconnection, and not reported.</summary>
    public bool comebackMoving { get; set; }

    /// <summary>The move being played came from the opponent.</summary>
    public bool isReceived { get; private set; }

    public bool IsNetworkMyTurn => Online is { } online && gameProgram.gameSengo == 0 == online.isSente;

    /// <summary>
    /// Plays a move of the opponent as soon as no piece is on its way. It is refused unless it is legal by then and the opponent's turn;
    /// only while <see cref="comebackMoving"/> do the player's own moves come this way too. After the end it is dropped.
    /// </summary>
    public void MoveOnline(GameProgram.Te te)
    {
        if (gameEnd) return;
        Online?.EnemyMoved();
        Online?.PredictFilter(true);
        _enemyMoves.Enqueue(te);
        CancelAction();
        PlayWaitingMove();
    }

    /// <summary>A move of the opponent that the rules don't allow; nothing has changed.</summary>
    protected virtual void IllegalMoveReceived(GameProgram.Te te) => Stage.Log.Error($"The opponent's move {te} is not legal after {log.Count} moves");

    /// <summary>Takes back moves that were made in advance.</summary>
    protected void ResetPredictBoard(bool skip, int count) => Run(TakeBackInAdvance(skip, Math.Max(count, 1)));

    private void PlayWaitingMove()
    {
        if (_enemyMoves.Count == 0 || gameEnd || komaMoving || animating || mattaCyecling) return;
        Online?.SetPredictModeAction(false, false);
        // What was played in advance may still be on its way back.
        if (!mattaCyecling) MoveOnlineAction(_enemyMoves.Dequeue());
    }

    private void MoveOnlineAction(GameProgram.Te te)
    {
        if ((IsNetworkMyTurn && !comebackMoving) || !gameProgram.kyokumen.TryFindLegal(gameProgram.gameSengo, te, out var legal))
        {
            IllegalMoveReceived(te);
            if (!gameEnd && _enemyMoves.Count == 0) Online?.PredictFilter(false);
            return;
        }
        isReceived = true;
        Move(legal);
    }

    private IEnumerator TakeBackInAdvance(bool skip, int count)
    {
        mattaCyecling = true;
        for (; count > 0 && log.Count > 0; count--) yield return UndoLast(skip);
        MarkLastMove();
        EndTakeBack();
    }
}
