namespace Shogi.Rules;

/// <summary>
/// Finds the legal moves of one side on a flat copy of the board, in the order that players and books rely on.
/// A square is (dan + 1) * 16 + suji: a margin of wall lets every step of every piece be looked up without a test.
/// </summary>
internal struct MoveGenerator
{
    public const int BoardSize = 13 * 16;

    /// <summary>(0, 0): the origin of a drop, and a king that is not on the board.</summary>
    public const int NoSquare = 16;

    private const byte Wall = (byte)KOMAINF.OUT_BD;
    private const int FirstSquare = 2 * 16 + 1;
    private const int LastSquare = 10 * 16 + 9;

    private SquareBytes board;

    /// <summary>For a pinned piece the axis on which it may move, 1..4.</summary>
    private SquareBytes pins;

    private readonly int[] hand;
    private readonly int side;
    private readonly int owner;
    private readonly int ownKing;
    private readonly int enemyKing;

    public MoveGenerator(Kyokumen kyokumen, int side)
    {
        this.side = side == 0 ? 0 : 1;
        owner = this.side * 16;
        hand = kyokumen.Hand[this.side];
        ownKing = enemyKing = NoSquare;
        Span<byte> squares = board;
        squares.Fill(Wall);
        for (var dan = 1; dan <= 9; dan++)
        {
            var row = kyokumen.Board[dan].AsSpan(1, 9);
            var line = squares.Slice((dan + 1) * 16 + 1, 9);
            for (var i = 0; i < 9; i++)
            {
                var code = (int)row[i];
                line[i] = (byte)code;
                if ((code & ~16) == (int)KOMAINF.OU)
                {
                    if (code == owner + (int)KOMAINF.OU) { ownKing = (dan + 1) * 16 + 1 + i; }
                    else { enemyKing = (dan + 1) * 16 + 1 + i; }
                }
            }
        }
    }

    public MoveGenerator(Kyokumen kyokumen, int side, GameProgram.Pos enemyKing)
        : this(kyokumen, side) => this.enemyKing = Square(enemyKing);

    public static int Dan(int square) => (square >> 4) - 1;

    public static int Suji(int square) => square & 15;

    public static int Square(GameProgram.Pos pos) => pos.IsOnBoard ? (pos.dan + 1) * 16 + pos.suji : NoSquare;

    /// <summary>All legal moves.</summary>
    public void Generate<TSink>(ref TSink sink) where TSink : struct, IMoveSink, allows ref struct
    {
        var checks = FindChecksAndPins(out var checker);
        if (checks == 0)
        {
            BoardMoves(ref sink);
            Drops(ref sink);
            return;
        }
        KingMoves(ref sink, ownKing, 0);
        if (checks == 1) { Answers(ref sink, checker); }
    }

    /// <summary>All moves that respect a given table of pins, without regard to a check; then all drops.</summary>
    public void GeneratePinned<TSink>(ref TSink sink, GameProgram.Direction[][] pin)
        where TSink : struct, IMoveSink, allows ref struct
    {
        for (var dan = 1; dan <= 9; dan++)
        {
            for (var suji = 1; suji <= 9; suji++)
            {
                if (pin[dan][suji].IsZero()) { continue; }
                pins[(dan + 1) * 16 + suji] = (byte)(GameProgram.Direct.IndexOf(pin[dan][suji]) % 4 + 1);
            }
        }
        BoardMoves(ref sink);
        Drops(ref sink);
    }

    /// <summary>
    /// Looks out from the own king: counts the pieces that check it and marks the axis of every piece that must stay on
    /// its line.
    /// </summary>
    private int FindChecksAndPins(out int checker)
    {
        checker = NoSquare;
        if (ownKing == NoSquare) { return 0; }
        var checks = 0;
        var attacks = MoveTables.Attacks[1 - side];
        var offsets = MoveTables.Offsets;
        for (var d = 0; d < 8; d++)
        {
            // An attack along d comes from the other way.
            var offset = -offsets[d];
            var square = ownKing + offset;
            var shift = d;
            if (board[square] == 0)
            {
                shift += 16;
                do { square += offset; } while (board[square] == 0);
            }
            var code = board[square];
            if ((attacks[code] >> shift & 1) != 0)
            {
                checks++;
                checker = square;
            }
            else if (code != Wall && code >> 4 == side)
            {
                var behind = square + offset;
                while (board[behind] == 0) { behind += offset; }
                if ((attacks[board[behind]] >> (16 + d) & 1) != 0) { pins[square] = (byte)(d % 4 + 1); }
            }
        }
        for (var d = 8; d < 12; d++)
        {
            var square = ownKing - offsets[d];
            if ((attacks[board[square]] >> d & 1) != 0)
            {
                checks++;
                checker = square;
            }
        }
        return checks;
    }

