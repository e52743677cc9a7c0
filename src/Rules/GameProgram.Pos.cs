/*
 * Addresses squares by dan and suji, 1 to 9 on the board, compared by value.
 */
namespace Shogi.Rules;

public partial class GameProgram
{
    /// <summary>A square; (0, 0) is the origin of a drop and stands for no square.</summary>
    public struct Pos(int dan, int suji) : IEquatable<Pos>
    {
        public int dan = dan;
        public int suji = suji;

        /// <summary>
        /// One unsigned comparison covers both ends: for 0, the -1 wraps to a huge number and
        /// fails; 10 gives 9 and fails too.
        /// </summary>
        internal readonly bool IsOnBoard => (uint)(dan - 1) < 9 && (uint)(suji - 1) < 9;

        public static bool operator ==(Pos a, Pos b) => a.dan == b.dan && a.suji == b.suji;
        public static bool operator !=(Pos a, Pos b) => !(a == b);
        public static Direction operator -(Pos a, Pos b) => new(a.dan - b.dan, a.suji - b.suji);
        /// <summary>
        /// The sum can leave the board, so GetGoAbleDirection tests IsOnBoard after each step,
        /// before reading the square.
        /// </summary>
        public static Pos operator +(Pos a, Direction b) => new(a.dan + b.dan, a.suji + b.suji);

        public readonly bool Equals(Pos other) => this == other;
        public override readonly bool Equals(object? obj) => obj is Pos other && this == other;
        public override readonly int GetHashCode() => dan * 16 + suji;
        public override readonly string ToString() => $"({dan}, {suji})";
    }
}
