namespace Shogi.Tools.Sounds.Instruments;

/// <summary>Shogi pieces and the boards they are put on.</summary>
public static class Wood
{
    /// <summary>A thick board of kaya on four feet, hollowed from below: a warm knock that is gone in a tenth of a second.</summary>
    public static readonly Mode[] Board =
    [
        new(196, .150, .26), new(318, .130, -.27), new(467, .110, .36), new(702, .085, -.48), new(941, .070, .64), new(1287, .056, -.80),
        new(1718, .046, .92), new(2236, .037, -.92), new(2870, .030, .84),
    ];

    /// <summary>A piece of boxwood itself is small and hard: a bright tick on top of the knock.</summary>
    public static readonly Mode[] Piece = [new(3460, .026, -1.0), new(4630, .020, .95), new(6120, .014, -.85), new(8350, .009, .60)];

    /// <summary>
    /// A piece put down as players do it: the lower edge touches first, then the piece claps flat, and the air under it is squeezed out.
    /// </summary>
    public static double[] Clap(double force = 1, double size = 1, double liveliness = 1, double brightness = 1, double gapMilliseconds = 4.2)
    {
        double[] blow = new double[Clip.Rate / 25];
        Put(blow, 0, Modes.Blow(.20 / brightness, .30 * force));
        int clap = (int)(gapMilliseconds * Clip.Rate / 1000);
        Put(blow, clap, Modes.Blow(.13 / brightness, force));
        var air = Biquad.HighPass(1500);
        var random = new Random(81);
        for (int i = clap; i < blow.Length; i++)
        {
            double since = (double)(i - clap) / Clip.Rate;
            blow[i] += air.Next((random.NextDouble() * 2) - 1) * .30 * force * brightness * Math.Exp(-since / .0013);
        }
        double[] sound = Modes.Ring(blow, .42, [.. Board.Tuned(1 / size, liveliness), .. Piece.Tuned(1 / Math.Sqrt(size)).Select(mode => mode with { Gain = mode.Gain * brightness })]);
        return Biquad.HighPass(90).Apply(sound);
    }

    /// <summary>A short dull knock of wood on wood.</summary>
    public static double[] Knock(double hz, double seconds = .08, double softness = .6, double force = 1) => Modes.Ring(
        Modes.Blow(softness, force),
        Math.Max(.12, seconds * 1.6),
        new Mode(hz, seconds, .9), new Mode(hz * 1.72, seconds * .75, .6), new Mode(hz * 2.63, seconds * .55, .42), new Mode(hz * 4.1, seconds * .35, .24));

    /// <summary>Two square rods struck together, as before a play begins.</summary>
    public static double[] Clappers(double pitch = 1) => Modes.Ring(
        Modes.Blow(.16),
        .6,
        new Mode(1180 * pitch, .10, .35), new Mode(2140 * pitch, .17, .8), new Mode(2390 * pitch, .13, .5), new Mode(3980 * pitch, .09, .45), new Mode(5650 * pitch, .05, .28));

    private static void Put(double[] into, int at, double[] what)
    {
        for (int i = 0; i < what.Length; i++) into[at + i] += what[i];
    }
}
