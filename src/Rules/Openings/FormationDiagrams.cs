/*
 * Turns the embedded text into the formations that SenkeiData holds. Read cuts it into paragraphs
 * at blank lines, ReadFormation takes a paragraph's first line as the head and passes the rest to
 * ReadRank, which yields the squares that matter. A malformed text throws instead of being
 * skipped.
 */
using System.Collections.Immutable;
using System.Globalization;

namespace Shogi.Rules;

/// <summary>Reads formations.txt, which is built into the assembly and explains its own form.</summary>
internal static class FormationDiagrams
{
    /// <summary>The letter of each piece at the index of its code.</summary>
    private const string Letters = "-PLNSGBRK     H  plnsgbrk";

    public static ImmutableArray<Formation> Read()
    {
        using var reader = new StreamReader(typeof(FormationDiagrams).Assembly.GetManifestResourceStream("formations.txt")!);
        var paragraphs = reader.ReadToEnd().ReplaceLineEndings("\n").Split("\n\n");
        // Paragraphs that start with "#" are dropped whole. The order of the rest is kept, since
        // formations are tried in it.
        return [.. paragraphs.Where(text => !text.StartsWith('#')).Select(text => ReadFormation(text.Split('\n', StringSplitOptions.RemoveEmptyEntries)))];
    }

    private static Formation ReadFormation(string[] lines)
    {
        // At most four parts: id, trigger, limit and names, so names may hold spaces.
        var head = lines[0].Split(' ', 4);
        FormationSquare? trigger = head[1] == "any" ? null : new(KyokumenUtil.ConvertPos(head[1][1..]), Piece(head[1][0]));
        return new Formation(Number(head[0]), [.. head[3].Split(',')], trigger, Number(head[2]), [.. lines.Skip(1).SelectMany(ReadRank)]);
    }

    private static IEnumerable<FormationSquare> ReadRank(string line)
    {
        if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var rank, "|", .. { Length: 9 } cells]) { throw new FormatException($"Not a rank: {line}"); }
        for (var i = 0; i < cells.Length; i++)
        {
            // "." demands nothing and yields no square, while "-" demands an empty one. Cell 0 is
            // file 9, cell 8 file 1.
            if (cells[i] != ".") { yield return new FormationSquare(KyokumenUtil.ConvertPos(9 - i, Number(rank)), Piece(cells[i][0])); }
        }
    }

    /// <summary>
    /// The index is the code: "P" gives 1 and "p" gives 17.
    /// </summary>
    private static KOMAINF Piece(char letter) => Letters.IndexOf(letter) is >= 0 and var code ? (KOMAINF)code : throw new FormatException($"Not a piece: {letter}");

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
