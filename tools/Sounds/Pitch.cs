/*
 * Turns written tone names into frequencies in equal temperament, tuned to A4 at 440 Hz.
 */
using System.Globalization;

namespace Shogi.Tools.Sounds;

public static class Pitch
{
    /// <summary>The frequency of a tone written like A4, F#5 or Eb3.</summary>
    public static double Of(string name)
    {
        int step = "C.D.EF.G.A.B".IndexOf(name[0], StringComparison.Ordinal);
        if (step < 0) throw new FormatException($"Not a tone: {name}");
        int sign = name[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        int octave = int.Parse(name.AsSpan(sign == 0 ? 1 : 2), CultureInfo.InvariantCulture);
        // Half tones from A4: F#5 gives 12 + 5 + 1 - 9 = 9, about 740 Hz.
        return 440 * Math.Pow(2, (((octave - 4) * 12) + step + sign - 9) / 12.0);
    }
}
