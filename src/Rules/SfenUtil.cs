using System.Collections.Immutable;
using System.Text;

namespace Shogi.Rules;

/// <summary>
/// SFEN texts of positions and moves as the opening book has them: hands run from pawn to rook and there is no move
/// number.
/// </summary>
public static class SfenUtil
{
    public static readonly ImmutableArray<string> komainfSfen =
    [
        "", "P", "L", "N", "S", "G", "B", "R", "K", "+P", "+L", "+N", "+S", "", "+B", "+R",
        "", "p", "l", "n", "s", "g", "b", "r", "k", "+p", "+l", "+n", "+s", "", "+b", "+r", "",
    ];

    public static readonly ImmutableArray<string> danStringSfen = ["", "a", "b", "c", "d", "e", "f", "g", "h", "i"];

    /// <summary>How many pieces of each base kind a set has.</summary>
    private static readonly ImmutableArray<int> SetOfPieces = [0, 18, 4, 4, 4, 4, 2, 2, 2];

    public static string Kyokumen2Sfen(Kyokumen kyokumen, int sengo) =>
        $"{Board2Sfen(kyokumen.Board)} {(sengo != 0 ? 'w' : 'b')} {Hand2Sfen(kyokumen.Hand)}";

    public static string Board2Sfen(KOMAINF[][] board) => Board2Sfen(board, code => komainfSfen[code]);

    internal static string Board2Sfen(KOMAINF[][] board, Func<int, string> letters)
    {
        var text = new StringBuilder(80);
        for (var dan = 9; dan >= 1; dan--)
        {
            var empty = 0;
            for (var suji = 1; suji <= 9; suji++)
            {
                if (board[dan][suji] == KOMAINF.EMPTY) { empty++; continue; }
                if (empty > 0) { text.Append(empty); }
                empty = 0;
                text.Append(letters((int)board[dan][suji]));
            }
            if (empty > 0) { text.Append(empty); }
            if (dan > 1) { text.Append('/'); }
        }
        return text.ToString();
    }

    public static string Hand2Sfen(int[][] hand)
    {
        var text = new StringBuilder();
        for (var side = 0; side < 2; side++)
        {
            for (var kind = 0; kind <= 8; kind++)
            {
                if (hand[side][kind] <= 0) { continue; }
                if (hand[side][kind] > 1) { text.Append(hand[side][kind]); }
                text.Append(komainfSfen[kind + side * 16]);
            }
        }
        return text.Length == 0 ? "-" : text.ToString();
    }

    /// <summary>
    /// Reads a position in either SFEN dialect; a move number is ignored. False for a text that is malformed or holds
    /// what no set of pieces has.
    /// </summary>
    public static bool TryReadPosition(string? sfen, out Kyokumen kyokumen, out int sengo)
    {
        kyokumen = new Kyokumen { Board = Kyokumen.WalledBoard() };
        sengo = 0;
        var parts = (sfen ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts is ["sfen", ..]) { parts = parts[1..]; }
        if (parts.Length < 3 || parts[1] is not ("b" or "w")) { return false; }
        var ranks = parts[0].Split('/');
        if (ranks.Length != 9) { return false; }
        for (var rank = 0; rank < 9; rank++)
        {
            if (ReadRank(ranks[rank], kyokumen.Board[9 - rank]) != 9) { return false; }
        }
        if (!TryReadHand(parts[2], kyokumen.Hand) || !IsWithinSet(kyokumen)) { return false; }
        sengo = parts[1] == "b" ? 0 : 1;
        return true;
    }

    /// <summary>Reads a position in either SFEN dialect.</summary>
    /// <exception cref="FormatException">The text is no position.</exception>
    public static Kyokumen Sfen2Kyokumen(string sfen, out int sengo) => TryReadPosition(sfen, out var kyokumen, out sengo)
        ? kyokumen
        : throw new FormatException("The text is no SFEN position.");

    /// <summary>
    /// Reads a board upside down: the first rank of the text goes to dan 1. Those who use it turn the board themselves;
    /// <see cref="TryReadPosition"/> reads positions the right way up. What the text leaves out keeps the start layout.
    /// </summary>
    /// <exception cref="FormatException">The text has too much or an unknown piece.</exception>
    public static KOMAINF[][] Sfen2Board(string text)
    {
        var board = Kyokumen.StartBoard();
        var ranks = text.Split('/');
        if (ranks.Length > 9) { throw new FormatException("An SFEN board has nine ranks."); }
        for (var rank = 0; rank < ranks.Length; rank++)
        {
            if (ReadRank(ranks[rank], board[rank + 1]) < 0)
            {
                throw new FormatException($"Rank {rank + 1} of the SFEN board cannot be read.");
            }
        }
        return board;
    }

