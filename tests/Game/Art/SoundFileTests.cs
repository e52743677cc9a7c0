/*
 * Measures the sound files next to the test program. Decode splits a stereo file into its two
 * sides, on which the tests then work: effects go through Loudness, which weighs them with Filter
 * and averages their louder windows, while music is joined end to start and searched with Bend for
 * a jump at the seam. A last test limits the size of the whole folder.
 */
using NVorbis;

namespace Shogi.Game.Tests.Art;

/// <summary>The committed sounds as players will hear them: decoded, then measured.</summary>
public class SoundFileTests : GameTest
{
    private const int Rate = 44100;

    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "assets", "sounds");

    /// <summary>
    /// File names without their ending. An effect missing from this list is not compared in
    /// loudness, so a new one has to be added here.
    /// </summary>
    private static readonly string[] Effects =
    [
        "SE_Button", "SE_Koma", "SE_Win", "SE_Lose", "SE_Zevovu_1", "SE_Zevovu_2", "SE_Event_Drawer", "SE_Daily_Stamp", "SE_Avatar_Change",
        "SE_Item_Get", "SE_Omikuji", "SE_Senkei", "SE_Furikoma", "SE_Shishiodoshi", "SE_KinkiKoma", "SE_MinaseKoma", "SE_ReleasePiece",
        "SE_PromoteStackShogi", "SE_Gacha_Wait", "SE_Gacha_Open_Box", "SE_Gacha_Appear_Item", "SE_Gacha_Open_Item", "SE_Gacha_Promote",
        "SE_OnlineBattleStart", "SE_CompleteBuildCastle",
    ];

    [Fact]
    public void EffectsAreEquallyLoudAndUnclipped()
    {
        var loudness = new Dictionary<string, double>(StringComparer.Ordinal);
        foreach (string name in Effects)
        {
            var (left, right) = Decode(name);
            Assert.True(left.Concat(right).Max(Math.Abs) < 1, $"{name} is clipped");
            // A sound that ends away from zero stops with a step, which is heard as a click.
            Assert.True(Math.Abs(left[^1]) < .001 && Math.Abs(right[^1]) < .001, $"{name} is cut off");
            loudness[name] = Loudness(left, right);
        }
        var softest = loudness.MinBy(sound => sound.Value);
        var loudest = loudness.MaxBy(sound => sound.Value);
        Assert.True(loudest.Value - softest.Value < 2, $"{loudest} dB but {softest} dB");
    }

    [Theory]
    [InlineData("BGM_Title")]
    [InlineData("BGM_Taikyoku")]
    [InlineData("BGM_StackShogiTitle")]
    [InlineData("BGM_StackShogiPlay")]
    public void MusicLoopsWithoutAClick(string name)
    {
        var (left, right) = Decode(name);
        Assert.InRange(left.Length / (double)Rate, 90, 150);
        foreach (float[] side in new[] { left, right })
        {
            Assert.True(side.Max(Math.Abs) < 1, $"{name} is clipped");
            // A click is a bend in the curve far sharper than those of the music around it.
            float[] around = [.. side[^2000..], .. side[..2000]];
            // The last 2000 samples come first in the array, so the seam lies between 1999 and
            // 2000. Positions 1997 to 2002 cover the bends that reach across it.
            double seam = Enumerable.Range(1997, 6).Max(i => Bend(around, i));
            // Ten positions on both sides of the seam are left out, or a click would raise the
            // very measure it is held against. In quiet music the fixed floor of .0005 takes over.
            double usual = Enumerable.Range(2, 3990).Where(i => Math.Abs(i - 2000) > 10).Max(i => Bend(around, i));
            Assert.True(seam < Math.Max(usual * 1.5, .0005), $"{name}: {seam} at the seam, {usual} around it");
        }
    }

    /// <summary>
    /// The lower bound of 1 makes an empty folder fail; the upper one is in bytes, for music and
    /// effects together.
    /// </summary>
    [Fact]
    public void SoundsAreSmall() => Assert.InRange(Directory.GetFiles(Folder).Sum(file => new FileInfo(file).Length), 1, 6_000_000);

    /// <summary>
    /// The second difference: 0 on a straight line, however steep, and 1 for the samples 0, .5, 0.
    /// Needs a neighbour on both sides of i.
    /// </summary>
    private static double Bend(float[] sound, int i) => Math.Abs(sound[i - 1] - (2 * sound[i]) + sound[i + 1]);

    private static (float[] Left, float[] Right) Decode(string name)
    {
        // Without this the reader would cut samples to the allowed range, and the tests for
        // clipping could not fail.
        using var reader = new VorbisReader(Path.Combine(Folder, name + ".ogg")) { ClipSamples = false };
        Assert.Equal((2, Rate), (reader.Channels, reader.SampleRate));
        float[] samples = new float[reader.TotalSamples * 2];
        int count = 0;
        while (reader.ReadSamples(samples, count, samples.Length - count) is > 0 and int read) count += read;
        Assert.Equal(samples.Length, count);
        return ([.. samples.Where((_, i) => i % 2 == 0)], [.. samples.Where((_, i) => i % 2 == 1)]);
    }

    /// <summary>Power as the ear weighs it, over windows of 200 ms; only those within 10 dB of the loudest count.</summary>
    private static double Loudness(params float[][] sides)
    {
        const int window = Rate / 5;
        // At least one window long, so that a shorter sound is filled up with silence and still
        // gives one window.
        double[] power = new double[Math.Max(window, sides[0].Length)];
        foreach (float[] side in sides)
        {
            double[] heard = Filter([.. side.Select(value => (double)value)], 1.53084, -2.65098, 1.16908, -1.66366, .71260);
            heard = Filter(heard, 1, -2, 1, -1.98917, .98920);
            for (int i = 0; i < heard.Length; i++) power[i] += heard[i] * heard[i];
        }
        // Windows start a quarter of their length apart. One second has 44100 samples and a window
        // 8820, which gives 35280 * 4 / 8820 + 1 = 17 windows, the last ending exactly at the end.
        double[] windows = [.. Enumerable.Range(0, ((power.Length - window) * 4 / window) + 1).Select(i => power.AsSpan(i * window / 4, window).ToArray().Average())];
        // A tenth of the power is 10 dB less. This keeps pauses and fading ends from making a
        // sound count as soft.
        return 10 * Math.Log10(windows.Where(value => value >= windows.Max() / 10).Average());
    }

    /// <summary>
    /// A recursive filter of second order: a result depends on the two inputs and two outputs
    /// before it, so the loop must run forwards. Before the start both count as 0.
    /// </summary>
    private static double[] Filter(double[] input, double b0, double b1, double b2, double a1, double a2)
    {
        double[] output = new double[input.Length];
        for (int i = 0; i < input.Length; i++)
            output[i] = (b0 * input[i]) + (b1 * At(input, i - 1)) + (b2 * At(input, i - 2)) - (a1 * At(output, i - 1)) - (a2 * At(output, i - 2));
        return output;

        static double At(double[] from, int i) => i < 0 ? 0 : from[i];
    }
}
