/*
 * Stops running searches of two engines after short random waits, and measures how long they take
 * to end and what threads and memory remain. Round alternates between the engines, and Stop runs
 * one search on its own thread, interrupts it and notes the delay. The first round only warms up,
 * so that the baseline from Left already includes what the engines set up once. The result is the
 * number of stale and illegal moves, 0 when there were none.
 */
using System.Diagnostics;
using Shogi.Engines;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Starts and stops searches of both engines at random moments and reports what is left behind.</summary>
internal static class Cancellation
{
    public static int Run(int searches)
    {
        // A fixed seed repeats the same series of waits in each run.
        var random = new Random(1);
        var levels = new ShogiEngineLibrary(1);
        var assistant = new VeskaronShogiLibrary();
        assistant.shogi_set_threads(2);
        var engine = levels.ConstructEngine();
        var helper = assistant.shogi_create();
        var (board, up, down) = Start();
        var latencies = new List<double>();
        int stale = 0, illegal = 0;
        Round(50);
        latencies.Clear();
        var (threads, memory) = Left();
        Round(searches);
        var (threadsAfter, memoryAfter) = Left();
        // The middle, 99 % and longest values are picked by index, so the list must be sorted and
        // hold at least one entry: of 200, they are entries 100, 198 and 199.
        latencies.Sort();
        Console.WriteLine(FormattableString.Invariant(
            $"{searches} searches: {stale} stale moves, {illegal} illegal moves, ended after {latencies[latencies.Count / 2]:F1} ms (middle), {latencies[(int)(latencies.Count * 0.99)]:F1} ms (99 %), {latencies[^1]:F1} ms (longest)"));
        Console.WriteLine($"threads {threads} before, {threadsAfter} after; memory {memory} MB before, {memoryAfter} MB after");
        return stale + illegal;

        void Round(int count)
        {
            for (var n = 0; n < count; n++)
            {
                Pause.WhileMeasuring();
                var move = new short[6];
                if (n % 2 == 0)
                {
                    levels.SetComLevel(engine, 10);
                    levels.UpdateBoard(engine, board, up, down, 0, 0, 0, 0);
                    Stop(() => levels.FindMove(engine, 0), () => levels.SS_IsThinking(engine) != 0, () => levels.StopThink(engine));
                    levels.GetMoves(engine, move, new int[2], 0);
                    // After a stopped search this entry must be 0; anything else is counted as a
                    // stale move.
                    if (move[1] != 0) stale++;
                }
                else
                {
                    string? best = null;
                    // The move is played on the helper's board below, so the board is set back
                    // before each search.
                    assistant.shogi_set_startpos(helper);
                    // This engine is not asked whether it has begun, so the stop may come too
                    // early and Stop has to repeat it.
                    Stop(() => best = assistant.shogi_search(helper, 0, 5000, 20), () => true, () => assistant.shogi_stop_search(helper));
                    if (best == null || assistant.shogi_do_move(helper, best) != 0) illegal++;
                }
            }
        }

        void Stop(Action search, Func<bool> started, Action stop)
        {
            var thread = new Thread(() => search());
            thread.Start();
            while (!started()) Thread.Yield();
            // Waits 1 to 11 ms, as the upper bound is exclusive.
            Thread.Sleep(random.Next(1, 12));
            var watch = Stopwatch.StartNew();
            stop();
            // A stop that came before the search had begun says nothing; ask again, as callers do.
            while (!thread.Join(50)) stop();
            latencies.Add(watch.Elapsed.TotalMilliseconds);
        }
    }

    private static (int Threads, long Megabytes) Left()
    {
        // Gives ending threads half a second to go before they are counted; the memory is the
        // managed heap after a forced collection, in units of 2^20 bytes.
        Thread.Sleep(500);
        var memory = GC.GetTotalMemory(true) >> 20;
        using var process = Process.GetCurrentProcess();
        return (process.Threads.Count, memory);
    }

    private static (short[] Board, byte[] Up, byte[] Down) Start()
    {
        // A square's index is 16 * row + column, both from 1 to 9, and one side's pieces carry an
        // added 128: the 8 in the middle of the back row is 136 at 0x15 and 8 at 0x95.
        var board = new short[256];
        short[] back = [2, 3, 4, 5, 8, 5, 4, 3, 2];
        for (var column = 1; column <= 9; column++)
        {
            board[0x10 + column] = (short)(back[column - 1] + 128);
            board[0x30 + column] = 129;
            board[0x70 + column] = 1;
            board[0x90 + column] = back[column - 1];
        }

        (board[0x22], board[0x28], board[0x82], board[0x88]) = (135, 134, 6, 7);
        return (board, new byte[8], new byte[8]);
    }
}
