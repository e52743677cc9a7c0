/*
 * Checks the mating problems, their records and the small counters around them. The board checks
 * put up the bare stage from Empty, then a BareProblem on it, play moves and compare Ends, the
 * list of verdicts the problem has collected. The problem is declared after the stage and is
 * therefore disposed before it. PlaySets does the same in bulk, for a sample or for whole sets,
 * and reports its faults together at the end. The checks of ActionLog, ClearRates and Milestones
 * need no stage.
 */
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Tsume;

/// <summary>The problems and their judge.</summary>
public class ProblemTests : GameTest
{
    /// <summary>A gold dropped on the king's head mates at once; a silver only checks.</summary>
    private const string HeadGold = "4k4/9/4P4/9/9/9/9/9/9 b GS";

    /// <summary>
    /// A step of 199 plays the stages 1, 200, 399 and so on, and tries a wrong first move at each
    /// of them that has one.
    /// </summary>
    [Fact]
    public void ASampleIsSolvedByItsAnswerAndFailedAfterAnotherFirstMove() => PlaySets(every: 199, wrongEvery: 1);

    /// <summary><c>TEST_ARGS="-explicit only -method *EveryProblem* -showLiveOutput" ./test game</c></summary>
    [Fact(Explicit = true)]
    public void EveryProblemIsSolvedByItsAnswer() => PlaySets(every: 1, wrongEvery: 10);

    /// <summary>
    /// The silver spends the only move on a check that is no mate, so it fails. In the last case
    /// nothing protects the gold, so the king can take it and the hand is empty.
    /// </summary>
    [Theory]
    [InlineData(HeadGold, 1, "0052KI", true)]
    [InlineData(HeadGold, 1, "0052GI", false)]
    [InlineData(HeadGold, 3, "0052KI", true)] // sooner than asked
    [InlineData("4k4/9/9/9/9/9/9/9/9 b G", 5, "0052KI", false)] // no check is left
    public void TheEndIsJudgedOnce(string sfen, int moves, string move, bool solved)
    {
        using var stage = Empty();
        using var problem = new BareProblem(sfen, moves);
        problem.Play(move);
        // The whole list is compared, so a second verdict would fail as well.
        Assert.Equal([solved], problem.Ends);
    }

    [Fact]
    public void OnlyChecksCanBePlayedAndPromotionIsAskedOnlyWhenBothFormsCheck()
    {
        using var stage = Empty();
        using var problem = new BareProblem("4k4/9/3SP4/4S4/9/9/9/9/9 b -", 3);
        var game = problem.Game;
        Assert.Equal(["5352", "5352+", "6352", "6352+", "6362", "6362+"], game.lastTeBuf.ToArray().Select(te => SfenUtil.TeSfen(game.gameProgram.kyokumen, te, 0)).Order());
        // The first index counts ranks from the bottom and the second counts files from the left,
        // so [6][5] is square 54. The silver there has no checking move.
        game.SelectNode(game.panelNodeArray[6][5]);
        Assert.Empty(game.goAbleEffectPanels);

        // The knight checks only as a knight, the pawn beside the king only as a gold.
        foreach (var (sfen, from, to, promotes) in ((string, int, int, bool)[])[("4k4/9/9/9/4N4/9/9/9/9 b -", 55, 76, false), ("4k4/9/5P3/9/9/9/9/9/9 b -", 76, 86, true)])
        {
            using var one = new BareProblem(sfen, 3);
            one.Game.SelectNode(one.Game.panelNodeArray[from / 10][from % 10]);
            one.Game.SelectNode(one.Game.panelNodeArray[to / 10][to % 10]);
            // Nobody answers a question here, so the move is in the log only if the two clicks
            // were enough.
            Assert.Equal((2, promotes), (one.Game.log.Count, one.Game.log[^1].promote));
        }
    }

    [Fact]
    public void AProblemOfTheSecondPlayerIsTurnedToTheBottom()
    {
        using var stage = Empty();
        using var problem = new BareProblem("9/9/9/9/9/9/1p7/9/1K7 w g2P", 1, start: 0);
        // Turning by half a circle takes square 89 to 21 and 87 to 23, and swaps the hands. The
        // move number is left out of the comparison.
        Assert.Equal("7k1/9/7P1/9/9/9/9/9/9 b G2p", string.Join(' ', SfenUtil.Kyokumen2Sfen(problem.Game.gameProgram.kyokumen, 0).Split(' ').Take(3)));
        Assert.Equal((0, 1), (problem.Game.log.Count, problem.Game.nowTumeTurn));
        problem.Play("0022KI");
        Assert.Equal([true], problem.Ends);
    }

