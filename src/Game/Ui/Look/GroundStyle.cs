namespace Shogi.Game.Ui;

/// <summary>What the screens lie on.</summary>
public enum GroundStyle
{
    /// <summary>和紙: light paper with fibres.</summary>
    Washi,

    /// <summary>藍の夜: indigo night with waves.</summary>
    Ai,

    /// <summary>漆と金: lacquer with gold dust.</summary>
    Urushi,
}