    /// <summary>Reads the pieces in hand, in any order.</summary>
    /// <exception cref="FormatException">The text names a piece that no hand holds.</exception>
    public static int[][] Sfen2Hand(string text)
    {
        int[][] hand = [new int[9], new int[9]];
        return TryReadHand(text, hand) ? hand : throw new FormatException("The SFEN hands cannot be read.");
    }

    /// <summary>Reads a move text. The piece comes from the position; text that is no move gives the empty move.</summary>
    public static GameProgram.Te SfenTe(Kyokumen kyokumen, string text, int sengo)
    {
        if (text.Length is < 4 or > 5 || text.Length == 5 && text[4] != '+'
            || !TryReadSquare(text[2], text[3], out var to))
        {
            return default;
        }
        if (text[1] == '*')
        {
            var kind = "PLNSGBR".IndexOf(text[0]) + 1;
            return kind == 0 ? default : new(default, to, (KOMAINF)(kind + (sengo == 1 ? 16 : 0)), text.Length == 5);
        }
        return TryReadSquare(text[0], text[1], out var from)
            ? new(from, to, kyokumen.Board[from.dan][from.suji], text.Length == 5)
            : default;
    }

    /// <summary>Reads a line of the opening book: a move and the reply expected to it, both of the same side.</summary>
    public static GameProgram.Te[] Sfen2Te(Kyokumen kyokumen, string text, int sengo)
    {
        var moves = text.Split(' ');
        return [SfenTe(kyokumen, moves[0], sengo), moves.Length > 1 ? SfenTe(kyokumen, moves[1], sengo) : default];
    }

    /// <summary>A move for people to read, with digits for both squares; not SFEN.</summary>
    public static string TeSfen(Kyokumen kyokumen, GameProgram.Te te, int sengo)
    {
        var from = te._from == default
            ? $"{(KOMAINF)((int)te.koma % 16 + (sengo == 1 ? 16 : 0))}*"
            : $"{10 - te._from.suji}{10 - te._from.dan}";
        return $"{from}{10 - te._to.suji}{10 - te._to.dan}{(te.promote ? "+" : "")}";
    }

    internal static bool TryReadSquare(char file, char rank, out GameProgram.Pos square)
    {
        var valid = file is >= '1' and <= '9' && rank is >= 'a' and <= 'i';
        square = valid ? KyokumenUtil.ConvertPos(file - '0', rank - 'a' + 1) : default;
        return valid;
    }

    /// <summary>Fills a row from suji 1 on and returns how many squares the text had, -1 for a malformed one.</summary>
    private static int ReadRank(string text, KOMAINF[] row)
    {
        var suji = 1;
        for (var i = 0; i < text.Length; i++)
        {
            if (char.IsAsciiDigit(text[i]))
            {
                for (var empty = text[i] - '0'; empty > 0; empty--)
                {
                    if (suji > 9) { return -1; }
                    row[suji++] = KOMAINF.EMPTY;
                }
                continue;
            }
            var length = text[i] == '+' ? 2 : 1;
            var code = i + length <= text.Length ? komainfSfen.IndexOf(text.Substring(i, length)) : -1;
            if (code <= 0 || suji > 9) { return -1; }
            row[suji++] = (KOMAINF)code;
            i += length - 1;
        }
        return suji - 1;
    }

    private static bool TryReadHand(string text, int[][] hand)
    {
        if (text == "-") { return true; }
        var count = 0;
        var digits = 0;
        foreach (var letter in text)
        {
            if (char.IsAsciiDigit(letter))
            {
                if (++digits > 2) { return false; }
                count = count * 10 + letter - '0';
                continue;
            }
            var kind = "PLNSGBR".IndexOf(char.ToUpperInvariant(letter)) + 1;
            if (kind == 0) { return false; }
            hand[char.IsAsciiLetterUpper(letter) ? 0 : 1][kind] = digits == 0 ? 1 : count;
            count = digits = 0;
        }
        return digits == 0;
    }

    /// <summary>More pieces than a set has would also mean more moves than the move buffers hold.</summary>
    private static bool IsWithinSet(Kyokumen kyokumen)
    {
        Span<int> counts = stackalloc int[9];
        for (var kind = 1; kind <= 7; kind++) { counts[kind] = kyokumen.Hand[0][kind] + kyokumen.Hand[1][kind]; }
        int kings = 0, enemyKings = 0;
        for (var dan = 1; dan <= 9; dan++)
        {
            for (var suji = 1; suji <= 9; suji++)
            {
                var code = kyokumen.Board[dan][suji];
                counts[(int)GameProgram.defaultType[(int)code]]++;
                if (code == KOMAINF.OU) { kings++; }
                if (code == KOMAINF.EOU) { enemyKings++; }
            }
        }
        for (var kind = 1; kind <= 7; kind++)
        {
            if (counts[kind] > SetOfPieces[kind]) { return false; }
        }
        return kings <= 1 && enemyKings <= 1;
    }
}
