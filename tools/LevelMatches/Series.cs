/*
 * Plays one level against another and keeps the totals, which ToString prints as a row under Head.
 * PlayUpTo takes a total, not a number of further games, so a later call with a higher number
 * extends the series. The count of games so far also sets the opening and the side.
 */
using System.Globalization;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Tools.LevelMatches;

/// <summary>Games of one level against another, each opening once with each side, and their count.</summary>
internal sealed class Series(App app, int level, int against, int seed)
{
    public const string Head = "level | against | games | won | lost | drawn | score | moves a game | slowest move, s | longest frame, ms";

    private int _won, _lost, _drawn, _plies;
    private double _slowest, _frame;

    /// <summary>The first level's share of the points; a draw counts half.</summary>
    public double Score => (_won + _drawn / 2.0) / Games;

    private int Games => _won + _lost + _drawn;

    public void PlayUpTo(int games)
    {
        while (Games < games)
        {
            Pause.WhileMeasuring();
            // Whole division gives both games of a pair the same opening: with seed 1, games 0 and
            // 1 use 1000, games 2 and 3 use 1001.
            var match = new Match(app, new Random(seed * 1000 + Games / 2));
            // The first level moves first in even games, so its side equals the loser's number
            // when it lost.
            var side = Games % 2;
            var loser = side == 0 ? match.Play((PlayerType)level, (PlayerType)against) : match.Play((PlayerType)against, (PlayerType)level);
            if (loser < 0) _drawn++;
            else if (loser == side) _lost++;
            else _won++;
            _plies += match.Plies;
            _slowest = Math.Max(_slowest, match.SlowestMove);
            _frame = Math.Max(_frame, match.LongestFrame);
        }
    }

    /// <summary>
    /// At least one game must have been played, because the whole division by Games throws on zero.
    /// </summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{level} | {against} | {Games} | {_won} | {_lost} | {_drawn} | {100 * Score:0.0} % | {_plies / Games} | {_slowest:0.0} | {_frame:0.0}");
}
