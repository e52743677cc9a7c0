/*
 * Reads opening lines of the form "name: move move ..." and replays each from the starting
 * position, so that every move kept is legal where it stands.
 */
using Shogi.Engines.Core;

namespace Shogi.Tools.Books;

/// <summary>One line of the source of openings.</summary>
internal sealed record OpeningLine(string Name, int[] Moves)
{
    /// <summary>Reads the source; what cannot be played is told and left out.</summary>
    public static List<OpeningLine> Read(string path, out List<string> faults)
    {
        faults = [];
        var lines = new List<OpeningLine>();
        foreach (var text in File.ReadLines(path))
        {
            if (text.Length == 0 || text[0] == '#') continue;
            var colon = text.IndexOf(':');
            // Without a colon the index is -1: the name is then empty and the whole text is read
            // as moves.
            var name = text[..Math.Max(colon, 0)];
            var position = new Position();
            var moves = new List<int>();
            foreach (var word in text[(colon + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var move = Notation.ParseMove(word);
                if (!position.IsLegal(move))
                {
                    faults.Add($"{name}: {word} (move {moves.Count + 1}) cannot be played in {Notation.Sfen(position)}");
                    // Later words build on the move that failed, so the line ends here and keeps
                    // only the moves before it.
                    break;
                }

                position.Do(move);
                moves.Add(move);
            }

            lines.Add(new OpeningLine(name, [.. moves]));
        }

        return lines;
    }
}
