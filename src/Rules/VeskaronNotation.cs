/*
 * Converts between the game's positions and moves and the protocol's texts. A move comes in by two
 * steps: TryParseUsiMove looks at the text alone, then TryToTe takes the piece and the capture
 * from a position. Matches compares a parsed move with an existing one, and PositionKey works on
 * text without building a board.
 */
using System.Globalization;
using System.Text;
using Shogi.Rules;

namespace Veskaron;

/// <summary>Positions and moves as texts of the engine protocol, whose hands start with the rook.</summary>
public static class VeskaronNotation
{
    private const string HandPieces = "RBGSNLP";
    /// <summary>
    /// The leading space makes each letter's index its piece code, from P = 1 to R = 7.
    /// </summary>
    private const string DropPieces = " PLNSGBR";
    /// <summary>
    /// Piece codes in the order of HandPieces, rook first.
    /// </summary>
    private static readonly int[] HandKinds = [7, 6, 5, 4, 3, 2, 1];

    /// <summary>A move text that was read; From is (0, 0) for a drop.</summary>
    public struct UsiMove
    {
        public bool IsDrop;
        /// <summary>
        /// Without a side, 1 to 7; TryToTe adds 16 for side 1.
        /// </summary>
        public KOMAINF DropKind;
        public GameProgram.Pos From;
        public GameProgram.Pos To;
        public bool Promote;
    }

    public static string ToSfen(Kyokumen k, int sideToMove, int moveNumber)
    {
        // PieceToSfen is passed in so that a code without letters throws instead of vanishing from
        // the rank.
        var text = new StringBuilder(SfenUtil.Board2Sfen(k.Board, PieceToSfen));
        text.Append(sideToMove != 0 ? " w " : " b ");
        var handStart = text.Length;
        for (var side = 0; side < 2; side++)
        {
            foreach (var kind in HandKinds)
            {
                var count = k.Hand[side][kind];
                if (count <= 0) { continue; }
                if (count > 1) { text.Append(count); }
                text.Append(PieceToSfen(kind + side * 16));
            }
        }
        // Nothing was added since handStart, so both hands are empty.
        if (text.Length == handStart) { text.Append('-'); }
        return text.Append(' ').Append(Math.Max(1, moveNumber)).ToString();
    }

    public static string PieceToSfen(int koma)
    {
        // Codes such as 0, 13 and 16 lie within the table's range but have no letters, so they
        // throw too.
        var letters = koma is >= 1 and <= 31 ? SfenUtil.komainfSfen[koma] : "";
        if (letters == "")
        {
            throw new ArgumentException(string.Format(
                CultureInfo.InvariantCulture, "SFEN にできない駒: {0}({1})", (KOMAINF)koma, koma));
        }
        return letters;
    }

    public static bool TryParseUsiMove(string? usi, out UsiMove move)
    {
        move = default;
        if (string.IsNullOrEmpty(usi)) { return false; }
        // Only what stands before the first colon is read.
        var text = usi.Split(':')[0].Trim();
        if (text.Length < 4 || !TryParseSquare(text[2], text[3], out var to)) { return false; }
        if (text[1] == '*')
        {
            // Either case is accepted, as a drop's letter doesn't tell the side.
            var kind = DropPieces.IndexOf(char.ToUpperInvariant(text[0]));
            if (kind < 1) { return false; }
            move = new() { IsDrop = true, DropKind = (KOMAINF)kind, To = to };
            return true;
        }
        // A drop has its "*" in second place; anywhere else it makes the text malformed.
        if (text.Contains('*') || !TryParseSquare(text[0], text[1], out var from)) { return false; }
        move = new() { From = from, To = to, Promote = text.Length > 4 && text[4] == '+' };
        return true;
    }

    public static bool TryParseSquare(char file, char rank, out GameProgram.Pos square) =>
        SfenUtil.TryReadSquare(file, rank, out square);

    /// <summary>The move in a position. Beyond the piece and its owner nothing is tested.</summary>
    public static bool TryToTe(UsiMove move, Kyokumen k, int turn, out GameProgram.Te te)
    {
        te = default;
        KOMAINF koma;
        if (move.IsDrop)
        {
            // The turn must be 0 or 1, as it picks the hand.
            if (k.Hand[turn][(int)move.DropKind] <= 0) { return false; }
            koma = move.DropKind + (turn == 1 ? 16 : 0);
        }
        else
        {
            koma = k.Board[move.From.dan][move.From.suji];
            // Refuses an empty square and a piece of the side that isn't to move.
            if ((int)koma is < 1 or > 31 || koma >= KOMAINF.ENEMY != (turn != 0)) { return false; }
        }
        te = new(move.From, move.To, koma, move.Promote) { capure = k.Board[move.To.dan][move.To.suji] };
        return true;
    }

    public static bool Matches(UsiMove move, GameProgram.Te te)
    {
        if ((int)te.koma < 1 || (int)te.koma >= GameProgram.defaultType.Length) { return false; }
        // A drop has suji 0 as its origin, which no board square has.
        if (te._from.suji == 0 != move.IsDrop || te._to != move.To) { return false; }
        // Promotion counts only for a piece without bit 8: code 9 (+P) with promote set still
        // matches a text without "+".
        return move.IsDrop
            ? GameProgram.defaultType[(int)te.koma] == move.DropKind
            : te._from == move.From && (te.promote && ((int)te.koma & 8) == 0) == move.Promote;
    }

    /// <summary>
    /// A key that is the same for two texts of one position, whatever their move numbers and the order of their hands;
    /// none for what is no position.
    /// </summary>
    public static string? PositionKey(string? sfen)
    {
        var parts = (sfen ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (parts is ["sfen", ..]) { parts = parts[1..]; }
        if (parts.Length < 3) { return null; }
        // Slots 0 to 6 count the uppercase hand, 7 to 13 the lowercase one, both in the order of
        // HandPieces.
        var counters = new int[14];
        var count = 0;
        foreach (var letter in parts[2] == "-" ? "" : parts[2])
        {
            if (char.IsAsciiDigit(letter))
            {
                // No hand holds more than 18 of a kind; longer numbers must not overflow.
                count = Math.Min(count * 10 + letter - '0', 999);
                continue;
            }
            var kind = HandPieces.IndexOf(char.ToUpperInvariant(letter));
            if (kind < 0) { return null; }
            // A letter without a number counts as one: "2Pp" puts 2 in slot 6 and 1 in slot 13.
            counters[char.IsAsciiLetterUpper(letter) ? kind : kind + 7] += Math.Max(1, count);
            count = 0;
        }
        // Board and side go in as written; a fourth part, the move number, is left out.
        return $"{parts[0]} {parts[1]} {string.Join(',', counters)}";
    }
}
