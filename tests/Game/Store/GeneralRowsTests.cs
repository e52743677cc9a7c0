/*
 * Feeds numbered rows to GeneralRows.Apply and reads what they changed in SaveData and ServerSave.
 * A row carries an id, number columns and text columns. The tests cover short rows, ids without
 * effect, texts that aren't numbers and a handler that throws.
 */
using Shogi.Game.Store;

namespace Shogi.Game.Tests.Store;

public class GeneralRowsTests : GameTest
{
    [Fact]
    public void RowsChangeWhatTheyName()
    {
        GeneralRows.Apply([
            new(6, [7, 2, 1, 0, 0], [null, null, null, null, null]),
            new(32, [1, 0], ["5.8.0", null]),
            new(41, [4], []),
            new(41, [1, 2, 3, 6, 5], []),
            new(29, [0], []),
        ]);
        Assert.Equal((7, 2, 1), (SaveData.PriceHint, SaveData.HintOnePlay, SaveData.SaleHint));
        // The null text in row 32 arrives as an empty string.
        Assert.Equal((1, "5.8.0", ""), (SaveData.KifuMaintenance, SaveData.KifuUpdateAppVer, SaveData.RankingUpdateAppVer));
        Assert.Equal((1, 2, 3, 6), (ServerSave.TsumeMattaStage, ServerSave.TsumeMattaDay, ServerSave.NormalMattaStage, ServerSave.NormalMattaDay));
        // The fallback of 1 tells a stored 0 from a missing key.
        Assert.Equal((0, 0), (ServerSave.OnlineForceReconnectUse, SaveData.Store.GetInt("OnlineForceReconnectUseSave", 1)));
    }

    [Fact]
    public void MissingColumnsAndUnknownRowsChangeNothing()
    {
        int[] five = [9, 9, 9, 9, 9];
        string[] texts = ["9", "9", "9", "9", "9"];
        GeneralRows.Apply([new(18, [], []), new(25, [1], []), .. new[] { -1, 0, 20, 26, 39, 43 }.Select(id => new GeneralRow(id, five, texts))]);
        Assert.Equal((9, "5.1.17"), (ServerSave.ZevovuEnableTurn, ServerSave.OnlineTagEnableVersion));
        Assert.False(SaveData.Store.Has("ZevovuEnableTurnSave") || SaveData.Store.Has("OnlineTagEnableVersionSave"));

        // The order matters: the first two texts must leave 0 before "1" switches the value on.
        foreach (var text in new[] { "", "x", "1" })
        {
            GeneralRows.Apply([new(35, [0], [text])]);
            Assert.Equal(text == "1" ? 1 : 0, ServerSave.CanSendDivineHistory);
        }
    }

    [Fact]
    public void FailingRowDoesNotStopTheOthers()
    {
        ExpectErrors("broken on purpose");
        GeneralRows.Others.TryGetValue(8, out var before);
        // The throwing handler must cost neither row 8 its own columns, 30 and 1, nor row 42 its
        // turn.
        GeneralRows.Others[8] = _ => throw new InvalidOperationException("broken on purpose");
        GeneralRows.Apply([new(8, [30, 1], []), new(42, [1], [])]);
        Assert.Equal((30, 1, 1), (SaveData.OnlineServerVersion, SaveData.OnlineMaintenance, ServerSave.ForcedDisplayFavoritesHelp));
        // The handlers are static, so the previous state has to come back, including having no
        // handler at all.
        if (before != null) GeneralRows.Others[8] = before;
        else GeneralRows.Others.Remove(8);
    }

    [Theory]
    [InlineData(0, "ja")]
    [InlineData(1, "en")]
    [InlineData(2, "")]
    [InlineData(5, "old")]
    public void TextFollowsTheLanguage(int language, string expected)
    {
        string message = "old";
        new GeneralRow(8, [], ["ja", "en", null]).TextOf(language, 1, text => message = text);
        // For language 5 there is no text, and "old" survives because the callback isn't run,
        // whereas the null for language 2 arrives as empty.
        Assert.Equal(expected, message);
    }

    [Fact]
    public void TagsNeedAVersion()
    {
        Assert.True(ServerSave.IsOnlineTagUse);
        // A version with one more part ranks higher, so the running one is now too low.
        ServerSave.OnlineTagEnableVersion = VK.ApplicationExtensions.Version + ".1";
        Assert.False(ServerSave.IsOnlineTagUse);
    }
}
