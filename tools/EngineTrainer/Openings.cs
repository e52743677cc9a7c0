using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Varied starts of games.</summary>
internal static class Openings
{
    private const string Source = "tools/Books/openings.txt";

    private static readonly Lazy<int[][]> Lines = new(() => [.. File.ReadLines(Source)
        .Where(line => line.Length > 0 && line[0] != '#')
        .Select(line => line[(line.IndexOf(':') + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => Notation.ParseMove(word)).ToArray())]);

    /// <summary>A position that people reach: somewhere on a line of the opening books, with some stray moves after it when allowed.</summary>
    public static unsafe Position Known(ref Rng random, int mostStrays = 2)
    {
        var line = Lines.Value[random.Below(Lines.Value.Length)];
        var position = new Position();
        foreach (var move in line.AsSpan(0, random.Below(line.Length + 1))) position.Do(move);
        var moves = stackalloc int[Position.MaxMoves];
        for (var strays = random.Below(mostStrays + 1); strays > 0; strays--)
        {
            var move = moves[random.Below(position.Generate<SensibleMoves>(moves))];
            if (!Move.IsDrop(move) && position.ExchangeGains(move, 0)) position.Do(move);
        }

        return position;
    }

    /// <summary>Whether these are the first moves of a line of the opening books.</summary>
    public static bool IsKnown(ReadOnlySpan<ushort> moves)
    {
        foreach (var line in Lines.Value)
        {
            var same = moves.Length <= line.Length;
            for (var i = 0; same && i < moves.Length; i++) same = moves[i] == line[i];
            if (same) return true;
        }

        return false;
    }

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
