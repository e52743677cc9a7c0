/*
 * Tests the mate solver alone and the searches that use it. The solver's proofs are played out on
 * a Position against the legal answers, while whole searches are judged by their score, their node
 * count or the game they lead to. Circle is shared by two tests, because its winning side can be
 * drawn into repeating checks. Searchers come from NewSearcher with a table of their own, so no
 * result leans on an earlier one.
 */
using Shogi.Engines.Core;

namespace Shogi.Engines.Tests;

public class MateTests
{
    /// <summary>The bishop can check for ever, and a rook from the hand mates.</summary>
    private const string Circle = "ln5nl/3kp2g1/2pp1p1pp/p3Snpl1/9/2PP1P1S1/P3P1PKP/1+l7/3+r2g+b1 w B2G2Srn3p 104";

    [Theory]
    [InlineData("7k1/4b1pl1/9/6B2/9/9/9/9/9 b RSr4g3s4n3l17p 1", 3)]
    [InlineData("7k1/6sB1/7p1/9/9/9/9/9/9 b G2S2rb3gs4n4l17p 1", 5)]
    [InlineData("7nk/6S2/6p1p/9/9/9/9/9/9 b 2GN2r2b2g3s2n4l16p 1", 5)]
    [InlineData("l1g4g1/9/p1n1pk1Pp/1pP2N3/3r5/P1s5P/1P1+sPPPpL/L1+BS+r4/1NKPB4 w G2Pgsnl2p 82", 7)]
    [InlineData("4G1k1l/ns1+L5/r4g3/n3p1p1p/1PP2p3/1s2S4/P2PPP+n2/4GG3/L1+l1KB+r2 w SN5Pb3p 128", 7)]
    public void A_mate_is_found_and_holds_against_every_answer(string sfen, int plies)
    {
        var position = new Position();
        Assert.True(Notation.TrySet(position, sfen));
        // Four plies of slack let the solver choose a longer mate than the row names: a mate in 3
        // may take up to 7.
        Assert.True(Mates(position, new MateSolver(), plies + 4));
    }

    [Fact]
    public void No_mate_is_claimed_where_there_is_none()
    {
        var position = new Position();
        Assert.True(Notation.TrySet(position, "4k4/9/4P4/9/9/9/9/9/4K4 b S 1"));
        // Move.None is the solver's word for no proof.
        Assert.Equal(Move.None, new MateSolver().Solve(position, 20000, new StopSignal(), out _));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(7)]
    [InlineData(10)]
    public void A_won_game_is_finished_without_checking_in_a_circle(int level)
    {
        var position = new Position();
        Assert.True(Notation.TrySet(position, Circle));
        // One for each side, so that neither profits from what the other has stored in its table.
        Searcher[] searchers = [NewSearcher(), NewSearcher()];
        var random = new Rng(1);
        // Ply counts from the position that was set, so the winning side moves on even plies at
        // the level under test and its opponent on odd ones at level 7. The game ends when a side
        // has no move to offer.
        while (Level.Of(position.Ply % 2 == 0 ? level : 7).Think(searchers[position.Ply % 2], position, new StopSignal(), ref random) is var move and not Move.None)
        {
            position.Do(move);
            Assert.Equal(Repetition.None, position.FindRepetition(position.Ply));
        }

        // An odd count means that the winning side moved last; 5 plies are three moves of its own.
        Assert.True(position.Ply is 1 or 3 or 5, $"{position.Ply} plies");
    }

    [Fact]
    public void A_proof_does_not_lead_through_a_position_that_the_game_has_had()
    {
        var position = new Position();
        Assert.True(Notation.TrySet(position, Circle));
        var solver = new MateSolver();
        // The bishop checks from 3h and goes back, and the king steps to 1h and back, so the
        // fourth move brings the first position round again.
        foreach (var move in (string[])["2i3h", "2g1h", "3h2i", "1h2g"])
        {
            position.Do(Notation.ParseMove(move));
            // After an odd ply the defender is to move, and there is no mate to look for.
            if (position.Ply % 2 == 1) continue;
            var first = solver.Solve(position, 40000, new StopSignal(), out _);
            // Finding nothing is allowed here; only a proof that was claimed is examined.
            if (first == Move.None) continue;
            position.Do(first);
            // The added Move.None stands for no answer yet, so the position right after the
            // solver's move is tested too, not just those after each reply.
            Assert.All(position.LegalMoves().Append(Move.None), answer =>
            {
                if (answer != Move.None) position.Do(answer);
                Assert.Equal(Repetition.None, position.FindRepetition(position.Ply));
                if (answer != Move.None) position.Undo();
            });
            // Takes the solver's move back, since the next move of the circle belongs to the
            // position before it.
            position.Undo();
        }
    }

