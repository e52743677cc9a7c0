using Shogi.Engines.Core;

namespace Shogi.Tools.Books;

/// <summary>
/// Grows the books from the opening lines: checks each move by search, drops what loses too much, and adds the engine's own
/// good moves around the lines, ply by ply.
/// </summary>
internal sealed class BookBuilder(Analyst analyst)
{
    private const int LastPly = 24;
    private const int PositionsAPly = 230;

    /// <summary>A line's move may search this much worse than the best: ranging rook openings always do a little.</summary>
    private const int LineLoss = 210;

    /// <summary>An added move may search this much worse than the best.</summary>
    private const int AddedLoss = 30;

    /// <summary>A position this far from even is no opening any more.</summary>
    private const int Uneven = 400;

    private readonly Dictionary<string, BookNode> _nodes = [];

    public IReadOnlyCollection<BookNode> Nodes => _nodes.Values;

    public void Build(List<OpeningLine> lines)
    {
        var start = new BookNode(BookNode.KeyOf(new Position()), 0);
        _nodes[start.Key] = start;
        var followed = lines.ConvertAll(line => (Line: line, Node: start));
        for (var ply = 0; ply < LastPly; ply++)
        {
            foreach (var node in _nodes.Values) node.Lines = 0;
            foreach (var (_, node) in followed) node.Lines++;
            var current = _nodes.Values.Where(node => node.Ply == ply)
                .OrderByDescending(node => node.Lines).ThenBy(node => node.Key, StringComparer.Ordinal).ToList();
            foreach (var spare in current.Skip(PositionsAPly)) _nodes.Remove(spare.Key);
            current = [.. current.Take(PositionsAPly)];
            analyst.AnalyseAll(current);

            var next = new List<(OpeningLine, BookNode)>();
            foreach (var (line, node) in followed)
            {
                if (ply >= line.Moves.Length) continue;
                var move = line.Moves[ply];
                var loss = LossOf(node, move, out var score);
                if (loss > LineLoss || Math.Abs(score) > Uneven)
                {
                    Console.WriteLine($"{line.Name}: ends before {Notation.MoveText(move)} (move {ply + 1}), which loses {loss} and leaves {score}");
                    continue;
                }

                var (count, _) = node.Moves.GetValueOrDefault(move);
                node.Moves[move] = (count + 1, loss);
                next.Add((line, node.After(move, _nodes)));
            }

            foreach (var node in current)
            {
                var best = analyst.Analyse(node.NewPosition());
                foreach (var (move, score) in best.Take(ply < 8 ? 3 : 2))
                {
                    if (best[0].Score - score > AddedLoss || Math.Abs(score) > Uneven) continue;
                    if (node.Moves.TryAdd(move, (0, best[0].Score - score))) node.After(move, _nodes);
                }
            }

            followed = next;
            Console.WriteLine($"ply {ply + 1}: {current.Count} positions");
        }

        // The last ply has no moves, and a position may have lost its successors.
        foreach (var node in _nodes.Values.Where(node => node.Moves.Count == 0).ToList()) _nodes.Remove(node.Key);
    }

    /// <summary>Writes an engine's book with the moves that search at most so much worse than the best.</summary>
    public void WriteEngineBook(string path, int loss)
    {
        using var writer = new StreamWriter(path) { NewLine = "\n" };
        foreach (var node in _nodes.Values.OrderBy(node => node.Ply).ThenBy(node => node.Key, StringComparer.Ordinal))
        {
            var moves = node.Moves.Where(move => move.Value.Loss <= loss)
                .Select(move => (Text: Notation.MoveText(move.Key), Weight: 3 * move.Value.Lines + (move.Value.Loss <= AddedLoss ? 2 : 0)))
                .Where(move => move.Weight > 0).OrderByDescending(move => move.Weight).ThenBy(move => move.Text, StringComparer.Ordinal).ToList();
            if (moves.Count == 0) continue;
            writer.WriteLine(node.Key + string.Concat(moves.Select(move => FormattableString.Invariant($"\t{move.Text}:{move.Weight}"))));
        }
    }

    /// <summary>Writes the game's own book: blocks of a position and its moves, each with the answer expected to it.</summary>
    public int WriteGameBook(string path, int plies, int positions)
    {
        using var writer = new StreamWriter(path) { NewLine = "\n" };
        var chosen = _nodes.Values.Where(node => node.Ply < plies)
            .OrderByDescending(node => node.Moves.Values.Max(move => move.Lines)).ThenBy(node => node.Ply).ThenBy(node => node.Key, StringComparer.Ordinal)
            .Take(positions).OrderBy(node => node.Ply).ThenBy(node => node.Key, StringComparer.Ordinal);
        var written = 0;
        foreach (var node in chosen)
        {
            writer.WriteLine("sfen " + node.GameKey());
            foreach (var move in Ordered(node).Take(4))
            {
                var position = node.NewPosition();
                position.Do(move);
                var reply = _nodes.TryGetValue(BookNode.KeyOf(position), out var after) ? Ordered(after).First() : analyst.Analyse(position)[0].Move;
                writer.WriteLine($"{Notation.MoveText(move)} {Notation.MoveText(reply)}");
            }

            written++;
        }

        return written;

        // Players see the first two: what the lines play most, then what searches best.
        static IEnumerable<int> Ordered(BookNode node) => node.Moves
            .OrderByDescending(move => Math.Min(move.Value.Lines, 3) * 20 - move.Value.Loss).ThenBy(move => move.Key).Select(move => move.Key);
    }

    private int LossOf(BookNode node, int move, out int score)
    {
        var position = node.NewPosition();
        var best = analyst.Analyse(position);
        score = best.FirstOrDefault(found => found.Move == move, (Move: 0, Score: Score.None)).Score;
        if (score != Score.None) return best[0].Score - score;
        position.Do(move);
        score = -analyst.Analyse(position)[0].Score;
        return Math.Max(0, best[0].Score - score);
    }
}
