namespace Shogi.Tools.Sounds.Instruments;

/// <summary>Bodies that are struck: wood, bamboo, metal, skin.</summary>
public static class Modes
{
    /// <summary>Lets a blow ring in a body.</summary>
    public static double[] Ring(double[] blow, double seconds, params IEnumerable<Mode> modes)
    {
        double[] sound = new double[(int)(seconds * Clip.Rate)];
        foreach (var mode in modes)
        {
            if (mode.Hz > Clip.Rate * .45) continue;
            double radius = Math.Pow(10, -3 / (mode.Seconds * Clip.Rate)), angle = 2 * Math.PI * mode.Hz / Clip.Rate;
            double a1 = 2 * radius * Math.Cos(angle), a2 = -radius * radius, gain = mode.Gain * Math.Sin(angle);
            double last = 0, before = 0;
            for (int i = 0; i < sound.Length; i++)
            {
                double now = (i < blow.Length ? blow[i] * gain : 0) + (a1 * last) + (a2 * before);
                before = last;
                last = now;
                sound[i] += now;
            }
        }
        return sound;
    }

    /// <summary>The same body, larger or smaller and more or less lively.</summary>
    public static IEnumerable<Mode> Tuned(this IEnumerable<Mode> modes, double pitch, double length = 1) =>
        modes.Select(mode => new Mode(mode.Hz * pitch, mode.Seconds * length, mode.Gain));

    /// <summary>The push of one hard thing on another: the longer it lasts, the duller it sounds.</summary>
    public static double[] Blow(double milliseconds, double force = 1)
    {
        int count = Math.Max(3, (int)(milliseconds * Clip.Rate / 1000));
        double[] blow = new double[count];
        // The area stays the same, so that a softer blow is duller and not louder.
        for (int i = 0; i < count; i++) blow[i] = force * 8 / count * (1 - Math.Cos(2 * Math.PI * (i + .5) / count));
        return blow;
    }
}
