/*
 * Holds a position that can be changed and restored move by move. Squares count file by file, as
 * file * 9 + rank, with file 0 at the right edge of a diagram. Put and Remove keep the board, the
 * square sets, the pawn files and the hash in step; Play and TakeBack move pieces through them and
 * do the hands themselves. Outside code that writes to Hand leaves held behind, so
 * FillDefenderHand has to run before Key is used again. Read and ToSfen turn text into a position
 * and back.
 */
using System.Text;

namespace Shogi.Tools.TsumeComposer;

/// <summary>A mating problem's position: an attacker without a king at the bottom, the defender with everything else.</summary>
internal sealed class Field
{
    /// <summary>
    /// The index of a letter is the kind of piece, so IndexOf gives the code. The dot fills index
    /// 0, the empty square.
    /// </summary>
    public const string Letters = ".PLNSGBRK";
    /// <summary>How many of each kind a set has.</summary>
    public static readonly int[] SetSize = [0, 18, 4, 4, 4, 4, 2, 2, 2];

    /// <summary>Piece codes as in <see cref="Reach"/>, 0 for an empty square.</summary>
    public readonly byte[] Board = new byte[81];
    /// <summary>Pieces in hand: attacker's at 1 to 7, defender's at 17 to 23.</summary>
    public readonly sbyte[] Hand = new sbyte[24];
    public Squares Attacker, Defender;
    /// <summary>Files that hold an unpromoted pawn, a bit each.</summary>
    public int AttackerPawns, DefenderPawns;
    public int King = -1;

    /// <summary>
    /// One number for each pair of code and square, at code * 81 + square. The seeds are fixed, so
    /// a position has the same key in every run.
    /// </summary>
    private static readonly ulong[] PieceKeys = [.. Enumerable.Range(0, 32 * 81).Select(piece => new Dice((ulong)piece).Next())];
    /// <summary>The attacker's hand, five bits a kind. The defender's follows from it and the board.</summary>
    private long held;
    /// <summary>
    /// The PieceKeys of all pieces on the board, joined by XOR: putting and removing the same piece
    /// cancel out, so equal boards get equal keys by whatever moves they came about.
    /// </summary>
    private ulong boardKey;

    /// <summary>Tells positions apart, for remembering what was found out about them.</summary>
    public ulong Key => boardKey ^ (ulong)held * 0x9E3779B97F4A7C15;

    public Squares Occupied => Attacker | Defender;

    public void Clear()
    {
        Array.Clear(Board);
        Array.Clear(Hand);
        Attacker = Defender = default;
        AttackerPawns = DefenderPawns = 0;
        held = 0;
        boardKey = 0;
        King = -1;
    }

    public void CopyFrom(Field other)
    {
        other.Board.CopyTo(Board, 0);
        other.Hand.CopyTo(Hand, 0);
        Attacker = other.Attacker;
        Defender = other.Defender;
        AttackerPawns = other.AttackerPawns;
        DefenderPawns = other.DefenderPawns;
        King = other.King;
        held = other.held;
        boardKey = other.boardKey;
    }

    /// <summary>
    /// The square must be empty, which is why a capture calls Remove first: the old piece would
    /// otherwise stay in the hash and in its side's set.
    /// </summary>
    public void Put(int square, int code)
    {
        Board[square] = (byte)code;
        boardKey ^= PieceKeys[code * 81 + square];
        if (code < 16)
        {
            Attacker |= Squares.Of(square);
            if (code == 1)
                AttackerPawns ^= 1 << square / 9;
            return;
        }
        Defender |= Squares.Of(square);
        if (code == 17)
            DefenderPawns ^= 1 << square / 9;
        else if (code == 24)
            King = square;
    }

    /// <summary>
    /// The square must hold a piece, as code 0 would flip a bit in Attacker. King keeps its old
    /// value when the king is lifted, until Put sets code 24 down again.
    /// </summary>
    public void Remove(int square)
    {
        int code = Board[square];
        Board[square] = 0;
        boardKey ^= PieceKeys[code * 81 + square];
        if (code < 16)
        {
            Attacker ^= Squares.Of(square);
            if (code == 1)
                AttackerPawns ^= 1 << square / 9;
            return;
        }
        Defender ^= Squares.Of(square);
        if (code == 17)
            DefenderPawns ^= 1 << square / 9;
    }

    /// <summary>Plays a move and returns the code of the piece it took.</summary>
    public int Play(Move move)
    {
        var side = move.Code & 16;
        if (move.IsDrop)
        {
            // The code of a drop includes the side, so it serves as the index into Hand unchanged:
            // 1 to 7 or 17 to 23.
            Hand[move.Code]--;
            if (side == 0)
                held -= 1L << move.Code * 5;
            Put(move.To, move.Code);
            return 0;
        }
        int taken = Board[move.To];
        if (taken != 0)
        {
            Remove(move.To);
            // A taken piece loses its promotion and changes sides: when the attacker takes code
            // 25, 25 & 7 = 1 puts a pawn into Hand[1], and held grows by 1 << 5.
            Hand[(taken & 7) + side]++;
            if (side == 0)
                held += 1L << (taken & 7) * 5;
        }
        Remove(move.From);
        Put(move.To, move.CodeAfter);
        return taken;
    }

