/*
 * Supplies the vector arithmetic for moves: subtracting two Pos values yields a Direction, and
 * adding one to a Pos gives another square.
 */
namespace Shogi.Rules;

public partial class GameProgram
{
    /// <summary>A displacement between squares.</summary>
    public struct Direction(int dan, int suji) : IEquatable<Direction>
    {
        /// <summary>
        /// Positive dan is forwards for side 0, whose pawn steps (1, 0).
        /// </summary>
        public int dan = dan;
        public int suji = suji;

        public readonly bool IsZero() => dan == 0 && suji == 0;

        public static bool operator ==(Direction a, Direction b) => a.dan == b.dan && a.suji == b.suji;
        public static bool operator !=(Direction a, Direction b) => !(a == b);
        public static Direction operator +(Direction a, Direction b) => new(a.dan + b.dan, a.suji + b.suji);
        public static Direction operator -(Direction a, Direction b) => new(a.dan - b.dan, a.suji - b.suji);
        public static Direction operator -(Direction a) => new(-a.dan, -a.suji);

        public readonly bool Equals(Direction other) => this == other;
        public override readonly bool Equals(object? obj) => obj is Direction other && this == other;
        /// <summary>
        /// Between board squares suji stays within -8..8, so the factor 32 keeps the hashes
        /// distinct: (1, -1) gives 31.
        /// </summary>
        public override readonly int GetHashCode() => dan * 32 + suji;
        public override readonly string ToString() => $"({dan}, {suji})";
    }
}
