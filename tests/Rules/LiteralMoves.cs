/*
 * Builds move lists directly from the movement tables and the board, as a yardstick for the
 * generator. All finds the kings, pins and checks, then either lists everything through
 * BoardMovesAndDrops or keeps just the answers to a check. Checks filters that list down to the
 * moves that give check. King moves, pawn drops and checks are tried out on the shared position
 * with Move and taken back with Back, so each trial must be undone before the next begins.
 */
using static Shogi.Rules.GameProgram;

namespace Shogi.Rules.Tests;

/// <summary>
/// The rules played out step by step on the board itself, slow and plain: every rule in the order in which a move list
/// is made. The real generator is held against it.
/// </summary>
internal sealed class LiteralMoves(Kyokumen position)
{
    /// <summary>
    /// The order is part of the result. In check, king moves come first, then captures of the
    /// checking piece, then interpositions from the checker's side towards the king.
    /// </summary>
    public List<Te> All(int side)
    {
        var moves = new List<Te>();
        var (own, enemy) = Kings(side);
        var pins = Pins(side, own);
        var checks = Attacks(side, own);
        if (checks.Count == 0)
        {
            BoardMovesAndDrops(side, moves, pins, enemy);
            return moves;
        }
        var king = side == 0 ? KOMAINF.OU : KOMAINF.EOU;
        for (var d = 0; d < 12; d++)
        {
            var to = own + Direct[d];
            if (canGo[d][(int)king] == 1 && At(to) != KOMAINF.OUT_BD && !Owns(side, At(to))) { AddIfSafe(side, moves, own, to, king); }
        }
        // One capture or interposition can't answer two checks, so only the king moves remain.
        if (checks.Count > 1) { return moves; }

        var all = new List<Te>();
        BoardMovesAndDrops(side, all, pins, enemy);
        // The king's moves are already in the list, so they would appear twice.
        all.RemoveAll(te => te.koma == king);
        var checker = checks[0]._from;
        moves.AddRange(all.Where(te => te._to == checker));
        for (var d = 0; d < 12; d++)
        {
            // Only a checker that slides leaves squares to step between. For a knight or an
            // adjacent piece nothing is added here.
            if (canJump[d][(int)checks[0].koma] == 0) { continue; }
            var line = new List<Pos>();
            for (var square = checker + Direct[d]; At(square) != KOMAINF.OUT_BD; square += Direct[d]) { line.Add(square); }
            if (!line.Contains(own)) { continue; }
            foreach (var square in line.TakeWhile(square => square != own).Where(square => At(square) == KOMAINF.EMPTY))
            {
                moves.AddRange(all.Where(te => te._to == square));
            }
        }
        return moves;
    }

    /// <summary>Moves that give check, by both kings' squares before the move.</summary>
    public List<Te> Checks(int side)
    {
        var (own, enemy) = Kings(side);
        var checks = new List<Te>();
        foreach (var move in All(side))
        {
            // A foreach variable can't be passed by ref, and Back needs the value that Move has
            // worked on.
            var te = move;
            position.Move(side, ref te);
            if (Attacks(1 - side, enemy).Count > 0 && Attacks(side, own).Count == 0) { checks.Add(te); }
            position.Back(side, te);
        }
        return checks;
    }

    /// <summary>
    /// Lists the enemy pieces that hit a square of the given side, in board order and then by
    /// direction. A missing king has rank 0 and yields an empty list.
    /// </summary>
    public List<Te> Attacks(int side, Pos square)
    {
        var attacks = new List<Te>();
        foreach (var from in Squares)
        {
            var code = At(from);
            if (!Owns(1 - side, code)) { continue; }
            for (var d = 0; d < 12; d++)
            {
                if (canGo[d][(int)code] == 0) { continue; }
                var to = from + Direct[d];
                var hit = to == square;
                // The first step hits the square whatever stands there. Further along a line it
                // counts only if a piece of the side stands on it, so a square the king has just
                // left is not hit from afar.
                while (!hit && canJump[d][(int)code] == 1 && At(to) == KOMAINF.EMPTY)
                {
                    to += Direct[d];
                    hit = to == square && Owns(side, At(to));
                }
                if (hit && square.dan != 0) { attacks.Add(new(from, square, code, false)); }
            }
        }
        return attacks;
    }

