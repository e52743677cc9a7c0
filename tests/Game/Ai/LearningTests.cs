/*
 * Checks that learning from a small collection changes the move the AI prefers and writes its
 * tables to files. The LearningManager gets the same AI object that Favourite asks, so the change
 * shows without reading the tables back.
 */
using Shogi.Game.AI;
using Shogi.Game.AI.Learning;

namespace Shogi.Game.Tests.AI;

public sealed class LearningTests : AiTest
{
    [Fact]
    public void TuningTeachesTheMoveOfTheCollectionAndWritesTheTables()
    {
        // The last move of a game is not learnt.
        NeighborHolder.Instance.bookFile = "1716FU3334FU";
        var ai = new AIforLearning { inputFileKP = "" };
        string folder = Path.Combine(Driver.DataFolder, "tables");
        // Without this the test could pass with nothing learnt.
        Assert.NotEqual("1716FU", Favourite());
        Driver.App.Persistent.Attach(new LearningManager(ai, folder));
        Driver.WaitFor(() => File.Exists(Path.Combine(folder, ai.outputFileNameKKP)), 60);
        Driver.Step();
        Assert.Equal("1716FU", Favourite());
        Assert.Equal(ai.KPTable.Select(static value => (int)value), File.ReadLines(Path.Combine(folder, ai.outputFileNameKP)).Select(int.Parse));

        string Favourite()
        {
            ai.DetermineMove(1, StartPosition(), 0);
            return ai.bestFlow.PrintData();
        }
    }
}