    /// <summary>
    /// A row gives the limits for nodes and for mate nodes, then the lowest and highest score
    /// allowed, both included. The limits decide where the search is cut off, so changing one may
    /// miss the case that the row is there for.
    /// </summary>
    [Theory]
    // The moves tried first lose or are refuted, and others are left.
    [InlineData("lngg2gn1/4p4/2p+P1+B1Lk/p4p1p1/5P3/2P4PP/P5+pSK/4+l1S2/3+r3NL b RGS3Pbsn3p 101", 4000, 666, -1000, 1000)]
    [InlineData("1n1R1n3/l3gk1s1/p2p1pLp1/2p1psP2/3N3N1/P2P1P1PP/L3P1SLK/9/5+r3 b 2B2P3gs3p 111", 30000, 7500, -1000, 1000)]
    [InlineData("4g2n1/l1+B1k2r1/2+Ppg1spl/pp1sp3p/1n3P1P1/P2PPS3/1P2G1+p1P/1SR6/LK6L b B2Pg2np 91", 4000, 800, 100, 1000)]
    // Every move loses, and most were seen to do so sooner.
    [InlineData("l1k1s2+Sl/1r7/p1nGNp2p/4p1+P2/1p7/2PG1P3/PP1P3gP/LS2P+b3/1N1KS+r2+p b bgnl4p 99", 13000, 2500, -Score.Mate, -Score.MateBound)]
    [InlineData("1+R5nl/l1g1k1+Bs1/1sng1p1p1/p1p3P1p/3p1bS2/PPPP4P/1GS1RP3/1K7/LN6L w G5Pn 86", 4000, 666, -Score.Mate, -Score.MateBound)]
    // A move has just proved to mate.
    [InlineData("ln1g4l/1s2k2g1/plpp1pnPp/9/3n2G2/1PPK5/P+b2PP2P/1B1P5/L1S2+r3 w RS2Pgsn3p 84", 8000, 1600, Score.MateBound, Score.Mate)]
    public void A_search_that_is_cut_short_goes_by_what_it_saw_last(string sfen, int nodes, int mateNodes, int lowest, int highest)
    {
        var position = new Position();
        Assert.True(Notation.TrySet(position, sfen));
        // A new searcher starts with an empty table; entries from another row would shift the
        // point at which the nodes run out.
        Assert.InRange(NewSearcher().Search(position, new SearchLimits { Nodes = nodes, MateNodes = mateNodes }, new StopSignal())[0].Score, lowest, highest);
    }

    [Fact]
    public void The_search_for_a_mate_ends_with_the_time()
    {
        var position = new Position();
        // With so many pieces in hand there is a huge number of drops to try, which keeps the
        // solver busy.
        Assert.True(Notation.TrySet(position, "4k4/9/9/9/9/9/9/9/4K4 b 2R2B4S4N4L4g18p 1"));
        var searcher = NewSearcher();
        // Even with no time at all the search must return a line.
        Assert.NotEmpty(searcher.Search(position, new SearchLimits { Milliseconds = 0, MateNodes = 200000 }, new StopSignal()));
        // The bound is a tenth of the mate nodes allowed, so it shows that the clock ended the
        // search and not the node limit.
        Assert.InRange(searcher.Nodes, 1, 20000);
    }

    private static Searcher NewSearcher() => new(Weights.NewEvaluator(), new TranspositionTable(4 << 20));

    // Plays the solver's moves against all answers.
    private static bool Mates(Position position, MateSolver solver, int plies)
    {
        var move = solver.Solve(position, 40000, new StopSignal(), out _);
        // Each move and answer use up two plies. From 7 the attacker may move at 7, 5, 3 and 1,
        // which makes a mate in 7 at most.
        if (move == Move.None || plies <= 0) return false;
        position.Do(move);
        // All is true for an empty list, so a check without an answer counts as mate. A move that
        // gives no check fails at once, even if it wins.
        var mates = position.InCheck && position.LegalMoves().All(answer =>
        {
            position.Do(answer);
            var holds = Mates(position, solver, plies - 2);
            // The result is kept first, because the answer must be taken back whether or not the
            // mate holds.
            position.Undo();
            return holds;
        });
        position.Undo();
        return mates;
    }
}
