using System.Runtime.CompilerServices;

namespace Shogi.Tools.TsumeComposer;

/// <summary>
/// What every piece reaches, as tables. Codes: 1 pawn, 2 lance, 3 knight, 4 silver, 5 gold, 6 bishop, 7 rook, 8 king,
/// plus 8 when promoted; the defender's pieces are 16 higher. The attacker moves up the diagram.
/// </summary>
internal static class Reach
{
    public const int Up = 0, Right = 1, UpRight = 2, DownRight = 3, Down = 4, Left = 5, DownLeft = 6, UpLeft = 7;

    private static readonly int[] FileStep = [0, -1, -1, -1, 0, 1, 1, 1];
    private static readonly int[] RankStep = [-1, 0, -1, 1, 1, 0, 1, -1];

    /// <summary>Squares one step (or one knight's jump) away, at code * 81 + square. Slides are not in it.</summary>
    public static readonly Squares[] Steps = new Squares[32 * 81];
    /// <summary>Everything in a direction up to the edge, at direction * 81 + square.</summary>
    public static readonly Squares[] Rays = new Squares[8 * 81];
    /// <summary>The squares strictly between two squares of one line, at a * 81 + b.</summary>
    public static readonly Squares[] Between = new Squares[81 * 81];
    /// <summary>The direction from a towards b, or -1, at a * 81 + b.</summary>
    public static readonly sbyte[] Direction = new sbyte[81 * 81];
    /// <summary>Bit d is set when the code slides in direction d.</summary>
    public static readonly byte[] Slides = new byte[32];
    /// <summary>The directions, a bit each, in which a line from a touches b or a neighbour of b, at a * 81 + b.</summary>
    private static readonly byte[] Near = new byte[81 * 81];
    /// <summary>Squares on which an unpromoted piece of the code still has a move.</summary>
    public static readonly Squares[] Alive = new Squares[32];

    /// <summary>Directions 0 to 3 lead to lower squares, 4 to 7 to higher ones; 4 turns a direction round.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Opposite(int direction) => direction ^ 4;

    static Reach()
    {
        Array.Fill(Direction, (sbyte)-1);
        for (var square = 0; square < 81; square++)
        {
            for (var direction = 0; direction < 8; direction++)
            {
                var ray = default(Squares);
                int file = square / 9, rank = square % 9;
                while (true)
                {
                    file += FileStep[direction];
                    rank += RankStep[direction];
                    if (file is < 0 or > 8 || rank is < 0 or > 8)
                        break;
                    var there = file * 9 + rank;
                    Between[square * 81 + there] = ray;
                    Direction[square * 81 + there] = (sbyte)direction;
                    ray |= Squares.Of(there);
                }
                Rays[direction * 81 + square] = ray;
            }
        }

        (int File, int Rank)[] gold = [(0, -1), (-1, -1), (1, -1), (-1, 0), (1, 0), (0, 1)];
        (int File, int Rank)[] silver = [(0, -1), (-1, -1), (1, -1), (-1, 1), (1, 1)];
        (int File, int Rank)[] cross = [(0, -1), (0, 1), (-1, 0), (1, 0)];
        (int File, int Rank)[] slants = [(-1, -1), (1, -1), (-1, 1), (1, 1)];
        Fill(1, [(0, -1)]);
        Fill(3, [(-1, -2), (1, -2)]);
        Fill(4, silver);
        foreach (var code in new[] { 5, 9, 10, 11, 12 })
            Fill(code, gold);
        Fill(8, [.. cross, .. slants]);
        Fill(14, cross);
        Fill(15, slants);

        for (var square = 0; square < 81; square++)
        {
            for (var king = 0; king < 81; king++)
            {
                for (var direction = 0; direction < 8; direction++)
                {
                    if ((Rays[direction * 81 + square] & (Steps[8 * 81 + king] | Squares.Of(king))).Any)
                        Near[square * 81 + king] |= (byte)(1 << direction);
                }
            }
        }

        const byte slantBits = 1 << UpRight | 1 << UpLeft | 1 << DownRight | 1 << DownLeft;
        const byte crossBits = 1 << Up | 1 << Down | 1 << Right | 1 << Left;
        Slides[2] = 1 << Up;
        Slides[18] = 1 << Down;
        Slides[6] = Slides[14] = Slides[22] = Slides[30] = slantBits;
        Slides[7] = Slides[15] = Slides[23] = Slides[31] = crossBits;

        Array.Fill(Alive, Squares.All);
        for (var file = 0; file < 9; file++)
        {
            for (var depth = 0; depth < 2; depth++)
            {
                Squares top = Squares.Of(file * 9 + depth), bottom = Squares.Of(file * 9 + 8 - depth);
                Alive[3] ^= top;
                Alive[19] ^= bottom;
                if (depth == 0)
                {
                    Alive[1] ^= top;
                    Alive[2] ^= top;
                    Alive[17] ^= bottom;
                    Alive[18] ^= bottom;
                }
            }
        }
    }

    private static void Fill(int code, (int File, int Rank)[] steps)
    {
        for (var square = 0; square < 81; square++)
        {
            foreach (var (file, rank) in steps)
            {
                Add(code, square, square / 9 + file, square % 9 + rank);
                Add(code + 16, square, square / 9 - file, square % 9 - rank);
            }
        }
    }

    private static void Add(int code, int square, int file, int rank)
    {
        if (file is >= 0 and <= 8 && rank is >= 0 and <= 8)
            Steps[code * 81 + square] |= Squares.Of(file * 9 + rank);
    }

    /// <summary>The squares seen from a square in one direction, up to and including the first piece.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Squares Ray(int direction, int square, Squares occupied)
    {
        var ray = Rays[direction * 81 + square];
        var hit = ray & occupied;
        if (!hit.Any)
            return ray;
        var first = direction < 4 ? hit.Last : hit.First;
        return ray ^ Rays[direction * 81 + first];
    }

    public static Squares Cross(int square, Squares occupied) =>
        Ray(Up, square, occupied) | Ray(Right, square, occupied) | Ray(Down, square, occupied) | Ray(Left, square, occupied);

    public static Squares Slants(int square, Squares occupied) =>
        Ray(UpRight, square, occupied) | Ray(DownRight, square, occupied) | Ray(DownLeft, square, occupied) | Ray(UpLeft, square, occupied);

    /// <summary>Everything a piece attacks, own pieces included.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Squares Attacks(int code, int square, Squares occupied)
    {
        var steps = Steps[code * 81 + square];
        return Slides[code] == 0 ? steps : steps | Slide(code, square, occupied);
    }

    /// <summary>What a piece attacks of a king's square and its neighbours; beyond these it may leave squares out.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Squares AttacksNear(int code, int square, int king, Squares occupied)
    {
        var attacks = Steps[code * 81 + square];
        for (var directions = Slides[code] & Near[square * 81 + king]; directions != 0; directions &= directions - 1)
            attacks |= Ray(System.Numerics.BitOperations.TrailingZeroCount(directions), square, occupied);
        return attacks;
    }

    private static Squares Slide(int code, int square, Squares occupied) => (code & 7) switch
    {
        2 => Ray(code < 16 ? Up : Down, square, occupied),
        6 => Slants(square, occupied),
        _ => Cross(square, occupied),
    };
}