    /// <summary>Whether a side's pieces reach a square on which an enemy piece stands or will stand.</summary>
    private bool IsAttacked(int target, int by, bool slides = true)
    {
        var attacks = MoveTables.Attacks[by];
        var offsets = MoveTables.Offsets;
        for (var d = 0; d < 8; d++)
        {
            var offset = -offsets[d];
            var square = target + offset;
            var shift = d;
            if (board[square] == 0)
            {
                if (!slides) { continue; }
                shift += 16;
                do { square += offset; } while (board[square] == 0);
            }
            if ((attacks[board[square]] >> shift & 1) != 0) { return true; }
        }
        var jump = by == 0 ? 8 : 10;
        return (attacks[board[target - offsets[jump]]] >> jump & 1) != 0
            || (attacks[board[target - offsets[jump + 1]]] >> (jump + 1) & 1) != 0;
    }

    /// <summary>
    /// Whether a legal move gives check. A king that moves must also have left a square which no step attacks.
    /// </summary>
    public bool GivesCheck(GameProgram.Te te)
    {
        if (enemyKing == NoSquare) { return false; }
        var (from, to) = (Square(te._from), Square(te._to));
        var (origin, target) = (board[from], board[to]);
        if (from != NoSquare) { board[from] = 0; }
        board[to] = (byte)(te.promote ? te.koma + 8 : te.koma);
        var check = IsAttacked(enemyKing, side, slides: to != enemyKing)
            && (from != ownKing || from == NoSquare || !IsAttacked(ownKing, 1 - side, slides: false));
        board[to] = target;
        board[from] = origin;
        return check;
    }

    private void BoardMoves<TSink>(ref TSink sink)
        where TSink : struct, IMoveSink, allows ref struct
    {
        for (var from = FirstSquare; from <= LastSquare; from++)
        {
            var code = board[from];
            if (code == 0 || code == Wall || code >> 4 != side) { continue; }
            var pin = pins[from];
            if ((code & 15) == (int)KOMAINF.OU)
            {
                KingMoves(ref sink, from, pin);
                continue;
            }
            foreach (var ray in MoveTables.Rays[code])
            {
                if (pin != 0 && ray.Axis != pin) { continue; }
                var to = from + ray.Offset;
                while (true)
                {
                    var target = board[to];
                    if (target == Wall || target != 0 && target >> 4 == side) { break; }
                    AddWithPromotion(ref sink, from, to, code);
                    if (target != 0 || !ray.Slides) { break; }
                    to += ray.Offset;
                }
            }
        }
    }

    private static void AddWithPromotion<TSink>(ref TSink sink, int from, int to, int code)
        where TSink : struct, IMoveSink, allows ref struct
    {
        var promotion = MoveTables.Promotion[code * 16 + Dan(to)] | MoveTables.Promotion[code * 16 + Dan(from)] & 1;
        if (promotion != 0) { sink.Add(from, to, code, 0, true); }
        if (promotion < 3) { sink.Add(from, to, code, 0, false); }
    }

    private void KingMoves<TSink>(ref TSink sink, int king, int pin)
        where TSink : struct, IMoveSink, allows ref struct
    {
        var code = board[king];
        // A king does not shield the squares behind it.
        board[king] = 0;
        for (var d = 0; d < 8; d++)
        {
            if (pin != 0 && d % 4 + 1 != pin) { continue; }
            var to = king + MoveTables.Offsets[d];
            var target = board[to];
            if (target == Wall || target != 0 && target >> 4 == side || IsAttacked(to, 1 - side)) { continue; }
            sink.Add(king, to, code, target, false);
        }
        board[king] = code;
    }

