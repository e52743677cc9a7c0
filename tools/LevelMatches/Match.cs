/*
 * Plays one game between two computer players and stands in for the screen that they work with.
 * Play picks a random move or gets one from Ask, checks it, then carries it to the board, MLayer
 * and the log before the game is judged. Ask steps the app frame by frame until the player has
 * finished, and takes the times. The board and log belong to one game, so each game needs a new
 * Match.
 */
using System.Diagnostics;
using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Tools.LevelMatches;

/// <summary>One game between two computer players from a short random opening.</summary>
internal sealed class Match(App app, Random random) : IAiScreen
{
    private const int RandomMoves = 4;
    /// <summary>
    /// A game that gets this many plies without a verdict counts as a draw.
    /// </summary>
    private const int LongestGame = 400;

    private readonly List<GameProgram.Te> _log = [];
    private readonly GameProgram _game = new();

    public int Plies => _log.Count;

    public double SlowestMove { get; private set; }

    /// <summary>The longest that the main thread was busy with one frame, in milliseconds.</summary>
    public double LongestFrame { get; private set; }

    public int GetFullGameTurn() => _log.Count;

    public IReadOnlyList<GameProgram.Te> GetMoveLog() => _log;

    /// <summary>Returns the losing side, -1 for a draw.</summary>
    public int Play(PlayerType first, PlayerType second)
    {
        // The factory and MLayer are shared instances, so each match must put itself in before it
        // creates its players, and two matches can't run at once.
        var factory = AIFactory.Instance;
        factory.gameControllerBase = this;
        MLayer.Instance.SS_Init();
        AIBase[] players = [factory.Create(first, 0), factory.Create(second, 1)];
        try
        {
            while (_log.Count < LongestGame)
            {
                var side = _game.gameSengo;
                var moves = _game.kyokumen.LegalMoves(side);
                // Whoever has no legal move loses, which in shogi covers more than checkmate.
                if (moves.Length == 0) return side;
                // The first four plies, two for each side, come from the given Random, so an equal
                // seed repeats the opening.
                var te = _log.Count < RandomMoves ? moves[random.Next(moves.Length)] : Ask(players[side]);
                if (!moves.Contains(te)) throw new InvalidOperationException($"{players[side]} played {te}, which is no legal move");
                _game.kyokumen.Move(side, ref te);
                MLayer.Instance.AddMove(te);
                _log.Add(te);
                _game.gameSengo = 1 - side;
                // Null lets the game go on; a verdict without a loser becomes -1, a draw.
                if (_game.Judge(side, _log.Count) is { } verdict) return verdict.Loser ?? -1;
            }
            return -1;
        }
        finally
        {
            foreach (var player in players) player.Node.Destroy();
        }
    }

    private GameProgram.Te Ask(AIBase player)
    {
        var watch = Stopwatch.StartNew();
        player.InitializeBestTe();
        player.Think(_game.kyokumen);
        while (player.GetProgressRate() < 100)
        {
            var frame = Stopwatch.StartNew();
            app.Step(1 / 60.0);
            LongestFrame = Math.Max(LongestFrame, frame.Elapsed.TotalMilliseconds);
            // While background work is running, the short sleep leaves it the processor; otherwise
            // the next frame follows at once.
            if (!app.Background.Idle) Thread.Sleep(1);
        }
        SlowestMove = Math.Max(SlowestMove, watch.Elapsed.TotalSeconds);
        return player.bestTe;
    }
}
