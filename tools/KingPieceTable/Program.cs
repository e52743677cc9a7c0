/*
 * Builds a table of piece values and writes it to a file, either straight from the formula or
 * fitted to the positions of recorded games. Both commands end in Write, which stores the bare
 * numbers with no header, so a reader must know the table's layout. Any other command line prints
 * the usage and returns 2.
 */
using System.Buffers.Binary;
using System.Globalization;

namespace Shogi.Tools.KingPieceTable;

internal static class Program
{
    /// <summary>Writes the table that the computer levels 1 to 7 judge with.</summary>
    private static int Main(string[] arguments)
    {
        switch (arguments)
        {
            case ["formula", var path]:
                Write(path, Formula.Table());
                return 0;
            case ["fit", var path, var passes, var moveShare, .. var games]:
                var samples = new Samples();
                foreach (var file in games) samples.Read(file);
                var fit = new Fit();
                fit.Run(samples.All, int.Parse(passes, CultureInfo.InvariantCulture), float.Parse(moveShare, CultureInfo.InvariantCulture));
                Write(path, fit.Table());
                return 0;
            default:
                Console.Error.WriteLine("KingPieceTable formula FILE | fit FILE PASSES MOVESHARE GAMES...");
                return 2;
        }
    }

    private static void Write(string path, int[] table)
    {
        var bytes = new byte[table.Length * 2];
        // Entry i takes bytes 2i and 2i + 1, so a value must lie within -32768 to 32767 to survive
        // the cast.
        for (var i = 0; i < table.Length; i++) BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(i * 2), (short)table[i]);
        File.WriteAllBytes(path, bytes);
    }
}