    /// <summary>Captures of the one checking piece, then what can be put in between, nearest to it first.</summary>
    private void Answers<TSink>(ref TSink sink, int checker)
        where TSink : struct, IMoveSink, allows ref struct
    {
        MovesTo(ref sink, checker);
        foreach (var ray in MoveTables.Rays[board[checker]])
        {
            if (!ray.Slides) { continue; }
            var square = checker + ray.Offset;
            while (board[square] == 0) { square += ray.Offset; }
            if (square != ownKing) { continue; }
            for (square = checker + ray.Offset; square != ownKing; square += ray.Offset)
            {
                MovesTo(ref sink, square);
                for (var kind = 1; kind <= 7; kind++)
                {
                    if (CanDrop(square, kind)) { sink.Add(NoSquare, square, kind + owner, 0, false); }
                }
            }
        }
    }

    /// <summary>Moves of all pieces but the king to one square, by their origins.</summary>
    private void MovesTo<TSink>(ref TSink sink, int to)
        where TSink : struct, IMoveSink, allows ref struct
    {
        Span<int> origins = stackalloc int[12];
        var count = 0;
        var attacks = MoveTables.Attacks[side];
        for (var d = 0; d < 12; d++)
        {
            var offset = -MoveTables.Offsets[d];
            var from = to + offset;
            var shift = d;
            if (d < 8 && board[from] == 0)
            {
                shift += 16;
                do { from += offset; } while (board[from] == 0);
            }
            if ((attacks[board[from]] >> shift & 1) == 0 || (board[from] & 15) == (int)KOMAINF.OU) { continue; }
            if (pins[from] != 0 && (d >= 8 || d % 4 + 1 != pins[from])) { continue; }
            var at = count++;
            for (; at > 0 && origins[at - 1] > from; at--) { origins[at] = origins[at - 1]; }
            origins[at] = from;
        }
        foreach (var from in origins[..count]) { AddWithPromotion(ref sink, from, to, board[from]); }
    }

    private void Drops<TSink>(ref TSink sink) where TSink : struct, IMoveSink, allows ref struct
    {
        for (var kind = 1; kind <= 7; kind++)
        {
            if (hand[kind] == 0) { continue; }
            for (var to = FirstSquare; to <= LastSquare; to++)
            {
                if (board[to] == 0 && CanDrop(to, kind)) { sink.Add(NoSquare, to, kind + owner, 0, false); }
            }
        }
    }

    /// <summary>Whether a piece in hand may be dropped on a square.</summary>
    public bool CanDrop(int to, int kind)
    {
        if (board[to] != 0 || hand[kind] == 0) { return false; }
        if (MoveTables.Promotion[(kind + owner) * 16 + Dan(to)] == 3) { return false; }
        if (kind != (int)KOMAINF.FU) { return true; }
        for (var square = 2 * 16 + Suji(to); square <= LastSquare; square += 16)
        {
            if (board[square] == owner + (int)KOMAINF.FU) { return false; }
        }
        return enemyKing == NoSquare || to != enemyKing + (side == 0 ? -16 : 16) || !IsPawnMate(to);
    }

    /// <summary>Whether a pawn dropped in front of the enemy king leaves the enemy without an answer.</summary>
    private bool IsPawnMate(int pawn)
    {
        board[pawn] = (byte)(owner + (int)KOMAINF.FU);
        var mate = !KingCanEscape() && !CanTake(pawn);
        board[pawn] = 0;
        return mate;
    }

    private bool KingCanEscape()
    {
        var code = board[enemyKing];
        board[enemyKing] = 0;
        var escapes = false;
        for (var d = 0; d < 8 && !escapes; d++)
        {
            var to = enemyKing + MoveTables.Offsets[d];
            var target = board[to];
            escapes = target != Wall && (target == 0 || target >> 4 == side) && !IsAttacked(to, side);
        }
        board[enemyKing] = code;
        return escapes;
    }

    /// <summary>Whether an enemy piece other than the king can take the pawn without baring its king.</summary>
    private bool CanTake(int pawn)
    {
        var attacks = MoveTables.Attacks[1 - side];
        var dropped = board[pawn];
        for (var d = 0; d < 12; d++)
        {
            var offset = -MoveTables.Offsets[d];
            var from = pawn + offset;
            var shift = d;
            if (d < 8 && board[from] == 0)
            {
                shift += 16;
                do { from += offset; } while (board[from] == 0);
            }
            var code = board[from];
            if ((attacks[code] >> shift & 1) == 0 || (code & 15) == (int)KOMAINF.OU) { continue; }
            board[from] = 0;
            board[pawn] = code;
            var bared = IsAttacked(enemyKing, side);
            board[from] = code;
            board[pawn] = dropped;
            if (!bared) { return true; }
        }
        return false;
    }
}
