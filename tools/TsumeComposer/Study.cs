namespace Shogi.Tools.TsumeComposer;

/// <summary>What one problem is like to solve: its main line, its faults, its themes and how hard it is.</summary>
internal sealed class Study
{
    /// <summary>Attacker's and defender's moves in turn. The defender plays as the game's does: the first of the longest.</summary>
    public readonly List<Move> Line = [];
    public readonly List<int> Taken = [];
    /// <summary>Every attacker's move of the main line is the only one.</summary>
    public bool IsUnique = true;
    /// <summary>The defender puts a piece between in the main line.</summary>
    public bool HasInterposition;
    public int LeftInHand;
    /// <summary>The 3 x 3 field around the mated king, the same for both mirror images.</summary>
    public ulong FinalPattern;
    public Themes Themes;
    public double Difficulty, Interest;

    public bool IsClean => IsUnique && !HasInterposition && LeftInHand == 0;

    /// <summary>Studies a position that is known to have exactly one first move that mates in exactly the number of moves.</summary>
    public static Study Of(Solver solver, int moves)
    {
        var study = new Study();
        var field = solver.Field;
        var pieces = field.Occupied.Count;
        var hand = 0;
        double promoted = 0, spread = 0;
        for (var squares = field.Occupied; squares.Any; squares = squares.WithoutFirst)
        {
            int code = field.Board[squares.First] & 15;
            if (field.Board[squares.First] < 16)
                spread += Math.Max(0, Distance(squares.First, field.King) - 4);
            if (code > 8)
                promoted += code > 12 ? 0.3 : 0.5;
        }
        for (var kind = 1; kind <= 7; kind++)
            hand += field.Hand[kind];

        study.Play(solver, moves);
        study.FinalPattern = Pattern(field);
        // A mate in which more pieces take part is prettier than the gold on the head of a lonely king.
        study.Interest += 0.4 * Math.Min(4, PiecesIn(study.FinalPattern) - 2);
        for (var kind = 1; kind <= 7; kind++)
            study.LeftInHand += field.Hand[kind];
        for (var i = study.Line.Count - 1; i >= 0; i--)
            field.TakeBack(study.Line[i], study.Taken[i]);

        study.Interest -= 0.5 * Math.Max(0, hand - 3) + promoted + 0.15 * spread;
        study.Difficulty += 0.12 * pieces;
        return study;
    }

    private void Play(Solver solver, int moves)
    {
        var field = solver.Field;
        var kinds = 0;
        for (var left = moves; ;)
        {
            var weight = left == moves ? 1.0 : 0.6;
            var found = FindAttack(solver, left, moves, weight);
            var king = field.King;
            var taken = field.Play(found);
            Line.Add(found);
            Taken.Add(taken);
            kinds |= 1 << found.CodeAfter;
            var surprise = Judge(field, found, king, taken, first: left == moves);

            var answer = FindDefence(solver, left - 1, king);
            if (answer?.Move.To == found.To)
                surprise += JudgeSacrifice(found);
            Difficulty += weight * Math.Max(0, surprise);
            if (answer is not var (best, longest))
                break;
            HasInterposition |= best.IsDrop;
            Line.Add(best);
            Taken.Add(field.Play(best));
            left = longest;
        }
        Interest += 0.4 * System.Numerics.BitOperations.PopCount((uint)kinds);
        if (Line[^1].IsDrop)
            Themes |= Themes.DropMate;
    }

    /// <summary>The first check that mates in the moves left. The others make the problem harder, the more they look like it.</summary>
    private Move FindAttack(Solver solver, int left, int moves, double weight)
    {
        var checks = solver.Room[0];
        var count = solver.Checks(checks);
        var found = default(Move);
        var mates = 0;
        double temptation = 0;
        for (var i = 0; i < count; i++)
        {
            if (solver.Mates(checks[i], left))
            {
                if (mates++ == 0)
                    found = checks[i];
            }
            else
                temptation += Temptation(solver, checks[i], left);
        }
        IsUnique &= mates == 1;
        Difficulty += weight * (Math.Log2(1 + count) * 0.8 + Math.Min(temptation, 4) * 0.5);
        Interest += moves == 1 ? Math.Min(temptation, 7) * 0.4 : weight * Math.Min(temptation, 3) * 0.4;
        return found;
    }

    /// <summary>Notes the themes of an attack that has just been played, and tells how surprising it is.</summary>
    private double Judge(Field field, Move found, int king, int taken, bool first)
    {
        var distance = found.IsDrop ? 0 : Distance(found.From, king);
        var reach = Distance(found.To, king);
        var surprise = 0.0;
        if (!found.Promotes && !found.IsDrop && CouldPromote(found))
        {
            Themes |= Themes.Unpromoted;
            surprise += 2.5;
            Interest += 2;
        }
        if (taken != 0)
        {
            Themes |= Themes.Capture;
            Interest -= first ? 1.5 : 0.7;
            surprise -= 0.5;
        }
        if (distance > 2)
        {
            Themes |= Themes.FromAfar;
            surprise += 0.3 * (distance - 2);
        }
        if (reach > 2)
            surprise += 0.5;
        if (!found.IsDrop && reach > distance)
        {
            Themes |= Themes.Retreat;
            surprise += 0.8;
            Interest += 0.5;
        }
        if (!(Reach.Attacks(found.CodeAfter, found.To, field.Occupied)).Has(king))
        {
            Themes |= Themes.Discovered;
            surprise += 0.4;
            Interest += 0.7;
        }
        return surprise;
    }

