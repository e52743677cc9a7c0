namespace Shogi.Tools.Sounds.Instruments;

/// <summary>A plucked string over a long wooden box, as a delay line whose loop filter swallows the treble first.</summary>
public static class Koto
{
    private static readonly Mode[] Body = [new(118, .09, .20), new(236, .08, .26), new(352, .07, .22), new(571, .05, .18), new(843, .04, .13), new(1390, .03, .08)];

    /// <param name="hz">Pitch.</param>
    /// <param name="force">0 to 1; a stronger pluck is brighter too.</param>
    /// <param name="ring">Seconds until the string has lost 60 dB.</param>
    /// <param name="mute">Seconds after which a finger stops the string; 0 lets it ring.</param>
    /// <param name="bend">Half tones by which the left hand presses the string up after the pluck.</param>
    /// <param name="sway">1 lets the left hand rock the string while it rings.</param>
    /// <param name="bright">1 is silk under an ivory pick, less is a fingertip.</param>
    public static double[] Pluck(double hz, double force = .7, double ring = 0, double mute = 0, double bend = 0, double sway = 0, double bright = 1)
    {
        if (ring == 0) ring = Math.Clamp(7 * Math.Pow(220 / hz, .55), 1.6, 9);
        double seconds = mute > 0 ? Math.Min(ring, mute + .25) : ring * .75;
        double[] sound = new double[(int)(seconds * Clip.Rate)];
        // Two ways to swing, a hair apart, make the tone breathe and die away in two stages.
        Swing(sound, hz * 1.0003, force, ring, bend, sway, bright, .62);
        Swing(sound, hz * .9996, force, ring * .55, bend, sway, bright, .38);

        double[] body = Modes.Ring(sound, seconds, Body);
        double level = .4 + (.6 * force);
        int stop = mute > 0 ? (int)(mute * Clip.Rate) : int.MaxValue;
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] = (sound[i] + (body[i] * .05)) * level;
            if (i > stop) sound[i] *= Math.Exp(-(i - stop) / (.035 * Clip.Rate));
            int left = sound.Length - i;
            if (left < 2000) sound[i] *= left / 2000.0;
        }
        return sound;
    }

    private static void Swing(double[] into, double hz, double force, double ring, double bend, double sway, double bright, double share)
    {
        double period = Clip.Rate / hz;
        // Treble dies first: tones near 3 kHz ring about a second on a bright string, whatever its own pitch.
        double loss = Math.Min(.25, 77 / (hz * (.25 + (.85 * bright))));
        double dull = .5 - Math.Sqrt(.25 - loss);
        double keep = Math.Pow(10, -3 / (hz * ring));
        int size = (int)(period * 1.1) + 8;
        double[] line = new double[size];
        double[] pluck = Excite(period, force, bright);
        double last = 0;
        for (int i = 0; i < into.Length; i++)
        {
            double time = (double)i / Clip.Rate;
            double pitch = 1 + (.0016 * force * Math.Exp(-time / .03));
            if (bend != 0) pitch *= Math.Pow(2, bend / 12 * Smooth((time - .16) / .14));
            if (sway != 0) pitch *= 1 + (.0045 * sway * Smooth((time - .28) / .35) * Math.Exp(-time / 1.6) * Math.Sin(2 * Math.PI * 5.1 * time));
            double back = (period / pitch) - dull;
            double value = Read(line, i, back);
            double turned = keep * (((1 - dull) * value) + (dull * last));
            last = value;
            double now = turned + (i < pluck.Length ? pluck[i] : 0);
            line[i % size] = now;
            into[i] += now * share;
        }
    }

    /// <summary>The string leaves the pick near the bridge: a pulse and its mirror image from there.</summary>
    private static double[] Excite(double period, double force, double bright)
    {
        int width = (int)Math.Clamp((1.15 - (.55 * force * bright)) * .00034 * Clip.Rate / Math.Max(.3, bright), 5, period * .45);
        int mirror = (int)(period * .19);
        double[] pulse = new double[width + mirror + 1];
        for (int i = 0; i < width; i++)
        {
            double value = (1 - Math.Cos(2 * Math.PI * (i + .5) / width)) * .5;
            pulse[i] += value;
            pulse[i + mirror] -= value;
        }
        // The pick itself scrapes a little.
        var random = new Random((int)period);
        var scrape = Biquad.HighPass(2600);
        for (int i = 0; i < pulse.Length; i++) pulse[i] += scrape.Next((random.NextDouble() * 2) - 1) * .16 * force * bright * Math.Exp(-i / (.0012 * Clip.Rate));
        return pulse;
    }

    /// <summary>The line as it was some samples ago, between samples along a cubic.</summary>
    private static double Read(double[] line, int now, double back)
    {
        int whole = (int)back;
        double f = back - whole;
        double a = At(whole - 1), b = At(whole), c = At(whole + 1), d = At(whole + 2);
        return (a * -f * (f - 1) * (f - 2) / 6) + (b * (f + 1) * (f - 1) * (f - 2) / 2) - (c * (f + 1) * f * (f - 2) / 2) + (d * (f + 1) * f * (f - 1) / 6);

        double At(int ago) => now < ago ? 0 : line[(now - ago) % line.Length];
    }

    private static double Smooth(double share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - (2 * share));
    }
}
