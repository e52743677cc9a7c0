/*
 * Compares the mate searches with a plain exhaustive one written here. Shortest, After and
 * LengthAfterReply call one another, make and take back moves on the same board, and give the
 * length that CheckmateExplorer must match. Problem draws random positions in which side 0 attacks
 * the king of side 1. Lengths count the moves of both sides, so a mate has an odd length, and 0
 * means none.
 */
using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Tests.AI;

public sealed class MateTests : AiTest
{
    /// <summary>
    /// A few hundred small problems against a plain search: the shortest mate with the longest defence, the first of equal moves,
    /// and the position as it was.
    /// </summary>
    [Fact]
    public void MatesAreFoundWithTheRightMovesAndLength()
    {
        var random = new Random(5);
        var explorer = new CheckmateExplorer();
        var solver = new PNSSolver();
        // Indexed by mate length, so only entries 1, 3 and 5 are used.
        var found = new int[6];
        for (var problem = 0; problem < 500; problem++)
        {
            var position = Problem(random);
            var before = SfenUtil.Kyokumen2Sfen(position, 0);
            // The limits rise and the loop stops at the first one with a mate. A mate in 3 is thus
            // met with limit 3, and the range for the solver's result below leaves only 3.
            foreach (var limit in (int[])[1, 3, 5])
            {
                var length = Shortest(position, limit);
                Assert.Equal(length, explorer.ComputeCheckmate(0, position, limit, 0, true));
                var proved = solver.ComputeCheckmate(0, position, limit, 0, true);
                Assert.Equal(length > 0, proved > 0);
                Assert.Equal(before, SfenUtil.Kyokumen2Sfen(position, 0));
                if (length == 0) continue;

                found[length]++;
                // The first check in the order of MakeOute that reaches the shortest length; an
                // explorer that settled ties differently would fail here.
                var first = position.MakeOute(0).First(te => After(position, te, length).Length == length);
                Assert.Equal(first, explorer.GetAttackTe());
                if (length > 1) Assert.Equal(After(position, first, length).Reply, explorer.GetDefenseTe());
                Assert.InRange(proved, length, limit);
                // The solver may choose another check than the explorer, but it must still force
                // mate within the limit.
                Assert.InRange(After(position, solver.GetAttackTe(), limit).Length, 1, limit);
                break;
            }
        }
        // Guards against random problems with too few mates to prove anything.
        Assert.True(found[1] > 20 && found[3] > 10 && found[5] > 5, string.Join(' ', found));
    }

    /// <summary>Every mate that a board shows is legal to its last move, and shown without holding up the frames.</summary>
    [Fact]
    public void AMateIsPlayedOut()
    {
        var random = new Random(8);
        var game = new Board.TestGame();
        var lengths = new int[6];
        for (var problem = 0; problem < 300; problem++)
        {
            var position = Problem(random);
            // A clone, because the moves are played out on the other board below.
            game.gameProgram.kyokumen = position.Clone();
            var moves = game.GetCheckmateText(5);
            var text = game.checkmateText!;
            lengths[moves.Count]++;
            if (moves.Count == 0) continue;
            for (var i = 0; i < moves.Count; i++)
            {
                var te = moves[i];
                Assert.Contains(te, position.LegalMoves(i % 2));
                position.Move(i % 2, ref te);
            }
            Assert.Empty(position.LegalMoves(1));

            // Only problems 0, 50, 100 and so on that have a mate also run the routine. The text
            // is cleared first, so that it must come from AnswerShow.
            if (problem % 50 != 0) continue;
            game.checkmateText = null;
            var shown = Driver.App.Routines.Start(game.AnswerShow(5), static () => true);
            Driver.WaitFor(() => shown.IsDone);
            Assert.Equal(text, game.checkmateText);
        }
        Assert.True(lengths[0] > 0 && lengths[1] > 0 && lengths[3] > 0 && lengths[5] > 0, string.Join(' ', lengths));
    }

    /// <summary>
    /// In the first row the pawn backs the gold dropped in front of the king. In the second the
    /// rook has eight free squares on the king's row, and on the nearest it can be taken, which
    /// leaves 7. In the third nothing backs the gold.
    /// </summary>
    [Theory]
    [InlineData("4k4/9/4P4/9/9/9/9/9/9 b G", 1, 1)]
    [InlineData("k8/9/1G7/9/9/9/9/9/9 b R", 1, 7)]
    [InlineData("4k4/9/9/9/9/9/9/9/9 b G", 0, 0)]
    public void SolutionsAreCounted(string sfen, int length, int solutions)
    {
        var (position, side) = Read(sfen);
        var explorer = new CheckmateExplorer();
        Assert.Equal(length, explorer.ComputeCheckmate(side, position, 3, 0, true));
        Assert.Equal(solutions, explorer.GetCheckmateCount());
    }

