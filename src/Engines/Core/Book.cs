using System.Globalization;

namespace Shogi.Engines.Core;

/// <summary>Opening moves by position, each with how often it is to be played.</summary>
internal sealed class Book
{
    private readonly Dictionary<ulong, (int Move, int Weight)[]> _moves = [];

    public int Count => _moves.Count;

    /// <summary>
    /// Reads a book: one position a line, its text without the move number, then after tabs its moves as move:weight.
    /// Lines that are empty or start with # are skipped. None when a line does not read or there is no position.
    /// </summary>
    public static Book? Read(TextReader reader)
    {
        var book = new Book();
        var position = new Position();
        while (reader.ReadLine() is { } line)
        {
            if (line.Length == 0 || line[0] == '#') continue;
            var fields = line.Split('\t');
            if (fields.Length < 2 || !Notation.TrySet(position, fields[0])) return null;
            var moves = new (int, int)[fields.Length - 1];
            for (var i = 1; i < fields.Length; i++)
            {
                var colon = fields[i].IndexOf(':');
                if (colon < 0) return null;
                var move = Notation.ParseMove(fields[i].AsSpan(0, colon));
                if (!int.TryParse(fields[i].AsSpan(colon + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var weight) || move == Move.None) return null;
                moves[i - 1] = (move, weight);
            }

            book._moves[position.Key] = moves;
        }

        return book.Count > 0 ? book : null;
    }

    /// <summary>A legal book move, drawn by weight, or <see cref="Move.None"/>.</summary>
    public int Choose(Position position, ref Rng random)
    {
        if (!_moves.TryGetValue(position.Key, out var moves)) return Move.None;
        var total = 0;
        foreach (var (move, weight) in moves) total += position.IsLegal(move) ? weight : 0;
        if (total == 0) return Move.None;
        var drawn = random.Below(total);
        foreach (var (move, weight) in moves)
        {
            if (!position.IsLegal(move)) continue;
            drawn -= weight;
            if (drawn < 0) return move;
        }

        return Move.None;
    }
}
