namespace Shogi.Tools.TsumeComposer;

/// <summary>
/// Composes problems of one length. A random small field around the king that happens to be a problem is
/// stripped of superfluous pieces and then changed a little again and again, keeping what makes it more interesting.
/// Every climb hands over only its last problem, so that no two problems are relatives.
/// </summary>
internal sealed class Composer
{
    private readonly int moves;
    private readonly Dice dice;
    private readonly Field field = new(), kept = new(), before = new(), repaired = new();
    private readonly Field[] shorter = [new(), new(), new()];
    private readonly Solver solver;
    private double wantedDifficulty, wantedPieces;
    private Themes wantedTheme;

    public Composer(int moves, ulong seed)
    {
        this.moves = moves;
        dice = new(seed);
        solver = new(field);
    }

    /// <summary>Makes one problem, or none when the climb ended on something unclean.</summary>
    public Study? Compose(out string sfen)
    {
        sfen = "";
        wantedDifficulty = 2 + moves * 1.5 + dice.Below(100) * 0.02 * (3 + moves);
        wantedPieces = (moves == 1 ? 5 : 4) + dice.Below(8);
        wantedTheme = moves == 1
            ? dice.Pick<Themes>([Themes.None, Themes.None, Themes.Discovered, Themes.Unpromoted, Themes.Retreat, Themes.FromAfar])
            : dice.Pick<Themes>([Themes.None, Themes.None, Themes.Sacrifice, Themes.Sacrifice, Themes.Sacrifice, Themes.BigSacrifice,
                Themes.BigSacrifice, Themes.Unpromoted, Themes.Discovered, Themes.Retreat]);
        // The wanted theme and a plain mate mostly survive the stripping, which takes longer than to look for them.
        Study study;
        var founders = 0;
        while (true)
        {
            Found(moves);
            if (!IsPlain())
                continue;
            study = Study.Of(solver, moves);
            if (wantedTheme != Themes.None && (study.Themes & wantedTheme) == 0 && ++founders < (moves == 5 ? 1 : 30))
                continue;
            Strip();
            if (!IsPlain())
                continue;
            study = Study.Of(solver, moves);
            break;
        }
        var score = Score(study);
        kept.CopyFrom(field);

        var patience = (60 + dice.Below(240)) * (moves == 5 ? 1 : 3);
        var repairs = 50 / moves;
        for (var failures = 0; failures < patience; failures++)
        {
            field.CopyFrom(kept);
            // Either a new attacking piece brings new solutions, which defending pieces then spoil, or something shifts.
            var grows = dice.Chance(45);
            if (grows)
                Reinforce();
            else
            {
                for (var changes = 1 + dice.Below(2); changes > 0; changes--)
                    Change();
            }
            if (IsProblem(moves) ? grows : !(IsNearly(moves) && Repair(moves, repairs)))
                continue;
            // Stripping changes a score little but takes long.
            if (Score(Study.Of(solver, moves)) < score - 0.3)
                continue;
            Strip();
            var next = Study.Of(solver, moves);
            var nextScore = Score(next);
            if (nextScore <= score || !IsPlain())
                continue;
            study = next;
            score = nextScore;
            kept.CopyFrom(field);
            failures = 0;
        }
        field.CopyFrom(kept);
        if (!study.IsClean)
            return null;
        sfen = field.ToSfen();
        return study;
    }

    private double Score(Study study)
    {
        var score = study.Interest - Math.Abs(study.Difficulty - wantedDifficulty) * 0.8
            - Math.Abs(field.Occupied.Count - wantedPieces) * 0.5;
        if ((study.Themes & wantedTheme) != 0)
            score += 3;
        if (!study.IsUnique)
            score -= 4;
        if (study.HasInterposition)
            score -= 4;
        return score - study.LeftInHand * 3;
    }

    /// <summary>
    /// Finds a first version: by rolling fields, or backwards from a shorter problem by a move that leads into it.
    /// </summary>
    private void Found(int length)
    {
        while (true)
        {
            if (length == 1 || dice.Chance(15))
            {
                Roll();
                if (IsProblem(length) || IsNearly(length) && Repair(length, 20))
                    return;
                continue;
            }
            Found(length - 2);
            shorter[length / 2].CopyFrom(field);
            for (var tries = 0; tries < 60; tries++)
            {
                if (Retract() && (IsProblem(length) || IsNearly(length) && Repair(length, 20)))
                    return;
                field.CopyFrom(shorter[length / 2]);
            }
        }
    }

    /// <summary>Mates in the right number of moves, if not by one first move only.</summary>
    private bool IsNearly(int length) =>
        field.CanExist() && field.FillDefenderHand() && !solver.InCheck() && solver.Length(length) == length;

