namespace Shogi.Tools.TsumeComposer;

/// <summary>A composed problem with what the choice of a set depends on.</summary>
internal sealed class Candidate
{
    public readonly string Sfen;
    public readonly Study Study;
    public readonly int Pieces;
    public readonly int KingRank;
    /// <summary>
    /// Problems that share one of these are twins: mirrored, shifted, different in one bystander only,
    /// or the same attackers that play the same moves, whoever defends.
    /// </summary>
    public readonly ulong[] TwinKeys;
    /// <summary>The main line as seen from the king, the same for both mirror images.</summary>
    public readonly ulong LineKey;
    /// <summary>The same of the first move alone.</summary>
    public readonly ulong OpeningKey;
    /// <summary>Where the pieces of the main line go, whichever they are: what a solver remembers as "that one again".</summary>
    public readonly ulong IdeaKey;

    public Candidate(string sfen, int moves)
    {
        Sfen = sfen;
        var field = new Field();
        field.Read(sfen);
        Study = Study.Of(new(field), moves);
        Pieces = field.Occupied.Count;
        KingRank = field.King % 9;
        LineKey = Math.Min(Line(field.King, 1, Study.Line), Line(field.King, -1, Study.Line));
        OpeningKey = Math.Min(Line(field.King, 1, Study.Line[..1]), Line(field.King, -1, Study.Line[..1]));
        IdeaKey = Math.Min(Idea(field.King, 1), Idea(field.King, -1));

        var touched = default(Squares);
        foreach (var move in Study.Line)
            touched |= Squares.Of(move.To) | (move.IsDrop ? default : Squares.Of(move.From));
        ulong plain = Line(field.King, 1, Study.Line), mirrored = Line(field.King, -1, Study.Line);
        for (var kind = 1; kind <= 7; kind++)
        {
            plain += Mix((ulong)(kind * 1000 + field.Hand[kind]));
            mirrored += Mix((ulong)(kind * 1000 + field.Hand[kind]));
        }
        var pieces = field.Occupied ^ Squares.Of(field.King);
        for (var rest = pieces; rest.Any; rest = rest.WithoutFirst)
        {
            plain += Piece(field, rest.First, 1);
            mirrored += Piece(field, rest.First, -1);
        }
        var keys = new List<ulong> { Math.Min(plain, mirrored), Math.Min(Attack(field, 1), Attack(field, -1)) };
        for (var rest = pieces & ~touched; rest.Any; rest = rest.WithoutFirst)
            keys.Add(Math.Min(plain - Piece(field, rest.First, 1), mirrored - Piece(field, rest.First, -1)));
        TwinKeys = [.. keys];
    }

    /// <summary>Interest, with a little more for what is rare and less for kings out in the open.</summary>
    public double Appeal => Study.Interest - 0.4 * Math.Max(0, KingRank - 2)
        + ((Study.Themes & (Themes.Discovered | Themes.Retreat)) != 0 ? 1 : 0)
        + ((Study.Themes & Themes.Unpromoted) != 0 ? 0.5 : 0)
        + (Study.Line.Exists(move => move.IsDrop && move.Code < 16) ? 0 : 0.8);

    public bool IsSacrifice => (Study.Themes & Themes.Sacrifice) != 0;

    private static ulong Piece(Field field, int square, int mirror) => Mix((ulong)(Seen(field.King, square, mirror) * 32 + field.Board[square]));

    private ulong Attack(Field field, int mirror)
    {
        var key = Line(field.King, mirror, Study.Line.Where((_, i) => i % 2 == 0));
        for (var kind = 1; kind <= 7; kind++)
            key += Mix((ulong)(kind * 1000 + field.Hand[kind]));
        for (var rest = field.Attacker; rest.Any; rest = rest.WithoutFirst)
            key += Piece(field, rest.First, mirror);
        return Mix(key);
    }

    private static ulong Line(int king, int mirror, IEnumerable<Move> moves)
    {
        ulong key = 0;
        foreach (var move in moves)
        {
            var from = move.IsDrop ? 999 : Seen(king, move.From, mirror);
            key = Mix(key + (ulong)((from * 1000 + Seen(king, move.To, mirror)) * 64 + move.Code * 2 + (move.Promotes ? 1 : 0)));
        }
        return key;
    }

    private ulong Idea(int king, int mirror)
    {
        ulong key = 0;
        foreach (var move in Study.Line)
            key = Mix(key + (ulong)(Seen(king, move.To, mirror) * 2 + (move.IsDrop ? 1 : 0)));
        return key;
    }

    private static int Seen(int king, int square, int mirror) =>
        ((square / 9 - king / 9) * mirror + 9) * 20 + square % 9 - king % 9 + 9;

    private static ulong Mix(ulong value) => new Dice(value).Next();
}
