using Shogi.Rules;

namespace Shogi.Game.AI;

/// <summary>The strong engine's own copy of the game. When it changes, whatever the engine is thinking about is given up.</summary>
public interface IEngineGame
{
    bool m_fIsThinking { get; }
    void SS_Init();
    bool AddMove(GameProgram.Te te);

    /// <param name="keepSituation">The evaluations of the positions left stay known.</param>
    void SS_Mata(int counter, bool keepSituation);
}
