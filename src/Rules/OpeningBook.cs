using System.Text;

namespace Shogi.Rules;

/// <summary>
/// Book moves by position. The text has a header line with "sfen " for each position, then a line for each move with the
/// reply expected to it. Once read it never changes, so it may be asked from any thread.
/// </summary>
public sealed class OpeningBook
{
    private const string Header = "sfen ";

    public static OpeningBook Empty { get; } = new();

    private readonly Dictionary<string, List<GameProgram.Te[]>> movesBySfen = [];

    private OpeningBook()
    {
    }

    public int PositionCount => movesBySfen.Count;

    /// <param name="lines">The book's text. A position may come up more than once: its lines are joined.</param>
    /// <param name="skipped">Told of each line that is no position or no legal move in it; such a line is left out.</param>
    public static OpeningBook Read(IEnumerable<string> lines, Action<string>? skipped = null)
    {
        var book = new OpeningBook();
        Kyokumen? position = null;
        var sengo = 0;
        List<GameProgram.Te[]> moves = [];
        var first = true;
        foreach (var line in lines)
        {
            if (first || line.Contains(Header, StringComparison.Ordinal))
            {
                first = false;
                position = SfenUtil.TryReadPosition(line, out var read, out sengo) ? read : null;
                if (position is null)
                {
                    skipped?.Invoke(line);
                    continue;
                }
                var key = SfenUtil.Kyokumen2Sfen(position, sengo);
                if (!book.movesBySfen.TryGetValue(key, out moves!)) { book.movesBySfen[key] = moves = []; }
                continue;
            }
            if (position is null || line.Length == 0) { continue; }
            var pair = SfenUtil.Sfen2Te(position, line, sengo);
            if (pair[1]._to.dan != 0 && position.TryFindLegal(sengo, pair[0], out _)) { moves.Add(pair); }
            else { skipped?.Invoke(line); }
        }
        return book;
    }

    /// <summary>A move and its expected reply for each line of the position, in the book's order.</summary>
    public List<GameProgram.Te[]> GetOpeningBook(Kyokumen kyokumen, int sengo) =>
        movesBySfen.TryGetValue(SfenUtil.Kyokumen2Sfen(kyokumen, sengo), out var moves)
            ? [.. moves.Select(pair => (GameProgram.Te[])pair.Clone())]
            : [];

    /// <summary>The book's text with every position turned so that side "b" is to move.</summary>
    public static string TurnToFirstSide(IEnumerable<string> lines)
    {
        var text = new StringBuilder();
        var turned = false;
        foreach (var line in lines)
        {
            var written = line;
            if (line.Contains(Header, StringComparison.Ordinal))
            {
                turned = SfenUtil.TryReadPosition(line, out var position, out var sengo) && sengo == 1;
                if (turned)
                {
                    position.Reverse();
                    written = Header + SfenUtil.Kyokumen2Sfen(position, 0);
                }
            }
            else if (turned) { written = string.Join(' ', line.Split(' ').Select(TurnMove)); }
            text.Append(written).Append("\r\n");
        }
        return text.ToString();
    }

    /// <summary>Files 1..9 and ranks a..i swap ends; drop letters, "*" and "+" stay.</summary>
    private static string TurnMove(string move) => string.Concat(move.Select(letter => letter switch
    {
        >= '1' and <= '9' => (char)('1' + '9' - letter),
        >= 'a' and <= 'i' => (char)('a' + 'i' - letter),
        _ => letter,
    }));
}
