/*
 * Builds struck metal by adding decaying sine waves. Bowl, Chime and Coin differ in the pitches,
 * lengths and gains they list and in the attack time; Partials does the rendering for all three
 * and keeps nothing between calls.
 */
namespace Shogi.Tools.Sounds.Instruments;

/// <summary>
/// Close pairs of partials beat: hz and hz * 1.0022 at 400 Hz differ by .88 Hz, one swell in about
/// 1.1 seconds.
/// </summary>
public static class Bells
{
    /// <summary>A bronze bowl: a long hum that beats slowly.</summary>
    public static double[] Bowl(double hz, double seconds = 4, double force = .7) => Partials(seconds, force, .004,
        (hz, seconds, 1), (hz * 1.0022, seconds * .9, .6), (hz * 2.73, seconds * .5, .35), (hz * 2.742, seconds * .45, .2), (hz * 5.21, seconds * .22, .14), (hz * 8.3, seconds * .10, .06));

    /// <summary>A small bright chime of glass or thin metal.</summary>
    public static double[] Chime(double hz, double seconds = 1.4, double force = .7) => Partials(seconds, force, .0008,
        (hz, seconds, 1), (hz * 2.756, seconds * .40, .30), (hz * 5.404, seconds * .16, .14));

    /// <summary>Gold coins touching.</summary>
    public static double[] Coin(double pitch = 1, double force = .7) => Partials(.7, force, .0004,
        (2480 * pitch, .55, .55), (3930 * pitch, .60, .8), (3965 * pitch, .50, .5), (6270 * pitch, .38, .5), (8810 * pitch, .22, .3));

    private static double[] Partials(double seconds, double force, double attack, params (double Hz, double Seconds, double Gain)[] partials)
    {
        double[] sound = new double[(int)(seconds * .9 * Clip.Rate)];
        foreach (var (hz, length, gain) in partials)
        {
            // A partial this near half the sample rate is dropped, as a higher one would fold back
            // as a false pitch.
            if (hz > Clip.Rate * .45) continue;
            for (int i = 0; i < sound.Length; i++)
            {
                double time = (double)i / Clip.Rate;
                // e to the -6.9 is about .001, so length is the time a partial takes to lose 60
                // dB.
                sound[i] += force * gain * Math.Min(1, time / attack) * Math.Exp(-6.9 * time / length) * Math.Sin(2 * Math.PI * hz * time);
            }
        }
        for (int i = 0; i < sound.Length; i++) sound[i] *= Math.Min(1, (sound.Length - i) / 2000.0);
        return sound;
    }
}
