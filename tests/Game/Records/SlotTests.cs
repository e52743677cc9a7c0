/*
 * Checks the saved records behind KifuLocalUserDataManager: their slots, the price of more slots,
 * what a damaged text still yields, and the exports made from a record. Tests fill slots through
 * SampleGames.Save or KifuSave, or write raw text with SaveData.UserKifuRecord, and read them back
 * with KifuLoad, KifuListed or Titles. Exports start from a slot turned into KifuData.
 */
using System.Text;
using Shogi.Game.Economy;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.LocalGame;
using static Shogi.Game.Records.KifuLocalUserDataManager;

namespace Shogi.Game.Tests.Records;

public class SlotTests : GameTest
{
    private static string Titles => string.Join(' ', FilledSlots.Select(static slot => $"{slot}{KifuLoad(slot)?.title}"));

    [Fact]
    public void RecordsMoveDownAndAreRenamedWhereTheyAreNow()
    {
        using var game = Start(KnownPlayer());
        SampleGames.Save("a", "b", "c", "d");
        Delete(2);
        Rename(2, "x");
        Rename(1, "");
        Rename(4, "gone");
        // Deleting slot 2 moves c and d down, so x goes to the record that was c, which keeps its
        // id 3. An empty title and an empty slot change nothing.
        Assert.Equal(("1a 2x 3d", 3), (Titles, KifuLoad(2)!.id));
        SampleGames.Save("e");
        Assert.Equal("1a 2x 3d 4e", Titles);
    }

    [Fact]
    public void MoreSlotsCostDiamondsUpToAHundred()
    {
        using var game = Start(KnownPlayer());
        var changes = new List<BalanceChange>();
        Balances.Changed += changes.Add;
        SampleGames.Save([.. "abcdefghij".Select(static letter => letter.ToString())]);
        SaveData.Diamond = 24;
        // Ten records fill the ten slots, and 24 diamonds are one short of the price, so neither
        // call may succeed.
        Assert.False(Extend() || KifuSave(SampleGames.Slot(), "k"));
        SaveData.Diamond = 1000;
        Assert.True(Extend() && KifuSave(SampleGames.Slot(), "k"));
        Assert.Equal(new BalanceChange(ItemType.Diamond, -25, 975, new Reason(3, SlotsUsed: 10, Slots: 20)), Assert.Single(changes));
        for (int i = 0; i < 12; i++) Extend();
        // Of these twelve calls eight succeed, from 20 slots to 100; with the first one that makes
        // nine payments of 25.
        Assert.Equal((100, 1000 - 9 * 25), (SaveData.UserKifuMax, SaveData.Diamond));
    }

    [Theory]
    [InlineData("""{"kifu":"7776FU","string01":"ok","later":[1]}""", true)]
    [InlineData("""{"kifu":"5958PROMOTED","senkeiUsedIDList":null,"level":99,"teai":99}""", true)]
    [InlineData("""{"kifu":"7776FU""", false)]
    [InlineData("null", false)]
    [InlineData("""{"kifu":null}""", false)]
    [InlineData("""{"kifu":""}""", false)]
    [InlineData("""{"kifu":"7776FU3"}""", false)]
    [InlineData("""{"kifu":"7x76FU"}""", false)]
    [InlineData("""{"kifu":"7776XX"}""", false)]
    [InlineData("""{"kifu":"7776FU3334XX"}""", false)]
    [InlineData("""{"kifu":"7775FU"}""", false, true)]
    public void ADamagedSlotHoldsNoRecord(string text, bool readable, bool listed = false)
    {
        using var game = Start(KnownPlayer());
        SaveData.UserKifuRecord(1, text);
        // Listing asks for less than loading: 7775FU is well formed but moves a pawn two squares,
        // so it is listed and not loaded.
        Assert.Equal((readable, readable || listed), (KifuLoad(1) is not null, KifuListed(1) is not null));
    }

    [Fact]
    public void AGameBetweenTwoIsSavedAsTheUserSawItEnd()
    {
        using var game = LocalTable.Start(static profile => profile.SetInt("cpuLevel", -1));
        var table = game.Begin();
        game.Wait(2.5);
        foreach (var (from, to) in ((string, string)[])[("77", "76"), ("33", "34")])
        {
            game.Move(from, to);
            game.Wait(.6);
        }
        table.Resignation();
        game.Tap("play.save");
        game.Type("父と");
        game.Tap("record.save.ok");
        // A raw string cannot begin with a quote mark of its own, so the second half starts with a
        // space that TrimStart takes off before the halves are joined. The \1 demands that
        // insertDate repeats insertDatetime.
        Assert.Matches(
            """^{"id":1,"generateId":".*","kifu":"7776FU3334FU","level":-1,"result":1,"playType":1,"time":\d+,"count":2,"order":0,"unique":1,"outeCount":0,"appVer":"5.9.0","int01":0,"""
            + """ "int02":0,"int03":0,"string01":"父と","string02":"","string03":"","insertDatetime":"(.+)","insertDate":"\1","senkeiUsedIDList":\[.*\],"teai":0}$""".TrimStart(),
            SaveData.UserKifuLoad(1));
    }

    /// <summary>
    /// A null owner means a local export, where a user without a name is Player1 and level -1 makes
    /// the other a Guest. Otherwise it is online: the title names the opponent, and an empty owner
    /// gives way to the user's name.
    /// </summary>
    [Theory]
    [InlineData("", 3, 1, null, "N+CPU Level3\r\nN-Player1")]
    [InlineData("あおい", -1, 0, null, "N+あおい\r\nN-Guest")]
    [InlineData("あおい", 9, 0, "", "N+あおい\r\nN-title")]
    [InlineData("あおい", 9, 1, "other", "N+title\r\nN-other")]
    public void AnExportNamesThePlayersOfItsRecord(string user, int level, int order, string? onlineOwner, string names)
    {
        using var game = Start(KnownPlayer());
        SaveData.UserName = user;
        var record = (SampleGames.Slot() with { level = level, order = order, string01 = "title" }).ToKifuData()!;
        record.player1Name = onlineOwner ?? "";
        (onlineOwner is null ? KifuExport.OfLocal(record) : KifuExport.OfOnline(record)).ClipBoardCsaExport();
        Assert.StartsWith($"V2.2\r\n{names}\r\n", game.Clipboard);
    }

    [Fact]
    public void AnExportIsANewFileInShiftJis()
    {
        using var game = Start(KnownPlayer());
        SaveData.UserName = "们あ";
        var export = KifuExport.OfLocal(SampleGames.Slot().ToKifuData()!);
        string first = export.ExportKif()!;
        File.WriteAllText(first, "mine");
        string second = export.ExportKif()!;
        Assert.Equal((Path.Join(game.DataFolder, "KIF", "Kifu1.kif"), "mine"), (second, File.ReadAllText(first)));
        // Code page 932 has no 们, so the file holds a question mark there; it also ends with one
        // more line break than the text.
        Assert.Equal(export.GetKifTextToKifuData().Replace('们', '?') + "\n", CodePagesEncodingProvider.Instance.GetEncoding(932)!.GetString(File.ReadAllBytes(second)));
    }
}
