/*
 * Plays, takes back and replays moves on the engine's board and hands, and keeps the record of
 * them. Ply is where the game stands and Length where the record ends; the moves between them can
 * be replayed. SS_PlayMove stores the captured kind with each move, and Undo and Redo work from
 * the record without checking it, so they must run in record order. SS_Mata and the relative and
 * direct replays all end in SS_Replay, which changes the board ply by ply.
 */
namespace Shogi.Game.AI;

public sealed partial class MLayer
{
    public const int SS_OK = 0;
    public const int SS_ERROR = -4;
    public const int SS_FULL_KIFU = -5;

    public const int SS_INIT_KIFU = 0;
    public const int SS_DEL_KIFU = 1;

    public const int SS_REPLAY_START = 4096;
    public const int SS_REPLAY_END = 8192;

    /// <summary>Plays a move on the board and stores it in the record with what it captures.</summary>
    public int SS_PlayMove(ref MOVE m)
    {
        if (Ply >= SS_KIFU_SIZE - 1) return SS_FULL_KIFU;
        if (m.IsEndMark)
        {
            if (m.nSrcPos < MOVE.SS_DRAW) return SS_OK;
            // The mark goes behind the last move while Ply stays, so it doesn't count as a move.
            m_pKifu[Ply + 1] = new MOVE { nSrcPos = m.nSrcPos, nProperty = m.nProperty };
            m_nGameStatus = SS_STU_REPLAY;
            return SS_OK;
        }

        var isDrop = m.nSrcPos == MOVE.Hand;
        // For a board move the piece is read from the board, yet nSrcKind enters the record as the
        // caller set it, and Undo and Redo rely on it.
        var moving = isDrop || m.nSrcPos == 0 ? m.nSrcKind : m_nMidBoard[m.nSrcPos];
        var captured = m.nDstPos == 0 ? m.nDstKind : m_nMidBoard[m.nDstPos];
        var inPlay = m_nGameStatus == SS_STU_PLAY;
        // Nothing changes before the move is known to be possible.
        if (inPlay && m.nSrcPos == m.nDstPos && m.nSrcPos != 0 && (captured & 127) != 0) return SS_ERROR;
        if (isDrop)
        {
            var hand = inPlay ? HandOf(m_nTurn) : HandOf(moving >= MOVE.ENEMY ? SS_UP : SS_DOWN);
            if (inPlay && hand[moving & 7] == 0) return SS_ERROR;
            hand[moving & 7]--;
        }
        else if (m.nSrcPos != 0) m_nMidBoard[m.nSrcPos] = 0;

        m.nDstKind = captured;
        if (captured != 0 && m_nGameStatus != SS_STU_EDIT)
        {
            // In play the side to move takes the piece; otherwise the taker is the opponent of the
            // piece's owner, whoever's turn it is.
            var taker = inPlay ? m_nTurn : captured >= MOVE.ENEMY ? SS_DOWN : SS_UP;
            HandOf(taker)[Unpromoted(captured) & 7]++;
        }
        if (m.nDstPos != 0)
        {
            m_nMidBoard[m.nDstPos] = m.nNaru != 0 && (moving & MOVE.PROMOTED) == 0 ? (short)(moving + MOVE.PROMOTED) : moving;
        }

        // A new move after going back replaces the later ones: at Ply 10 of Length 14 the record
        // is cut to 10, then the move is stored at 11.
        if (Length != Ply) SS_InitMoveKifu(SS_DEL_KIFU, -1);
        m_pKifu[Ply + 1] = m;
        m_nTurn = 1 - m_nTurn;
        Ply++;
        Length = Math.Min(Length + 1, SS_KIFU_SIZE - 1);
        return SS_OK;
    }

    /// <summary>Sets the header: an empty record, or one that ends where the game stands or at a given ply.</summary>
    public void SS_InitMoveKifu(int mode, int lastPos)
    {
        if (mode == SS_INIT_KIFU)
        {
            Ply = Length = 0;
            return;
        }
        var last = lastPos < 0 ? Ply : lastPos;
        if (last > 0 && m_pKifu[last].IsEndMark) last--;
        Ply = Length = last;
    }

