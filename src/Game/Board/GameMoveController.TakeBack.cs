using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.Board;

// Taking moves back.
public abstract partial class GameMoveController
{
    /// <summary>A take-back is running.</summary>
    public bool mattaCyecling { get; protected set; }

    /// <summary>Take-backs used in this game.</summary>
    public int mattaCount { get; private set; }

    public bool mattaSendFlg => mattaCount > 0;

    /// <summary>The take-back button is covered.</summary>
    public bool mattaButtonGuard { get; private set; }

    /// <summary>A take-back asked for now would start. Whoever charges for it asks first.</summary>
    public virtual bool CanMatta =>
        Record is null && !gameEnd && !animating && !komaMoving && !mattaCyecling && IsPersonToMove && log.Count - MovesBefore >= (IsBetweenPersons ? 1 : 2);

    /// <summary>Takes moves back until a person is to move. False when it can't be done now.</summary>
    public virtual bool Matta()
    {
        if (!CanMatta) return false;
        CancelAction();
        DropSelection();
        mattaCount++;
        MattaTextSet();
        _engine?.SS_Mata(IsBetweenPersons ? 1 : 2, keepSituation: false);
        Run(TakeBack());
        return true;
    }

    /// <summary>Covers or uncovers the take-back button.</summary>
    public void MattaTextSet()
    {
        mattaButtonGuard = !IsPersonToMove || log.Count - MovesBefore <= 1;
        Touch();
    }

    private IEnumerator TakeBack()
    {
        mattaCyecling = true;
        LineImageClear();
        HintMarkReset();
        while (log.Count > MovesBefore)
        {
            gameProgram.ForgetMove();
            ForgetCheck();
            yield return UndoLast(skip: false);
            yield return Wait.Seconds(turnInterbalTime);
            if (IsPersonToMove) break;
        }
        ForgetRooks();
        MarkLastMove();
        EndTakeBack();
    }

    /// <summary>Shows the last move backwards and takes it out of the game.</summary>
    private IEnumerator UndoLast(bool skip)
    {
        var te = log[^1];
        gameProgram.gameSengo = 1 - gameProgram.gameSengo;
        gameProgram.kyokumen.Back(gameProgram.gameSengo, te);
        if (moveAnimation && !te.IsDrop && !skip) yield return MoveAnimation(te.koma, Panel(te._to), Panel(te._from), static () => { });
        Panel(te._to).PredictMove(false);
        BoardRewrite();
        SelectNodeEffectWrite(te);
        log.RemoveAt(log.Count - 1);
        situationLog.AsSpan(Math.Min(log.Count + 1, situationLog.Length)).Clear();
        TagProcessSetDirect();
        TeBufUpdate();
    }

    private void EndTakeBack()
    {
        lastOute = ChecksOn(gameProgram.gameSengo);
        OuteLine();
        mattaCyecling = false;
        NextTurnStart();
    }
}
