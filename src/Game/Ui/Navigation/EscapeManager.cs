using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Brings the back key to the screen on the stage. An open dialog gets it first.</summary>
public sealed class EscapeManager : Component
{
    public static EscapeManager? Instance { get; private set; }

    /// <summary>What the screen does on the back key; every handler added runs.</summary>
    public Action? EscapeAction { get; set; }

    protected override void Awake()
    {
        Instance = this;
        App.Current.Input.Back += Press;
    }

    protected override void OnDestroyed()
    {
        App.Current.Input.Back -= Press;
        if (Instance == this) Instance = null;
    }

    private void Press()
    {
        if (ScreenFadeManager.Instance.Touchable || DialogOpenClose.CloseTop()) return;
        EscapeAction?.Invoke();
    }
}
