/*
 * Filters sound one sample at a time. The factories differ only in the numerator that they give to
 * Make, which works out the rest and scales everything by a0. An instance remembers the signal so
 * far, so each signal needs its own.
 */
namespace Shogi.Tools.Sounds;

/// <summary>A second-order filter.</summary>
public sealed class Biquad(double b0, double b1, double b2, double a1, double a2)
{
    private double s1, s2;

    public static Biquad LowPass(double hz, double q = .707) => Make(hz, q, (cos, _) => ((1 - cos) / 2, 1 - cos, (1 - cos) / 2));

    public static Biquad HighPass(double hz, double q = .707) => Make(hz, q, (cos, _) => ((1 + cos) / 2, -1 - cos, (1 + cos) / 2));

    /// <summary>Passes a band whose middle keeps its level.</summary>
    public static Biquad BandPass(double hz, double q) => Make(hz, q, (_, alpha) => (alpha, 0, -alpha));

    public double Next(double input)
    {
        double output = (b0 * input) + s1;
        // This needs the old s2, so it must come before the next line.
        s1 = (b1 * input) - (a1 * output) + s2;
        s2 = (b2 * input) - (a2 * output);
        return output;
    }

    /// <summary>
    /// Overwrites the given array and returns it for chaining.
    /// </summary>
    public double[] Apply(double[] sound)
    {
        for (int i = 0; i < sound.Length; i++) sound[i] = Next(sound[i]);
        return sound;
    }

    private static Biquad Make(double hz, double q, Func<double, double, (double, double, double)> numerator)
    {
        // The limit, 21609 Hz, stays below half the sample rate, where alpha would fall to zero.
        double w = 2 * Math.PI * Math.Min(hz, Clip.Rate * .49) / Clip.Rate, cos = Math.Cos(w), alpha = Math.Sin(w) / (2 * q), a0 = 1 + alpha;
        var (b0, b1, b2) = numerator(cos, alpha);
        return new Biquad(b0 / a0, b1 / a0, b2 / a0, -2 * cos / a0, (1 - alpha) / a0);
    }
}
