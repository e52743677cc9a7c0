namespace Shogi.Tools.Sounds;

/// <summary>The room around an instrument: a few early reflections, then a network of delays that grows dense and dies away.</summary>
public sealed class Room(double seconds, double brightness, double size = 1)
{
    private static readonly double[] Delays = [.0297, .0371, .0411, .0437, .0533, .0599, .0677, .0731];
    private static readonly (double Left, double Right, double Gain)[] Walls =
        [(.0043, .0057, .42), (.0089, .0071, -.34), (.0127, .0149, .27), (.0193, .0173, .21), (.0269, .0287, -.16), (.0361, .0339, .12)];

    /// <summary>The sound with its room. Early says how strong the first reflections are, tail the same for what follows.</summary>
    public Clip Around(Clip dry, double early, double tail)
    {
        var wet = new Clip((double)dry.Length / Clip.Rate, dry.Loops).Add(dry);
        Reflect(dry, wet, early);
        Reverberate(dry, wet, tail);
        return wet;
    }

    private void Reflect(Clip dry, Clip wet, double gain)
    {
        foreach (var (source, target, right) in new[] { (dry.Left, wet.Left, false), (dry.Right, wet.Right, true) })
        {
            // Walls swallow the treble.
            var dull = Biquad.LowPass(2500 + (6000 * brightness));
            double[] soft = dull.Apply([.. source]);
            foreach (var wall in Walls)
            {
                int delay = (int)((right ? wall.Right : wall.Left) * size * Clip.Rate);
                for (int i = 0; i < target.Length; i++)
                {
                    int from = i - delay;
                    if (from < 0 && !dry.Loops) continue;
                    target[i] += soft[(from + soft.Length) % soft.Length] * wall.Gain * gain;
                }
            }
        }
    }

    private void Reverberate(Clip dry, Clip wet, double gain)
    {
        int count = Delays.Length;
        double[][] lines = [.. Delays.Select(delay => new double[(int)(delay * size * Clip.Rate)])];
        double[] feedback = [.. Delays.Select(delay => Math.Pow(10, -3 * delay * size / seconds))];
        int[] places = new int[count];
        double[] damped = new double[count], heard = new double[count];
        double damping = 1 - brightness;
        var sides = (new Diffuser(size, 0), new Diffuser(size, .0011));

        // A loop is sent through twice; the second time the room still rings from the first.
        for (int pass = dry.Loops ? 0 : 1; pass < 2; pass++)
            for (int i = 0; i < dry.Length; i++)
            {
                double sum = 0;
                for (int k = 0; k < count; k++)
                {
                    damped[k] += (1 - (damping * .8)) * (lines[k][places[k]] - damped[k]);
                    heard[k] = damped[k];
                    sum += heard[k];
                }
                double left = sides.Item1.Next(dry.Left[i]), right = sides.Item2.Next(dry.Right[i]);
                for (int k = 0; k < count; k++)
                {
                    lines[k][places[k]] = (k % 2 == 0 ? left : right) + ((heard[k] - (sum * 2 / count)) * feedback[k]);
                    if (++places[k] == lines[k].Length) places[k] = 0;
                }
                if (pass == 0) continue;
                wet.Left[i] += gain * (heard[0] - heard[2] + heard[4] - heard[6] + (.4 * (heard[1] - heard[5]))) * .35;
                wet.Right[i] += gain * (heard[1] - heard[3] + heard[5] - heard[7] + (.4 * (heard[2] - heard[6]))) * .35;
            }
    }

    /// <summary>Smears a sound before it enters the delays, so that one hears a room and not single echoes. Keeps rumble out too.</summary>
    private sealed class Diffuser(double size, double spread)
    {
        private readonly Biquad highPass = Biquad.HighPass(140);
        private readonly double[][] lines = [.. new[] { .0047, .0073, .0103, .0137, .0191 }.Select(delay => new double[(int)((delay + spread) * size * Clip.Rate)])];
        private readonly int[] places = new int[5];

        public double Next(double sound)
        {
            sound = highPass.Next(sound);
            for (int i = 0; i < lines.Length; i++)
            {
                double[] line = lines[i];
                double old = line[places[i]], entering = sound + (.62 * old);
                line[places[i]] = entering;
                sound = old - (.62 * entering);
                if (++places[i] == line.Length) places[i] = 0;
            }
            return sound;
        }
    }
}
