namespace Shogi.Stage;

/// <summary>The running components in the order in which they were enabled.</summary>
internal sealed class ComponentList
{
    private readonly List<Component> _all = [];

    public int Count => _all.Count;

    public void Add(Component component)
    {
        // One that was switched off and on again within a frame is still here.
        if (!_all.Contains(component)) _all.Add(component);
    }

    public void Step()
    {
        _all.RemoveAll(static component => !component.Running);
        // Those that are enabled during this frame start in the next one.
        int count = _all.Count;
        for (int i = 0; i < count; i++) _all[i].RunStep();
        for (int i = 0; i < count; i++) _all[i].RunLateStep();
    }

    public void Sweep() => _all.RemoveAll(static component => !component.Running);
}
