/*
 * Holds a mutable pair of whole numbers that is copied on assignment, so changing one copy leaves
 * the others alone.
 */
using System.Numerics;

namespace VK;

/// <summary>A place in whole numbers.</summary>
public struct Point(int x, int y) : IEquatable<Point>
{
    /// <summary>
    /// One and Zero overwrite this shared field at every read; their callers get a copy of it.
    /// </summary>
    public static Point temporary;

    public int x = x;
    public int y = y;

    public static Point One => temporary = new Point(1, 1);
    public static Point Zero => temporary = new Point(0, 0);

    public static bool operator ==(Point a, Point b) => a.Equals(b);
    public static bool operator !=(Point a, Point b) => !a.Equals(b);

    public void Set(int x, int y) => (this.x, this.y) = (x, y);
    public void Set(Point point) => this = point;
    /// <summary>
    /// The casts cut towards zero: 2.9 becomes 2 and -2.9 becomes -2.
    /// </summary>
    public void Set(float x, float y) => Set((int)x, (int)y);
    public void Set(Vector2 vector) => Set(vector.X, vector.Y);

    public readonly Point Clone() => this;
    public readonly bool Equals(Point other) => x == other.x && y == other.y;
    public override readonly bool Equals(object? obj) => obj is Point other && Equals(other);
    public override readonly int GetHashCode() => (x + y) ^ (x - y);
    public override readonly string ToString() => $"({x}, {y})";
}
