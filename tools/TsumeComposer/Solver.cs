namespace Shogi.Tools.TsumeComposer;

/// <summary>Answers exactly whether and how the attacker mates in one, three or five moves.</summary>
internal sealed class Solver(Field field)
{
    private const int MaxMoves = 400;
    private const int AnswerBits = 14;
    private readonly Move[][] buffers = [.. Enumerable.Range(0, 8).Select(_ => new Move[MaxMoves])];

    private readonly ulong[] answers = new ulong[1 << AnswerBits];
    private readonly Move[] savers = new Move[8], maters = new Move[8];

    public readonly Field Field = field;

    /// <summary>Room for moves that those who ask the solver look at in between.</summary>
    public readonly Move[][] Room = [new Move[MaxMoves], new Move[MaxMoves], new Move[MaxMoves]];

    /// <summary>Positions looked at so far.</summary>
    public long Nodes;

    /// <summary>How many first moves force mate within the given number of moves, counted up to a limit.</summary>
    public int CountMates(int moves, int limit, out Move found)
    {
        found = default;
        var mates = 0;
        var buffer = buffers[moves];
        var count = Checks(buffer);
        for (var i = 0; i < count; i++)
        {
            if (!Mates(buffer[i], moves))
                continue;
            found = buffer[i];
            if (++mates >= limit)
                break;
        }
        return mates;
    }

    /// <summary>Whether the attacker mates within the given number of moves. Positions come again and again, so answers are kept.</summary>
    public bool CanMate(int moves)
    {
        var key = (Field.Key ^ (ulong)moves * 0xD1B54A32D192ED03) & ~1UL;
        ref var known = ref answers[key >> 64 - AnswerBits];
        if ((known & ~1UL) == key)
            return (known & 1) != 0;
        var can = moves == 1 ? CanMateAtOnce() : CanMateLater(moves);
        answers[key >> 64 - AnswerBits] = key | (can ? 1UL : 0);
        return can;
    }

    private bool CanMateLater(int moves)
    {
        var buffer = buffers[moves];
        var count = Checks(buffer);
        Hurry(buffer, count, maters[moves]);
        for (var i = 0; i < count; i++)
        {
            if (!Mates(buffer[i], moves))
                continue;
            maters[moves] = buffer[i];
            return true;
        }
        return false;
    }

    private bool CanMateAtOnce()
    {
        var buffer = buffers[1];
        var count = Checks(buffer);
        if (count == 0)
            return false;
        Threats(out var danger, out _);
        var king = Field.King;
        var flights = Reach.Steps[24 * 81 + king] & ~(Field.Defender | danger);
        var occupied = Field.Occupied ^ Squares.Of(king);
        for (var i = 0; i < count; i++)
        {
            // A dropped piece covers what it attacks and nothing else: most drops need not be tried to see the king escape.
            var check = buffer[i];
            if (check.IsDrop && (check.Code == 1 || (flights & ~Reach.AttacksNear(check.Code, check.To, king, occupied)).Any))
                continue;
            if (Mates(check, 1))
                return true;
        }
        return false;
    }

    /// <summary>Whether a checking move forces mate within the given number of moves, itself included.</summary>
    public bool Mates(Move check, int moves)
    {
        var taken = Field.Play(check);
        var mated = IsLost(moves - 1, check.IsDrop && check.Code == 1);
        Field.TakeBack(check, taken);
        return mated;
    }

    /// <summary>
    /// Whether the defender, in check, is mated within the given even number of moves. A dropped pawn may not give mate itself.
    /// </summary>
    public bool IsLost(int moves, bool byDroppedPawn)
    {
        Nodes++;
        if (moves == 0)
            return !byDroppedPawn && !HasReply();
        var buffer = buffers[moves];
        var count = Replies(buffer);
        if (count == 0)
            return !byDroppedPawn;
        Hurry(buffer, count, savers[moves]);
        for (var i = 0; i < count; i++)
        {
            var reply = buffer[i];
            var taken = Field.Play(reply);
            var lost = CanMate(moves - 1);
            Field.TakeBack(reply, taken);
            if (!lost)
            {
                savers[moves] = reply;
                return false;
            }
        }
        return true;
    }

    /// <summary>
    /// The same for people, who see a mate where the game still counts moves: a piece put between that the checking piece
    /// just takes, with the mate standing as before, doesn't count. Slow, so it gives up with -1 after a while.
    /// </summary>
    public int CountPlainMates(int moves, int limit)
    {
        plainLeft = 3000;
        var mates = PlainMates(moves, limit);
        return plainLeft < 0 ? -1 : mates;
    }

    private int plainLeft;

    private int PlainMates(int moves, int limit)
    {
        var checks = new Move[MaxMoves];
        var mates = 0;
        for (var i = Checks(checks) - 1; i >= 0 && mates < limit; i--)
        {
            var taken = Field.Play(checks[i]);
            if (IsPlainlyLost(moves - 1, checks[i]))
                mates++;
            Field.TakeBack(checks[i], taken);
        }
        return mates;
    }

