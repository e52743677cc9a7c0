namespace Shogi.Stage;

/// <summary>
/// Plays the clips of its node, one at a time. Switches set by <see cref="Set"/> lead from one clip to the next by the rules of
/// <see cref="When"/>.
/// </summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, AnimationClip> _clips = new(StringComparer.Ordinal);
    private readonly Dictionary<string, bool> _switches = new(StringComparer.Ordinal);
    private readonly List<(string From, string Switch, bool Value, string To)> _rules = [];
    private AnimationClip? _clip;
    private double _time;

    public Animator(params AnimationClip[] clips)
    {
        foreach (var clip in clips) _clips[clip.Name] = clip;
    }

    /// <summary>Name of the clip that plays or has played last, "" for none.</summary>
    public string State => _clip?.Name ?? "";

    public double Speed { get; set; } = 1;

    /// <summary>Goes on while the scaled clock stands still.</summary>
    public bool RealTime { get; set; }

    /// <summary>1 at the end of the clip; a looping clip counts its rounds.</summary>
    public double NormalisedTime => _clip is null ? 0 : _clip.Length > 0 ? _time / _clip.Length : 1;

    public bool Finished => _clip is not null && NormalisedTime >= 1;

    /// <summary>Plays a clip from its beginning.</summary>
    public void Play(string name)
    {
        if (!_clips.TryGetValue(name, out var clip)) throw new ArgumentException($"There is no clip {name}");
        (_clip, _time) = (clip, 0);
        clip.Apply(Node, 0);
        foreach (var call in clip.Events(-1, 0)) call();
    }

    public void Stop() => _clip = null;

    public bool Get(string name) => _switches.GetValueOrDefault(name);

    public void Set(string name, bool value) => _switches[name] = value;

    /// <summary>Plays <paramref name="to"/> as soon as a switch has a value during the clip <paramref name="from"/>; "" stands for every clip.</summary>
    public Animator When(string from, string name, bool value, string to)
    {
        _rules.Add((from, name, value, to));
        return this;
    }

    protected override void Step()
    {
        foreach (var (from, name, value, to) in _rules)
        {
            if (to == State || (from.Length > 0 && from != State) || Get(name) != value) continue;
            Play(to);
            return;
        }
        if (_clip is not { } clip || (Finished && !clip.Loops)) return;
        double before = _time;
        var clock = App.Current.Clock;
        _time += (RealTime ? clock.RealDelta : clock.Delta) * Speed;
        if (!clip.Loops) _time = Math.Min(_time, clip.Length);
        double round = clip.Loops && clip.Length > 0 ? Math.Floor(_time / clip.Length) * clip.Length : 0;
        clip.Apply(Node, _time - round);
        bool wrapped = before < round;
        var calls = wrapped ? [.. clip.Events(before % clip.Length, clip.Length), .. clip.Events(-1, _time - round)] : clip.Events(before - round, _time - round);
        foreach (var call in calls)
        {
            call();
            // An event may have started another clip or ended the node.
            if (_clip != clip || !Alive) return;
        }
    }
}
