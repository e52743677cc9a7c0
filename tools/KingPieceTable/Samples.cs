using Shogi.Rules;

namespace Shogi.Tools.KingPieceTable;

/// <summary>
/// Positions with the engine's move and score, from files of self-play games. A game is its length, its result and, for every
/// ply, the move and the score for the side to move.
/// </summary>
internal sealed class Samples
{
    private const short NoScore = short.MinValue;
    private const int Decided = 2000;

    /// <summary>From this source on a move is a drop.</summary>
    private const int FirstDrop = 81;

    private readonly List<Sample> _samples = [];

    public IReadOnlyList<Sample> All => _samples;

    public void Read(string path)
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
            AddGame(moves, scores);
        }
    }

    private void AddGame(ushort[] moves, short[] scores)
    {
        var position = new Kyokumen();
        position.InitLayout();
        for (var ply = 0; ply < moves.Length; ply++)
        {
            var side = ply & 1;
            var te = Decode(moves[ply], position, side);
            if (scores[ply] != NoScore && Math.Abs((int)scores[ply]) < Decided) _samples.Add(new Sample(position, side, te, scores[ply]));
            position.Move(side, ref te);
        }
    }

    /// <summary>15 bits: target, source, promotion. Squares run down the files.</summary>
    private static GameProgram.Te Decode(int move, Kyokumen position, int side)
    {
        var source = (move >> 7) & 127;
        if (source >= FirstDrop) return new(default, Square(move & 127), (KOMAINF)(source - FirstDrop + 1 + side * 16), false);
        var from = Square(source);
        return new(from, Square(move & 127), position.Board[from.dan][from.suji], (move >> 14 & 1) != 0);
    }

    private static GameProgram.Pos Square(int square) => new(9 - square % 9, 9 - square / 9);
}