    /// <summary>Adds pieces that spoil the unwanted solutions.</summary>
    private bool Repair(int length, int patience)
    {
        repaired.CopyFrom(field);
        for (var tries = 0; tries < patience; tries++)
        {
            for (var added = 1 + (tries & 1); added > 0; added--)
                PutNear(RandomCode(!dice.Chance(15)));
            if (IsProblem(length))
                return true;
            field.CopyFrom(repaired);
        }
        return false;
    }

    /// <summary>Takes back a reply and the check before it, so that the field is what came two moves earlier.</summary>
    private bool Retract()
    {
        int king = field.King, free;
        switch (dice.Below(10))
        {
            // The king took a piece that was given up where it stands now.
            case < 4:
                free = Neighbour(king);
                if (free < 0)
                    return false;
                field.Remove(king);
                field.Put(free, 24);
                return ComesTo(king, free);
            // A defending piece took it.
            case < 7:
                var guards = field.Defender ^ Squares.Of(king);
                if (!guards.Any)
                    return false;
                for (var i = dice.Below(guards.Count); i > 0; i--)
                    guards = guards.WithoutFirst;
                int at = guards.First, code = field.Board[at];
                var origins = Reach.Attacks(code ^ 16, at, field.Occupied) & ~field.Occupied;
                if (!origins.Any)
                    return false;
                field.Remove(at);
                field.Put(Any(origins), code);
                return ComesTo(at, king);
            // The king stepped away from a piece that has just come.
            default:
                free = Neighbour(king);
                if (free < 0)
                    return false;
                field.Remove(king);
                field.Put(free, 24);
                for (var pieces = field.Attacker; pieces.Any; pieces = pieces.WithoutFirst)
                {
                    int square = pieces.First, checker = field.Board[square];
                    if (!Reach.Attacks(checker, square, field.Occupied).Has(free))
                        continue;
                    field.Remove(square);
                    return CameFrom(square, checker);
                }
                return false;
        }
    }

    /// <summary>Chooses a piece that gives check on a square and puts it where it came from.</summary>
    private bool ComesTo(int square, int king)
    {
        for (var tries = 0; tries < 8; tries++)
        {
            var code = dice.Pick<int>([1, 2, 3, 4, 4, 5, 5, 6, 6, 7, 7, 9, 12, 14, 15]);
            if (Reach.Attacks(code, square, field.Occupied).Has(king))
                return CameFrom(square, code);
        }
        return false;
    }

    private bool CameFrom(int square, int code)
    {
        if (code <= 7 && dice.Chance(60))
        {
            field.Hand[code]++;
            return true;
        }
        var before = code > 8 && dice.Chance(70) ? code - 8 : code;
        var origins = Reach.Attacks(before + 16, square, field.Occupied) & ~field.Occupied & Reach.Alive[before];
        if (!origins.Any)
            return false;
        field.Put(Any(origins), before);
        return true;
    }

    private int Any(Squares squares)
    {
        for (var i = dice.Below(squares.Count); i > 0; i--)
            squares = squares.WithoutFirst;
        return squares.First;
    }

    private int Neighbour(int king)
    {
        var free = Reach.Steps[24 * 81 + king] & ~field.Occupied;
        return free.Any ? Any(free) : -1;
    }

    private void Roll()
    {
        field.Clear();
        int file = Math.Min(dice.Below(7), dice.Below(9)), rank = Math.Min(dice.Below(6), dice.Below(6));
        field.Put(file * 9 + rank, 24);
        if (dice.Chance(60))
            PutHome();
        int attackers = 1 + dice.Below(4), others = attackers + dice.Below(6);
        for (var i = 0; i < others; i++)
            PutNear(RandomCode(i >= attackers));
        for (var i = 1 + dice.Below(3); i > 0; i--)
            field.Hand[1 + dice.Below(7)]++;
    }

    /// <summary>Some of the defender's pieces still stand where a game starts.</summary>
    private void PutHome()
    {
        ReadOnlySpan<int> home = [18, 19, 20, 21, 0, 21, 20, 19, 18];
        for (var file = 0; file < 9; file++)
        {
            if (Math.Abs(file - field.King / 9) > 3)
                continue;
            if (home[file] != 0 && field.Board[file * 9] == 0 && dice.Chance(home[file] < 20 ? 60 : 25))
                field.Put(file * 9, home[file]);
            if (field.Board[file * 9 + 2] == 0 && dice.Chance(45))
                field.Put(file * 9 + 2, 17);
        }
    }

    private void Reinforce()
    {
        if (dice.Chance(60))
            PutNear(RandomCode(false));
        else
            field.Hand[1 + dice.Below(7)]++;
    }

