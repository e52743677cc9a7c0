namespace Shogi.Stage;

/// <summary>
/// Gets the keys and the turns of the wheel that no widget has used, wherever focus and pointer are, as long as no dialog lies over its node. Of
/// several the one that came last gets them.
/// </summary>
public abstract class Shortcuts : Component
{
    /// <summary>True when the key was used; it then doesn't move the focus.</summary>
    protected internal abstract bool OnKey(KeyEvent e);

    /// <param name="amount">Notches, above 0 away from the person.</param>
    protected internal abstract void OnWheel(float amount);

    protected override void OnEnabled() => App.Current.Input.Shortcuts.Add(this);

    protected override void OnDisabled() => App.Current.Input.Shortcuts.Remove(this);
}
