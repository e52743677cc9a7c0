/*
 * Renders a list of tones as one unbroken voice. A single loop over the samples steps through the
 * phrase and carries pitch, loudness, phase and drift across tone borders, which is what ties the
 * tones together. A tone with pitch 0 is a rest, and the tone after it gets a fresh attack. The
 * phrase needs at least one tone.
 */
namespace Shogi.Tools.Sounds.Instruments;

/// <summary>A bamboo flute that plays whole phrases in one breath: tones glide into each other, and vibrato comes late.</summary>
public static class Flute
{
    private static readonly double[] Overtones = [1, .34, .17, .055, .025];

    public static double[] Play(IReadOnlyList<Tone> phrase, int seed = 1)
    {
        // The extra .35 seconds let the last tone die away.
        double total = phrase.Sum(tone => tone.Seconds) + .35;
        double[] sound = new double[(int)(total * Clip.Rate)];
        var random = new Random(seed);
        double drift = 0, phase = 0, level = 0, hz = 0, sway = random.NextDouble() * 6;
        double start = 0;
        int index = 0;
        var air = Around(phrase[0]);
        var hiss = Biquad.BandPass(3600, .6);
        bool fresh = true;
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Clip.Rate;
            // A loop rather than a single test, so that tones shorter than a sample are passed
            // over too.
            while (index < phrase.Count && time >= start + phrase[index].Seconds)
            {
                start += phrase[index].Seconds;
                index++;
                fresh = phrase[index - 1].Hz == 0;
                if (index < phrase.Count) air = Around(phrase[index]);
            }
            // Past the end the default tone has pitch 0, so the level sinks as in a rest.
            var tone = index < phrase.Count ? phrase[index] : default;
            double since = time - start;
            bool sounding = tone.Hz > 0;
            if (sounding)
            {
                // The first tone is reached from a little below, the others slide over.
                double goal = tone.Hz * (fresh ? 1 - (.022 * Math.Exp(-since / .05)) : 1);
                // A fresh tone jumps to its goal, others close .11% of the gap per sample. In a
                // rest hz stays put, so the fading sound keeps its pitch.
                hz = hz == 0 || (fresh && since < .002) ? goal : hz + ((goal - hz) * .0011);
            }
            double swell = sounding ? tone.Force * (.80 + (.20 * Math.Sin(Math.PI * Math.Min(1, since / Math.Max(.4, tone.Seconds))))) : 0;
            // A tongue stroke between two tones of a breath.
            if (!fresh && since < .05) swell *= .72;
            // Level follows swell slowly and falls more slowly than it rises, which avoids clicks
            // at tone borders.
            level += (swell - level) * (swell > level ? .00042 : .00030);

            // Vibrato starts .45 seconds into a tone and is full at 1.15, so short tones stay
            // straight.
            double late = Math.Clamp((since - .45) / .7, 0, 1);
            sway += 2 * Math.PI * (4.6 + (.5 * late)) / Clip.Rate;
            // Nobody blows quite evenly.
            drift += (((random.NextDouble() - .5) * .7) - drift) * .00005;
            double vibrato = Math.Sin(sway) * late;
            phase += 2 * Math.PI * hz * (1 + ((.0085 * vibrato) + drift)) / Clip.Rate;
            double strength = level * (1 + (.16 * vibrato) + (drift * 60));

            double value = 0;
            // Louder playing is brighter: at strength .5 the second partial is scaled by about .68
            // and the fifth by .22. The floor keeps Pow from a negative base, which would give
            // NaN.
            for (int k = 0; k < Overtones.Length; k++)
                value += Overtones[k] * Math.Pow(Math.Max(strength, 1e-6), k * .55) * Math.Sin(phase * (k + 1));

            double noise = (random.NextDouble() * 2) - 1;
            double chiff = fresh ? Math.Exp(-since / .045) : 0;
            double breath = (air.Next(noise) * .26) + (hiss.Next(noise) * (.028 + (.10 * chiff)));
            sound[i] = strength * ((value * .53) + breath);
        }
        int end = Math.Min(sound.Length, 3000);
        for (int i = 0; i < end; i++) sound[^(i + 1)] *= (double)i / end;
        return sound;
    }

    /// <summary>The breath is coloured by the tone that it blows.</summary>
    private static Biquad Around(Tone tone) => Biquad.BandPass(Math.Max(200, tone.Hz), 3.5);
}
