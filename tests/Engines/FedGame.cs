/*
 * Keeps a board, two hands and the list of moves in step with what the engine is told. Update
 * hands over the starting position, Think asks for a move without making it, and Play checks a
 * move, makes it here and reports it. The start is copied until the first move is played, so a
 * test may rearrange Board and the hands only before that.
 */
namespace Shogi.Engines.Tests;

/// <summary>Feeds a game to the level engine the way its caller does.</summary>
internal sealed class FedGame(IShogiEngineLibrary library, nint engine)
{
    private readonly List<short[]> _moves = [];
    private short[] _startBoard = [];
    private byte[] _startUp = [], _startDown = [];

    /// <summary>
    /// A square is 16 * row + column, both from 1 to 9. 0 is empty, 255 is the border, and the side
    /// that moves second has 128 added to its pieces.
    /// </summary>
    public short[] Board { get; } = StartBoard();

    /// <summary>
    /// Indexed by the low three bits of a piece, which drops the owner's bit: 135 &amp; 7 is 7.
    /// </summary>
    public byte[] UpHand { get; } = new byte[8];

    public byte[] DownHand { get; } = new byte[8];

    public int Result { get; private set; }

    public int Repetition { get; private set; }

    private int Side => _moves.Count & 1;

    public void Clear()
    {
        for (var i = 0; i < 256; i++)
        {
            if (Board[i] != 255) Board[i] = 0;
        }
    }

    public void Update()
    {
        KeepStart();
        library.UpdateBoard(engine, _startBoard, _startUp, _startDown, _moves.Count, 0, 0, 0);
    }

    public short[] Think()
    {
        // Fields as Play reads them: from (255 for a drop), to, what promotion adds, the piece,
        // the piece taken. Play fills in the fifth itself.
        var move = new short[6];
        var result = new int[2];
        library.FindMove(engine, Side);
        library.GetMoves(engine, move, result, Side);
        Result = result[0];
        return move;
    }

    public bool Play(short[] move)
    {
        // Must come before the board changes, or the first move would end up in the starting
        // position.
        KeepStart();
        var piece = move[0] == 255 ? move[3] : Board[move[0]];
        // The owner's bit must match the side to move: 135 >> 7 is 1, which fits after an odd
        // number of moves.
        if (move[1] == 0 || piece != move[3] || piece >> 7 != Side) return false;
        var hand = Side == 0 ? DownHand : UpHand;
        if (move[0] == 255)
        {
            if (hand[piece & 7]-- == 0) return false;
        }
        else
        {
            Board[move[0]] = 0;
        }

        // Read before the square is overwritten, or the captured piece would be lost to both the
        // hand and the engine.
        move[4] = Board[move[1]];
        if (move[4] != 0) hand[move[4] & 7]++;
        Board[move[1]] = (short)(piece + move[2]);
        // The engine gets the move's index here and the count including it below: 0, then 1 for
        // the first move.
        library.SetKifuMove(engine, _moves.Count, [.. move[..5].Select(field => (byte)field)]);
        _moves.Add(move);
        Repetition = library.AddMoveToKifu(engine, move, _moves.Count, Board, UpHand, DownHand, 1);
        return true;
    }

    private void KeepStart()
    {
        if (_moves.Count > 0) return;
        _startBoard = (short[])Board.Clone();
        _startUp = (byte[])UpHand.Clone();
        _startDown = (byte[])DownHand.Clone();
    }

    private static short[] StartBoard()
    {
        var board = new short[256];
        // Frames rows and columns 0 and 10; 160 + i is row 10.
        for (var i = 0; i <= 10; i++) board[i] = board[160 + i] = board[16 * i] = board[16 * i + 10] = 255;
        short[] back = [2, 3, 4, 5, 8, 5, 4, 3, 2];
        for (var column = 1; column <= 9; column++)
        {
            board[0x10 + column] = (short)(back[column - 1] + 128);
            board[0x30 + column] = 129;
            board[0x70 + column] = 1;
            board[0x90 + column] = back[column - 1];
        }

        (board[0x22], board[0x28], board[0x82], board[0x88]) = (135, 134, 6, 7);
        return board;
    }
}
