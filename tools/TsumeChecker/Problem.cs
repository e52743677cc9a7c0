/*
 * Judges one mate problem and gathers what is needed to compare it with others. Examine reads the
 * record, then runs CheckPieces on the position, a search with Mates for the first move,
 * PlayMainLine and CheckPiecesMatter. Each adds to Faults, and a fault before the main line ends
 * the examination, so the line, the pattern and the twin keys are filled only when a single first
 * move mates in the right length. The steps share one Kyokumen and change it in place, so each
 * must leave it as it found it.
 */
using System.Globalization;
using Shogi.Rules;

namespace Shogi.Tools.TsumeChecker;

/// <summary>One record of the problem texts and everything there is to find out about it.</summary>
internal sealed class Problem
{
    /// <summary>
    /// Indexed by the kind numbers of Hand, 1 to 7: 18 + 4 x 4 + 2 x 2 = 38 pieces besides the
    /// kings. Entry 0 is not compared.
    /// </summary>
    private static readonly int[] SetSize = [0, 18, 4, 4, 4, 4, 2, 2];

    /// <summary>The number in its set, from 1.</summary>
    public required int Stage { get; init; }
    /// <summary>In how many moves it should mate.</summary>
    public required int Moves { get; init; }
    public required string Record { get; init; }

    /// <summary>What is wrong with it, empty for a good problem.</summary>
    public readonly List<string> Faults = [];
    /// <summary>The moves that the game itself would play: the defender takes the first of the replies that hold out longest.</summary>
    public readonly List<GameProgram.Te> MainLine = [];
    /// <summary>
    /// Starts true and is cleared by PlayMainLine, so it means something only once MainLine is
    /// filled.
    /// </summary>
    public bool EveryMoveIsOnly = true;
    public int LeftInHand;
    /// <summary>The 3 x 3 field around the mated king, the same for both mirror images.</summary>
    public string FinalPattern = "";
    /// <summary>Twins share one of these.</summary>
    public readonly List<string> TwinKeys = [];

    public void Examine()
    {
        var parts = Record.Split(',');
        // Accepts just two parts, "1" and a position in SFEN with side 0 to move; a further comma
        // is a format fault.
        if (parts is not ["1", var sfen] || !SfenUtil.TryReadPosition(sfen, out var position, out var side) || side != 0)
        {
            Faults.Add("format");
            return;
        }
        CheckPieces(position);
        if (Faults.Count > 0)
            return;

        // Mates needs Moves to be odd and at most 7: its search goes down in steps of two to 1,
        // and it has eight reply buffers, indexed by the moves left.
        var mates = new Mates(position);
        var solutions = 0;
        GameProgram.Te first = default;
        foreach (var check in position.MakeOute(0))
        {
            // Mates longer than Moves come back as 0. In a problem of 3 moves, a result of 1 is a
            // fault and 3 a solution.
            var moves = mates.With(check, Moves);
            if (moves == 0)
                continue;
            if (moves < Moves)
                Faults.Add("shorter mate");
            solutions++;
            first = check;
        }
        if (solutions == 0)
            Faults.Add("no mate");
        else if (solutions > 1)
            Faults.Add("several first moves");
        if (Faults.Count > 0)
            return;
        // The order matters little to the position, as PlayMainLine takes its moves back, but both
        // calls rely on the single solution proved above.
        PlayMainLine(position, mates, first);
        CheckPiecesMatter(position, mates);
    }

