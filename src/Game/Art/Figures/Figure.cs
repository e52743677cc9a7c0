namespace Shogi.Game.Art.Figures;

/// <summary>
/// A paper doll kneeling on a cushion: the names of its sprites, "" where it has none. Two equal figures look the same, so a figure can
/// serve as the key of its own kept picture.
/// </summary>
public sealed record Figure
{
    public string Hair { get; init; } = "";
    public string BackHair { get; init; } = "";
    public string Face { get; init; } = "";
    public string Head { get; init; } = "";
    public string Body { get; init; } = "";
    public string Accessory1 { get; init; } = "";
    public string Accessory2 { get; init; } = "";

    /// <summary>A character in one piece, in place of all the above.</summary>
    public string WholeBody { get; init; } = "";

    public string Decoration { get; init; } = "";
    public string Food { get; init; } = "";
    public string Cushion { get; init; } = "";
    public string FrontEffect { get; init; } = "";
    public string BackEffect { get; init; } = "";

    /// <summary>How far the face lies to the right of its usual place and below it; a plate follows it.</summary>
    public (float X, float Y) FaceShift { get; init; }

    public bool HasEffect => FrontEffect.Length > 0 || BackEffect.Length > 0;

    /// <summary>Only the person: without cushion, things and effect.</summary>
    public Figure Alone => this with { Decoration = "", Food = "", Cushion = "", FrontEffect = "", BackEffect = "" };
}
