namespace Shogi.Game.Ui;

public enum ButtonKind
{
    Normal,

    /// <summary>The one clear next step of a screen.</summary>
    Primary,

    /// <summary>Text only.</summary>
    Quiet,
    Danger,
    Reward,
}