    /// <summary>The reply that puts the mate off longest, with the moves left after it. None when it is mate.</summary>
    private (Move Move, int Length)? FindDefence(Solver solver, int left, int king)
    {
        var field = solver.Field;
        var replies = solver.Room[1];
        var options = solver.Replies(replies);
        if (options == 0)
            return null;
        var checker = Checker(field);
        int longest = 0, equal = 0, bestPlace = 0;
        var best = default(Move);
        for (var i = 0; i < options; i++)
        {
            var caught = field.Play(replies[i]);
            var length = solver.Length(left - 1);
            field.TakeBack(replies[i], caught);
            if (length < longest)
                continue;
            // Of equals the game's defender takes the one that its list of legal moves has first.
            var place = Place(replies[i], king, checker);
            equal = length > longest ? 1 : equal + 1;
            if (length > longest || place < bestPlace)
                (longest, best, bestPlace) = (length, replies[i], place);
        }
        Difficulty += 0.4 * Math.Log2(equal + options * 0.25 + 1);
        return (best, longest);
    }

    /// <summary>How surprising it is that the attacking piece is given up.</summary>
    private double JudgeSacrifice(Move found)
    {
        Themes |= Themes.Sacrifice;
        var worth = (found.CodeAfter & 15) switch { 7 or 15 => 2.0, 6 or 14 => 1.7, 5 => 1.3, 4 => 1.0, _ => 0.7 };
        if (worth > 1.6)
            Themes |= Themes.BigSacrifice;
        Interest += 1 + worth * 0.7;
        return worth;
    }

    /// <summary>How much a check that fails looks like the solution: the fewer replies refute it, the more.</summary>
    private static double Temptation(Solver solver, Move check, int moves)
    {
        var field = solver.Field;
        var taken = field.Play(check);
        var replies = solver.Room[2];
        var count = solver.Replies(replies);
        var refutations = 0;
        for (var i = 0; i < count && refutations < 3; i++)
        {
            var caught = field.Play(replies[i]);
            if (moves == 1 || !solver.CanMate(moves - 2))
                refutations++;
            field.TakeBack(replies[i], caught);
        }
        field.TakeBack(check, taken);
        return refutations switch { 0 => 0.5, 1 => 1, 2 => 0.4, _ => 0.1 };
    }

    private static bool CouldPromote(Move move) =>
        (move.Code & 15) is 1 or 2 or 3 or 4 or 6 or 7 && (move.From % 9 <= 2 || move.To % 9 <= 2);

    private static int Distance(int a, int b) => Math.Max(Math.Abs(a / 9 - b / 9), Math.Abs(a % 9 - b % 9));

    private static int Checker(Field field)
    {
        var occupied = field.Occupied;
        for (var pieces = field.Attacker; pieces.Any; pieces = pieces.WithoutFirst)
        {
            if (Reach.Attacks(field.Board[pieces.First], pieces.First, occupied).Has(field.King))
                return pieces.First;
        }
        return -1;
    }

    /// <summary>Where a reply comes in the order in which the game lists its legal moves.</summary>
    private static int Place(Move reply, int king, int checker)
    {
        if (reply.Code == 24)
        {
            int file = reply.To / 9 - king / 9, rank = reply.To % 9 - king % 9;
            return (file, rank) switch
            {
                (0, 1) => 0,
                (1, 1) => 1,
                (1, 0) => 2,
                (1, -1) => 3,
                (0, -1) => 4,
                (-1, -1) => 5,
                (-1, 0) => 6,
                _ => 7,
            };
        }
        // Captures of the checking piece, then interpositions from the checker's side on; drops last, by kind.
        var origin = reply.IsDrop ? 100 + reply.Code : (8 - reply.From % 9) * 9 + 8 - reply.From / 9;
        return 1000 + Distance(checker, reply.To) * 1000 + origin * 2 + (reply.Promotes ? 0 : 1);
    }

    /// <summary>Nine cells of six bits, 63 beyond the edge.</summary>
    private static ulong Pattern(Field field)
    {
        ulong plain = 0, mirrored = 0;
        var king = field.King;
        for (var file = -1; file <= 1; file++)
        {
            for (var rank = -1; rank <= 1; rank++)
            {
                int x = king / 9 + file, y = king % 9 + rank;
                var code = x is < 0 or > 8 || y is < 0 or > 8 ? 63UL : field.Board[x * 9 + y];
                plain |= code << ((file + 1) * 3 + rank + 1) * 6;
                mirrored |= code << ((1 - file) * 3 + rank + 1) * 6;
            }
        }
        return Math.Min(plain, mirrored);
    }

    private static int PiecesIn(ulong pattern)
    {
        var pieces = 0;
        for (; pattern != 0; pattern >>= 6)
        {
            if ((pattern & 63) is not (0 or 63))
                pieces++;
        }
        return pieces;
    }
}
