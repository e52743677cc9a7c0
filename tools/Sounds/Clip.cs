namespace Shogi.Tools.Sounds;

/// <summary>
/// A stretch of stereo sound that others are mixed into. In a loop, whatever rings past the end goes on at the start, so the seam is
/// music like the rest.
/// </summary>
public sealed class Clip(double seconds, bool loops = false)
{
    public const int Rate = 44100;

    public double[] Left { get; } = new double[(int)Math.Round(seconds * Rate)];

    public double[] Right { get; } = new double[(int)Math.Round(seconds * Rate)];

    public int Length => Left.Length;

    public bool Loops => loops;

    /// <summary>Mixes a voice in. Pan goes from -1 (left) to 1 (right) at constant power.</summary>
    public Clip Add(double[] voice, double at = 0, double gain = 1, double pan = 0)
    {
        double angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        double left = gain * Math.Cos(angle) * Math.Sqrt(2), right = gain * Math.Sin(angle) * Math.Sqrt(2);
        int start = (int)Math.Round(at * Rate);
        for (int i = 0; i < voice.Length; i++)
        {
            int place = start + i;
            if (loops) place = ((place % Length) + Length) % Length;
            else if (place < 0) continue;
            else if (place >= Length) break;
            Left[place] += voice[i] * left;
            Right[place] += voice[i] * right;
        }
        return this;
    }

    public Clip Add(Clip other, double gain = 1)
    {
        for (int i = 0; i < Math.Min(Length, other.Length); i++)
        {
            Left[i] += other.Left[i] * gain;
            Right[i] += other.Right[i] * gain;
        }
        return this;
    }

    public Clip Scale(double gain)
    {
        foreach (double[] side in new[] { Left, Right })
            for (int i = 0; i < side.Length; i++) side[i] *= gain;
        return this;
    }

    /// <summary>Lets a one-shot end in silence.</summary>
    public Clip FadeOut(double length)
    {
        int count = Math.Min(Length, (int)(length * Rate));
        for (int i = 0; i < count; i++)
        {
            double share = .5 - (.5 * Math.Cos(Math.PI * i / count));
            Left[Length - 1 - i] *= share;
            Right[Length - 1 - i] *= share;
        }
        return this;
    }

    public double Peak => Math.Max(Left.Max(Math.Abs), Right.Max(Math.Abs));
}
