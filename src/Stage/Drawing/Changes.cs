namespace Shogi.Stage;

/// <summary>What looks different since the last picture, and which nodes have been changing for a while.</summary>
internal sealed class Changes
{
    /// <summary>A node that hasn't changed for so many seconds has come to rest.</summary>
    public const double Rest = .3;

    /// <summary>Longer than a dialog takes to come or a button to sink.</summary>
    private const double Lasting = .35;

    private readonly HashSet<Node> _changed = [];
    private readonly Dictionary<Node, (double Since, double Last)> _moving = [];
    private bool _everything = true;

    public bool Any => _everything || _changed.Count > 0;

    public void Add(Node? node)
    {
        // Where nothing is drawn, as in a minimised window, the list must not grow for ever.
        if (node is null || _changed.Count > 500) _everything = true;
        else _changed.Add(node);
    }

    public void Clear()
    {
        _changed.Clear();
        _everything = false;
    }

    /// <summary>Notes the time of the changes so far.</summary>
    public void Date(double now)
    {
        foreach (var (node, times) in _moving)
            if (now - times.Last > Rest || !node.Alive) _moving.Remove(node);
        foreach (var node in _changed) _moving[node] = (_moving.TryGetValue(node, out var times) ? times.Since : now, now);
    }

    /// <summary>The nodes that keep changing, such as a running clock.</summary>
    public HashSet<Node> Restless() => [.. _moving.Where(static pair => pair.Value.Last - pair.Value.Since >= Lasting).Select(static pair => pair.Key)];

    /// <summary>The self-contained node below which all the changes lie, if there is one.</summary>
    public Node? Container()
    {
        if (_everything) return null;
        Node? found = null;
        foreach (var changed in _changed)
        {
            var above = changed.Parent;
            while (above is not (null or { SelfContained: true, Clip: true })) above = above.Parent;
            if (above is null || above != (found ??= above)) return null;
        }
        return found;
    }

    /// <summary>Nothing has changed but these nodes and what is below them.</summary>
    public bool AreWithin(HashSet<Node> nodes)
    {
        if (_everything) return false;
        foreach (var changed in _changed)
        {
            var node = changed;
            while (node.Parent is not null && !nodes.Contains(node)) node = node.Parent;
            // What isn't on the stage doesn't count; a node that has left has told its parent.
            if (node.IsRoot) return false;
        }
        return true;
    }
}