    private void CheckPieces(Kyokumen position)
    {
        // Each piece on the board is taken off this count; what is left at the end must lie in the
        // two hands.
        var left = (int[])SetSize.Clone();
        int kings = 0, attackingKings = 0;
        for (var suji = 1; suji <= 9; suji++)
        {
            int pawns = 0, defendingPawns = 0;
            for (var dan = 1; dan <= 9; dan++)
            {
                var code = position.Board[dan][suji];
                // Here continue goes on to the next square, so empty squares and kings skip the
                // count below, while break only leaves the switch and pawns are still counted.
                switch (code)
                {
                    case KOMAINF.EMPTY: continue;
                    case KOMAINF.OU: attackingKings++; continue;
                    case KOMAINF.EOU: kings++; continue;
                    case KOMAINF.FU: pawns++; break;
                    case KOMAINF.EFU: defendingPawns++; break;
                }
                left[(int)GameProgram.defaultType[(int)code]]--;
                // Asks whether a piece coming from the middle square would have to promote here.
                // If so, it could not move on from this square unpromoted.
                if (Kyokumen.ForcePromote(new(5, 5), new(dan, suji), code, (int)code < 16 ? 0 : 1))
                    Faults.Add("piece without a move");
            }
            if (pawns > 1 || defendingPawns > 1)
                Faults.Add("two pawns on a file");
        }
        if (kings != 1 || attackingKings != 0)
            Faults.Add("kings");
        for (var kind = 1; kind <= 7; kind++)
        {
            // With 3 pawns on the board, the hands must hold 15 together.
            if (position.Hand[0][kind] + position.Hand[1][kind] != left[kind])
                Faults.Add("not one whole set of pieces");
        }
        position.GetKingPosi(out _, out var king);
        if (position.GetOute(1, king).Count > 0)
            Faults.Add("in check from the start");
    }

    private void PlayMainLine(Kyokumen position, Mates mates, GameProgram.Te first)
    {
        var replies = new GameProgram.Te[Kyokumen.MoveBufferSize];
        var moved = new HashSet<GameProgram.Pos>();
        var left = Moves;
        var next = first;
        // Left counts the moves still to come. With Moves 3: the check leaves 2, each reply is
        // judged by Fewest(1), the best reply sets left to 1, and the mating move brings it to 0.
        while (true)
        {
            Play(0, next);
            if (--left == 0)
                break;
            var count = 0;
            position.MakeMoves(1, ref count, ref replies);
            var longest = 0;
            for (var i = 0; i < count; i++)
            {
                var reply = replies[i];
                position.Move(1, ref reply);
                var moves = mates.Fewest(left - 1);
                position.Back(1, reply);
                if (moves > longest)
                {
                    longest = moves;
                    // Taken from the buffer and not from reply, which went to Move by ref.
                    next = replies[i];
                }
            }
            Play(1, next);
            left = longest;
            // Never empty, as longest has just proved a mate of this length. A second mating check
            // is no fault here and only clears EveryMoveIsOnly; the first one found is played.
            var mating = position.MakeOute(0).Where(check => mates.With(check, left) > 0).ToList();
            EveryMoveIsOnly &= mating.Count == 1;
            next = mating[0];
        }
        // A default _from marks a drop; shogi forbids giving mate by dropping a pawn.
        if (MainLine[^1]._from == default && MainLine[^1].koma == KOMAINF.FU)
            Faults.Add("mate by a dropped pawn");
        // The hand and the pattern belong to the mated position, so they are read before the moves
        // are taken back.
        LeftInHand = position.Hand[0].Sum();
        FinalPattern = Pattern(position);
        // Backwards from the last move; even places in the list are the attacker's. AddTwinKeys
        // then sees the starting position again.
        for (var i = MainLine.Count - 1; i >= 0; i--)
            position.Back(i % 2, MainLine[i]);
        AddTwinKeys(position, moved);

        void Play(int side, GameProgram.Te te)
        {
            moved.Add(te._from);
            moved.Add(te._to);
            position.Move(side, ref te);
            // Stored after Move, which takes te by ref, so that Back gets the move as Move left
            // it.
            MainLine.Add(te);
        }
    }

