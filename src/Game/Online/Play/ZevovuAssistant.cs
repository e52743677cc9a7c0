using System.Collections;
using Shogi.Game.AI;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>For one item Zevovu thinks along for five moves and marks on the board what it would play.</summary>
public sealed class ZevovuAssistant(OnlineGameController game)
{
    public const int Moves = 5;

    /// <summary>Seconds that its entrance takes.</summary>
    public const double Entrance = 1.3;

    private const int Hopeless = 6000, Used = 1, Returned = 2;
    private const double LeastTime = 5;

    private Routine? _busy;
    private VeskaronAI? _ownEngine;
    private bool _ownEngineTried;

    /// <summary>It has been called.</summary>
    public event Action? Entering;

    /// <summary>It has something to say.</summary>
    public event Action<TextSource>? Says;

    /// <summary>Moves that it will still help with. Only those count that the hub has, so neither a lost line nor a new start changes anything.</summary>
    public int RestCount => Math.Max(0, (SaveData.ZevovuKeepUntil - game.Match.Game.Moves.Count) / 2);

    public bool ZevovuUsing => RestCount > 0;

    /// <summary>It is entering or thinking; the board waits for it.</summary>
    public bool ZevovuInputLock => _busy is { IsDone: false };

    /// <summary>An item that went to waste has been given back.</summary>
    public bool WasReturned { get; private set; }

    public bool CanUse => game.IsMyTurn && !game.komaMoving && !ZevovuInputLock && game.GetRestTime() >= LeastTime;

    /// <summary>Whether it can be called now. If not, it says why.</summary>
    public bool Ask()
    {
        int from = ServerSave.ZevovuEnableTurn;
        string? excuse = game.Played < from ? Localization.GetText("zevovu.early", from + 1)
            : (game.isSente ? game.nowSituation : -game.nowSituation) < -Hopeless ? Localization.GetText("509")
            : game.GetRestTime() < LeastTime ? Localization.GetText("510")
            : null;
        if (excuse is not null) Says?.Invoke(excuse);
        return excuse is null && CanUse;
    }

    /// <summary>Spends an item. False without one, or when the moment has passed.</summary>
    public bool Use()
    {
        if (!Balances.Spend(ItemType.Zevovu, 1, new Reason((int)GameHistory.ZevovuUseType.OnlineBattle), () => CanUse)) return false;
        SaveData.ZevovuKeepUntil = game.Played + 2 * Moves;
        SaveData.ZevovuAtStake++;
        game.CancelAction();
        game.DropSelection();
        // The report names the engine, so it is made first.
        _ = OwnEngine();
        Report(Used);
        game.Match.SetZevovu();
        _busy = game.Run(Enter());
        return true;
    }

    public void TurnBegun()
    {
        if (ZevovuUsing) _busy = game.Run(Think());
    }

    /// <summary>The hub has the player's move.</summary>
    public void MoveConfirmed()
    {
        if (!ZevovuUsing) SaveData.ZevovuKeepUntil = 0;
    }

    public void Stop()
    {
        _busy?.Stop();
        game.ZevovuMarkReset();
    }

    /// <summary>For developers: it goes without the moves that are left.</summary>
    public void Dismiss()
    {
        Stop();
        SaveData.ZevovuKeepUntil = 0;
        game.Touch();
    }

    /// <summary>The item goes back when no move was played with it, or when the game was lost, or the opponent gone, before it was used up.</summary>
    public void GameEnded(Outcome outcome)
    {
        WasReturned = RestCount == Moves || (ZevovuUsing && (outcome == Outcome.Lost || game.EnemyWasAway));
        if (!WasReturned) return;
        Balances.Grant(ItemType.Zevovu, 1, new Reason((int)GameHistory.ZevovuGetType.OnlineUseReturn));
        Report(Returned);
    }

    private void Report(int use) => GameHistory.InsertZevovuUseHistory(
        OnlineManager.FinalRoomName, OnlineManager.PlayId, SaveData.GenerateId, game.Enemy.generate_id ?? "", use, 1, SaveData.OnlineRank, SaveData.OnlineRate,
        game.Played, game.PlayTime(), ZevovuVeskaronSettings.HistoryAIType);

    private VeskaronAI? OwnEngine()
    {
        if (!_ownEngineTried) (_ownEngine, _ownEngineTried) = (ZevovuVeskaronSettings.CreateAI(game.PersonSide), true);
        return _ownEngine;
    }

    private IEnumerator Enter()
    {
        Entering?.Invoke();
        SoundManager.PlaySE(SoundName.Se.SE_Zevovu_1);
        yield return Wait.Seconds(1);
        SoundManager.PlaySE(SoundName.Se.SE_Zevovu_2);
        yield return Wait.Seconds(Entrance - 1);
        yield return Think();
    }

    private IEnumerator Think()
    {
        game.Touch();
        GameProgram.Te? best = null;
        if (OwnEngine() is { } engine)
        {
            while (engine.IsThinking()) yield return null;
            engine.SetMoveHistory(game.log);
            engine.Think(game.gameProgram.kyokumen);
            yield return Wait.While(engine.IsThinking);
            if (!engine.LastThinkFailed && game.gameProgram.kyokumen.TryFindLegal(game.PersonSide, engine.bestTe, out var legal)) best = legal;
            else Log.Warning("ゼヴォヴ: 自社AI の思考に失敗したので DozuziZivo で思考");
        }
        if (best is null && game.OnShowHintOnline(te => best = te)) yield return Wait.While(() => game.hintThinking);
        game.Touch();
        if (best is not { } move || !game.IsMyTurn) yield break;
        game.ZevovuMarkReset();
        game.ZevovuMarkSet(game.ZevovuCapureTeResearch(move));
    }
}