    [Fact]
    public void TheTutorialsGameIsReplayedFromTheEvenPositionWhateverHandicapWasLast()
    {
        using var stage = Empty();
        // The handicap is static state that outlives a game, so it is set before the replay to
        // show that it has no influence.
        Kyokumen.SetTeaiStatus(true, 5);
        using var problem = new BareProblem(StageManager.GetTutorialTumeshogiData());
        Assert.Equal((104, false), (problem.Game.log.Count, problem.Game.CanMatta));
        while (!problem.Game.gameEnd) problem.Play(problem.Answer()!.Value);
        Assert.Equal((true, 107), (problem.Game.Solved, problem.Game.log.Count));
    }

    /// <summary>
    /// A block holds 1000 records: stage 1001 is record (1001 - 1) % 1000 = 0 of block 1000 / 1000
    /// + 1 = 2.
    /// </summary>
    [Theory]
    [InlineData(1, "3Te_1", 0)]
    [InlineData(1000, "3Te_1", 999)]
    [InlineData(1001, "3Te_2", 0)]
    public void AStageIsItsRecordInItsBlock(int number, string block, int record)
    {
        using var stage = Empty();
        using var problem = BareProblem.Of(new(Difficulty.Normal, number));
        Assert.Equal(Assets.ReadText($"tsume/{block}.txt").Split('_')[record].Trim(), "1," + problem.Game.Data.kifu);
    }

    [Theory]
    [InlineData("D@1,2_3,1", 2, "D@1,2_2,1_3,1")]
    [InlineData("D@1,2_3,1", 3, "D@1,2_3,2")]
    [InlineData("D@1,2", 2, "D@1,2_2,1")]
    [InlineData("", 2, "2024/05/01 9:30:00@2,1")]
    [InlineData("D@1,x", 1, "D@1,x")]
    [InlineData("D", 1, "D")]
    public void ActionsAreCountedInOrderOfType(string log, int type, string counted)
    {
        DateTimeConverter.Machine = static () => new DateTime(2024, 5, 1, 9, 30, 0);
        // Among these cases only the damaged logs come back unchanged, and they alone report an
        // error.
        if (log == counted) ExpectErrors("damaged");
        Assert.Equal(counted, ActionLog.Count(log, type, "damaged"));
    }

    /// <summary>
    /// One failure in three plays leaves 2 / 3 = 66.6…, shown as 66%. More failures than plays give
    /// no rate.
    /// </summary>
    [Theory]
    [InlineData(3, 12, "75%")]
    [InlineData(1, 3, "66%")]
    [InlineData(0, 5, "100%")]
    [InlineData(0, 0, "-")]
    [InlineData(7, 5, "-")]
    public void ClearRatesAreCutOffAndAbsentWithoutPlays(int failed, int played, string shown) =>
        Assert.Equal(shown, ClearRates.Text(ClearRates.Of(new StageWinRateDto { int01 = failed, int02 = played })));

    [Fact]
    public void MilestonesThinOutAndEndInEachSet() =>
        Assert.Equal([39, 34, 32], Sets.All.Select(static set => Enumerable.Range(1, 12000).Count(stage => Milestones.Is(new(set, stage)))));

    private static Headless Empty()
    {
        var scenes = new SceneRegistry();
        scenes.Add(Scene.TumeshogiGame, static _ => { });
        return new Headless(scenes);
    }

    private static void PlaySets(int every, int wrongEvery)
    {
        using var stage = Empty();
        var output = TestContext.Current.TestOutputHelper!;
        var faults = new List<string>();
        foreach (var set in Sets.All)
        {
            int solved = 0, failed = 0;
            for (int number = 1; number <= StageManager.StageMax(set); number += every)
            {
                // A defender lives as long as its scene.
                stage.App.Scenes.Load(Scene.TumeshogiGame);
                using var right = BareProblem.Of(new(set, number));
                var first = right.Answer();
                while (!right.Game.gameEnd && right.Answer() is { } move) right.Play(move);
                if (right.Ends is [true] && right.Game.MovesLeft == 0) solved++;
                else faults.Add($"{set} {number} is not solved in its number of moves");

                // Dividing by the step turns the stage into its place in the sample, so wrongEvery
                // counts sampled stages: with 1 and 10 these are 1, 11, 21.
                if ((number - 1) / every % wrongEvery != 0) continue;
                using var wrong = BareProblem.Of(new(set, number));
                // A stage whose only check is the answer has no wrong first move to try.
                if (wrong.Game.lastTeBuf.ToArray().Where(te => te != first).ToList() is not [_, ..] others) continue;
                wrong.Play(others[number % others.Count]);
                // From then on as well as it can be done.
                while (!wrong.Game.gameEnd) wrong.Play(wrong.Answer() ?? wrong.Game.lastTeBuf[0]);
                if (wrong.Ends is [false]) failed++;
                else faults.Add($"{set} {number} is solved after a wrong first move");
            }
            output.WriteLine($"Mate in {set.Moves()}: {solved} solved, {failed} failed after a wrong first move");
            // Without this the check would pass even if no wrong first move had been tried in a
            // set.
            Assert.NotEqual(0, failed);
        }
        Assert.Empty(faults);
    }
}
