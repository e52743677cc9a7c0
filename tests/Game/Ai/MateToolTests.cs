/*
 * Checks the tools that look for mates in recorded games: the analyzer, the tester that writes its
 * results to a file, and the filters. The tests on whole records share one game that ends with a
 * mate in three.
 */
using Shogi.Game.AI.Mates;
using Shogi.Rules;

namespace Shogi.Game.Tests.AI;

public sealed class MateToolTests : AiTest
{
    /// <summary>
    /// 23 moves of six characters each. The mate starts after move 20, so the first 120 characters
    /// stop just before it.
    /// </summary>
    private const string Game =
        "3948GI8232HI7776FU3242HI5968OU3334FU8822UM6364FU2221UM9192KY0033KA5152OU2111UM4344FU3342UM5242OU1144UM4252OU0055KY0084KA5553NY5251OU0063KE";

    [Fact]
    public void TheMatesOfAGameAreFound()
    {
        Assert.Equal("", CheckmateAnalyzer.AnalyzeKifuData(Game[..120]));
        Assert.Equal("1_20_3", CheckmateAnalyzer.AnalyzeKifuData(Game));
    }

    [Fact]
    public void TheTesterWritesALineForEachGameInPlaceOfItsLastFile()
    {
        // The second run must replace the file, since appended lines would make four.
        for (int run = 0; run < 2; run++)
        {
            var test = Driver.App.Persistent.Attach(new CheckmateAnalyzeTester([Game, Game[..120]])).Test();
            Driver.WaitFor(() => test.IsDone);
        }
        Assert.Equal(["1_20_3", "None"], File.ReadAllLines(Path.Combine(Driver.DataFolder, "_DebugObject", "NewStageData.csv")));
    }

    /// <summary>A mate that starts late in a long game takes the place of one that doesn't.</summary>
    [Theory]
    [InlineData(22, 1, 1)]
    [InlineData(20, 3, 1)]
    [InlineData(5, 3, 0)]
    public void AMarkedMateIsChecked(int start, int depth, int found)
    {
        // Start and depth are paired by index. 22 + 1 and 20 + 3 both end on move 23, the last
        // one, while 5 + 3 doesn't and is dropped with an error.
        var record = new KifuData
        {
            id = 7,
            kifu = KifuUtility.StringToKifu(Game),
            checkmateStartIntList = [start],
            checkmateDepthIntList = [depth],
        };
        var kept = CheckmateFilter.Extract(record, false);
        Assert.Equal(found, kept.Count);
        if (found > 0) Assert.Equal((7, start, depth, 23), (kept[0].gameID, kept[0].startMoveCount, kept[0].checkmateDepth, kept[0].moveCount));
        if (found == 0) ExpectErrors("error !");
    }

    /// <summary>
    /// Only the first row passes. The others start 10 moves before the end instead of 4, belong to
    /// a game of 44 moves, or have a mate in 7.
    /// </summary>
    [Theory]
    [InlineData(60, 64, 3, true)]
    [InlineData(60, 70, 3, false)]
    [InlineData(40, 44, 3, false)]
    [InlineData(60, 64, 7, false)]
    public void ProblemsComeFromTheEndOfLongGames(int start, int moves, int depth, bool passes) =>
        Assert.Equal(passes, CheckmateFilter.FilterCheckmate(new CheckmateInfo(1, 1, depth, start, 3, 100, moves, 0, 0, 2), true));
}
