namespace Shogi.Wire;

/// <summary>A move as it travels, in the numbers of the rules. A drop comes from dan 0, suji 0.</summary>
/// <param name="Koma">The piece before the move, with its side.</param>
public readonly record struct CommandMove(int FromDan, int FromSuji, int ToDan, int ToSuji, int Koma, bool Promote);
