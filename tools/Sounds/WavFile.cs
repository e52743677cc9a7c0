/*
 * Writes a clip as a stereo 16-bit PCM WAV file, which Program then gives to oggenc.
 */
using System.Text;

namespace Shogi.Tools.Sounds;

public static class WavFile
{
    /// <summary>16 bits with a little noise in the last one, so that quiet tails fade instead of crackling.</summary>
    public static void Write(string path, Clip clip)
    {
        using var writer = new BinaryWriter(File.Create(path), Encoding.ASCII);
        int bytes = clip.Length * 4;
        writer.Write("RIFF"u8);
        // The size counts what follows this field: 4 for WAVE, 24 for the format chunk and 8 for
        // the data header, then the samples.
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Clip.Rate);
        writer.Write(Clip.Rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        // A fixed seed gives the same noise, and so the same file, on each run.
        var random = new Random(1);
        for (int i = 0; i < clip.Length; i++)
        {
            writer.Write(Sample(clip.Left[i]));
            writer.Write(Sample(clip.Right[i]));
        }

        // Clamped before the cast, as 32767 plus noise can round to 32768.
        short Sample(double value) =>
            (short)Math.Clamp(Math.Round((value * 32767) + random.NextDouble() - random.NextDouble()), short.MinValue, short.MaxValue);
    }
}