    private void BoardMovesAndDrops(int side, List<Te> moves, Dictionary<Pos, Direction> pins, Pos enemy)
    {
        foreach (var from in Squares)
        {
            var code = At(from);
            if (!Owns(side, code)) { continue; }
            for (var d = 0; d < 12; d++)
            {
                if (canGo[d][(int)code] == 0) { continue; }
                // A pinned piece may still move along its line, both towards the king and up to
                // the pinning piece.
                if (pins.TryGetValue(from, out var line) && line != Direct[d] && line != -Direct[d]) { continue; }
                var to = from + Direct[d];
                if (defaultType[(int)code] == KOMAINF.OU)
                {
                    if (At(to) != KOMAINF.OUT_BD && !Owns(side, At(to))) { AddIfSafe(side, moves, from, to, code); }
                    continue;
                }
                // Slides on over empty squares and stops after a capture or, for a piece that
                // steps, after one square. The promoting move is listed before the plain one,
                // which is left out where promotion is forced.
                for (; At(to) != KOMAINF.OUT_BD && !Owns(side, At(to)); to += Direct[d])
                {
                    var must = Kyokumen.ForcePromote(from, to, code, side);
                    if (must || Kyokumen.PromateJudge(from, to, code, side)) { moves.Add(new(from, to, code, true)); }
                    if (!must) { moves.Add(new(from, to, code, false)); }
                    if (canJump[d][(int)code] == 0 || At(to) != KOMAINF.EMPTY) { break; }
                }
            }
        }
        // Drops follow all board moves, by kind and then by square. A default from-square marks a
        // drop.
        for (var kind = KOMAINF.FU; kind <= KOMAINF.HI; kind++)
        {
            foreach (var to in Squares.Where(to => MayDrop(side, kind, to, enemy)))
            {
                moves.Add(new(default, to, kind + 16 * side, false));
            }
        }
    }

    private bool MayDrop(int side, KOMAINF kind, Pos to, Pos enemy)
    {
        if (At(to) != KOMAINF.EMPTY || position.Hand[side][(int)kind] == 0) { return false; }
        // Counts ranks from the dropper's own edge, so 9 is the far rank for both sides: rank 1
        // gives 9 for side 1. A pawn or lance there, or a knight on 8 or 9, could never move.
        var ahead = side == 0 ? to.dan : 10 - to.dan;
        var te = new Te(default, to, kind + 16 * side, false);
        if (kind == KOMAINF.FU)
        {
            // Compares with the unpromoted pawn's code, so a promoted pawn on the file doesn't
            // forbid the drop.
            if (Enumerable.Range(1, 9).Any(dan => position.Board[dan][to.suji] == te.koma)) { return false; }
            // A pawn dropped right in front of the king is refused if it leaves no answer. Without
            // an enemy king the sum has file 0, which no board square matches.
            if (to == enemy + new Direction(side == 0 ? -1 : 1, 0))
            {
                position.Move(side, ref te);
                var answers = All(1 - side).Count;
                position.Back(side, te);
                if (answers == 0) { return false; }
            }
        }
        return kind switch
        {
            KOMAINF.FU or KOMAINF.KY => ahead < 9,
            KOMAINF.KE => ahead < 8,
            _ => true,
        };
    }

    /// <summary>
    /// Tests the target with the king already moved, so that retreating along the line of a slider
    /// isn't mistaken for an escape.
    /// </summary>
    private void AddIfSafe(int side, List<Te> moves, Pos from, Pos to, KOMAINF king)
    {
        var te = new Te(from, to, king, false);
        position.Move(side, ref te);
        if (Attacks(side, to).Count == 0) { moves.Add(te); }
        position.Back(side, te);
    }

    /// <summary>Own pieces behind which an enemy slider looks at the king.</summary>
    private Dictionary<Pos, Direction> Pins(int side, Pos king)
    {
        var pins = new Dictionary<Pos, Direction>();
        for (var d = 0; d < 8 && king.dan != 0; d++)
        {
            var first = Next(king, Direct[d]);
            if (!Owns(side, At(first))) { continue; }
            var second = At(Next(first, Direct[d]));
            // Opposite directions are four apart among the first eight, so this asks whether the
            // second piece slides back towards the king.
            if (Owns(1 - side, second) && canJump[(d + 4) % 8][(int)second] == 1) { pins[first] = Direct[d]; }
        }
        return pins;
    }

    /// <summary>
    /// Ends at the first piece or off the board, since At gives OUT_BD there.
    /// </summary>
    private Pos Next(Pos from, Direction step)
    {
        do { from += step; } while (At(from) == KOMAINF.EMPTY);
        return from;
    }

    /// <summary>
    /// A king that isn't on the board comes back as the default square, with rank and file 0.
    /// </summary>
    private (Pos Own, Pos Enemy) Kings(int side)
    {
        var first = Squares.FirstOrDefault(square => At(square) == KOMAINF.OU);
        var second = Squares.FirstOrDefault(square => At(square) == KOMAINF.EOU);
        return side == 0 ? (first, second) : (second, first);
    }

    private KOMAINF At(Pos square) => square is { dan: >= 1 and <= 9, suji: >= 1 and <= 9 }
        ? position.Board[square.dan][square.suji]
        : KOMAINF.OUT_BD;

    private static bool Owns(int side, KOMAINF code) =>
        code is not (KOMAINF.EMPTY or KOMAINF.OUT_BD) && code < KOMAINF.ENEMY == (side == 0);

    /// <summary>
    /// Rank by rank, then file by file. The order of the expected lists rests on this.
    /// </summary>
    private static readonly Pos[] Squares =
        [.. Enumerable.Range(1, 9).SelectMany(dan => Enumerable.Range(1, 9).Select(suji => new Pos(dan, suji)))];
}
