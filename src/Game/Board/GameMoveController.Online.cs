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

    /// <summary>The player at this machine has made a move.</summary>
    public bool netWorkFirstMoved { get; private set; }

    /// <summary>Moves are played again after a reconnection, and not reported.</summary>
    public bool comebackMoving { get; set; }

    /// <summary>A move of the opponent has come and isn't on its way yet.</summary>
    protected bool HasWaitingMove => _enemyMoves.Count > 0;

    public bool IsNetworkMyTurn => Online is { } online && gameProgram.gameSengo == 0 == online.isSente;

    /// <summary>
    /// Plays a move of the opponent as soon as no piece is on its way. It is refused unless it is legal by then and the opponent's turn;
    /// only while <see cref="comebackMoving"/> do the player's own moves come this way too. After the end it is dropped.
    /// </summary>
    public void MoveOnline(GameProgram.Te te)
    {
        if (gameEnd) return;
        _enemyMoves.Enqueue(te);
        CancelAction();
        if (predictMode) EndSlide();
        PlayWaitingMove();
    }

    /// <summary>A move of the opponent that the rules don't allow; nothing has changed.</summary>
    protected virtual void IllegalMoveReceived(GameProgram.Te te) => Stage.Log.Error($"The opponent's move {te} is not legal after {log.Count} moves");

    /// <summary>Takes back, at once, moves that were only tried out or that the hub never had, until so many are left.</summary>
    public void ResetPredictBoard(int moves)
    {
        CancelAction();
        EndSlide();
        LetGo();
        ResetPredict();
        if (log.Count > moves) Run(TakeBackTo(moves));
        BoardRewrite();
    }

    private void PlayWaitingMove()
    {
        if (_enemyMoves.Count == 0 || gameEnd || komaMoving || animating) return;
        Online?.EndStudy();
        var te = _enemyMoves.Dequeue();
        if ((!IsNetworkMyTurn || comebackMoving) && gameProgram.kyokumen.TryFindLegal(gameProgram.gameSengo, te, out var legal)) Move(legal);
        else IllegalMoveReceived(te);
    }

    private IEnumerator TakeBackTo(int moves)
    {
        while (log.Count > moves) yield return UndoLast(skip: true);
        MarkLastMove();
        EndTakeBack();
    }
}
