/*
 * Converts positions and moves to text and back: SFEN for a whole position, the short move text
 * such as "2d2c+", and the six-character record form. Kinds double as indexes into the letter and
 * name tables, so reading and writing share one numbering. Writing expects a valid position or
 * move, while reading checks the text and answers Move.None or false. TrySet lets its two helpers
 * fill local arrays, with one running total per kind across board and hands, and touches the
 * position only after its checks have passed.
 */
using System.Globalization;
using System.Text;

namespace Shogi.Engines.Core;

/// <summary>Positions and moves as texts.</summary>
internal static class Notation
{
    /// <summary>
    /// A letter's index is its kind. The blank holds index 0, so a character that names no piece
    /// gives 0 or -1 when looked up.
    /// </summary>
    private const string Letters = " PLNSGBRK";

    /// <summary>
    /// Indexed by kind with promotion included. Entry 13 is blank because a gold, 5 + 8, has no
    /// promoted form.
    /// </summary>
    private static readonly string[] RecordNames =
        ["", "FU", "KY", "KE", "GI", "KI", "KA", "HI", "OU", "TO", "NY", "NK", "NG", "", "UM", "RY"];

    public static string MoveText(int move)
    {
        // Null would otherwise decode to target 127, which is off the board.
        if (move is Move.None or Move.Null) return "none";
        var to = SquareText(Move.To(move));
        return Move.IsDrop(move)
            ? $"{Letters[Move.DropKind(move)]}*{to}"
            : SquareText(Move.From(move)) + to + (Move.IsPromotion(move) ? "+" : "");
    }

    /// <summary>Reads a move text; <see cref="Move.None"/> when it is none.</summary>
    public static int ParseMove(ReadOnlySpan<char> text)
    {
        if (text.Length is not (4 or 5)) return Move.None;
        // The target sits at characters 2 and 3 in both forms, "7g7f" and "P*5e", so it is read
        // before the form is known.
        var to = ParseSquare(text[2], text[3]);
        if (to < 0) return Move.None;
        if (text[1] == '*')
        {
            // The lookup is case-sensitive, so only capitals name a drop. "P*5e" gives kind 1 and
            // target 4 * 9 + 4 = 40.
            var kind = Letters.IndexOf(text[0]);
            return text.Length == 4 && kind is >= Kind.Pawn and <= Kind.Rook ? Move.Drop(kind, to) : Move.None;
        }

        var from = ParseSquare(text[0], text[1]);
        if (from < 0 || (text.Length == 5 && text[4] != '+')) return Move.None;
        return Move.Board(from, to) | (text.Length == 5 ? Move.PromoteFlag : 0);
    }

    /// <summary>The six characters of a game record: source ("00" for a drop), target, and the piece after the move.</summary>
    public static string RecordText(Position position, int move)
    {
        // Needs the position before the move, as the kind comes from the source square. The mask
        // drops the colour, and a promoting silver becomes 4 + 8 = 12, "NG".
        var kind = Move.IsDrop(move)
            ? Move.DropKind(move)
            : (position.PieceOn(Move.From(move)) & 15) + (Move.IsPromotion(move) ? Kind.Promoted : 0);
        return (Move.IsDrop(move) ? "00" : SquareDigits(Move.From(move))) + SquareDigits(Move.To(move)) + RecordNames[kind];
    }

    public static string Sfen(Position position)
    {
        var text = new StringBuilder(100);
        for (var rank = 0; rank < 9; rank++)
        {
            if (rank > 0) text.Append('/');
            var empty = 0;
            for (var file = 8; file >= 0; file--)
            {
                var piece = position.PieceOn(file * 9 + rank);
                if (piece == 0)
                {
                    empty++;
                    continue;
                }

                if (empty > 0) text.Append(empty);
                empty = 0;
                var kind = piece & 15;
                if (kind > Kind.King) text.Append('+');
                var letter = Letters[kind > Kind.King ? kind - Kind.Promoted : kind];
                text.Append(piece < Kind.White ? letter : char.ToLowerInvariant(letter));
            }

            if (empty > 0) text.Append(empty);
        }

        text.Append(position.Side == 0 ? " b " : " w ");
        var before = text.Length;
        for (var side = 0; side < 2; side++)
        {
            for (var kind = Kind.Rook; kind >= Kind.Pawn; kind--)
            {
                var count = Hand.Count(position.HandOf(side), kind);
                if (count == 0) continue;
                if (count > 1) text.Append(count);
                text.Append(side == 0 ? Letters[kind] : char.ToLowerInvariant(Letters[kind]));
            }
        }

        if (text.Length == before) text.Append('-');
        return text.Append(' ').Append(position.MoveNumber).ToString();
    }

