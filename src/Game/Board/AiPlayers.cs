/*
 * Connects the boards with the computer players, the mate solver and the opening book, so that
 * boards see them only through hooks and interfaces. Introduce fills the hooks and must run before
 * a board relies on them. Create then wraps each player that AIFactory makes in an adapter that
 * passes calls on.
 */
using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Board;

/// <summary>Brings the game's computer players to the boards.</summary>
public sealed class AiPlayers : IComputerPlayers
{
    public IEngineGame Engine { get; } = new EngineGame();

    /// <summary>Makes this program's players known to every board, and the boards to the players. Called once, at start-up.</summary>
    public static void Introduce()
    {
        BoardHooks.Players = new AiPlayers();
        BoardHooks.MateSearch = static (kyokumen, side, limit) =>
        {
            // Each search has its own solver, since the moves are read from it afterwards. The
            // tuple is evaluated from left to right, so the search runs before they are read.
            var solver = new PNSSolver();
            return (solver.ComputeCheckmate(side, kyokumen, limit, 0, true), solver.GetAttackTe(), solver.GetDefenseTe());
        };
        // Without a book manager the result is empty rather than null.
        BoardHooks.OpeningBook = static (kyokumen, side, turn) => AIFactory.Instance.bookManager?.GetOpeningBook(kyokumen, side, turn) ?? [];
        StoreHooks.OpeningBook = static book => OpeningBookManager.bookDbDictionary = book;
        AiHooks.IsNormalGame = static () => GameControllerBase.IsNormalGame;
        AiHooks.TeaiConfig = static () => Kyokumen.TeaiConfig;
        // False also while there is no move controller.
        AiHooks.TumeshogiMode = static () => GameMoveController.Instance is { TumeshogiMode: true };
    }

    public IComputerPlayer Create(PlayerType type, int side, IAiScreen board)
    {
        // The factory is shared, so it must be given this board before it creates the player.
        AIFactory.Instance.gameControllerBase = board;
        var ai = AIFactory.Instance.Create(type, side);
        // Only the engine gets the wrapper that is also an IEnginePlayer; a board can tell by that
        // type whether the extra calls exist.
        return ai is DozuziZivoAI engine ? new EnginePlayer(engine) : new Player(ai);
    }

    private class Player(AIBase ai) : IComputerPlayer
    {
        public GameProgram.Te bestTe => ai.bestTe;
        public void InitializeBestTe() => ai.InitializeBestTe();
        public void Think(Kyokumen kyokumen) => ai.Think(kyokumen);
        public int GetProgressRate() => ai.GetProgressRate();
    }

    private sealed class EnginePlayer(DozuziZivoAI engine) : Player(engine), IEnginePlayer
    {
        private readonly DozuziZivoAI _engine = engine;

        public bool IsThinking() => _engine.IsThinking();
        public int? TryGetSituation(bool runableThink) => _engine.TryGetSituation(runableThink);
    }

    private sealed class EngineGame : IEngineGame
    {
        public bool m_fIsThinking => MLayer.Instance.m_fIsThinking;
        public void SS_Init() => MLayer.Instance.SS_Init();
        public bool AddMove(GameProgram.Te te) => MLayer.Instance.AddMove(te);
        public void SS_Mata(int counter, bool keepSituation) => MLayer.Instance.SS_Mata(counter, keepSituation);
    }
}
