namespace Shogi.Engines.Core;

/// <summary>One engine of the assistant: a game that its caller builds up move by move, and searches on several threads.</summary>
internal sealed class AssistantEngine(AssistantSettings settings)
{
    /// <summary>Leaves room for a search behind the last move.</summary>
    public const int LongestGame = Position.StackSize - 160;

    private const int TopLevel = 20;

    private readonly TranspositionTable _table = new((long)settings.TableMegabytes << 20);
    private readonly List<Searcher> _searchers = [];
    private volatile StopSignal _signal = new();
    private ulong _searches;

    public Position Position { get; } = new();

    public Book? Book { get; set; }

    public bool UseBook { get; set; }

    public void Set(string sfen) => Notation.TrySet(Position, sfen);

    public void Stop() => _signal.Stop();

    public int Search(int depth, int milliseconds, int level)
    {
        var signal = new StopSignal();
        _signal = signal;
        var random = new Rng(Position.Key + _searches++);
        var known = UseBook ? Book?.Choose(Position, ref random) ?? Move.None : Move.None;
        if (known != Move.None) return known;

        level = Math.Clamp(level, 1, TopLevel);
        var (longest, settled) = settings.TimeFor(Math.Max(1, milliseconds));
        var limits = new SearchLimits
        {
            Milliseconds = longest,
            SettledMilliseconds = settled,
            DecidedScore = settings.DecidedScore,
            Depth = depth > 0 ? depth : Searcher.MaxDepth,
            // Every level sees about half as much again as the one below; the highest is bound by time alone.
            MateNodes = level * level * 100,
            Nodes = level == TopLevel ? long.MaxValue : (long)(300 * Math.Pow(1.6, level - 1)),
        };
        var threads = level == TopLevel ? settings.Threads : 1;
        while (_searchers.Count < threads) _searchers.Add(new Searcher(Weights.NewEvaluator(), _table));
        return new SearchTeam(_searchers[..threads]).Search(Position, limits, signal);
    }
}
