/*
 * Synthesizes three percussion sounds sample by sample, each call returning a new array. Taiko and
 * HandDrum add up a running phase, because their pitch moves while they sound, and Taiko lays a
 * burst of filtered noise over its skin. Shaker is filtered noise alone, and its seed lets a
 * caller vary the grain from stroke to stroke.
 */
namespace Shogi.Tools.Sounds.Instruments;

public static class Drums
{
    /// <summary>A large drum struck with a padded stick; its skin falls a little in pitch.</summary>
    public static double[] Taiko(double hz = 74, double force = .8, double seconds = .9)
    {
        double[] sound = new double[(int)(seconds * 1.1 * Clip.Rate)];
        (double Ratio, double Length, double Gain)[] skin = [(1, 1, 1), (1.59, .55, .42), (2.14, .38, .30), (2.65, .28, .18), (3.5, .18, .10)];
        foreach (var (ratio, length, gain) in skin)
        {
            double phase = 0;
            for (int i = 0; i < sound.Length; i++)
            {
                double time = (double)i / Clip.Rate;
                // The pitch starts high and settles within a few times 35 ms: at 74 Hz and force
                // .8 it falls from about 84.7 Hz. Adding up steps keeps the wave unbroken while
                // the pitch moves.
                phase += 2 * Math.PI * hz * ratio * (1 + (.18 * force * Math.Exp(-time / .035))) / Clip.Rate;
                // A harder stroke rises faster, in 2.4 ms at force .8; force must stay below 2 to
                // keep the divisor positive.
                double attack = Math.Min(1, time / (.004 - (.002 * force)));
                sound[i] += gain * attack * Math.Sin(phase) * Math.Exp(-6.9 * time / (seconds * length));
            }
        }
        var random = new Random(3);
        var felt = Biquad.LowPass(500 + (900 * force));
        for (int i = 0; i < Math.Min(sound.Length, Clip.Rate / 10); i++)
            sound[i] += felt.Next((random.NextDouble() * 2) - 1) * 1.2 * force * Math.Exp(-(double)i / Clip.Rate / .010);
        // Force scales everything here, so the felt, already scaled once, grows with its square
        // and stands out more in hard strokes.
        for (int i = 0; i < sound.Length; i++) sound[i] *= force * Math.Min(1, (sound.Length - i) / 1000.0);
        return sound;
    }

    /// <summary>A small hand drum: a round "pon" that slides up a little when the cords are pressed.</summary>
    public static double[] HandDrum(double hz = 235, double force = .7)
    {
        double[] sound = new double[(int)(.42 * Clip.Rate)];
        double phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Clip.Rate;
            // Slides from .94 towards 1.04 of the pitch, at 235 Hz from about 221 to 244.
            phase += 2 * Math.PI * hz * (.94 + (.10 * (1 - Math.Exp(-time / .06)))) / Clip.Rate;
            double attack = Math.Min(1, time / .0025);
            // The phase must not be wrapped at a full turn: times 2.31 it would jump there and
            // click.
            sound[i] = force * attack * ((Math.Sin(phase) * Math.Exp(-time / .062)) + (.28 * Math.Sin(phase * 2.31) * Math.Exp(-time / .020)));
            sound[i] *= Math.Min(1, (sound.Length - i) / 1000.0);
        }
        return sound;
    }

    /// <summary>A shaken gourd, for a pulse that hardly shows.</summary>
    public static double[] Shaker(double force, int seed)
    {
        var random = new Random(seed);
        double[] sound = new double[(int)(.11 * Clip.Rate)];
        var band = Biquad.BandPass(5200, 1.1);
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Clip.Rate;
            sound[i] = force * band.Next((random.NextDouble() * 2) - 1) * Math.Min(1, time / .018) * Math.Exp(-Math.Max(0, time - .018) / .020);
        }
        return sound;
    }
}
