using System.Buffers.Binary;

namespace Shogi.Tools.KingPieceTable;

internal static class Program
{
    /// <summary>Writes the table that the computer levels 1 to 7 judge with.</summary>
    private static int Main(string[] arguments)
    {
        if (arguments is not ["formula", var path])
        {
            Console.Error.WriteLine("KingPieceTable formula FILE");
            return 2;
        }
        Write(path, Formula.Table());
        return 0;
    }

    private static void Write(string path, int[] table)
    {
        var bytes = new byte[table.Length * 2];
        for (var i = 0; i < table.Length; i++) BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(i * 2), (short)table[i]);
        File.WriteAllBytes(path, bytes);
    }
}