    /// <summary>Takes every piece but the king away once; what is left must no longer be a problem of this length.</summary>
    private void CheckPiecesMatter(Kyokumen position, Mates mates)
    {
        // The piece goes to the defender's hand, which keeps the set whole and lets the defender
        // drop it. One try per kind is enough, since pieces of a kind in hand are alike.
        for (var kind = 1; kind <= 7; kind++)
        {
            if (position.Hand[0][kind] == 0)
                continue;
            position.Hand[0][kind]--;
            position.Hand[1][kind]++;
            CheckNoProblem(position, mates);
            position.Hand[0][kind]++;
            position.Hand[1][kind]--;
        }
        for (var dan = 1; dan <= 9; dan++)
        {
            for (var suji = 1; suji <= 9; suji++)
            {
                var code = position.Board[dan][suji];
                if (code is KOMAINF.EMPTY or KOMAINF.EOU)
                    continue;
                var kind = (int)GameProgram.defaultType[(int)code];
                position.Board[dan][suji] = KOMAINF.EMPTY;
                position.Hand[1][kind]++;
                position.GetKingPosi(out _, out var king);
                // Taking a piece away can open a line to the king. A position that starts in check
                // is no problem anyway, so it isn't searched.
                if (position.GetOute(1, king).Count == 0)
                    CheckNoProblem(position, mates);
                position.Board[dan][suji] = code;
                position.Hand[1][kind]--;
            }
        }
    }

    /// <summary>
    /// Adds the fault only if exactly one check mates, and in exactly Moves. A shorter mate, a
    /// second solution or none at all shows that the piece was needed.
    /// </summary>
    private void CheckNoProblem(Kyokumen position, Mates mates)
    {
        var solutions = 0;
        foreach (var check in position.MakeOute(0))
        {
            var moves = mates.With(check, Moves);
            if (moves == 0)
                continue;
            if (moves < Moves || ++solutions > 1)
                return;
        }
        if (solutions == 1)
            Faults.Add("superfluous piece");
    }

    private static string Pattern(Kyokumen position)
    {
        position.GetKingPosi(out _, out var king);
        return Alike(mirror =>
        {
            // One character per square, meant for comparing: code 17 becomes 'A'. With the king at
            // an edge this reads row or file 0 or 10, so Board needs a border around its 9 x 9
            // squares.
            var text = "";
            for (var dan = -1; dan <= 1; dan++)
            {
                for (var suji = -1; suji <= 1; suji++)
                    text += (char)('0' + (int)position.Board[king.dan + dan][king.suji + suji * mirror]);
            }
            return text;
        });
    }

    /// <summary>
    /// Describes the position as seen from the king, whole and without each piece that has no part in the main line.
    /// </summary>
    private void AddTwinKeys(Kyokumen position, HashSet<GameProgram.Pos> moved)
    {
        position.GetKingPosi(out _, out var king);
        var pieces = new List<(GameProgram.Pos Square, int Code)>();
        for (var dan = 1; dan <= 9; dan++)
        {
            for (var suji = 1; suji <= 9; suji++)
            {
                var code = (int)position.Board[dan][suji];
                if (code != 0 && code != (int)KOMAINF.EOU)
                    pieces.Add((new(dan, suji), code));
            }
        }
        // No piece stands on the default square, so this key leaves nothing out. If one problem
        // has an extra idle piece, its key without that piece equals the other's whole key.
        TwinKeys.Add(Describe(default));
        TwinKeys.AddRange(pieces.Where(piece => !moved.Contains(piece.Square)).Select(piece => Describe(piece.Square)));

        string Describe(GameProgram.Pos without) => Alike(mirror =>
        {
            string Name(GameProgram.Pos square) => square == default
                ? "*"
                : string.Create(CultureInfo.InvariantCulture, $"{square.dan - king.dan}:{(square.suji - king.suji) * mirror}");
            // Sorted because mirroring changes the order in which the squares are met.
            var board = pieces.Where(piece => piece.Square != without).Select(piece => $"{Name(piece.Square)}:{piece.Code}").Order(StringComparer.Ordinal);
            var line = MainLine.Select(te => $"{Name(te._from)}>{Name(te._to)}{te.koma}{te.promote}");
            // Only the attacker's hand is named; the defender's holds the rest of the set and
            // would tell twins apart that differ by an idle piece.
            return $"{string.Join(' ', board)}/{string.Join("", position.Hand[0])}/{string.Join(' ', line)}";
        });
    }

    /// <summary>
    /// A mirrored position swaps the two texts, so taking the smaller by ordinal order gives both
    /// images the same one.
    /// </summary>
    private static string Alike(Func<int, string> describe)
    {
        string plain = describe(1), mirrored = describe(-1);
        return string.CompareOrdinal(plain, mirrored) <= 0 ? plain : mirrored;
    }
}
