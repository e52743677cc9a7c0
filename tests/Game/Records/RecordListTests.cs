/*
 * Checks the list of records kept on the device, its slots, details, exports and log. Open starts
 * a game, lets the test fill the save data and only then enters the list from the title, so the
 * list finds the slots as the test left them. Tests then tap by name or by a record's title and
 * compare the shown texts with SaveData.
 */
using Shogi.Game.Openings;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using static Shogi.Game.Records.KifuPlaySetUpManager;

namespace Shogi.Game.Tests.Records;

public class RecordListTests : GameTest
{
    /// <summary>
    /// Runs fill after Start, since the slots and counts belong to the started game, and before the
    /// tap that opens the list. The caller disposes of the game.
    /// </summary>
    private static Headless Open(Action fill)
    {
        var game = Start(KnownPlayer());
        SaveData.UserName = "あおい";
        fill();
        game.Tap("title.replay");
        game.WaitForScene(Scene.KifuplaySetUp);
        return game;
    }

    [Fact]
    public void ADamagedSlotKeepsItsPlaceAndCanBeDeleted()
    {
        using var game = Open(static () =>
        {
            // The second slot is then overwritten with JSON that breaks off, so it cannot be read
            // but still counts in 3/10.
            SampleGames.Save("a", "b", "c");
            SaveData.UserKifuRecord(2, "{");
        });
        Assert.True(game.Shows("3/10") && game.Shows("c"));
        game.Tap("records.damaged");
        Assert.False(game.Find<UiButton>("records.replay").Enabled || game.Find<UiButton>("records.export").Enabled);
        game.Tap("records.delete");
        game.Tap("records.delete.yes");
        game.Wait(.6);
        // Nothing is chosen now, so nothing can be renamed or replayed by mistake.
        Assert.False(game.Shows("records.rename") || game.Find<UiButton>("records.replay").Enabled);
        game.Tap("c");
        game.Tap("records.rename");
        game.Type("d");
        game.Press(Key.Enter);
        game.Wait(.6);
        Assert.True(game.Shows("2/10") && game.Shows("a") && game.Shows("d"));
        // Deleting slot 2 moves c up from slot 3, and the new name goes with it. Slot 3 must be
        // empty, or the game would be there twice.
        Assert.Equal("", SaveData.UserKifuLoad(3));
    }

    [Fact]
    public void OnlyTheChosenGameIsPlayedThrough()
    {
        using var game = Open(static () =>
        {
            SampleGames.Save("a");
            // The slot itself is readable, but its pawn jumps two squares. This shows only when
            // the moves are played through, which choosing the game does.
            KifuLocalUserDataManager.KifuSave(SampleGames.Slot("7775FU"), "against the rules");
        });
        game.Tap("against the rules");
        Assert.True(game.Shows("records.damaged") && game.Find<UiButton>("records.delete").Enabled);
        Assert.False(game.Find<UiButton>("records.replay").Enabled || game.Find<UiButton>("records.export").Enabled);
    }

    [Fact]
    public void TheKeyboardWalksDownAHundredSlots()
    {
        using var game = Open(static () =>
        {
            // Ten slots are there from the start, so 90 more make the hundred.
            SaveData.KifuExtention = 90;
            SampleGames.Save([.. Enumerable.Range(1, 100).Select(static slot => $"game {slot}")]);
        });
        // The bound of 120 ends the loop if the focus does not reach the last slot.
        for (int presses = 0; presses < 120 && game.App.Input.Focus?.Name != "slot100"; presses++) game.Press(Key.Tab);
        game.Press(Key.Enter);
        game.Wait(.4);
        Assert.True(game.Shows("records.delete"));
        for (int presses = 0; presses < 5; presses++) game.Press(Key.Tab);
        game.Press(Key.Enter);
        game.WaitForScene(Scene.KifuPlay);
        Assert.True(game.Shows("ID : 100"));
        game.Press(Key.Escape);
        game.WaitForScene(Scene.KifuplaySetUp);
        // The way back must find the slot again, scrolled into view and still chosen.
        Assert.True(game.Shows("game 100") && game.Shows("records.delete"));
    }

