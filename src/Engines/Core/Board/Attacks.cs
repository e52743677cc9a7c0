/*
 * Precomputes, for each of the 81 squares, where every piece steps and which squares lie on each
 * ray. The static constructor fills the tables once, and lookups then index them by side,
 * direction or square. Sliding pieces take a ray and cut it at the first occupied square through
 * Forward or Backward, depending on whether square numbers rise or fall along it. Squares are
 * numbered file * 9 + rank; side 0 moves towards rank 0.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Shogi.Engines.Core;

/// <summary>Where pieces can go. Sliding pieces find the first blocker of each ray with plain arithmetic.</summary>
internal static unsafe class Attacks
{
    /// <summary>Directions; each pair differs in the lowest bit and points opposite ways.</summary>
    public const int Up = 0, Down = 1, Left = 3, Right = 2, UpLeft = 4, DownRight = 5, DownLeft = 6, UpRight = 7;

    /// <summary>
    /// Also a valid index into the rays: its block of 81 is never filled, so it yields empty sets.
    /// </summary>
    public const int NoDirection = 8;

    /// <summary>
    /// Indexed by the direction constants, so the order must match them. Files rise to the left:
    /// Left adds 9 to a square's number, UpLeft adds 8 and DownLeft adds 10.
    /// </summary>
    private static readonly (int File, int Rank)[] Steps =
        [(0, -1), (0, 1), (-1, 0), (1, 0), (1, -1), (-1, 1), (1, 1), (-1, -1)];

    /// <summary>
    /// Nine blocks of 81, one for each direction and one empty for NoDirection. The tables are
    /// native memory that is not freed here, so the pointers stay valid for the whole run.
    /// </summary>
    private static readonly Bitboard* Rays = Table<Bitboard>(9 * 81);
    private static readonly Bitboard* KnightTable = Table<Bitboard>(2 * 81);
    private static readonly Bitboard* SilverTable = Table<Bitboard>(2 * 81);
    private static readonly Bitboard* GoldTable = Table<Bitboard>(2 * 81);
    private static readonly Bitboard* PawnTable = Table<Bitboard>(2 * 81);
    private static readonly Bitboard* KingTable = Table<Bitboard>(81);
    private static readonly byte* DirectionTable = Table<byte>(81 * 81);
    private static readonly Bitboard* ZoneTable = Table<Bitboard>(2);
    private static readonly Bitboard* RankTable = Table<Bitboard>(9);

    static Attacks()
    {
        // Zero means Up, so unjoined pairs need an explicit mark. A square paired with itself
        // keeps it too, since the walk below starts one step away.
        new Span<byte>(DirectionTable, 81 * 81).Fill(NoDirection);
        for (var file = 0; file < 9; file++)
        {
            for (var rank = 0; rank < 9; rank++)
            {
                var square = file * 9 + rank;
                RankTable[rank] |= Bitboard.Of(square);
                // Side 0 promotes on ranks 0 to 2, side 1 on ranks 6 to 8.
                if (rank < 3) ZoneTable[0] |= Bitboard.Of(square);
                if (rank > 5) ZoneTable[1] |= Bitboard.Of(square);
                for (var direction = 0; direction < 8; direction++)
                {
                    var (df, dr) = Steps[direction];
                    for (var n = 1; OnBoard(file + n * df, rank + n * dr); n++)
                    {
                        var target = (file + n * df) * 9 + rank + n * dr;
                        Rays[direction * 81 + square] |= Bitboard.Of(target);
                        DirectionTable[square * 81 + target] = (byte)direction;
                    }
                }

                for (var side = 0; side < 2; side++)
                {
                    var ahead = side == 0 ? -1 : 1;
                    PawnTable[side * 81 + square] = Collect(file, rank, (0, ahead));
                    KnightTable[side * 81 + square] = Collect(file, rank, (-1, 2 * ahead), (1, 2 * ahead));
                    SilverTable[side * 81 + square] =
                        Collect(file, rank, (-1, ahead), (0, ahead), (1, ahead), (-1, -ahead), (1, -ahead));
                    GoldTable[side * 81 + square] =
                        Collect(file, rank, (-1, ahead), (0, ahead), (1, ahead), (-1, 0), (1, 0), (0, -ahead));
                }

                KingTable[square] = Collect(file, rank, Steps);
            }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Pawn(int side, int square) => PawnTable[side * 81 + square];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Knight(int side, int square) => KnightTable[side * 81 + square];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Silver(int side, int square) => SilverTable[side * 81 + square];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Gold(int side, int square) => GoldTable[side * 81 + square];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard King(int square) => KingTable[square];

    /// <summary>The three ranks where the side's pieces promote.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Zone(int side) => ZoneTable[side];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Rank(int rank) => RankTable[rank];

    /// <summary>The direction from one square to another, or <see cref="NoDirection"/> when no line joins them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Direction(int from, int to) => DirectionTable[from * 81 + to];

    /// <summary>All squares from one square in a direction to the edge; empty for <see cref="NoDirection"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Ray(int direction, int square) => Rays[direction * 81 + square];

    /// <summary>The squares strictly between two squares on a line.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Between(int a, int b)
    {
        var direction = Direction(a, b);
        // Flipping the lowest bit gives the opposite direction, and the two rays overlap only
        // between the squares. From 0 to 3, {1..8} and {2, 1, 0} share {1, 2}. Neighbours give an
        // empty set.
        return direction == NoDirection ? default : Ray(direction, a) & Ray(direction ^ 1, b);
    }

    /// <summary>
    /// Up lowers the square number and Down raises it, hence the different cuts. As with all
    /// sliders, the blocker itself is included whichever side owns it.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Lance(int side, int square, Bitboard occupied) =>
        side == 0 ? Backward(Ray(Up, square), occupied) : Forward(Ray(Down, square), occupied);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Bishop(int square, Bitboard occupied) =>
        Forward(Ray(UpLeft, square), occupied) | Backward(Ray(DownRight, square), occupied)
        | Forward(Ray(DownLeft, square), occupied) | Backward(Ray(UpRight, square), occupied);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Rook(int square, Bitboard occupied) =>
        Backward(Ray(Up, square), occupied) | Forward(Ray(Down, square), occupied)
        | Backward(Ray(Right, square), occupied) | Forward(Ray(Left, square), occupied);

    /// <summary>The squares that a piece of this kind attacks.</summary>
    public static Bitboard Of(int kind, int side, int square, Bitboard occupied) => kind switch
    {
        Kind.Pawn => Pawn(side, square),
        Kind.Lance => Lance(side, square, occupied),
        Kind.Knight => Knight(side, square),
        Kind.Silver => Silver(side, square),
        Kind.Bishop => Bishop(square, occupied),
        Kind.Rook => Rook(square, occupied),
        Kind.King => King(square),
        Kind.Horse => Bishop(square, occupied) | King(square),
        Kind.Dragon => Rook(square, occupied) | King(square),
        _ => Gold(side, square),
    };

    // A ray whose squares have rising numbers: everything up to the lowest blocker.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Bitboard Forward(Bitboard ray, Bitboard occupied)
    {
        // Subtracting one and XOR-ing marks all bits up to the lowest blocker: 1000 becomes 1111.
        // With no blocker, zero wraps to all ones and the whole ray part remains.
        var low = occupied.Low & ray.Low;
        var high = occupied.High & ray.High;
        var reach = ray.High & (high ^ (high - 1));
        // Rising rays pass through the low word first, so a blocker there hides the entire high
        // part.
        return new(ray.Low & (low ^ (low - 1)), low != 0 ? 0 : reach);
    }

    // A ray whose squares have falling numbers: everything down to the highest blocker.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Bitboard Backward(Bitboard ray, Bitboard occupied)
    {
        var low = occupied.Low & ray.Low;
        var high = occupied.High & ray.High;
        // Keeps the bits from the highest blocker upwards: blockers at bits 2 and 5 shift the mask
        // by 5. OR-ing in bit 0 makes an empty set shift by 0, which keeps the whole part.
        var reach = ray.Low & (ulong.MaxValue << BitOperations.Log2(low | 1));
        // Falling rays pass through the high word first, so a blocker there empties the low part.
        return new(high != 0 ? 0 : reach, ray.High & (ulong.MaxValue << BitOperations.Log2(high | 1)));
    }

    private static Bitboard Collect(int file, int rank, params (int File, int Rank)[] steps)
    {
        var set = default(Bitboard);
        foreach (var (df, dr) in steps)
        {
            // Without this test a step off the edge would land on another file: file 0, rank 9
            // would become square 9, the first of file 1.
            if (OnBoard(file + df, rank + dr)) set |= Bitboard.Of((file + df) * 9 + rank + dr);
        }

        return set;
    }

    private static bool OnBoard(int file, int rank) => file is >= 0 and < 9 && rank is >= 0 and < 9;

    private static T* Table<T>(int length) where T : unmanaged
    {
        var table = (T*)NativeMemory.AlignedAlloc((nuint)(length * sizeof(T)), 64);
        // The allocation is not zeroed, and several tables are built by OR-ing into their entries.
        new Span<T>(table, length).Clear();
        return table;
    }
}
