using Shogi.Game.Records;
using Shogi.Rules;

namespace Shogi.Game.Tests.Records;

public class RecordTextTests : GameTest
{
    [Fact]
    public void AKingWrittenByItsOtherNameIsRead()
    {
        var moves = TaikyokuLogManager.StringToKifu("7776FU3334FU5958PROMOTED5152OU");
        Assert.Equal([KOMAINF.FU, KOMAINF.EFU, KOMAINF.OU, KOMAINF.EOU], moves.Select(static te => te.koma));
        Assert.Equal("7776FU3334FU5958OU5152OU", TaikyokuLogManager.KifuToString(moves));
    }
}
