/*
 * Proves a sample of the mating problems in the assets folder and tests the prover itself on
 * hand-made records. Examine has to run on a problem before its faults, main line or twin keys are
 * read, so the tests call it first. Two tests walk the sets: one judges samples and the tables in
 * a report, the other holds the main line against the game's own solver. The other two give small
 * positions whose faults or kinship are known beforehand.
 */
using Shogi.Game.AI;
using Shogi.Rules;
using Shogi.Tools.TsumeChecker;

namespace Shogi.Tsume.Tests;

/// <summary>The game's mating problems, a sample of them proven anew, and that the proof finds what is wrong with bad ones.</summary>
public class ProblemTests
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "assets", "tsume");

    [Fact]
    public void EverySixtiethProblemAndTheTablesKeepTheRules()
    {
        const int step = 60;
        var report = new Report();
        foreach (var (moves, count) in ProblemSet.Sets)
        {
            var problems = ProblemSet.Read(Folder, moves);
            Assert.Equal(count, problems.Count);
            // With stages numbered from 1, a set of 200 would give stages 60, 120 and 180, which
            // agrees with count / step = 200 / 60 = 3.
            var sample = problems.Where(problem => problem.Stage % step == 0).ToList();
            // Returns only when the whole sample is examined, so the report judges finished
            // problems.
            Parallel.ForEach(sample, problem => problem.Examine());
            report.Judge(moves, sample, count / step);
        }
        Categories.Judge(Folder, report);
        Assert.True(report.Broken == 0, report.Text);
    }

    /// <summary>The answers shown to the player and the defence come from the game's own search.</summary>
    [Fact]
    public void TheGameFindsTheSameSolutions()
    {
        foreach (var (moves, _) in ProblemSet.Sets)
        {
            foreach (var problem in ProblemSet.Read(Folder, moves).Where(problem => problem.Stage % 100 == 0))
            {
                problem.Examine();
                Assert.True(SfenUtil.TryReadPosition(problem.Record.Split(',')[1], out var position, out _));
                var solver = new PNSSolver();
                // ComputeCheckmate must come before GetAttackTe, which is asked for the first move
                // of the mate just found.
                Assert.Equal(moves, solver.ComputeCheckmate(0, position, moves, 0, true));
                Assert.Equal(problem.MainLine[0], solver.GetAttackTe());
            }
        }
    }

    /// <summary>
    /// The first row is sound: one pawn on the board and 17 in hand make 18. The second has only 16
    /// in hand and so lacks a pawn. The eighth repeats the sound position but claims three moves
    /// where one is enough.
    /// </summary>
    [Theory]
    [InlineData(1, "1,7k1/9/7P1/9/9/9/9/9/9 b G2r2b3g4s4n4l17p", "")]
    [InlineData(1, "1,7k1/9/7P1/9/9/9/9/9/9 b G2r2b3g4s4n4l16p", "not one whole set of pieces")]
    [InlineData(1, "0,7k1/9/7P1/9/9/9/9/9/9 b G2r2b3g4s4n4l17p", "format")]
    [InlineData(1, "1,7k1/9/7P1/9/9/9/9/9/9 b GS2r2b3g3s4n4l17p", "superfluous piece")]
    [InlineData(1, "1,7k1/9/7P1/9/9/7P1/9/9/9 b G2r2b3g4s4n4l16p", "two pawns on a file")]
    [InlineData(1, "1,7k1/9/7R1/9/9/9/9/9/9 b Gr2b3g4s4n4l18p", "in check from the start")]
    [InlineData(1, "1,8k/9/7S1/9/9/9/9/9/9 b G2r2b3g3s4n4l18p", "several first moves")]
    [InlineData(3, "1,7k1/9/7P1/9/9/9/9/9/9 b G2r2b3g4s4n4l17p", "shorter mate")]
    [InlineData(1, "1,8k/9/8P/9/9/9/9/9/9 b P2r2b4g4s4n4l16p", "no mate")]
    public void TheProofFindsFaults(int moves, string record, string fault)
    {
        var problem = new Problem { Stage = 1, Moves = moves, Record = record };
        problem.Examine();
        // A fault met several times counts once, but a second kind of fault would lengthen the
        // text and fail the row.
        Assert.Equal(fault, string.Join(", ", problem.Faults.Distinct()));
    }

    /// <summary>
    /// The first three pairs shift king and pawn four files, mirror the board, and swap the pawn
    /// for a silver; one shared key makes them twins. The last pair has a different king's square
    /// and an extra defending pawn, and must share none.
    /// </summary>
    [Theory]
    [InlineData("1,7k1/9/7P1/9/9/9/9/9/9 b G2r2b3g4s4n4l17p", "1,3k5/9/3P5/9/9/9/9/9/9 b G2r2b3g4s4n4l17p", true)]
    [InlineData("1,6kn1/7s1/9/9/5+R3/9/9/9/9 b Gr2b3g3s3n4l18p", "1,1nk6/1s7/9/9/3+R5/9/9/9/9 b Gr2b3g3s3n4l18p", true)]
    [InlineData("1,7k1/9/7P1/9/9/9/9/9/9 b G2r2b3g4s4n4l17p", "1,7k1/9/7S1/9/9/9/9/9/9 b G2r2b3g3s4n4l18p", true)]
    [InlineData("1,7k1/9/7P1/9/9/9/9/9/9 b G2r2b3g4s4n4l17p", "1,8k/7p1/8S/9/9/9/9/9/9 b G2r2b3g3s4n4l17p", false)]
    public void TwinsAreFound(string first, string second, bool twins)
    {
        Problem[] problems = [new() { Stage = 1, Moves = 1, Record = first }, new() { Stage = 2, Moves = 1, Record = second }];
        foreach (var problem in problems)
            problem.Examine();
        Assert.Equal(twins, problems[0].TwinKeys.Intersect(problems[1].TwinKeys).Any());
    }
}