    /// <summary>Takes moves back.</summary>
    /// <param name="keepSituation">The evaluations of the positions left stay known.</param>
    public void SS_Mata(int counter, bool keepSituation)
    {
        if (m_nGameStatus != SS_STU_PLAY) return;
        GiveUpThink();
        // This must come before the replay, which changes Ply. At Ply 12 with a counter of 2 it
        // forgets plies 11 and 12, and the game returns to 10.
        if (!keepSituation) ForgetSituations(Math.Max(0, Ply - counter + 1), Ply);
        SS_Replay_Rel(-counter);
        Length = Ply;
    }

    /// <summary>Takes back to the person's last turn.</summary>
    public void SS_Mata()
    {
        // When the person is to move, both the computer's reply and the person's own move must go.
        if (m_nGameStatus == SS_STU_PLAY) SS_Mata(SS_GetCurrentPlayer() == PLAY_SETTING.SS_COM_PLAYER ? 1 : 2, false);
    }

    public void SS_Replay_Rel(int c) => SS_Replay_Direct(c switch
    {
        SS_REPLAY_START => 0,
        SS_REPLAY_END => Length,
        _ => Ply + c,
    });

    public void SS_Replay_Direct(int p) => SS_Replay(p < 0 ? 0 : Math.Min(p, Length));

    /// <summary>Goes to a ply of the record, back or forth.</summary>
    public void SS_Replay(int n)
    {
        GiveUpThink();
        n = Math.Clamp(n, 0, Length);
        int undone = 0, redone = 0;
        for (var ply = Ply; ply > n; ply--)
        {
            if (m_pKifu[ply].IsEndMark) continue;
            Undo(m_pKifu[ply], m_nMidBoard, m_nMidUpDai, m_nMidDownDai);
            undone++;
        }
        for (var ply = Ply + 1; ply <= n; ply++)
        {
            if (m_pKifu[ply].IsEndMark) continue;
            Redo(m_pKifu[ply]);
            redone++;
        }
        Ply = n;
        // In play only moves taken back change the turn, in editing none do, and otherwise both
        // directions count; an odd number passes the turn.
        var flips = m_nGameStatus switch
        {
            SS_STU_PLAY => undone,
            SS_STU_EDIT => 0,
            _ => undone + redone,
        };
        if (flips % 2 != 0) m_nTurn = 1 - m_nTurn;
    }

    /// <summary>
    /// The arrays are parameters so that CheckContinueOute can use copies. A captured piece leaves
    /// the hand of its owner's opponent, and a dropped one returns to its owner's hand.
    /// </summary>
    private static void Undo(MOVE m, short[] board, byte[] up, byte[] down)
    {
        board[m.nDstPos] = m.nDstKind;
        if (m.nDstKind != 0) (m.nDstKind >= MOVE.ENEMY ? down : up)[Unpromoted(m.nDstKind) & 7]--;
        if (m.nSrcPos == MOVE.Hand) (m.nSrcKind >= MOVE.ENEMY ? up : down)[Unpromoted(m.nSrcKind) & 7]++;
        else if (m.nSrcPos != 0) board[m.nSrcPos] = m.nNaru != 0 ? Unpromoted(m.nSrcKind) : m.nSrcKind;
    }

    private void Redo(MOVE m)
    {
        if (m.nDstKind != 0) HandOf(m.nDstKind >= MOVE.ENEMY ? SS_DOWN : SS_UP)[Unpromoted(m.nDstKind) & 7]++;
        // A kind that already has the promoted bit is not raised a second time.
        m_nMidBoard[m.nDstPos] = m.nNaru != 0 && (m.nSrcKind & 120) == 0 ? (short)(m.nSrcKind + MOVE.PROMOTED) : m.nSrcKind;
        if (m.nSrcPos == MOVE.Hand) HandOf(m.nSrcKind >= MOVE.ENEMY ? SS_UP : SS_DOWN)[Unpromoted(m.nSrcKind) & 7]--;
        else if (m.nSrcPos != 0) m_nMidBoard[m.nSrcPos] = 0;
    }

    private byte[] HandOf(int side) => side == SS_UP ? m_nMidUpDai : m_nMidDownDai;

    /// <summary>The king shares the bit of the promoted pieces.</summary>
    private static short Unpromoted(short kind) => (kind & 127) > MOVE.PROMOTED ? (short)(kind - MOVE.PROMOTED) : kind;
}
