namespace Shogi.Tools.Sounds;

/// <summary>
/// How loud a sound seems: power after the ear's weighting (ITU-R BS.1770), over windows of 200 ms because the ear sums up about that
/// much. Only windows within 10 dB of the loudest count, so that silence and long tails don't make a sound seem soft.
/// </summary>
public static class Loudness
{
    public static double Of(Clip clip)
    {
        double[] power = new double[clip.Length];
        foreach (double[] side in new[] { clip.Left, clip.Right })
        {
            // The two stages of the weighting at 44.1 kHz: a shelf of 4 dB for the head, and a high pass.
            var shelf = new Biquad(1.5308412300498355, -2.6509799951536985, 1.1690790799210682, -1.6636551132560204, .7125954280732254);
            var highPass = new Biquad(1, -2, 1, -1.9891696736297957, .9891990357870394);
            for (int i = 0; i < side.Length; i++)
            {
                double weighted = highPass.Next(shelf.Next(side[i]));
                power[i] += weighted * weighted;
            }
        }
        const int window = Clip.Rate / 5, hop = window / 4;
        var windows = new List<double>();
        for (int start = 0; start == 0 || start + window <= power.Length; start += hop)
            windows.Add(power.Skip(start).Take(window).Sum() / window);
        double loudest = windows.Max();
        return (10 * Math.Log10(windows.Where(value => value >= loudest / 10).Average())) - .691;
    }
}