    private bool IsPlainlyLost(int moves, Move check)
    {
        if (--plainLeft < 0)
            return false;
        if (moves == 0 && !HasReply())
            return !(check.IsDrop && check.Code == 1);
        var replies = new Move[MaxMoves];
        var count = Replies(replies);
        if (count == 0)
            return !(check.IsDrop && check.Code == 1);
        // The drops come last.
        for (var i = 0; i < count; i++)
        {
            var reply = replies[i];
            if (moves == 0 && !reply.IsDrop)
                return false;
            var taken = Field.Play(reply);
            var lost = moves > 0 && PlainMates(moves - 1, 1) > 0;
            if (!lost && reply.IsDrop)
            {
                var checker = Slider(reply.To);
                if (checker >= 0)
                {
                    var takes = new Move(checker, reply.To, Field.Board[checker], false);
                    var caught = Field.Play(takes);
                    lost = IsPlainlyLost(moves, takes);
                    Field.TakeBack(takes, caught);
                }
            }
            Field.TakeBack(reply, taken);
            if (!lost)
                return false;
        }
        return true;
    }

    /// <summary>The attacking piece whose line to the king is blocked on a square.</summary>
    private int Slider(int square)
    {
        int direction = Reach.Direction[Field.King * 81 + square];
        var behind = Reach.Ray(direction, square, Field.Occupied) & Field.Attacker;
        return behind.Any && (Reach.Slides[Field.Board[behind.First]] >> Reach.Opposite(direction) & 1) != 0 ? behind.First : -1;
    }

    /// <summary>Tries first what worked last time: it often does so again.</summary>
    private static void Hurry(Move[] buffer, int count, Move likely)
    {
        for (var i = 1; i < count; i++)
        {
            if (buffer[i] != likely)
                continue;
            (buffer[0], buffer[i]) = (buffer[i], buffer[0]);
            return;
        }
    }

    /// <summary>The moves left until mate when the attacker hurries and the defender doesn't; 0 when there is none.</summary>
    public int Length(int limit)
    {
        for (var moves = 1; moves <= limit; moves += 2)
        {
            if (CanMate(moves))
                return moves;
        }
        return 0;
    }

    public bool InCheck() => Threats(out _, out _) > 0;

    /// <summary>Counts the checks; danger is everything the attacker covers once the king has left its square.</summary>
    private int Threats(out Squares danger, out int checker)
    {
        var field = Field;
        var king = field.King;
        var occupied = field.Occupied ^ Squares.Of(king);
        var covered = default(Squares);
        var checks = 0;
        checker = -1;
        for (var pieces = field.Attacker; pieces.Any; pieces = pieces.WithoutFirst)
        {
            var square = pieces.First;
            var attacks = Reach.AttacksNear(field.Board[square], square, king, occupied);
            if (attacks.Has(king))
            {
                checks++;
                checker = square;
            }
            covered |= attacks;
        }
        danger = covered;
        return checks;
    }

    private bool IsPinned(int square, Squares occupied)
    {
        var king = Field.King;
        int direction = Reach.Direction[king * 81 + square];
        if (direction < 0 || (Reach.Between[king * 81 + square] & occupied).Any)
            return false;
        var behind = Reach.Ray(direction, square, occupied) & Field.Attacker;
        return behind.Any && (Reach.Slides[Field.Board[behind.First]] >> Reach.Opposite(direction) & 1) != 0;
    }

    private bool HasReply()
    {
        var field = Field;
        var king = field.King;
        var checks = Threats(out var danger, out var checker);
        if ((Reach.Steps[24 * 81 + king] & ~(field.Defender | danger)).Any)
            return true;
        if (checks > 1)
            return false;
        var between = Reach.Between[king * 81 + checker];
        if (between.Any)
        {
            for (var code = 17; code <= 23; code++)
            {
                if (field.Hand[code] > 0 && CanDrop(code, between).Any)
                    return true;
            }
        }
        var targets = between | Squares.Of(checker);
        var occupied = field.Occupied;
        for (var pieces = field.Defender ^ Squares.Of(king); pieces.Any; pieces = pieces.WithoutFirst)
        {
            var square = pieces.First;
            if ((Reach.Attacks(field.Board[square], square, occupied) & targets).Any && !IsPinned(square, occupied))
                return true;
        }
        return false;
    }

    private Squares CanDrop(int code, Squares squares)
    {
        squares &= Reach.Alive[code];
        if ((code & 15) != 1)
            return squares;
        var pawns = code == 1 ? Field.AttackerPawns : Field.DefenderPawns;
        return squares & ~Files[pawns];
    }