    /// <summary>
    /// The result is told from the user's side: 0 won, 1 lost, 2 drawn. In the second row the user
    /// sat second and lost, so the first player, the computer, is named; its level 99 is shown as
    /// 15.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3, "あおい（先手）の勝ち")]
    [InlineData(1, 1, 99, "レベル15（先手）の勝ち")]
    [InlineData(2, 0, -1, "引き分け")]
    public void TheDetailsNameTheWinnerAndSixOpenings(int result, int order, int level, string words)
    {
        var openings = SenkeiData.All[..8];
        // 3725 seconds are one hour, two minutes and five seconds. Eight openings are given, and
        // the sixth is the last with a place in the details.
        using var game = Open(() => KifuLocalUserDataManager.KifuSave(
            SampleGames.Slot() with { result = result, order = order, level = level, time = 3725, senkeiUsedIDList = [.. openings.Select(static each => each.Id)] }, "a"));
        game.Tap("records.detail");
        game.Wait(.4);
        Assert.Subset(game.Texts().ToHashSet(), new HashSet<string> { words, "01:02:05", "5手", "2026/12/24 21:03:44" });
        Assert.False(game.Shows(openings[6].Name(0)));
        game.Tap(openings[5].Name(0));
        Assert.True(game.Find<SenkeiBoardDialog>().IsOpen);
    }

    [Fact]
    public void AnExportThatFailsSaysSo()
    {
        using var game = Open(static () => SampleGames.Save("a"));
        // A file with the folder's name keeps the KIF folder from being made. The CSA export does
        // not need it and must still work.
        File.WriteAllText(Path.Join(game.DataFolder, "KIF"), "in the folder's way");
        game.Tap("records.export");
        game.Wait(.4);
        game.Tap("export.kif.file");
        game.Wait(.4);
        Assert.True(game.Shows("export.failed") && !game.Shows("export.done"));
        game.Tap("export.csa.file");
        game.Wait(.6);
        Assert.True(game.Shows("export.done"));
        game.Tap("export.folder");
        Assert.True(File.Exists(Path.Join(Assert.Single(game.Opened).LocalPath, "Kifu0.csa")));
    }

    [Fact]
    public void TheLastSlotsAreBoughtOnce()
    {
        using var game = Open(static () => (SaveData.KifuExtention, SaveData.Diamond) = (80, 60));
        game.Tap("records.extend");
        game.Tap("records.extend.yes");
        game.Wait(.6);
        Assert.True(game.Shows("0/100") && game.Shows("records.none"));
        // 25 of the 60 diamonds are spent. The 35 left would pay again, so the button is off
        // because 100 slots are the most.
        Assert.Equal((35, false), (SaveData.Diamond, game.Find<UiButton>("records.extend").Enabled));
    }

    [Fact]
    public void TheLogShowsItsLastGamesOldestFirst()
    {
        using var game = Open(static () =>
        {
            for (int day = 1; day <= 12; day++) TaikyokuLogManager.SetKyokumenLogData(new(new DateTime(2024, 5, day), PlayerType.Player, 1, TaikyokuLogData.DRAW));
        });
        game.Tap("log.title");
        game.Wait(.4);
        // Twelve games are logged and the first date shown is the third, so the last ten are
        // listed. A row has four texts, after which the next date follows.
        Assert.Equal(["2024/05/03", "プレイヤー", "後手", "引", "2024/05/04"], game.Texts().SkipWhile(static text => !text.StartsWith('2')).Take(5));
    }

    [Fact]
    public void ActivitiesAreCountedInTheirOrder()
    {
        using var game = Open(static () => SampleGames.Save("a", "b", "c"));
        AddActivitiesData(ActionType.Emptiness, TabType.Online, 0);
        game.Tap("records.replay");
        SampleGames.Save("d");
        AddActivitiesData(ActionType.PlayKifu);
        // PlayKifu happens twice, by the button and by hand, and makes one entry with the count 2.
        // Its 3 stays although a fourth game is saved in between. Emptiness was added earlier but
        // stands after it.
        Assert.EndsWith("@0,0,1,3_1,0,2,3_2,1,1,0", SaveData.KifuSetUpActivitiesData);
        ExpectErrors("不正");
        SaveData.KifuSetUpActivitiesData = "then@0,x";
        AddActivitiesData(ActionType.PlayKifu);
        // A text that cannot be read is reported as an error and left as it was, with nothing
        // added.
        Assert.Equal("then@0,x", SaveData.KifuSetUpActivitiesData);
    }
}