    /// <summary>Sets a position from its text. False, with the position unchanged, when the text is no playable position.</summary>
    public static bool TrySet(Position position, string sfen)
    {
        var fields = sfen.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (fields.Length > 0 && fields[0] == "sfen") fields = fields[1..];
        if (fields.Length < 3 || fields[1] is not ("b" or "w")) return false;

        var board = new int[81];
        var totals = new int[Kind.King + 1];
        var hands = new int[2, Kind.King];
        if (!TryReadBoard(fields[0], board, totals) || !TryReadHands(fields[2], hands, totals)) return false;

        // Indexed by kind. Promoted and held pieces count under their base kind; kings are limited
        // in TryReadBoard, to one a side.
        ReadOnlySpan<int> most = [0, 18, 4, 4, 4, 4, 2, 2, 2];
        for (var kind = Kind.Pawn; kind <= Kind.Rook; kind++)
        {
            if (totals[kind] > most[kind]) return false;
        }

        // A missing or unreadable move number becomes 1. Only plain digits are read, so a sign
        // makes it unreadable.
        var number = fields.Length > 3 && int.TryParse(fields[3], NumberStyles.None, CultureInfo.InvariantCulture, out var n) ? n : 1;
        position.Clear();
        for (var square = 0; square < 81; square++)
        {
            if (board[square] != 0) position.Put(board[square], square);
        }

        for (var side = 0; side < 2; side++)
        {
            for (var kind = Kind.Pawn; kind <= Kind.Rook; kind++) position.SetHand(side, kind, hands[side, kind]);
        }

        position.Begin(fields[1] == "b" ? 0 : 1, number);
        return true;
    }

    /// <param name="totals">Counts the pieces by kind, promoted or not.</param>
    private static bool TryReadBoard(string text, int[] board, int[] totals)
    {
        var kings = new int[2];
        int rank = 0, file = 8, promoted = 0;
        foreach (var c in text)
        {
            if (c == '/')
            {
                // File -1 means that the nine squares of the rank are filled, so a short rank
                // fails here, and so does a tenth rank.
                if (file != -1 || promoted != 0 || ++rank > 8) return false;
                file = 8;
            }
            else if (c == '+' && promoted == 0)
            {
                promoted = Kind.Promoted;
            }
            else if (c is >= '1' and <= '9' && promoted == 0)
            {
                file -= c - '0';
                if (file < -1) return false;
            }
            else
            {
                // A second '+' or a digit after '+' also lands here and fails the lookup, so the
                // mark must be followed at once by a piece.
                var kind = Letters.IndexOf(char.ToUpperInvariant(c));
                if (kind < 1 || file < 0 || (promoted != 0 && kind is (Kind.Gold or Kind.King))) return false;
                var white = char.IsLower(c);
                totals[kind]++;
                if (kind == Kind.King && ++kings[white ? 1 : 0] > 1) return false;
                board[file * 9 + rank] = kind + promoted + (white ? Kind.White : 0);
                promoted = 0;
                file--;
            }
        }

        return rank == 8 && file == -1 && promoted == 0;
    }

    private static bool TryReadHands(string text, int[,] hands, int[] totals)
    {
        if (text == "-") return true;
        var count = 0;
        foreach (var c in text)
        {
            if (char.IsAsciiDigit(c))
            {
                // Builds numbers of several digits: "18p" gives 1, then 18. Stopping above 18 also
                // keeps the sum from overflowing.
                count = count * 10 + c - '0';
                if (count > 18) return false;
                continue;
            }

            var kind = Letters.IndexOf(char.ToUpperInvariant(c));
            if (kind is < Kind.Pawn or > Kind.Rook) return false;
            // Without a number before the letter count is 0, which stands for one piece.
            hands[char.IsLower(c) ? 1 : 0, kind] += Math.Max(1, count);
            totals[kind] += Math.Max(1, count);
            count = 0;
        }

        return true;
    }

    /// <summary>
    /// Square 60 has file index 6 and rank index 6, which gives "7g".
    /// </summary>
    private static string SquareText(int square) => $"{(char)('1' + square / 9)}{(char)('a' + square % 9)}";

    private static string SquareDigits(int square) => $"{(char)('1' + square / 9)}{(char)('1' + square % 9)}";

    private static int ParseSquare(char file, char rank) =>
        file is >= '1' and <= '9' && rank is >= 'a' and <= 'i' ? (file - '1') * 9 + rank - 'a' : -1;
}
