using System.Buffers.Binary;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>
/// The built-in king-piece table: kind, own king's square, piece's square, the last running fastest. It is written from
/// side 0's view. tools/KingPieceTable makes it.
/// </summary>
public static class KP
{
    public const int Kinds = 21;
    public const int Squares = 81;
    public const int Length = Kinds * Squares * Squares;

    public const string File = "ai/king-piece.bin";

    private static readonly Lazy<int[]> Table = new(Read);

    public static int[] kp => Table.Value;

    private static int[] Read()
    {
        var table = new int[Length];
        try
        {
            var bytes = System.IO.File.ReadAllBytes(Assets.PathOf(File));
            if (bytes.Length != Length * 2) throw new InvalidDataException($"{bytes.Length} bytes");
            for (var i = 0; i < Length; i++) table[i] = BinaryPrimitives.ReadInt16LittleEndian(bytes.AsSpan(i * 2));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            // The players then judge by material alone.
            Log.Error("The king-piece table cannot be read", exception);
        }
        return table;
    }
}
