using System.Collections;

namespace Shogi.Stage;

/// <summary>
/// Behaviour on a node. The steps of its life come in this order: <see cref="Awake"/>, <see cref="OnEnabled"/>, <see cref="Start"/>
/// (before its first step), <see cref="Step"/>, <see cref="LateStep"/>, <see cref="OnDisabled"/>, <see cref="OnDestroyed"/>.
/// </summary>
public abstract class Component
{
    private CancellationTokenSource? _life;
    private bool _awake;
    private bool _started;

    public Node Node { get; internal set; } = null!;

    /// <summary>False once the component or its node is destroyed.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>True between <see cref="OnEnabled"/> and <see cref="OnDisabled"/>.</summary>
    public bool Running { get; private set; }

    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Cancelled when the component is destroyed.</summary>
    public CancellationToken Life
    {
        get
        {
            _life ??= new CancellationTokenSource();
            if (!Alive) _life.Cancel();
            return _life.Token;
        }
    }

    /// <summary>Starts a routine that ends with this component.</summary>
    public Routine Run(IEnumerator steps) => App.Current.Routines.Start(steps, () => Alive);

    /// <summary>Calls <paramref name="action"/> after some seconds unless the component is gone by then.</summary>
    public Routine After(double seconds, Action action)
    {
        return Run(Steps());

        IEnumerator Steps()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    protected virtual void Awake()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    protected virtual void Start()
    {
    }

    protected virtual void Step()
    {
    }

    protected virtual void LateStep()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    /// <summary>Brings the state in line with the node's place in the tree and the two switches.</summary>
    internal void Refresh()
    {
        if (!Alive || Node is null) return;
        bool active = Node.ActiveInTree;
        if (active && !_awake)
        {
            _awake = true;
            Guard(Awake);
        }
        bool run = active && Enabled;
        if (run == Running || !Alive) return;
        Running = run;
        if (run)
        {
            App.Current.Components.Add(this);
            Guard(OnEnabled);
        }
        else Guard(OnDisabled);
    }

    internal void Destroy()
    {
        if (!Alive) return;
        if (Running)
        {
            Running = false;
            Guard(OnDisabled);
        }
        Alive = false;
        _life?.Cancel();
        if (_awake) Guard(OnDestroyed);
    }

    internal void RunStep()
    {
        if (!Running) return;
        if (!_started)
        {
            _started = true;
            Guard(Start);
            if (!Running) return;
        }
        try { Step(); }
        catch (Exception exception) { Failed(nameof(Step), exception); }
    }

    internal void RunLateStep()
    {
        if (!Running || !_started) return;
        try { LateStep(); }
        catch (Exception exception) { Failed(nameof(LateStep), exception); }
    }

    private void Guard(Action step)
    {
        try { step(); }
        catch (Exception exception) { Failed(step.Method.Name, exception); }
    }

    private void Failed(string step, Exception exception) => Log.Error($"{GetType().Name}.{step} failed", exception);
}
