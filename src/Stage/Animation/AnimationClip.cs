using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// A named motion of a node, put together from tracks: <c>new AnimationClip("open", .22).Fade(0, 1).Turn(-4, 0, Ease.Out)</c>.
/// A track fills the whole length unless it is given a part of it.
/// </summary>
public sealed class AnimationClip(string name, double length)
{
    private readonly List<Track> _tracks = [];
    private readonly List<(double Time, Action Call)> _events = [];

    public string Name { get; } = name;

    /// <summary>Seconds at speed 1.</summary>
    public double Length { get; } = length;

    /// <summary>Begins again at its end.</summary>
    public bool Loops { get; init; }

    /// <summary>Any change by a share that runs from 0 to 1.</summary>
    public AnimationClip Add(Action<Node, float> apply, Func<float, float>? ease = null, double from = 0, double to = double.PositiveInfinity)
    {
        _tracks.Add(new Track(apply, ease ?? Ease.Linear, from, Math.Min(to, Length)));
        return this;
    }

    public AnimationClip Fade(float start, float end, Func<float, float>? ease = null, double from = 0, double to = double.PositiveInfinity) =>
        Add((node, t) => node.Alpha = Between(start, end, t), ease, from, to);

    public AnimationClip Turn(float start, float end, Func<float, float>? ease = null, double from = 0, double to = double.PositiveInfinity) =>
        Add((node, t) => node.Rotation = Between(start, end, t), ease, from, to);

    public AnimationClip Move(SKPoint start, SKPoint end, Func<float, float>? ease = null, double from = 0, double to = double.PositiveInfinity) =>
        Add((node, t) => (node.X, node.Y) = (Between(start.X, end.X, t), Between(start.Y, end.Y, t)), ease, from, to);

    /// <summary>Something to do when the motion has come so far.</summary>
    public AnimationClip At(double time, Action call)
    {
        _events.Add((Math.Min(time, Length), call));
        return this;
    }

    internal void Apply(Node node, double time)
    {
        foreach (var track in _tracks)
        {
            double span = track.To - track.From;
            // Before its part begins a track leaves the node alone, unless the clip starts there.
            if (time < track.From) continue;
            track.Apply(node, track.Ease(span > 0 ? (float)Math.Clamp((time - track.From) / span, 0, 1) : 1));
        }
    }

    internal IEnumerable<Action> Events(double after, double until) =>
        _events.Count == 0 ? [] : _events.Where(call => call.Time > after && call.Time <= until).OrderBy(static call => call.Time).Select(static call => call.Call).ToArray();

    private static float Between(float start, float end, float share) => start + (end - start) * share;

    private readonly record struct Track(Action<Node, float> Apply, Func<float, float> Ease, double From, double To);
}
