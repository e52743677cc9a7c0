/*
 * Checks how a record's text is read and written back, and that the batch check writes its line to
 * a file.
 */
using Shogi.Game.Records;
using Shogi.Rules;

namespace Shogi.Game.Tests.Records;

public class RecordTextTests : GameTest
{
    [Fact]
    public void AKingWrittenByItsOtherNameIsRead()
    {
        // The third move has a longer piece name than the usual two letters, so the text cannot be
        // cut into equal parts.
        var moves = TaikyokuLogManager.StringToKifu("7776FU3334FU5958PROMOTED5152OU");
        Assert.Equal([KOMAINF.FU, KOMAINF.EFU, KOMAINF.OU, KOMAINF.EOU], moves.Select(static te => te.koma));
        Assert.Equal("7776FU3334FU5958OU5152OU", TaikyokuLogManager.KifuToString(moves));
    }

    [Fact]
    public void TheBatchCheckWritesALineARecord()
    {
        using var game = Start(KnownPlayer());
        var check = game.App.Persistent.Run(RecordBatchCheck.CreateTest());
        game.WaitFor(() => check.IsDone);
        Assert.Matches(@"handTypeCount, \n1, \d+, 3, 20, 1, 300, 23, 0, 0, \d, \n\n$", File.ReadAllText(Path.Join(game.DataFolder, "_DebugObject", "LogData.csv")));
    }
}
