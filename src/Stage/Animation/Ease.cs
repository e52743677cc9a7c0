namespace Shogi.Stage;

/// <summary>Courses of a motion: from the share of time that has passed to the share of the way, both 0 to 1.</summary>
public static class Ease
{
    public static readonly Func<float, float> Linear = static t => t;
    public static readonly Func<float, float> In = static t => t * t * t;
    public static readonly Func<float, float> Out = static t => 1 - (1 - t) * (1 - t) * (1 - t);
    public static readonly Func<float, float> InOut = static t => t < .5f ? 4 * t * t * t : 1 - MathF.Pow(2 - 2 * t, 3) / 2;

    /// <summary>A cubic curve by its two inner points, as style sheets write it.</summary>
    public static Func<float, float> Curve(float x1, float y1, float x2, float y2) => time =>
    {
        if (time is <= 0 or >= 1) return Math.Clamp(time, 0, 1);
        float low = 0, high = 1, at = time;
        for (int i = 0; i < 14; i++)
        {
            if (Along(x1, x2, at) < time) low = at;
            else high = at;
            at = (low + high) / 2;
        }
        return Along(y1, y2, at);
    };

    private static float Along(float a, float b, float t) => 3 * (1 - t) * (1 - t) * t * a + 3 * (1 - t) * t * t * b + t * t * t;
}
