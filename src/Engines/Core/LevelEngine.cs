namespace Shogi.Engines.Core;

/// <summary>
/// One engine of the graded levels. A search works on a position that nobody changes any more, and a new position
/// ends it: a move that is handed out always belongs to the position that was set last.
/// </summary>
internal sealed class LevelEngine(ulong seed)
{
    private const int EvaluationNodes = 30000, QuickEvaluationNodes = 8000;
    private const int EvaluationMilliseconds = 150;

    private readonly Lock _gate = new();
    private readonly Lock _searching = new();

    // Made by the first search, on its thread: weights take a moment to unfold. Evaluations have a searcher of their own,
    // so that the moves of a game do not depend on who looked at the gauge.
    private readonly Lazy<Searcher> _searcher = new(static () => new Searcher(Weights.NewEvaluator(), new TranspositionTable(16 << 20)));
    private readonly Lazy<Searcher> _judge = new(static () => new Searcher(Weights.NewEvaluator(), new TranspositionTable(2 << 20)));

    private Position? _position;
    private volatile StopSignal? _running;
    private Answer _answer = Answer.None;
    private ulong _game;
    private (ulong Game, int Level) _searched;

    /// <summary>Read when it is first needed.</summary>
    public Lazy<Book?>? Book { get; set; }

    public int Level { get; set; } = 10;

    public bool IsThinking => _running != null;

    public int Progress => !IsThinking ? 100 : _searcher.IsValueCreated ? _searcher.Value.Progress : 0;

    /// <summary>What the last search found for the position that is set now.</summary>
    public Answer Answer
    {
        get
        {
            lock (_gate) return _answer;
        }
    }

    /// <summary>Lets the choices among equal moves fall differently from now on.</summary>
    public void NewGame() => _game++;

    /// <summary>Sets the position, which must not change afterwards; none when there is no playable one.</summary>
    public void SetPosition(Position? position)
    {
        lock (_gate)
        {
            _running?.Stop();
            _position = position;
            _answer = Answer.None;
        }
    }

    public void Stop()
    {
        lock (_gate) _running?.Stop();
    }

    public void FindMove(int side) => Run(side, (position, signal) =>
    {
        lock (_gate) _answer = Answer.None;
        var random = new Rng(seed ^ (_game * 0x9E3779B97F4A7C15) ^ position.Key);
        var known = Book?.Value?.Choose(position, ref random) ?? Move.None;
        if (known != Move.None) return (new Answer(position, known), 0);

        // A weak level must not play on what a strong one saw for a hint.
        var asked = (_game, Level);
        if (_searched != asked) _searcher.Value.Prepare();
        _searched = asked;
        var move = Core.Level.Of(asked.Level).Think(_searcher.Value, position, signal, ref random);
        return (move == Move.None ? Answer.None : new Answer(position, move), 0);
    });

    /// <summary>Evaluates the position for a side on the scale that callers know.</summary>
    public int Evaluate(int side, bool quick) => Run(side, (position, signal) =>
    {
        var nodes = quick ? QuickEvaluationNodes : EvaluationNodes;
        _judge.Value.Prepare(nodes);
        var limits = new SearchLimits { Nodes = nodes, MateNodes = nodes / 4, Milliseconds = EvaluationMilliseconds };
        var moves = _judge.Value.Search(position, limits, signal);
        return (null, Score.ToPublic(moves.Length == 0 ? -Score.Mate : moves[0].Score));
    });

    private int Run(int side, Func<Position, StopSignal, (Answer? Answer, int Value)> work)
    {
        var signal = new StopSignal();
        Position? position;
        lock (_gate)
        {
            _running?.Stop();
            _running = signal;
            position = _position;
        }

        try
        {
            lock (_searching)
            {
                var turned = position?.WithSide(side);
                if (turned == null) return 0;
                var (answer, value) = work(turned, signal);
                lock (_gate)
                {
                    if (answer != null && !signal.Stopped && ReferenceEquals(position, _position)) _answer = answer;
                }

                return value;
            }
        }
        finally
        {
            lock (_gate)
            {
                if (_running == signal) _running = null;
            }
        }
    }
}
