/*
 * Answers what the best moves of a position are, from memory if it can and by search if it must.
 * The constructor loads earlier results from the log, and each new search is added both to the
 * dictionary and to the log. Several threads may ask at once, so the dictionary is concurrent, the
 * searchers are one to a thread and writing is locked.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Shogi.Engines.Core;

namespace Shogi.Tools.Books;

/// <summary>Searches positions and keeps what it found in a file, so that a stopped run goes on where it was.</summary>
internal sealed class Analyst : IDisposable
{
    private const int Threads = 3;
    private const int Lines = 4;

    private readonly ConcurrentDictionary<string, (int Move, int Score)[]> _known = new();
    private readonly ThreadLocal<Searcher> _searchers = new(() => new Searcher(Weights.NewEvaluator(), new TranspositionTable(8 << 20)));
    private readonly StreamWriter _log;
    private readonly int _nodes;

    public Analyst(string path, int nodes)
    {
        _nodes = nodes;
        if (File.Exists(path))
        {
            // A line is the position's key, then move:score fields parted by tabs; a later line
            // for the same key replaces the earlier. Reading ends before the file is opened for
            // appending.
            foreach (var line in File.ReadLines(path))
            {
                var fields = line.Split('\t');
                _known[fields[0]] = [.. fields.Skip(1).Select(field => field.Split(':'))
                    .Select(pair => (Notation.ParseMove(pair[0]), int.Parse(pair[1], CultureInfo.InvariantCulture)))];
            }
        }

        // Flushing at every write keeps finished searches when the run is stopped.
        _log = new StreamWriter(path, append: true) { AutoFlush = true };
    }

    public void Dispose()
    {
        _log.Dispose();
        _searchers.Dispose();
    }

    /// <summary>The best moves with their scores, the best first.</summary>
    public (int Move, int Score)[] Analyse(Position position)
    {
        var key = BookNode.KeyOf(position);
        // A stored result is used whatever node count it was searched with, as the log does not
        // record it.
        if (_known.TryGetValue(key, out var found)) return found;
        Pause.WhileMeasuring();
        var searcher = _searchers.Value!;
        searcher.Prepare(_nodes);
        var moves = searcher.Search(position, new SearchLimits { Nodes = _nodes, Lines = Lines }, new StopSignal());
        // Unscored moves are dropped after the cut, so fewer than four may remain.
        found = [.. moves.Take(Lines).Where(move => move.Score != Score.None).Select(move => (move.Move, move.Score))];
        _known[key] = found;
        lock (_log)
        {
            _log.WriteLine(key + string.Concat(found.Select(move => FormattableString.Invariant($"\t{Notation.MoveText(move.Move)}:{move.Score}"))));
        }

        return found;
    }

    /// <summary>
    /// The results are not returned but stay in the dictionary, where later calls to Analyse find
    /// them without searching.
    /// </summary>
    public void AnalyseAll(IEnumerable<BookNode> nodes) =>
        Parallel.ForEach(nodes, new ParallelOptions { MaxDegreeOfParallelism = Threads }, node => Analyse(node.NewPosition()));
}
