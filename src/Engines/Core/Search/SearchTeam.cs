namespace Shogi.Engines.Core;

/// <summary>Several threads search one position and help each other through their common table.</summary>
internal sealed class SearchTeam(IReadOnlyList<Searcher> searchers)
{
    /// <summary>The best move, or <see cref="Move.None"/> when there is none. All threads have ended when it returns.</summary>
    public int Search(Position position, SearchLimits limits, StopSignal signal)
    {
        // The helpers stop with the first searcher, but its caller's signal must not be used up by that.
        var helpersEnd = new StopSignal();
        var results = new RootMove[searchers.Count][];
        var helpers = new Task[searchers.Count - 1];
        var helping = limits with { Milliseconds = int.MaxValue, SettledMilliseconds = int.MaxValue, Nodes = long.MaxValue };
        for (var i = 0; i < helpers.Length; i++)
        {
            var helper = i + 1;
            // A thread of its own, whose failure reaches the caller instead of ending the process.
            helpers[i] = Task.Factory.StartNew(
                () => results[helper] = searchers[helper].Search(position, helping, helpersEnd, 1 + (helper & 1)),
                CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        }

        try
        {
            results[0] = searchers[0].Search(position, limits, signal);
        }
        finally
        {
            helpersEnd.Stop();
            Task.WaitAll(helpers);
        }

        var best = 0;
        for (var i = 1; i < results.Length; i++)
        {
            if (results[i] is not { Length: > 0 }) continue;
            if (searchers[i].FinishedDepth > searchers[best].FinishedDepth && results[i][0].Score >= results[best][0].Score) best = i;
        }

        return results[best].Length == 0 ? Move.None : results[best][0].Move;
    }
}
