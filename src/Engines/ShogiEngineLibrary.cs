/*
 * Maps integer handles to entries, each holding a LevelEngine, the record of its game and its
 * opening book. Calls look up the handle first and do nothing, or give a neutral value, when it is
 * unknown. A turn runs through SetKifuMove, which fills the record, UpdateBoard, which replays it
 * into a position, FindMove, which searches, and GetMoves, which translates the answer into the
 * caller's piece and square codes.
 */
using System.Collections.Concurrent;
using Shogi.Engines.Core;

namespace Shogi.Engines;

/// <summary>The engine of the graded levels behind its library-shaped entry points.</summary>
public sealed class ShogiEngineLibrary : IShogiEngineLibrary
{
    private const int DropSource = 255;
    private const int Up = 128;

    private readonly ConcurrentDictionary<nint, Entry> _engines = new();
    private readonly ulong? _seed;
    private int _last;

    public ShogiEngineLibrary()
    {
    }

    /// <summary>With a seed the same games lead to the same moves.</summary>
    public ShogiEngineLibrary(int seed) => _seed = (ulong)seed;

    /// <summary>The one that the game uses.</summary>
    public static ShogiEngineLibrary Instance { get; } = new();

    public nint ConstructEngine()
    {
        // The atomic increment gives threads that construct at the same time different handles,
        // beginning with 1.
        nint handle = Interlocked.Increment(ref _last);
        _engines[handle] = new Entry(new LevelEngine(_seed ?? (ulong)Random.Shared.NextInt64()));
        return handle;
    }

    public void DeleteEngine(nint engine)
    {
        // Removed first, so that later calls with this handle find nothing; the null position then
        // ends a running search.
        if (_engines.TryRemove(engine, out var entry)) entry.Engine.SetPosition(null);
    }

    public void SetJongJokData(nint engine, byte[] data, int length)
    {
        if (!_engines.TryGetValue(engine, out var entry)) return;
        // Runs even when the book data is unchanged, since the call itself marks a new game.
        entry.Engine.NewGame();
        // A length outside the array is brought into it: -1 reads nothing, 500 of 300 bytes reads
        // 300.
        entry.LoadBook(data.AsSpan(0, Math.Clamp(length, 0, data.Length)));
    }

    public void SetJosekiMode(nint engine, int mode)
    {
        if (_engines.TryGetValue(engine, out var entry)) entry.UseBook(mode != 0);
    }

    public void SetKifuMove(nint engine, int index, byte[] move)
    {
        if (_engines.TryGetValue(engine, out var entry)) entry.Record.Set(index, move);
    }

    public int AddMoveToKifu(nint engine, short[] move, int count, short[] board, byte[] upHand, byte[] downHand, int mode) =>
        _engines.TryGetValue(engine, out var entry) && entry.Record.Occurs(move, count, board, upHand, downHand) >= 4 ? 1 : 0;

    public void SetComLevel(nint engine, int level)
    {
        if (_engines.TryGetValue(engine, out var entry)) entry.Engine.Level = level;
    }

    public void UpdateBoard(nint engine, short[] board, byte[] upHand, byte[] downHand, int count, int reserved1, int reserved2, int startSide)
    {
        // Replay draws on the moves stored by SetKifuMove, so those up to count must be set before
        // this call.
        if (_engines.TryGetValue(engine, out var entry)) entry.Engine.SetPosition(entry.Record.Replay(board, upHand, downHand, count, startSide));
    }

    public int GetSituation(nint engine, int level, int side) =>
        _engines.TryGetValue(engine, out var entry) ? entry.Engine.Evaluate(side & 1, quick: level < 4) : 0;

    public int FindMove(nint engine, int side)
    {
        if (!_engines.TryGetValue(engine, out var entry)) return 0;
        // Blocks until the search ends. The answer stays in the engine, where GetMoves picks it
        // up.
        entry.Engine.FindMove(side & 1);
        return entry.Engine.Answer.Move != Move.None ? 1 : 0;
    }

    public int GetMoves(nint engine, short[] move, int[] result, int side)
    {
        // Cleared before the lookup, so an unknown handle or a missing move leaves zeros and not
        // the last answer. The array needs at least six elements.
        Array.Clear(move, 0, 6);
        result[0] = 0;
        if (!_engines.TryGetValue(engine, out var entry)) return 0;
        var answer = entry.Engine.Answer;
        if (answer.Move == Move.None) return 0;
        move[0] = Move.IsDrop(answer.Move) ? (short)DropSource : GameRecord.ToBoard(Move.From(answer.Move));
        move[1] = GameRecord.ToBoard(Move.To(answer.Move));
        move[2] = (short)(Move.IsPromotion(answer.Move) ? Kind.Promoted : 0);
        move[3] = ToPiece(answer.Piece);
        move[4] = ToPiece(answer.Captured);
        // Mate is tested before check, so a mating move gives 2 even if it also checks.
        result[0] = answer.Mates ? 2 : answer.Checks ? 1 : 0;
        return 1;
    }

    public int GetEngineThinkProgress(nint engine) => _engines.TryGetValue(engine, out var entry) ? entry.Engine.Progress : 100;

    public int SS_IsThinking(nint engine) => _engines.TryGetValue(engine, out var entry) && entry.Engine.IsThinking ? 1 : 0;

    public void StopThink(nint engine)
    {
        if (_engines.TryGetValue(engine, out var entry)) entry.Engine.Stop();
    }

    /// <summary>
    /// Moves the core's white pieces to the caller's range: Kind.White + 1 becomes 129. Lower codes
    /// pass unchanged.
    /// </summary>
    private static short ToPiece(int piece) => (short)(piece >= Kind.White ? piece - Kind.White + Up : piece);

    private sealed class Entry(LevelEngine engine)
    {
        private byte[] _data = [];
        private Lazy<Book?>? _book;
        private bool _useBook;

        public LevelEngine Engine => engine;

        public GameRecord Record { get; } = new();

        public void LoadBook(ReadOnlySpan<byte> data)
        {
            // The same file comes with every new game.
            if (!data.SequenceEqual(_data))
            {
                // The copy keeps the book independent of the caller's array. Parsing waits until
                // the Lazy is first read, and the local variable ties it to these bytes even if
                // _data is replaced before then.
                var bytes = _data = data.ToArray();
                _book = new Lazy<Book?>(() => Book.Read(new StreamReader(new MemoryStream(bytes))));
            }

            // Hands the engine the new book if the mode is on; without this it would keep the
            // earlier one.
            UseBook(_useBook);
        }

        public void UseBook(bool use)
        {
            _useBook = use;
            // The flag is kept even while no book is loaded, so turning the book on first and
            // loading it later also works.
            engine.Book = use ? _book : null;
        }
    }
}
