using System.Security.Cryptography;

namespace Shogi.Engines.Core;

/// <summary>
/// The weights of a small network. Every feature beside every own king has a row of numbers; the rows of a position add up to
/// what each side sees, and one output layer weighs both. Beside it every feature has a plain value.
/// The file keeps only two parts of each row, what it is worth anywhere and at this distance from the king.
/// </summary>
internal sealed class NetworkWeights
{
    /// <summary>One in a side's view.</summary>
    public const int One = 255;

    /// <summary>One in the output layer.</summary>
    public const int OutputOne = 64;

    public const int RowsPerKing = Features.Count + 1;
    public const int Distances = 17 * 17;
    public const int NearRows = 26 * Distances;

    private const uint Magic = 0x314E4B56;

    public NetworkWeights(int width)
    {
        Width = width;
        Rows = GC.AllocateUninitializedArray<short>(Features.Kings * RowsPerKing * width, pinned: true);
        Output = GC.AllocateArray<short>(2 * width, pinned: true);
    }

    public int Width { get; }

    /// <summary>By king, feature and column; the last row of each king is its own.</summary>
    public short[] Rows { get; }

    public short[] Output { get; }

    public LinearWeights Values { get; } = new();

    /// <summary>The row of <see cref="NearRows"/> for a feature on the board beside a king.</summary>
    public static int NearRow(int king, int feature)
    {
        var (group, square) = Math.DivRem(feature - Features.HandCount, 81);
        return group * Distances + (square / 9 - king / 9 + 8) * 17 + square % 9 - king % 9 + 8;
    }

    /// <summary>Writes the parts of the rows (for <see cref="RowsPerKing"/> features and <see cref="NearRows"/> distances) and the output.</summary>
    public static void Write(Stream stream, int width, short[] anywhere, short[] near, short[] output, short[] values, short[] nearValues)
    {
        using var body = new MemoryStream();
        using (var writer = new BinaryWriter(body, System.Text.Encoding.ASCII, leaveOpen: true))
        {
            writer.Write(width);
            foreach (var part in (short[][])[anywhere, near, output, values, nearValues])
            {
                foreach (var number in part) writer.Write(number);
            }
        }

        using var head = new BinaryWriter(stream, System.Text.Encoding.ASCII, leaveOpen: true);
        head.Write(Magic);
        head.Write(SHA256.HashData(body.GetBuffer().AsSpan(0, (int)body.Length)));
        head.Write(body.GetBuffer(), 0, (int)body.Length);
    }

    /// <summary>Reads a file of weights.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    /// <exception cref="NotSupportedException">The file has another form.</exception>
    public static NetworkWeights Read(byte[] file)
    {
        if (file.Length < 40) throw new InvalidDataException("Too short");
        if (BitConverter.ToUInt32(file) != Magic) throw new NotSupportedException("Not a file of weights");
        if (!SHA256.HashData(file.AsSpan(36)).AsSpan().SequenceEqual(file.AsSpan(4, 32))) throw new InvalidDataException("Damaged");
        using var reader = new BinaryReader(new MemoryStream(file, 36, file.Length - 36));
        var width = reader.ReadInt32();
        if (width is < 16 or > 1024 || width % 16 != 0 || file.Length != 40 + 2 * ((RowsPerKing + NearRows) * (width + 1) + 2 * width))
        {
            throw new NotSupportedException("Another form of weights");
        }

        var weights = new NetworkWeights(width);
        var anywhere = Numbers(RowsPerKing * width);
        var near = Numbers(NearRows * width);
        Numbers(2 * width).CopyTo(weights.Output, 0);
        var values = Numbers(RowsPerKing);
        var nearValues = Numbers(NearRows);
        Parallel.For(0, Features.Kings, king =>
        {
            for (var feature = 0; feature < RowsPerKing; feature++)
            {
                var row = weights.Rows.AsSpan((king * RowsPerKing + feature) * width, width);
                anywhere.AsSpan(feature * width, width).CopyTo(row);
                var value = values[feature];
                if (feature is >= Features.HandCount and < Features.Count)
                {
                    var at = NearRow(king, feature);
                    var part = near.AsSpan(at * width, width);
                    for (var i = 0; i < width; i++) row[i] += part[i];
                    value += nearValues[at];
                }

                if (feature == Features.Count) weights.Values.KingValues[king] = value;
                else weights.Values.Values[king * Features.Count + feature] = value;
            }
        });
        return weights;

        short[] Numbers(int count)
        {
            var numbers = new short[count];
            for (var i = 0; i < count; i++) numbers[i] = reader.ReadInt16();
            return numbers;
        }
    }
}
