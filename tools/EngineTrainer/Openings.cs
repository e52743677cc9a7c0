using Shogi.Engines.Core;

namespace EngineTrainer;

/// <summary>Varied starts of games.</summary>
internal static class Openings
{
    /// <summary>The start position after some quiet random moves that lose nothing at once.</summary>
    public static unsafe Position Random(Rng random, int plies = 8)
    {
        var moves = stackalloc int[Position.MaxMoves];
        while (true)
        {
            var position = new Position();
            for (var ply = 0; ply < plies; ply++)
            {
                var count = position.Generate<SensibleMoves>(moves);
                for (var attempt = 0; attempt < 50; attempt++)
                {
                    var move = moves[random.Below(count)];
                    if (!position.ExchangeGains(move, 0)) continue;
                    position.Do(move);
                    break;
                }
            }

            // Nothing may hang at the end: the side to move must not win a piece by a plain capture.
            var tactics = position.Generate<Tactics>(moves);
            var hangs = false;
            for (var i = 0; i < tactics; i++) hangs |= position.ExchangeGains(moves[i], 150);
            if (!hangs && !position.InCheck) return position;
        }
    }
}
