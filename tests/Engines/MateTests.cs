using Shogi.Engines.Core;

namespace Shogi.Engines.Tests;

public class MateTests
{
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
        Assert.True(Mates(position, new MateSolver(), plies + 4));
    }

    [Fact]
    public void No_mate_is_claimed_where_there_is_none()
    {
        var position = new Position();
        Assert.True(Notation.TrySet(position, "4k4/9/4P4/9/9/9/9/9/4K4 b S 1"));
        Assert.Equal(Move.None, new MateSolver().Solve(position, 20000, new StopSignal(), out _));
    }

    // Plays the solver's moves against all answers.
    private static bool Mates(Position position, MateSolver solver, int plies)
    {
        var move = solver.Solve(position, 40000, new StopSignal(), out _);
        if (move == Move.None || plies <= 0) return false;
        position.Do(move);
        var mates = position.InCheck && position.LegalMoves().All(answer =>
        {
            position.Do(answer);
            var holds = Mates(position, solver, plies - 2);
            position.Undo();
            return holds;
        });
        position.Undo();
        return mates;
    }
}
