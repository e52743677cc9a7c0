/*
 * Lets tests decide what computer players and the engine do. Create hands out players that share
 * this object's Answer, Random and Value, so a change here reaches those already playing. The
 * board reports its moves through the engine's methods, and Moves then shows whether both agree.
 */
using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Tests.Board;

/// <summary>Computer players that answer at once, and an engine that can be kept busy.</summary>
internal sealed class FakePlayers(int seed = 7) : IComputerPlayers, IEngineGame
{
    /// <summary>
    /// No list has -1 moves, so no value is known until a first evaluation.
    /// </summary>
    private int _evaluated = -1;

    /// <summary>What a player answers; without it any legal move.</summary>
    public Func<Kyokumen, int, GameProgram.Te>? Answer { get; set; }

    public Random Random { get; } = new(seed);

    /// <summary>Moves the engine knows.</summary>
    public List<GameProgram.Te> Moves { get; } = [];

    public bool m_fIsThinking { get; set; }

    /// <summary>Of the position now, for the side to move.</summary>
    public int Value { get; set; }

    IEngineGame IComputerPlayers.Engine => this;

    public IComputerPlayer Create(PlayerType type, int side, IAiScreen board) => type >= PlayerType.Cpu8 ? new Engine(this, side) : new Player(this, side);

    public void SS_Init() => Moves.Clear();

    public bool AddMove(GameProgram.Te te)
    {
        m_fIsThinking = false;
        Moves.Add(te);
        return true;
    }

    public void SS_Mata(int counter, bool keepSituation)
    {
        m_fIsThinking = false;
        // Throws if more moves are taken back than are known.
        Moves.RemoveRange(Moves.Count - counter, counter);
    }

    private class Player(FakePlayers all, int side) : IComputerPlayer
    {
        protected FakePlayers All => all;

        public GameProgram.Te bestTe { get; private set; }

        public void InitializeBestTe() => bestTe = default;

        public void Think(Kyokumen kyokumen)
        {
            var legal = kyokumen.LegalMoves(side);
            // Without an Answer a position needs at least one legal move, or the index fails.
            bestTe = all.Answer?.Invoke(kyokumen, side) ?? legal[all.Random.Next(legal.Length)];
        }

        public int GetProgressRate() => all.m_fIsThinking ? 50 : 100;
    }

    private sealed class Engine(FakePlayers all, int side) : Player(all, side), IEnginePlayer
    {
        public bool IsThinking() => All.m_fIsThinking;

        public int? TryGetSituation(bool runableThink)
        {
            if (All.m_fIsThinking) return null;
            // A value holds for its number of moves: evaluated at 4, it is null at 5 until asked
            // with runableThink.
            if (runableThink) All._evaluated = All.Moves.Count;
            return All._evaluated == All.Moves.Count ? All.Value : null;
        }
    }
}
