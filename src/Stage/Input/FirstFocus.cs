namespace Shogi.Stage;

/// <summary>Gives its node the focus whenever it appears, so that Enter takes the one clear next step.</summary>
public sealed class FirstFocus : Component
{
    protected override void OnEnabled() => App.Current.Input.SetFocus(Node, App.Current.Input.FocusVisible);
}
