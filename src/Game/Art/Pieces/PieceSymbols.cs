namespace Shogi.Game.Art.Pieces;

/// <summary>The little pictures over the letters of the English pieces, about 20 units wide round (0,0).</summary>
public static class PieceSymbols
{
    private static readonly string[] ByKind =
    [
        "M0-8a4.2 4.2 0 1 0 .01 0ZM-7 9C-7 3-4 1 0 1C4 1 7 3 7 9Z",
        "M0-11 5-2 1.6-2 1.6 9-1.6 9-1.6-2-5-2Z",
        "M-9 8-4 8C-8-1-5-5 0-5C5-5 8-1 4 8L9 8C14-4 8-10 0-10C-8-10-14-4-9 8Z",
        "M4-9a9.5 9.5 0 1 0 4 13a8 8 0 0 1-4-13Z",
        "M0-9a9 9 0 1 0 .01 0Z",
        "M0-10C8-4 8 2 4 5L7 5 7 8-7 8-7 5-4 5C-8 2-8-4 0-10Z",
        "M-9 8-9 4-6 4-6-2-10-2-10-9-6-9-6-6-2-6-2-9 2-9 2-6 6-6 6-9 10-9 10-2 6-2 6 4 9 4 9 8Z",
        "M-10 7-12-6-5 0 0-9 5 0 12-6 10 7Z",
    ];

    /// <summary>SVG path data: footman, spear, horseshoe, crescent, full moon, mitre, tower or crown.</summary>
    public static string Of(int piece) => ByKind[PieceCode.Kind(piece) - 1];
}