    private void PutNear(int code)
    {
        int file = field.King / 9 + dice.Below(7) - 3, rank = field.King % 9 + dice.Below(7) - 2;
        if (file is >= 0 and <= 8 && rank is >= 0 and <= 8 && field.Board[file * 9 + rank] == 0)
            field.Put(file * 9 + rank, code);
    }

    private int RandomCode(bool defends) => defends
        ? 16 + dice.Pick<int>([1, 1, 1, 1, 2, 2, 3, 3, 4, 4, 4, 5, 5, 5, 5, 6, 7])
        : dice.Pick<int>([1, 1, 2, 3, 3, 4, 4, 5, 6, 6, 7, 7, 9, 12, 14, 15]);

    /// <summary>One small change: a piece comes, goes, moves, turns into another, or the whole field slides.</summary>
    private void Change()
    {
        var king = field.King;
        var pieces = field.Occupied ^ Squares.Of(king);
        var square = -1;
        if (pieces.Any)
        {
            for (var i = dice.Below(pieces.Count); i > 0; i--)
                pieces = pieces.WithoutFirst;
            square = pieces.First;
        }
        // A piece that is merely added would only be stripped again, so none is.
        switch (dice.Below(12))
        {
            case 0 or 1 or 2 or 3 or 4 or 5 when square >= 0:
                int code = field.Board[square];
                int file = square / 9 + dice.Below(3) - 1, rank = square % 9 + dice.Below(3) - 1;
                if (file is >= 0 and <= 8 && rank is >= 0 and <= 8 && field.Board[file * 9 + rank] == 0)
                {
                    field.Remove(square);
                    field.Put(file * 9 + rank, code);
                }
                break;
            case 6 or 7 when square >= 0:
                var defends = field.Board[square] > 16;
                field.Remove(square);
                field.Put(square, RandomCode(defends));
                break;
            case 8 when square >= 0:
                field.Remove(square);
                break;
            case 9:
                field.Hand[1 + dice.Below(7)]++;
                break;
            case 10:
                var kind = 1 + dice.Below(7);
                if (field.Hand[kind] > 0)
                {
                    field.Hand[kind]--;
                    field.Hand[1 + dice.Below(7)]++;
                }
                break;
            default:
                Slide(dice.Below(3) - 1, dice.Below(3) - 1);
                break;
        }
    }

    private void Slide(int files, int ranks)
    {
        before.CopyFrom(field);
        for (var pieces = before.Occupied; pieces.Any; pieces = pieces.WithoutFirst)
        {
            int file = pieces.First / 9 + files, rank = pieces.First % 9 + ranks;
            if (file is < 0 or > 8 || rank is < 0 or > 8)
                return;
        }
        field.Clear();
        for (var kind = 1; kind <= 7; kind++)
            field.Hand[kind] = before.Hand[kind];
        for (var pieces = before.Occupied; pieces.Any; pieces = pieces.WithoutFirst)
            field.Put(pieces.First + files * 9 + ranks, before.Board[pieces.First]);
    }

    /// <summary>Exactly one first move mates in exactly the number of moves.</summary>
    private bool IsProblem(int length)
    {
        if (!field.CanExist() || !field.FillDefenderHand() || solver.InCheck())
            return false;
        for (var fewer = 1; fewer < length; fewer += 2)
        {
            if (solver.CanMate(fewer))
                return false;
        }
        return solver.CountMates(length, 2, out _) == 1;
    }

    /// <summary>
    /// Whether people see the same problem: hopeless interpositions neither make it long enough nor spoil a second solution.
    /// </summary>
    private bool IsPlain()
    {
        for (var fewer = 1; fewer < moves; fewer += 2)
        {
            if (solver.CountPlainMates(fewer, 1) != 0)
                return false;
        }
        return solver.CountPlainMates(moves, 2) == 1;
    }

    /// <summary>Takes away every piece without which it still is a problem.</summary>
    private void Strip()
    {
        bool again;
        do
        {
            again = false;
            for (var pieces = field.Occupied ^ Squares.Of(field.King); pieces.Any; pieces = pieces.WithoutFirst)
            {
                var square = pieces.First;
                int code = field.Board[square];
                field.Remove(square);
                if (IsProblem(moves))
                    again = true;
                else
                    field.Put(square, code);
            }
            for (var kind = 1; kind <= 7; kind++)
            {
                while (field.Hand[kind] > 0)
                {
                    field.Hand[kind]--;
                    if (!IsProblem(moves))
                    {
                        field.Hand[kind]++;
                        break;
                    }
                    again = true;
                }
            }
        }
        while (again);
        field.FillDefenderHand();
    }
}
