using Shogi.Rules;

namespace Shogi.Game.Board;

/// <summary>
/// Keeps the engine's game in step with the board. Moves and take-backs made while the engine thinks wait here, so that no one has to wait
/// for the engine.
/// </summary>
internal sealed class EngineLine(IEngineGame engine)
{
    private readonly Queue<Action> _waiting = [];

    /// <summary>The engine is free and knows the position on the board.</summary>
    public bool Ready
    {
        get
        {
            Step();
            return _waiting.Count == 0 && !engine.m_fIsThinking;
        }
    }

    public void Add(GameProgram.Te te) => Queue(() => engine.AddMove(te));

    public void TakeBack(int moves, bool keepSituation = false) => Queue(() => engine.SS_Mata(moves, keepSituation));

    public void Step()
    {
        while (_waiting.Count > 0 && !engine.m_fIsThinking) _waiting.Dequeue()();
    }

    private void Queue(Action change)
    {
        _waiting.Enqueue(change);
        Step();
    }
}
