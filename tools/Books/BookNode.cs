using System.Text;
using Shogi.Engines.Core;

namespace Shogi.Tools.Books;

/// <summary>A position of the book with the moves that may be played there.</summary>
internal sealed class BookNode(string key, int ply)
{
    public string Key => key;

    public int Ply => ply;

    /// <summary>How many opening lines go through it.</summary>
    public int Lines { get; set; }

    /// <summary>By move: how many opening lines play it, and how much worse than the best move it searches.</summary>
    public Dictionary<int, (int Lines, int Loss)> Moves { get; } = [];

    /// <summary>The text of a position without its move number.</summary>
    public static string KeyOf(Position position)
    {
        var sfen = Notation.Sfen(position);
        return sfen[..sfen.LastIndexOf(' ')];
    }

    public Position NewPosition()
    {
        var position = new Position();
        return Notation.TrySet(position, $"{key} {ply + 1}") ? position : throw new FormatException(key);
    }

    public BookNode After(int move, Dictionary<string, BookNode> all)
    {
        var position = NewPosition();
        position.Do(move);
        var next = KeyOf(position);
        if (!all.TryGetValue(next, out var node)) all[next] = node = new BookNode(next, ply + 1);
        return node;
    }

    /// <summary>The position as the game's own book names it: hands from pawn to rook.</summary>
    public string GameKey()
    {
        var position = NewPosition();
        var text = new StringBuilder(key[..(key.LastIndexOf(' ') + 1)]);
        var before = text.Length;
        for (var side = 0; side < 2; side++)
        {
            for (var kind = Kind.Pawn; kind <= Kind.Rook; kind++)
            {
                var count = Hand.Count(position.HandOf(side), kind);
                if (count == 0) continue;
                if (count > 1) text.Append(count);
                text.Append((side == 0 ? "PLNSGBR" : "plnsgbr")[kind - 1]);
            }
        }

        return text.Length == before ? text.Append('-').ToString() : text.ToString();
    }
}
