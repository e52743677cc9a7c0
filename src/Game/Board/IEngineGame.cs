using Shogi.Rules;

namespace Shogi.Game.Board;

/// <summary>The engine's own copy of the game. It may change only while the engine is free; <see cref="EngineLine"/> sees to that.</summary>
public interface IEngineGame
{
    bool m_fIsThinking { get; }
    void SS_Init();
    bool AddMove(GameProgram.Te te);
    void SS_Mata(int counter, bool keepSituation);
}