    /// <summary>The squares of a set of files, one bit a file.</summary>
    private static readonly Squares[] Files = [.. Enumerable.Range(0, 512).Select(files =>
    {
        var squares = default(Squares);
        for (var square = 0; square < 81; square++)
        {
            if ((files >> square / 9 & 1) != 0)
                squares |= Squares.Of(square);
        }
        return squares;
    })];

    private static readonly Squares DefenderZone = Zone(6, 8), AttackerZone = Zone(0, 2);

    private static Squares Zone(int first, int last)
    {
        var squares = default(Squares);
        for (var square = 0; square < 81; square++)
        {
            if (square % 9 >= first && square % 9 <= last)
                squares |= Squares.Of(square);
        }
        return squares;
    }

    private static bool CanPromote(int code) => (code & 15) is 1 or 2 or 3 or 4 or 6 or 7;

    /// <summary>Every legal reply to a check.</summary>
    public int Replies(Move[] buffer)
    {
        var field = Field;
        var king = field.King;
        var count = 0;
        var checks = Threats(out var danger, out var checker);
        for (var steps = Reach.Steps[24 * 81 + king] & ~(field.Defender | danger); steps.Any; steps = steps.WithoutFirst)
            buffer[count++] = new(king, steps.First, 24, false);
        if (checks > 1)
            return count;

        var between = Reach.Between[king * 81 + checker];
        var targets = between | Squares.Of(checker);
        var occupied = field.Occupied;
        for (var pieces = field.Defender ^ Squares.Of(king); pieces.Any; pieces = pieces.WithoutFirst)
        {
            var square = pieces.First;
            int code = field.Board[square];
            var reached = Reach.Attacks(code, square, occupied) & targets;
            if (!reached.Any || IsPinned(square, occupied))
                continue;
            for (; reached.Any; reached = reached.WithoutFirst)
            {
                var to = reached.First;
                if (CanPromote(code) && (DefenderZone.Has(to) || DefenderZone.Has(square)))
                    buffer[count++] = new(square, to, code, true);
                if (Reach.Alive[code].Has(to))
                    buffer[count++] = new(square, to, code, false);
            }
        }
        if (!between.Any)
            return count;
        for (var code = 17; code <= 23; code++)
        {
            if (field.Hand[code] == 0)
                continue;
            for (var squares = CanDrop(code, between); squares.Any; squares = squares.WithoutFirst)
                buffer[count++] = new(Move.Hand, squares.First, code, false);
        }
        return count;
    }

    /// <summary>Every legal checking move but for pawn drops that mate, which only show once the reply is looked for.</summary>
    public int Checks(Move[] buffer)
    {
        var field = Field;
        var king = field.King;
        var occupied = field.Occupied;
        var count = 0;
        var cross = Reach.Cross(king, occupied);
        var slants = Reach.Slants(king, occupied);
        var below = cross & Reach.Rays[Reach.Down * 81 + king];

        // Where a piece of each code gives check: where the defender's same piece on the king's square would reach.
        Squares From(int code) => code switch
        {
            2 => below,
            6 => slants,
            7 => cross,
            14 => slants | Reach.Steps[14 * 81 + king],
            15 => cross | Reach.Steps[15 * 81 + king],
            _ => Reach.Steps[(code + 16) * 81 + king],
        };

        var own = field.Attacker;
        var uncovering = default(Squares);
        var screens = (cross | slants) & own;
        for (; screens.Any; screens = screens.WithoutFirst)
        {
            var square = screens.First;
            int direction = Reach.Direction[king * 81 + square];
            var behind = Reach.Ray(direction, square, occupied) & own;
            if (behind.Any && (Reach.Slides[field.Board[behind.First]] >> Reach.Opposite(direction) & 1) != 0)
                uncovering |= Squares.Of(square);
        }

        for (var pieces = own; pieces.Any; pieces = pieces.WithoutFirst)
        {
            var square = pieces.First;
            int code = field.Board[square];
            var reached = Reach.Attacks(code, square, occupied) & ~own;
            var uncovered = default(Squares);
            if (uncovering.Has(square))
            {
                var direction = Reach.Direction[king * 81 + square];
                uncovered = reached & ~Reach.Rays[direction * 81 + king];
            }
            if (CanPromote(code))
            {
                var promoting = reached & (From(code + 8) | uncovered);
                if (!AttackerZone.Has(square))
                    promoting &= AttackerZone;
                for (; promoting.Any; promoting = promoting.WithoutFirst)
                    buffer[count++] = new(square, promoting.First, code, true);
            }
            for (var plain = reached & (From(code) | uncovered) & Reach.Alive[code]; plain.Any; plain = plain.WithoutFirst)
                buffer[count++] = new(square, plain.First, code, false);
        }

        for (var code = 1; code <= 7; code++)
        {
            if (field.Hand[code] == 0)
                continue;
            for (var squares = CanDrop(code, From(code) & ~occupied); squares.Any; squares = squares.WithoutFirst)
                buffer[count++] = new(Move.Hand, squares.First, code, false);
        }
        return count;
    }
}
