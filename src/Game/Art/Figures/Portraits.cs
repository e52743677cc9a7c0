namespace Shogi.Game.Art.Figures;

/// <summary>The people one meets as computer opponents, from a cheerful child to a stern old master.</summary>
public static class Portraits
{
    public static IReadOnlyList<Figure> All { get; } =
        [.. Enumerable.Range(1, 16).Select(static number => new Figure { WholeBody = $"portrait_{number}", Cushion = "avt_cushion_1" })];

    /// <summary>Who sits opposite at the same screen, from the set-up to the result.</summary>
    public static Figure Guest => All[9];
}
