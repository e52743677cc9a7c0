using Shogi.Rules;

namespace Shogi.Tools.KingPieceTable;

/// <summary>
/// Positions with the engine's searched scores, from files of self-play games. A game is its length, its result and, for every
/// ply, the move and the score for the side to move.
/// </summary>
internal sealed class Samples
{
    private const short NoScore = short.MinValue;
    private const int Decided = 2000;
    private const int RankedDrop = 80;

    private readonly List<byte[]> _boards = [];
    private readonly List<float> _values = [];
    private readonly List<sbyte> _sides = [];

    public int Count => _boards.Count;

    /// <summary>Codes by square.</summary>
    public byte[] Board(int i) => _boards[i];

    /// <summary>What the score says beyond the material, as the first player sees it.</summary>
    public float Value(int i) => _values[i];

    /// <summary>1 when the first player is to move, else -1.</summary>
    public int Side(int i) => _sides[i];

    public void Read(string path, Func<Kyokumen, int> material)
    {
        using var file = new BinaryReader(new BufferedStream(File.Open(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite), 1 << 16));
        var size = file.BaseStream.Length;
        while (file.BaseStream.Position + 3 <= size)
        {
            int length = file.ReadUInt16();
            file.ReadSByte();
            // The last game may still be on its way into the file.
            if (file.BaseStream.Position + 4L * length > size) return;
            var moves = new ushort[length];
            var scores = new short[length];
            for (var i = 0; i < length; i++) moves[i] = file.ReadUInt16();
            for (var i = 0; i < length; i++) scores[i] = file.ReadInt16();
            AddGame(moves, scores, material);
        }
    }

    private void AddGame(ushort[] moves, short[] scores, Func<Kyokumen, int> material)
    {
        var position = new Kyokumen();
        position.InitLayout();
        for (var ply = 0; ply < moves.Length; ply++)
        {
            var side = ply & 1;
            var te = Decode(moves[ply], position, side);
            // Where the best move captures or promotes, the material on the board isn't what the score speaks of.
            var isQuiet = position.Board[te._to.dan][te._to.suji] == KOMAINF.EMPTY && !te.promote;
            if (isQuiet && scores[ply] != NoScore && Math.Abs((int)scores[ply]) < Decided)
            {
                var sign = side == 0 ? 1 : -1;
                var board = new byte[81];
                for (var s = 0; s < 81; s++) board[s] = (byte)position.Board[s / 9 + 1][s % 9 + 1];
                _boards.Add(board);
                _values.Add(sign * scores[ply] - material(position));
                _sides.Add((sbyte)sign);
            }
            position.Move(side, ref te);
        }
    }

    /// <summary>15 bits: target, source (from 81 on a drop), promotion. Squares run down the files.</summary>
    private static GameProgram.Te Decode(int move, Kyokumen position, int side)
    {
        var source = (move >> 7) & 127;
        if (source > RankedDrop) return new(default, Square(move & 127), (KOMAINF)(source - RankedDrop + side * 16), false);
        var from = Square(source);
        return new(from, Square(move & 127), position.Board[from.dan][from.suji], (move >> 14 & 1) != 0);
    }

    private static GameProgram.Pos Square(int square) => new(9 - square % 9, 9 - square / 9);
}
