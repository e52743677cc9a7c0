namespace Shogi.Stage;

/// <summary>Takes the keyboard for its node while it runs and gives it back afterwards.</summary>
public sealed class FocusKeeper : Component
{
    private Node? _before;
    private bool _seen;

    protected override void OnEnabled()
    {
        var input = App.Current.Input;
        (_before, _seen) = (input.Focus, input.FocusVisible);
        // Who came by keyboard sees where it stands in there too.
        input.SetFocus(null, _seen);
    }

    protected override void OnDisabled()
    {
        var input = App.Current.Input;
        // A screen that has moved the focus elsewhere meanwhile keeps it.
        bool ours = input.Focus is not { } focus || IsBelow(focus);
        if (ours) input.SetFocus(_before is { ActiveInTree: true } ? _before : null, _seen);
        _before = null;
    }

    private bool IsBelow(Node node)
    {
        for (var at = node.Parent; at is not null; at = at.Parent)
            if (at == Node) return true;
        return false;
    }
}
