using System.Text;

namespace Shogi.Rules;

/// <summary>
/// The opening book's text: a header line with "sfen " for each position, then a line for each move with the reply
/// expected to it. Read, it is a map from the position's text to these lines.
/// </summary>
public static class OpeningBook
{
    private const string Header = "sfen ";

    /// <summary>The first line always names a position. One that comes up again gets all its lines, in their order.</summary>
    public static Dictionary<string, List<string>> Read(IEnumerable<string> lines)
    {
        var book = new Dictionary<string, List<string>>(StringComparer.Ordinal);
        List<string>? moves = null;
        foreach (var line in lines) { Add(book, line, ref moves); }
        return book;
    }

    /// <summary>Adds one line of the text, for those who read it bit by bit.</summary>
    /// <param name="moves">The lines of the position named last; none before the first line.</param>
    public static void Add(Dictionary<string, List<string>> book, string line, ref List<string>? moves)
    {
        if (moves is not null && !line.Contains(Header, StringComparison.Ordinal))
        {
            moves.Add(line);
            return;
        }
        var key = line.Replace(Header, "", StringComparison.Ordinal);
        if (!book.TryGetValue(key, out moves)) { book[key] = moves = []; }
    }

    /// <summary>A move and its expected reply for each line of a position, in the book's order.</summary>
    /// <param name="skipped">Told of each line that names no legal move or no reply; such a line is left out.</param>
    public static List<GameProgram.Te[]> Find(
        IReadOnlyDictionary<string, List<string>> book, Kyokumen kyokumen, int sengo, Action<string>? skipped = null)
    {
        var found = new List<GameProgram.Te[]>();
        if (!book.TryGetValue(SfenUtil.Kyokumen2Sfen(kyokumen, sengo), out var lines)) { return found; }
        foreach (var line in lines)
        {
            var pair = SfenUtil.Sfen2Te(kyokumen, line, sengo);
            if (pair[1]._to.dan != 0 && kyokumen.TryFindLegal(sengo, pair[0], out _)) { found.Add(pair); }
            else if (line.Length > 0) { skipped?.Invoke(line); }
        }
        return found;
    }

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
