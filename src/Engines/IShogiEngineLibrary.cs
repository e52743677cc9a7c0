namespace Shogi.Engines;

/// <summary>
/// The entry points of the engine that plays the upper computer levels, gives hints and evaluates positions.
/// They are shaped like a plain C library: a handle first, arrays passed without copy, a 32-bit integer for a truth value.
///
/// Boards are 16 x 16: index 16 x rank + (10 - file), a wall of 255 around ranks and files 1 to 9, pieces 1 to 15
/// for the down player and 128 more for the up player. Hands hold the counts of the unpromoted kinds 1 to 7.
/// Side 0 is the down player, side 1 the up player.
/// </summary>
public interface IShogiEngineLibrary
{
    /// <summary>Makes an engine and gives its handle, never 0.</summary>
    nint ConstructEngine();

    /// <summary>Frees an engine. A search that still runs on it ends at once without a move.</summary>
    void DeleteEngine(nint engine);

    /// <summary>Loads the opening file. Handing it over also marks the start of a new game.</summary>
    void SetJongJokData(nint engine, byte[] data, int length);

    /// <summary>Opening book on (1) or off (0).</summary>
    void SetJosekiMode(nint engine, int mode);

    /// <summary>Stores move <paramref name="index"/> (from 0) of the record: low bytes of source, target, promote flag,
    /// moving kind and captured kind.</summary>
    void SetKifuMove(nint engine, int index, byte[] move);

    /// <summary>Tells the engine of a move (six 16-bit fields), the number of moves and the position after it.
    /// Gives 1 when that position occurs for the fourth time in this game, else 0.</summary>
    int AddMoveToKifu(nint engine, short[] move, int count, short[] board, byte[] upHand, byte[] downHand, int mode);

    /// <summary>Strength of the next search, 1 to 10.</summary>
    void SetComLevel(nint engine, int level);

    /// <summary>Sets the position: the start position and the first <paramref name="count"/> moves of the record.
    /// A search that still runs on the position before ends without a move.</summary>
    void UpdateBoard(nint engine, short[] board, byte[] upHand, byte[] downHand, int count, int reserved1, int reserved2, int startSide);

    /// <summary>Evaluates the position for <paramref name="side"/> to move: a pawn is about 100, a mate about 10,000.</summary>
    /// <param name="level">Below 4 it takes a quarter of the time, for those who go through a whole game.</param>
    int GetSituation(nint engine, int level, int side);

    /// <summary>Searches the position for <paramref name="side"/> to move and returns when done.</summary>
    int FindMove(nint engine, int side);

    /// <summary>Writes the best move of the last search into <paramref name="move"/> (six fields, all zero for none)
    /// and its result code into element 0 of <paramref name="result"/>.</summary>
    int GetMoves(nint engine, short[] move, int[] result, int side);

    /// <summary>Progress of the running search, 0 to 100.</summary>
    int GetEngineThinkProgress(nint engine);

    /// <summary>Non-zero while a search or an evaluation runs.</summary>
    int SS_IsThinking(nint engine);

    /// <summary>Makes a running search return soon; it then has no move. May be called from any thread.</summary>
    void StopThink(nint engine);
}
