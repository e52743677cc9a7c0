/*
 * Renders three noisy sounds as arrays of samples at Clip.Rate, each driven by a seeded Random so
 * that equal arguments give equal samples. Whoosh filters noise as it goes and Trickle sums short
 * sine bursts, while Slide builds a train of pushes and lets Modes.Ring turn it into wood.
 */
namespace Shogi.Tools.Sounds.Instruments;

/// <summary>Cloth, wood that slides, water: what hisses and trickles.</summary>
public static class Air
{
    /// <summary>Cloth or a turning piece: noise that rises and falls, its colour gliding from one pitch to another.</summary>
    public static double[] Whoosh(double seconds, double fromHz, double toHz, double q = 1.2, int seed = 5)
    {
        var random = new Random(seed);
        double[] sound = new double[(int)(seconds * Clip.Rate)];
        // A filter that can glide: two integrators.
        double low = 0, band = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double share = (double)i / sound.Length;
            // Glides evenly in musical steps, not in hertz: from 200 to 800 it passes 400 halfway.
            // Both pitches must be above zero.
            double hz = fromHz * Math.Pow(toHz / fromHz, share);
            double f = 2 * Math.Sin(Math.PI * hz / Clip.Rate);
            double noise = (random.NextDouble() * 2) - 1;
            low += f * band;
            band += f * (noise - low - (band / q));
            // The power .7 puts the peak at about 37% of the length, so the sound swells faster
            // than it fades.
            sound[i] = band * Math.Pow(Math.Sin(Math.PI * Math.Pow(share, .7)), 2);
        }
        return sound;
    }

    /// <summary>Wood sliding on wood, sticking and slipping.</summary>
    public static double[] Slide(double seconds, double hz = 520, int seed = 7)
    {
        var random = new Random(seed);
        double[] push = new double[(int)(seconds * Clip.Rate)];
        double next = 0;
        for (int i = 0; i < push.Length; i++)
        {
            double share = (double)i / push.Length;
            // Reaches zero at 87% of the length, so the last slips die out before the push ends.
            double force = Math.Sin(Math.PI * Math.Min(1, share * 1.15));
            push[i] = ((random.NextDouble() * 2) - 1) * .05 * force;
            if (i < next) continue;
            push[i] += force * (.4 + (.6 * random.NextDouble()));
            // Slips come faster as the piece moves, from about 110 to 270 a second, each gap
            // varied by up to 30%.
            next = i + (Clip.Rate / (110 + (160 * share)) * (.7 + (.6 * random.NextDouble())));
        }
        return Modes.Ring(push, seconds + .05, new Mode(hz, .018, .5), new Mode(hz * 1.9, .014, .5), new Mode(hz * 3.1, .010, .4), new Mode(hz * 5.2, .006, .25));
    }

    /// <summary>Drops falling into a basin, each a bubble whose pitch rises.</summary>
    public static double[] Trickle(double seconds, double dropsPerSecond = 26, int seed = 11)
    {
        var random = new Random(seed);
        double[] sound = new double[(int)(seconds * Clip.Rate)];
        // Exponential gaps scatter the drops at random around the mean rate. NextDouble stays
        // below 1, so the logarithm is finite. Stopping .08 early leaves room for a whole drop.
        for (double at = 0; at < seconds - .08; at += -Math.Log(1 - random.NextDouble()) / dropsPerSecond)
        {
            double hz = 520 + (1900 * Math.Pow(random.NextDouble(), 1.6)), length = .010 + (12 / hz), force = .25 + (.75 * random.NextDouble()), phase = 0;
            int start = (int)(at * Clip.Rate);
            for (int i = 0; i < .08 * Clip.Rate && start + i < sound.Length; i++)
            {
                double time = (double)i / Clip.Rate;
                phase += 2 * Math.PI * hz * (1 + (time * 4)) / Clip.Rate;
                sound[start + i] += force * Math.Min(1, time / .0012) * Math.Exp(-time / length) * Math.Sin(phase);
            }
        }
        return sound;
    }
}