    [Fact]
    public void ASearchThatGrowsTooLargeEndsWithoutAMate()
    {
        var (position, side) = Read("lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b -");
        position.Hand[0][5] = 4;
        position.Board[7][5] = KOMAINF.EMPTY;
        var solver = new PNSSolver { nodesMax = 50 };
        Assert.Equal(0, solver.ComputeCheckmate(side, position, 5, 0, true));
        // The count may pass the limit of 50 by up to one buffer of moves.
        Assert.InRange(solver.GetNodesCount(), 1, 50 + Kyokumen.MoveBufferSize);
    }

    /// <summary>The defender escapes where it can, and otherwise holds out longest.</summary>
    [Fact]
    public void TheDefenderPutsTheMateOff()
    {
        var random = new Random(7);
        var defender = AIFactory.Instance.Create(PlayerType.CheckmateCpu, 1);
        var checkedOut = 0;
        // Counts only the problems that could be judged; those without a check, already mated or
        // unclear are drawn again.
        while (checkedOut < 25)
        {
            var position = Problem(random);
            var te = position.MakeOute(0).FirstOrDefault();
            if (te._to.dan == 0) continue;
            position.Move(0, ref te);
            var replies = position.LegalMoves(1);
            if (replies.Length == 0) continue;
            var lengths = Array.ConvertAll(replies, reply => LengthAfterReply(position, reply, 3));
            // Proof numbers may report a longer mate than the shortest, so only clear cases tell.
            if (!lengths.Contains(0) && lengths.Distinct().Count() > 1) continue;
            checkedOut++;
            // Length 0 means an escape, and the first one is expected. Otherwise the lengths are
            // all equal and the first reply is. So [3, 0, 1] gives index 1, and [1, 1] gives index
            // 0.
            var expected = lengths.Contains(0) ? Array.IndexOf(lengths, 0) : 0;
            Assert.Equal(replies[expected], Ask(defender, position));
        }
    }

    private static int Shortest(Kyokumen k, int limit)
    {
        // Only odd lengths, since the attacker makes the last move. Shorter ones have failed by
        // then, so the first hit is the shortest.
        for (var length = 1; length <= limit; length += 2)
        {
            if (k.MakeOute(0).Any(te => After(k, te, length).Length == length)) return length;
        }
        return 0;
    }

    /// <summary>How long a mate takes that begins with a check, and the first reply that makes it so long; 0 for none.</summary>
    private static (int Length, GameProgram.Te Reply) After(Kyokumen k, GameProgram.Te check, int limit)
    {
        k.Move(0, ref check);
        // Starts at 1, because a check without a legal reply is mate at once.
        var (longest, best) = (1, default(GameProgram.Te));
        foreach (var reply in k.LegalMoves(1))
        {
            // A limit below 3 leaves no room for a reply and another check, so any legal reply
            // refutes the mate.
            var length = limit < 3 ? 0 : LengthAfterReply(k, reply, limit - 2);
            if (length == 0)
            {
                longest = 0;
                break;
            }
            // Check and reply add 2, and the strict comparison keeps the first of equal replies.
            // Replies followed by mates in 1, 3 and 3 give 5 and the second reply.
            if (length + 2 > longest) (longest, best) = (length + 2, reply);
        }
        // Reached after the break too, so the caller gets its board back when there is no mate as
        // well.
        k.Back(0, check);
        return (longest, best);
    }

    private static int LengthAfterReply(Kyokumen k, GameProgram.Te reply, int limit)
    {
        k.Move(1, ref reply);
        var length = Shortest(k, limit);
        k.Back(1, reply);
        return length;
    }

    /// <summary>A king near the edge with some of its own pieces, and an attacker with a few on the board and in hand.</summary>
    private static Kyokumen Problem(Random random)
    {
        var (position, _) = Read("9/9/9/9/9/9/9/9/9 b -");
        // Next leaves out its upper bound, so the king stands on dan 8 or 9.
        var king = new GameProgram.Pos(random.Next(8, 10), random.Next(1, 10));
        position.Board[king.dan][king.suji] = KOMAINF.EOU;
        for (var i = random.Next(2, 6); i > 0; i--) Put(random.Next(1, 8) + 16);
        for (var i = random.Next(1, 4); i > 0; i--) Put(random.Next(1, 8) + random.Next(2) * 8);
        for (var i = random.Next(1, 4); i > 0; i--) position.Hand[0][random.Next(1, 8)]++;
        return position;

        // May leave the board as it was, so the loops above set the largest number of pieces, not
        // the exact one.
        void Put(int code)
        {
            if ((KOMAINF)(code % 16) is KOMAINF.NO) return;
            var dan = Math.Clamp(king.dan + random.Next(-3, 2), 5, 9);
            var suji = Math.Clamp(king.suji + random.Next(-2, 3), 1, 9);
            // Nobody stands where it could never move again, and no king is in check already.
            if (position.Board[dan][suji] != KOMAINF.EMPTY || (KOMAINF)code is KOMAINF.FU or KOMAINF.KY or KOMAINF.KE && dan > 7) return;
            position.Board[dan][suji] = (KOMAINF)code;
            if (position.GetOute(1, king).Count > 0) position.Board[dan][suji] = KOMAINF.EMPTY;
        }
    }
}
