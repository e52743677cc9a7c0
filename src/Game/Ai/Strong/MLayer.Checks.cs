/*
 * Tells whether a piece may go to or be dropped on a square, whether a king is attacked, and
 * whether the latest moves are a perpetual check. A square is rank * 16 + file, both 1 to 9, and
 * pieces of the up player carry MOVE.ENEMY on top of their kind. CheckMoveablePos sends drops to
 * CheckDrop and other moves through Reaches and Promotion, and CheckOuteStatus asks it about each
 * enemy piece against the king's square. CheckContinueOute walks the record backwards on copies
 * and leaves the checked side for SS_GetContinueOutePlayer.
 */
namespace Shogi.Game.AI;

public sealed partial class MLayer
{
    /// <summary>
    /// CheckMoveablePos answers with these or SS_OK: zero and above mean that the move is possible,
    /// below zero why it isn't. SS_ERROR and SS_FULL_KIFU also use -4 and -5, so a result's meaning
    /// depends on the method asked.
    /// </summary>
    public const int SS_NARUABLE = 1;
    public const int SS_MUSTNARU = 2;
    public const int SS_CANTMOVE = -2;
    public const int SS_NIHU = -3;
    public const int SS_UTSU_DSTKOMA = -4;
    public const int SS_NOKOMA = -5;
    public const int SS_POS_ERR = -6;

    private const int FirstSquare = 17;
    private const int LastSquare = 153;
    private const int ChecksLookedAt = 9;

    /// <summary>
    /// Silver and gold steps are seen from the mover: 16 is one rank forward, 1 is one file
    /// sideways.
    /// </summary>
    private static readonly int[] SilverSteps = [17, 16, 15, -17, -15];
    private static readonly int[] GoldSteps = [1, 17, 16, 15, -1, -16];
    private static readonly int[] KingSteps = [1, 17, 16, 15, -1, -17, -16, -15];

    private int m_nContinueOuteWho = -1;

    /// <summary>
    /// Whether a piece can go from one square to another by its movement, and whether it may or must promote there. Pins and
    /// checks are not looked at.
    /// </summary>
    /// <param name="nSrcPos">255 for a drop.</param>
    public int CheckMoveablePos(ref short[] board, ref byte[] upHand, ref byte[] downHand, int nSrcPos, int nDstPos, int nKoma)
    {
        if (nKoma == 0) return SS_NOKOMA;
        var isUp = nKoma > MOVE.ENEMY;
        if (nSrcPos == MOVE.Hand) return CheckDrop(board, isUp ? upHand : downHand, nDstPos, nKoma, isUp);
        if (!Reaches(board, nSrcPos, nDstPos, nKoma, isUp)) return SS_POS_ERR;
        var target = board[nDstPos];
        // The target may hold an enemy piece but not one of the mover's own.
        if (target != 0 && target >= MOVE.ENEMY == isUp) return SS_POS_ERR;
        return Promotion(nSrcPos, nDstPos, nKoma & 127, isUp);
    }

    /// <summary>Whether a side's king is attacked.</summary>
    public bool CheckOuteStatus(ref short[] board, ref byte[] upHand, ref byte[] downHand, int nPos)
    {
        var king = Array.IndexOf(board, (short)(nPos == SS_UP ? MOVE.ENEMY + 8 : 8));
        if (king < 0) return false;
        for (var square = FirstSquare; square < 160; square++)
        {
            var code = board[square];
            if (square % 16 is < 1 or > 9 || code == 0 || code > MOVE.ENEMY == (nPos == SS_UP)) continue;
            if (CheckMoveablePos(ref board, ref upHand, ref downHand, square, king, code) >= 0) return true;
        }
        return false;
    }

    /// <summary>Whether the latest moves are a perpetual check by either player.</summary>
    /// <param name="nStartSennichite">The ply from which on it counts.</param>
    public bool CheckContinueOute(int nStartSennichite)
    {
        // Fewer moves than are looked at cannot hold five checks.
        if (Ply < Math.Max(nStartSennichite, ChecksLookedAt)) return false;
        // Undo changes the arrays it is given, so the game's own board and hands are cloned.
        var (board, up, down) = ((short[])m_nMidBoard.Clone(), (byte[])m_nMidUpDai.Clone(), (byte[])m_nMidDownDai.Clone());
        var checks = new bool[ChecksLookedAt];
        m_nContinueOuteWho = m_pKifu[Ply].nSrcKind >= MOVE.ENEMY ? SS_UP : SS_DOWN;
        // At k = 0 the position is the one after the latest move; even k are checks by the side
        // that moved last, odd k by the other.
        for (var k = 0; k < ChecksLookedAt; k++)
        {
            var move = m_pKifu[Ply - k];
            checks[k] = CheckOuteStatus(ref board, ref up, ref down, move.nSrcKind >= MOVE.ENEMY ? SS_DOWN : SS_UP);
            Undo(move, board, up, down);
        }
        if (checks[0] && checks[2] && checks[4] && checks[6] && checks[8])
        {
            // The field names the checked side: the last mover's opponent here, the last mover
            // itself when the odd entries decide.
            m_nContinueOuteWho = 1 - m_nContinueOuteWho;
            return true;
        }
        return checks[1] && checks[3] && checks[5] && checks[7];
    }