    /// <summary>
    /// Moves have to be taken back in reverse order, each with the code that Play returned for it.
    /// The piece goes back with the code it had before the move, which also undoes a promotion.
    /// </summary>
    public void TakeBack(Move move, int taken)
    {
        Remove(move.To);
        if (move.IsDrop)
        {
            Hand[move.Code]++;
            if (move.Code < 16)
                held += 1L << move.Code * 5;
            return;
        }
        Put(move.From, move.Code);
        if (taken != 0)
        {
            Put(move.To, taken);
            Hand[(taken & 7) + (move.Code & 16)]--;
            if (move.Code < 16)
                held -= 1L << (taken & 7) * 5;
        }
    }

    /// <summary>Gives the defender every piece that is neither on the board nor with the attacker; false when there are too many.</summary>
    public bool FillDefenderHand()
    {
        Span<int> left = stackalloc int[9];
        SetSize.CopyTo(left);
        for (var squares = Occupied; squares.Any; squares = squares.WithoutFirst)
        {
            // The king's low three bits are zero, so it needs an entry of its own. Promoted pieces
            // count as their plain kind, 9 as 1.
            var code = Board[squares.First] & 15;
            left[code == 8 ? 8 : code & 7]--;
        }
        // Built anew from Hand, which callers change directly. Five bits reach to 31, enough for
        // the 18 pawns of a set.
        held = 0;
        for (var kind = 1; kind <= 7; kind++)
        {
            held += (long)Hand[kind] << kind * 5;
            // With three pawns on the board and two in the attacker's hand, 18 - 3 - 2 = 13 go to
            // Hand[17]. On false the later kinds are left undone, in held as well as in the
            // defender's hand.
            left[kind] -= Hand[kind];
            if (left[kind] < 0)
                return false;
            Hand[kind + 16] = (sbyte)left[kind];
        }
        return true;
    }

    /// <summary>The shape rules: no piece without a move, no two pawns of a side on a file.</summary>
    public bool CanExist()
    {
        // Collected afresh, since in AttackerPawns and DefenderPawns a second pawn on a file flips
        // the bit back to zero.
        int attackerPawns = 0, defenderPawns = 0;
        for (var squares = Occupied; squares.Any; squares = squares.WithoutFirst)
        {
            int square = squares.First, code = Board[square], file = 1 << square / 9;
            if (!Reach.Alive[code].Has(square))
                return false;
            if (code == 1 && (attackerPawns & file) != 0 || code == 17 && (defenderPawns & file) != 0)
                return false;
            if (code == 1)
                attackerPawns |= file;
            else if (code == 17)
                defenderPawns |= file;
        }
        return true;
    }

    public string ToSfen()
    {
        var text = new StringBuilder();
        for (var rank = 0; rank < 9; rank++)
        {
            var empty = 0;
            for (var file = 8; file >= 0; file--)
            {
                int code = Board[file * 9 + rank];
                if (code == 0)
                {
                    empty++;
                    continue;
                }
                if (empty > 0)
                    text.Append(empty);
                empty = 0;
                // The king's code has bit 8 set too, but with nothing in the low three bits, and
                // must not get a plus.
                if ((code & 8) != 0 && (code & 7) != 0)
                    text.Append('+');
                var letter = Letters[(code & 15) == 8 ? 8 : code & 7];
                text.Append(code < 16 ? letter : char.ToLowerInvariant(letter));
            }
            if (empty > 0)
                text.Append(empty);
            if (rank < 8)
                text.Append('/');
        }
        text.Append(" b ");
        // If neither hand adds anything after this point, a dash stands for them.
        var start = text.Length;
        for (var side = 0; side <= 16; side += 16)
        {
            for (var kind = 7; kind >= 1; kind--)
            {
                // Two pawns of the attacker and 13 of the defender become 2P13p; a single piece
                // goes without a number.
                int count = Hand[kind + side];
                if (count > 1)
                    text.Append(count);
                if (count > 0)
                    text.Append(side == 0 ? Letters[kind] : char.ToLowerInvariant(Letters[kind]));
            }
        }
        return text.Length == start ? text.Append('-').ToString() : text.ToString();
    }

    /// <summary>
    /// Needs at least three parts between blanks: the board, the side to move, which is skipped,
    /// and the hands.
    /// </summary>
    public void Read(string sfen)
    {
        Clear();
        var parts = sfen.Split(' ');
        int file = 8, rank = 0;
        var promoted = 0;
        foreach (var letter in parts[0])
        {
            if (letter == '/')
            {
                file = 8;
                rank++;
            }
            else if (letter == '+')
                promoted = 8;
            else if (char.IsDigit(letter))
                file -= letter - '0';
            else
            {
                // A plus waits in promoted for the next letter: +r gives 7 + 8 + 16 = 31.
                Put(file * 9 + rank, Letters.IndexOf(char.ToUpperInvariant(letter)) + promoted + (char.IsLower(letter) ? 16 : 0));
                promoted = 0;
                file--;
            }
        }
        var count = 0;
        foreach (var letter in parts[2])
        {
            // Digits add up to a number until a letter uses it, so 13p sets Hand[17] to 13. A
            // letter without digits finds 0, which Max turns into 1.
            if (char.IsDigit(letter))
                count = count * 10 + letter - '0';
            else if (letter != '-')
            {
                Hand[Letters.IndexOf(char.ToUpperInvariant(letter)) + (char.IsLower(letter) ? 16 : 0)] = (sbyte)Math.Max(count, 1);
                count = 0;
            }
        }
        // The hands were written directly and held is zero since Clear, so it is summed up here to
        // make Key valid.
        for (var kind = 1; kind <= 7; kind++)
            held += (long)Hand[kind] << kind * 5;
    }
}
