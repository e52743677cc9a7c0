namespace Shogi.Engines.Core;

/// <summary>
/// The moves that a caller has fed, in the encoding of the level engine's entry points:
/// squares are 16 x rank + (10 - file), pieces of the up player have 128 added, and 255 is the source of a drop.
/// </summary>
internal sealed class GameRecord
{
    private const int Size = 1024;
    private const int Fields = 5;
    private const int Up = 128;
    private const int DropSource = 255;

    private readonly byte[] _moves = new byte[Size * Fields];
    private readonly ulong[] _keys = new ulong[Size];

    public static short ToBoard(int square) => (short)(16 * (square % 9 + 1) + 9 - square / 9);

    public void Set(int index, byte[] move)
    {
        if (index is >= 0 and < Size) move.AsSpan(0, Fields).CopyTo(_moves.AsSpan(index * Fields));
    }

    /// <summary>How often the position after the given number of moves has occurred in the game, itself included.</summary>
    public int Occurs(short[] move, int count, short[] board, byte[] upHand, byte[] downHand)
    {
        if (count is < 1 or >= Size) return 0;
        _keys[count] = KeyOf(board, upHand, downHand);
        if (count == 1) _keys[0] = KeyBefore(move, board, upHand, downHand);
        var occurs = 0;
        for (var i = count; i >= 0; i -= 2)
        {
            if (_keys[i] == _keys[count]) occurs++;
        }

        return occurs;
    }

    /// <summary>The position after the first moves of the record, or null when they cannot be played from the start.</summary>
    public Position? Replay(short[] board, byte[] upHand, byte[] downHand, int count, int startSide)
    {
        if (count is < 0 or >= Size) return null;
        var position = new Position();
        position.Clear();
        for (var square = 0; square < 81; square++)
        {
            var code = board[ToBoard(square)] & 0xFF;
            var kind = code & ~Up;
            if (kind is > Kind.Dragon or 13) return null;
            if (kind != 0) position.Put(kind + (code >= Up ? Kind.White : 0), square);
        }

        for (var kind = Kind.Pawn; kind <= Kind.Rook; kind++)
        {
            position.SetHand(0, kind, downHand[kind]);
            position.SetHand(1, kind, upHand[kind]);
        }

        position.Begin(startSide & 1);
        for (var i = 0; i < count; i++)
        {
            var move = MoveAt(i);
            if (!position.IsLegal(move)) return null;
            position.Do(move);
        }

        return position;
    }

    private int MoveAt(int index)
    {
        var move = _moves.AsSpan(index * Fields, Fields);
        if (ToSquare(move[1]) is not { } to) return Move.None;
        if (move[0] == DropSource) return Move.Drop(move[3] & 7, to);
        return ToSquare(move[0]) is { } from ? Move.Board(from, to) | (move[2] != 0 ? Move.PromoteFlag : 0) : Move.None;
    }

    private static int? ToSquare(int code)
    {
        int rank = code >> 4, file = 10 - (code & 15);
        return rank is >= 1 and <= 9 && file is >= 1 and <= 9 ? (file - 1) * 9 + rank - 1 : null;
    }

    private static ulong KeyOf(short[] board, byte[] upHand, byte[] downHand)
    {
        var key = 0xCBF29CE484222325UL;
        foreach (var piece in board) key = (key ^ (ushort)piece) * 0x100000001B3;
        foreach (var count in upHand) key = (key ^ count) * 0x100000001B3;
        foreach (var count in downHand) key = (key ^ count) * 0x100000001B3;
        return key;
    }

    // The start position is never fed, so it is read off the first move.
    private static ulong KeyBefore(short[] move, short[] board, byte[] upHand, byte[] downHand)
    {
        var before = (short[])board.Clone();
        byte[] up = (byte[])upHand.Clone(), down = (byte[])downHand.Clone();
        var hand = (move[3] & Up) != 0 ? up : down;
        before[move[1] & 0xFF] = move[4];
        if (move[0] == DropSource) hand[move[3] & 7]++;
        else before[move[0] & 0xFF] = move[3];
        if (move[4] != 0) hand[move[4] & 7]--;
        return KeyOf(before, up, down);
    }
}
