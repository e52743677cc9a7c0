namespace Shogi.Game.Art.Lettering;

/// <summary>The hand that writes a letter.</summary>
public enum Hand
{
    /// <summary>The bold brush of the big words and of most pieces.</summary>
    BoldBrush,
    /// <summary>The fine brush of the Minase pieces.</summary>
    FineBrush,
    /// <summary>The system's sans bold.</summary>
    Sans,
    /// <summary>The system's serif bold.</summary>
    Serif,
}
