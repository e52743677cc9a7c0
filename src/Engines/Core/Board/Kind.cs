namespace Shogi.Engines.Core;

/// <summary>Kinds of pieces. A piece is its kind, with <see cref="White"/> added for the second player.</summary>
internal static class Kind
{
    public const int None = 0;
    public const int Pawn = 1;
    public const int Lance = 2;
    public const int Knight = 3;
    public const int Silver = 4;
    public const int Gold = 5;
    public const int Bishop = 6;
    public const int Rook = 7;
    public const int King = 8;
    public const int Promoted = 8;
    public const int Tokin = 9;
    public const int ProLance = 10;
    public const int ProKnight = 11;
    public const int ProSilver = 12;
    public const int Horse = 14;
    public const int Dragon = 15;

    public const int White = 16;

    /// <summary>The kind a captured piece has in hand.</summary>
    public static int Unpromoted(int kind) => kind > King ? kind - Promoted : kind;
}
