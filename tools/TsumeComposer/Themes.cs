namespace Shogi.Tools.TsumeComposer;

[Flags]
internal enum Themes
{
    None = 0,
    /// <summary>A checking piece is given up on its square.</summary>
    Sacrifice = 1,
    /// <summary>The piece given up is a rook, a bishop or one of these promoted.</summary>
    BigSacrifice = 2,
    /// <summary>A piece that could promote must not.</summary>
    Unpromoted = 4,
    /// <summary>Another piece than the one that moved gives the check.</summary>
    Discovered = 8,
    /// <summary>A piece steps away from the king.</summary>
    Retreat = 16,
    FromAfar = 32,
    Capture = 64,
    /// <summary>The mate is given by a piece from the hand.</summary>
    DropMate = 128,
}