    /// <summary>The kind of player that gave the checks of a perpetual check.</summary>
    public byte SS_GetContinueOutePlayer() => m_nContinueOuteWho == SS_UP ? m_PlaySetting.nDownPlayer : m_PlaySetting.nUpPlayer;

    /// <summary>Whether the down player may drop a pawn on a file.</summary>
    public bool CheckManNihu(short[] board, int UtsuPos) => HasNone(board, UtsuPos, 1);

    /// <summary>Whether the up player may drop a pawn on a file.</summary>
    public bool CheckComNihu(ref short[] board, int UtsuPos) => HasNone(board, UtsuPos, MOVE.ENEMY + 1);

    /// <summary>The square on the board seen in a mirror; a drop's source stays.</summary>
    public short ConvertPos(int nPos) => (short)(nPos > 160 ? nPos : (nPos & 0xF0) - (nPos & 0x0F) + 10);

    private static bool HasNone(short[] board, int square, int pawn)
    {
        // The code must match exactly, so a promoted pawn doesn't bar the file.
        for (var rank = 1; rank <= 9; rank++)
        {
            if (board[rank * 16 + (square & 15)] == pawn) return false;
        }
        return true;
    }

    private int CheckDrop(short[] board, byte[] hand, int target, int koma, bool isUp)
    {
        // A negative target becomes a huge unsigned number, so it skips the lookup and is refused
        // by the next line.
        if ((uint)target < board.Length && board[target] != 0) return SS_UTSU_DSTKOMA;
        if (target is < FirstSquare or > LastSquare) return SS_POS_ERR;
        if (hand[koma & 7] == 0) return SS_NOKOMA;
        var kind = koma & 127;
        if (kind == 1 && !HasNone(board, target, koma)) return SS_NIHU;
        // Ranks left before the far edge: a down knight dropped on square 33, rank 2, has 1 ahead
        // but needs 2, which gives SS_CANTMOVE.
        var ranksAhead = (isUp ? 9 - target / 16 : target / 16 - 1);
        return kind switch
        {
            1 or 2 when ranksAhead < 1 => SS_CANTMOVE,
            3 when ranksAhead < 2 => SS_CANTMOVE,
            _ => SS_OK,
        };
    }

    private static bool Reaches(short[] board, int s, int t, int koma, bool isUp)
    {
        var forward = isUp ? t - s : s - t;
        var column = Math.Sign((t & 15) - (s & 15));
        var rank = t > s ? 16 : -16;
        switch (koma & 15)
        {
            case 1: return forward == 16;
            case 2: return forward > 0 && IsOpen(board, s, t, isUp ? 16 : -16);
            case 3: return forward is 33 or 31;
            case 4: return SilverSteps.Contains(forward);
            case 5 or (>= 9 and <= 13): return GoldSteps.Contains(forward);
            case 8: return KingSteps.Contains(t - s);
            case 15 when t - s is -17 or -15 or 15 or 17: return true;
            // For a target that isn't in line, the walk runs off the board without meeting it, so
            // IsOpen refuses it.
            case 7 or 15: return IsOpen(board, s, t, column != 0 ? column : rank);
            case 14 when t - s is -16 or -1 or 1 or 16: return true;
            case 6 or 14: return IsOpen(board, s, t, rank + (column > 0 ? 1 : -1));
            default: return true;
        }
    }

    private static bool IsOpen(short[] board, int s, int t, int step)
    {
        // The target is compared before the square is tested for a piece, so a capture passes
        // while a piece in between blocks.
        for (var square = s + step; square is >= FirstSquare and <= LastSquare && (square & 15) is >= 1 and <= 9; square += step)
        {
            if (square == t) return true;
            if (board[square] != 0) return false;
        }
        return false;
    }

    private static int Promotion(int s, int t, int kind, bool isUp)
    {
        if (kind is > 7 or 5) return SS_OK;
        // Ranks are counted from the mover's far edge. A down pawn from 33 to 17 goes from 2 to 1
        // and must promote; a silver that leaves rank 3 for rank 4 still may.
        var (from, to) = isUp ? (10 - s / 16, 10 - t / 16) : (s / 16, t / 16);
        if (from > 3 && to > 3) return SS_OK;
        return to == 1 && kind <= 3 || to == 2 && kind == 3 ? SS_MUSTNARU : SS_NARUABLE;
    }
}
