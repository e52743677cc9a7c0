using NVorbis;

namespace Shogi.Stage;

/// <summary>A sound that has been unpacked. The array doesn't move in memory, so that the mixer may read it while it plays.</summary>
internal sealed class SoundSamples
{
    private SoundSamples(short[] data, int channels, int rate) => (Data, Channels, Rate) = (data, channels, rate);

    public short[] Data { get; }
    public int Channels { get; }
    public int Rate { get; }
    public int Bytes => Data.Length * sizeof(short);
    public int BytesPerSecond => Rate * Channels * sizeof(short);
    public double Seconds => (double)Bytes / BytesPerSecond;

    /// <summary>Takes up to half a second for a long piece. Null, with a line in the log, for a file that can't be played.</summary>
    public static SoundSamples? Load(string path)
    {
        try
        {
            using var reader = new VorbisReader(path);
            int length = checked((int)reader.TotalSamples * reader.Channels);
            if (length == 0) throw new InvalidDataException("it is empty");
            var data = GC.AllocateUninitializedArray<short>(length, pinned: true);
            var block = new float[reader.Channels * 8192];
            int done = 0;
            while (done < length && reader.ReadSamples(block, 0, Math.Min(block.Length, length - done)) is > 0 and var read)
                for (int i = 0; i < read; i++) data[done++] = (short)(Math.Clamp(block[i], -1, 1) * short.MaxValue);
            data.AsSpan(done).Clear();
            return new SoundSamples(data, reader.Channels, reader.SampleRate);
        }
        catch (Exception exception)
        {
            // The decoder throws many kinds for a damaged file, and silence is never worth more than a line.
            Log.Warning($"The sound {Path.GetFileNameWithoutExtension(path)} cannot be played: {exception.Message}");
            return null;
        }
    }
}
