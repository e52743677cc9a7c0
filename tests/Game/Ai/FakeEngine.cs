/*
 * Takes the place of the engine library in tests, without searching anything. Tests script its
 * replies through delegates, and the calls leave boards, counters and start positions to compare.
 * A search blocks in FindMove until Done is set, and GetMoves then hands out the answer.
 */
using Shogi.Engines;

namespace Shogi.Game.Tests.AI;

/// <summary>Answers what it is told and keeps what it hears.</summary>
internal sealed class FakeEngine : IShogiEngineLibrary
{
    /// <summary>
    /// Number of searches waiting in FindMove, changed with Interlocked because another thread may
    /// ask SS_IsThinking.
    /// </summary>
    private int _thinking;

    /// <summary>The answer to a search: source, target, promotion, moving kind, captured kind, property.</summary>
    public Func<short[]> Answer { get; set; } = () => new short[6];

    /// <summary>
    /// Runs anew for each evaluation, so a test can make it wait, throw or change its value.
    /// </summary>
    public Func<int> Situation { get; set; } = () => 100;

    /// <summary>A search lasts until this is set; stopping sets it too.</summary>
    public ManualResetEventSlim Done { get; } = new(true);

    public short[] Board { get; private set; } = [];
    public byte[] UpHand { get; private set; } = [];
    public byte[] DownHand { get; private set; } = [];
    public int Count { get; private set; }
    public int Level { get; private set; }
    public int Searches { get; private set; }
    public int Evaluations { get; private set; }
    public Func<int> Repeats { get; set; } = () => 0;
    public List<(int Count, int Side)> Starts { get; } = [];

    public nint ConstructEngine() => 1;

    public void DeleteEngine(nint engine) => Done.Set();

    public void SetJongJokData(nint engine, byte[] data, int length)
    {
    }

    public void SetJosekiMode(nint engine, int mode)
    {
    }

    public void SetKifuMove(nint engine, int index, byte[] move)
    {
    }

    /// <summary>
    /// Copies the arrays, so later changes by the caller don't show. Repeats comes last, so the
    /// copies are kept even if it throws.
    /// </summary>
    public int AddMoveToKifu(nint engine, short[] move, int count, short[] board, byte[] upHand, byte[] downHand, int mode)
    {
        (Board, UpHand, DownHand, Count) = ([.. board], [.. upHand], [.. downHand], count);
        return Repeats();
    }

    public void SetComLevel(nint engine, int level) => Level = level;

    public void UpdateBoard(nint engine, short[] board, byte[] upHand, byte[] downHand, int count, int reserved1, int reserved2, int startSide) =>
        Starts.Add((count, startSide));

    public int GetSituation(nint engine, int level, int side)
    {
        Evaluations++;
        return Situation();
    }

    public int FindMove(nint engine, int side)
    {
        Searches++;
        Interlocked.Increment(ref _thinking);
        // Returns at once while Done is set, and after 20 seconds at the latest, so a search can't
        // hang the run.
        Done.Wait(TimeSpan.FromSeconds(20));
        Interlocked.Decrement(ref _thinking);
        return 1;
    }

    public int GetMoves(nint engine, short[] move, int[] result, int side)
    {
        // CopyTo throws if the answer is longer than the caller's array.
        Answer().CopyTo(move, 0);
        return 1;
    }

    public int GetEngineThinkProgress(nint engine) => 50;

    public int SS_IsThinking(nint engine) => _thinking;

    public void StopThink(nint engine) => Done.Set();
}
