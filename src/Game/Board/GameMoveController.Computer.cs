using System.Collections;
using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

// The computer's turn, spread over frames.
public abstract partial class GameMoveController
{
    /// <summary>How fast the thinking meter creeps towards its target and how fast it fills at the end, in wholes a second.</summary>
    private const double MeterCreeps = .3, MeterFills = 3;

    /// <summary>Seconds until an answer that doesn't come is given up.</summary>
    private const double LongestWait = 60;

    private readonly IComputerPlayer?[] _players = new IComputerPlayer?[2];
    private IEngineGame? _engine;

    /// <summary>The engine's players that give hints and evaluations, by side.</summary>
    protected IEnginePlayer?[] hintAI { get; } = new IEnginePlayer?[2];

    /// <summary>How much of its thinking the computer has done, 0 to 1.</summary>
    public float thinkMeter { get; private set; }

    /// <summary>The computer knows the opening book on this board.</summary>
    public bool UsesOpeningBook { get; init; }

    private bool IsEngineFree => _engine?.m_fIsThinking != true;

    /// <summary>Makes the computer players of this game, and those that give hints and evaluations.</summary>
    public void AI_SetUp()
    {
        if (enabledShogiEngine) Players.Engine.SS_Init();
        for (int side = 0; side < 2; side++)
        {
            if (playerTypes[side] != PlayerType.Player) _players[side] = Players.Create(playerTypes[side], side, this);
            if (enabledShogiEngine) hintAI[side] = Players.Create(PlayerType.Cpu15, side, this) as IEnginePlayer;
        }
        if (enabledShogiEngine) _engine = Players.Engine;
    }

    private void StartComputerTurn()
    {
        int side = gameProgram.gameSengo;
        // A developer may seat a computer in the middle of a game.
        var player = _players[side] ??= Players.Create(playerTypes[side], side, this);
        player.InitializeBestTe();
        Run(ComputerTurn(player));
    }

    private IEnumerator ComputerTurn(IComputerPlayer player)
    {
        int turn = log.Count, side = gameProgram.gameSengo;
        yield return Wait.Seconds(turnInterbalTime);
        if (IsOver(turn)) yield break;
        if (BookMove(player) is { } known)
        {
            yield return PlayFromBook(known, turn);
            yield break;
        }

        // With the gauge on the engine looks at the position before and after the move.
        bool evaluates = _engine is not null && gameSetting.situationGauge && hintAI[1 - side] is not null;
        yield return AwaitThinking(player, side, evaluates, turn);
        if (IsOver(turn)) yield break;
        if (player is IEnginePlayer) yield return AwaitAnswer(player, turn);
        if (IsOver(turn)) yield break;
        var best = Playable(player.bestTe);
        if (evaluates && !best.IsEmpty) yield return EvaluateAfter(best, hintAI[1 - side]!, turn);
        if (IsOver(turn)) yield break;
        if (UseCollectionCheckmate && !netPlay) yield return GetCheckmateCustom();
        while (thinkMeter < 1)
        {
            SetMeter(thinkMeter + MeterFills * Clock.Delta);
            yield return null;
        }
        if (IsOver(turn)) yield break;
        Move(best);
        yield return Wait.Seconds(.1);
        SetMeter(0);
    }

    /// <summary>The game has ended or left that turn while the computer was thinking. The meter is emptied then.</summary>
    private bool IsOver(int turn)
    {
        if (!gameEnd && log.Count == turn) return false;
        SetMeter(0);
        return true;
    }

    private IEnumerator PlayFromBook(GameProgram.Te move, int turn)
    {
        for (double time = 0; time < .25; time += Clock.Delta)
        {
            SetMeter(time / .25);
            yield return null;
        }
        if (IsOver(turn)) yield break;
        Move(move);
        SetMeter(0);
    }

    /// <param name="evaluates">The engine looks at the position first. A player on the engine has seen it anyway.</param>
    private IEnumerator AwaitThinking(IComputerPlayer player, int side, bool evaluates, int turn)
    {
        bool started = false;
        for (int progress = 0; progress < 100 && !IsOver(turn);)
        {
            if (started) progress = Math.Max(progress, player.GetProgressRate());
            else if (IsEngineFree && (!evaluates || player is IEnginePlayer || hintAI[side]?.TryGetSituation(true) is not null))
            {
                player.Think(gameProgram.kyokumen);
                started = true;
            }
            UpdateProgressGauge((evaluates ? 70 : 100) * (progress / 100), 40);
            yield return null;
        }
    }

    /// <summary>The engine's move may come after its progress has reached the end.</summary>
    private IEnumerator AwaitAnswer(IComputerPlayer player, int turn)
    {
        double waited = 0;
        for (; player.bestTe.koma == KOMAINF.EMPTY && waited <= LongestWait; waited += Clock.Delta)
        {
            yield return null;
            if (IsOver(turn)) yield break;
        }
        if (waited > 0) Log.Warning(FormattableString.Invariant($"The engine's answer came {waited:0.0} s late"));
    }

    /// <summary>Plays the move in the engine's copy of the game for as long as that takes to judge it.</summary>
    private IEnumerator EvaluateAfter(GameProgram.Te move, IEnginePlayer judge, int turn)
    {
        _engine!.AddMove(move);
        bool asked = false;
        for (int progress = 0; progress < 100 && !IsOver(turn);)
        {
            if (asked) progress = Math.Max(progress, judge.GetProgressRate());
            else if (IsEngineFree)
            {
                judge.TryGetSituation(true);
                asked = true;
            }
            UpdateProgressGauge(70 + 30 * (progress / 100), 80);
            yield return null;
        }
        _engine.SS_Mata(1, keepSituation: true);
    }

    /// <summary>
    /// The legal move that an answer names. A player that has failed plays any move instead of losing the game; only without a legal move is
    /// there nothing to play.
    /// </summary>
    private GameProgram.Te Playable(GameProgram.Te answer)
    {
        int side = gameProgram.gameSengo;
        if (!answer.IsEmpty && gameProgram.kyokumen.TryFindLegal(side, answer, out var legal)) return legal;
        if (lastTeNum == 0) return default;
        Log.Error($"The computer of side {side} has no move to play after {log.Count} moves: {answer}");
        return lastTeBuf[lastTeNum / 2];
    }

    /// <summary>One of the first two moves of the opening book.</summary>
    private GameProgram.Te? BookMove(IComputerPlayer player)
    {
        if (!UsesOpeningBook || player is IEnginePlayer) return null;
        var known = AIFactory.Instance.bookManager?.GetOpeningBook(gameProgram.kyokumen, gameProgram.gameSengo, GetFullGameTurn()) ?? [];
        return known.Count == 0 ? null : known[RandomProvider.GetThreadRandom().Next(Math.Min(2, known.Count))][0];
    }

    private void UpdateProgressGauge(int progress, int minimum) =>
        SetMeter(Math.Min(Math.Max(progress, minimum) / 100.0, thinkMeter + MeterCreeps * Clock.Delta));

    private void SetMeter(double value)
    {
        float meter = (float)Math.Min(1, value);
        if (meter == thinkMeter) return;
        thinkMeter = meter;
        Touch();
    }
}
