/*
 * Plays whole games against fake computer players through LocalTable and checks what an ending
 * leaves behind: reports sent to the server, counters in SaveData, the game log and the event
 * file. Sit writes the choices into the preferences, starts the stage and begins a game; the test
 * then mates, resigns or breaks off, and Told and LevelEvents read back what was reported. Much of
 * this state is static, so a test sets what it needs before it acts. The later tests cover
 * handicaps and the reading of stored log entries.
 */
using Shogi.Game.Board;
using Shogi.Game.LocalGame;
using Shogi.Game.Missions;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.LocalGame;

/// <summary>The books at the end of a game, and what becomes of one that doesn't end.</summary>
public sealed class EndingTests : GameTest
{
    public EndingTests()
    {
        // One mission counts games played and the other games won, so a single win must move both.
        // The list is static and is set anew for each test case, because xUnit constructs the
        // class for each one.
        DailyMissionManager.dailyMissionDtos = [new(1, 0, DailyMissionDto.MissionType.PlayCPU, 5, 0, 1), new(2, 0, DailyMissionDto.MissionType.ClearCPU, 5, 0, 1)];
    }

    /// <summary>
    /// Lists the kifu reports before the game reports, whatever order they were sent in. "kifu 1 3"
    /// is a play count of 1 at level 3; "game 3 0 0" is level, result and finish type.
    /// </summary>
    private string[] Told() =>
    [
        .. Server.History("InsertKifu2", "play_count", "level").Select(static report => "kifu " + report),
        .. Server.History("InsertGameNormal2", "level", "result", "finish_type").Select(static report => "game " + report),
    ];

    /// <summary>
    /// Splitting at the quotes puts quoted text at the odd places, so index 7 is the fourth quoted
    /// string of a line. A line with fewer than seven quotes would throw.
    /// </summary>
    private static string[] LevelEvents() =>
        [.. File.ReadLines(Game.Backend.EventFile.Location).Select(static line => line.Split('"')[7]).Where(static name => name.Contains("_cpu_", StringComparison.Ordinal))];

    /// <summary>
    /// The choices go into the preferences before the game starts, and prepare runs last so that it
    /// can override them. The caller has to dispose the stage.
    /// </summary>
    private static (Headless Stage, GameController Game) Sit(int level, int side = 0, Action<IPreferences>? prepare = null)
    {
        var stage = LocalTable.Start(preferences =>
        {
            preferences.SetInt("cpuLevel", level);
            preferences.SetInt("senteType", side);
            prepare?.Invoke(preferences);
        });
        return (stage, stage.Begin());
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "1_1_5")]
    public void TheComputersMatesGoIntoTheRecordOnlyWhenTheyAreCollected(bool collect, string mates)
    {
        var (stage, game) = Sit(3);
        using var _ = stage;
        stage.Wait(2.5);
        // The flag is set before the position is laid out and the move is played, so it already
        // holds when the computer's turn comes.
        if (collect) game.UseCollectionCheckmate = true;
        // After any idle move a gold from the hand mates.
        game.ShowPosition(SfenUtil.Sfen2Kyokumen("4k4/9/9/9/9/9/P3p4/9/4K4 b g 1", out int side), side);
        stage.Move("97", "96");
        // Turn 2 means that both the idle pawn move and the computer's answer have been played.
        stage.WaitFor(() => game.gameTurn == 2);
        stage.Wait(1);
        game.Resignation();
        stage.WaitFor(() => game.Finished is not null);
        Assert.Equal(mates, game.Finished!.Checkmate);
    }

    [Fact]
    public void AWinIsTheLastThingThatIsCounted()
    {
        var (stage, game) = Sit(3);
        using var _ = stage;
        game.HintMarkSet(game.lastTeBuf[0]);
        // A wait of only .2 seconds leaves the closing animation running, which the check of
        // waitAnime below relies on.
        stage.Mate(.2);
        Assert.Null(game.HintTe);
        // Leaving the app while the last check is shown doesn't lose the game.
        Assert.True(game.waitAnime);
        stage.App.Pause();
        Assert.Equal("", SaveData.GamePause);
        // The result is 0 for this win; the resignations in the next test give 1.
        Assert.Equal(["kifu 1 3", "game 3 0 0"], Told());
        Assert.Equal(1, SaveData.AppRateCount);
        Assert.Equal((1, 1), (SaveData.GetDailyMissionProgress(1), SaveData.GetDailyMissionProgress(2)));
        stage.Wait(5);
        // Five seconds later there are still two reports and the counters stand at one, so the end
        // of the animation books nothing a second time.
        Assert.Equal((2, 1, 1, 1), (Told().Length, SaveData.CpuWinConsective, SaveData.CpuBestWinConsective, SaveData.TotalCpuCount));
        Assert.Equal("1戦　1勝0敗", GameController.RecordText(3));
        Assert.Equal("0戦　0勝0敗", GameController.RecordText(4));
        // A second end is refused with null. The events are read after it, so they also show that
        // it added none.
        Assert.Null(game.GameEnd(new(EndReason.Resignation, 0)));
        Assert.Equal(["play_cpu_3", "win_cpu_3"], LevelEvents());
    }

    /// <summary>Each row: the level, the person's side, what is told besides the counts and the game's entry in the log.</summary>
    [Theory]
    [InlineData(3, 0, "game 3 1 1", ",3,0,1_")]
    [InlineData(3, 1, "kifu 1 3,game 3 1 1", ",3,1,1_")]
    [InlineData(-1, 1, "game -1 1 1", ",-1,0,1_")]
    public void AResignationIsALossAndBetweenTwoPersonsNothingMore(int level, int side, string told, string entry)
    {
        var (stage, game) = Sit(level, side);
        using var _ = stage;
        // A streak of 2 tells the two outcomes apart: a loss to the computer sets it to 0, while a
        // game between two persons leaves it at 2.
        SaveData.CpuWinConsective = 2;
        stage.Wait(2.5);
        // When the person sits at side 1 the computer opens, and resigning has to wait for its
        // move. That one move is why the second row has a kifu report and the first, resigned on
        // an empty log, has none.
        stage.WaitFor(() => game.CanResign);
        game.HintMarkSet(game.lastTeBuf[0]);
        game.Resignation();
        Assert.Null(game.HintTe);
        Assert.Equal(told.Split(','), Told());
        stage.Step();
        Assert.Equal(level < 0 ? [] : ["play_cpu_3"], LevelEvents());
        Assert.Equal(1, SaveData.AppRateCount);
        Assert.Equal(level >= 0, Game.Tsume.TutorialInductionDialog.isShow);
        Assert.EndsWith(entry, TaikyokuLogManager.LogData, StringComparison.Ordinal);
        Assert.Equal(level < 0 ? 2 : 0, SaveData.CpuWinConsective);
        // A game resigned before any move leaves no finished record, so Finished stays null.
        Assert.Equal(game.log.Count > 0, game.Finished is not null);
    }

    [Fact]
    public void TheKeysReachOnlyWhatTheLoweredResultLeavesToBeSeen()
    {
        var (stage, game) = Sit(3);
        using var _ = stage;
        stage.Wait(2.5);
        game.Resignation();
        stage.Wait(1);
        stage.Press(Key.Escape);
        // Escape lowers the result, and the tabbing may start only when its height has come down
        // to 0.
        stage.WaitFor(() => game.resultDialogHeight == 0);
        for (int i = 0; i < 12; i++)
        {
            stage.Press(Key.Tab);
            // The middle of the focused control must lie within the canvas height, so focus on a
            // control that has slid out of view fails here.
            Assert.InRange(stage.App.Input.Focus!.CanvasBox.MidY, 0, App.CanvasHeight);
        }
    }

    [Fact]
    public void AnInterruptedGameIsLostAtTheNextStart()
    {
        // Both starts share this one object; it carries the pending loss from the first run to the
        // second.
        var preferences = new MemoryPreferences();
        preferences.SetInt("LanguageKeySave", 0);
        using (var stage = Start(preferences))
        {
            // Start is the one of GameTest here, not of LocalTable, so the fake players have to be
            // put in by hand.
            GameMoveController.UsualPlayers = new Board.FakePlayers();
            SaveData.cpuLevelOriginal = 7;
            stage.Begin();
            stage.Wait(3);
            stage.App.Pause();
            // Pausing stores the game as a ready log entry: level 7, side 0, result 1 for a loss.
            // Resuming empties it again.
            Assert.EndsWith(",7,0,1_", SaveData.GamePause, StringComparison.Ordinal);
            stage.App.Resume();
            Assert.Equal("", SaveData.GamePause);
            stage.Quit();
            // Quitting alone adds nothing to the log. The next start turns the pending entry into
            // a logged loss and clears GamePause.
            Assert.Empty(TaikyokuLogManager.GetKyokumenLogData());
        }
        Forget();
        using var next = Start(preferences);
        var entry = Assert.Single(TaikyokuLogManager.GetKyokumenLogData());
        Assert.Equal((PlayerType.Cpu7, TaikyokuLogData.LOSE, ""), (entry.playerType, entry.result, SaveData.GamePause));
    }

    /// <summary>In each handicap: who begins, from where, and what the sides are called.</summary>
    [Fact]
    public void HandicapsAndSides()
    {
        using var stage = LocalTable.Start();
        SaveData.cpuLevelOriginal = 3;
        // The upper bound is included, because TeaiNameMaxCount is itself a handicap that can be
        // played.
        for (int teai = 0; teai <= Kyokumen.TeaiNameMaxCount; teai++)
        {
            for (int side = 0; side < 2; side++)
            {
                (SaveData.TeaiSetting, SaveData.senteTypeOriginal) = (teai, side);
                var game = stage.Begin();
                var expected = new GameProgram(teai).kyokumen;
                Assert.True(expected.Board.Zip(game.gameProgram.kyokumen.Board).All(static row => row.First.SequenceEqual(row.Second)));
                // Side 0 moves first in every handicap, so the person is to move only at side 0,
                // and the board is turned only at side 1.
                Assert.Equal((teai, side, side == 1, side == 0), (game.Teai, game.PersonSide, game.IsTurned, game.IsPersonToMove));
                Assert.Equal(teai == 0 ? side == 0 ? "先手" : "後手" : side == 0 ? "上手" : "下手", game.SideName(game.PersonSide));
                stage.Wait(4);
                // At side 1 the computer has made its opening move and waits, which gives one
                // entry; at side 0 nothing has moved. The count therefore equals the side.
                Assert.Equal(side, game.log.Count);
            }
        }
        // Screens after the game start from an even board again.
        stage.App.Scenes.Load(Scene.NormalTikyokuSetup);
        Assert.Equal((false, 0), (Kyokumen.IsNormalGame, Kyokumen.TeaiConfig));
    }

    [Fact]
    public void TheLogKeepsOldEntriesAndLeavesOutWhatIsNone()
    {
        using var stage = LocalTable.Start();
        // The two strings number players differently: an old 0 is read as -1, a 0 in LogData stays
        // 0, and 5 is 5 in the old one. Old entries come first, and those whose first field is no
        // date are dropped.
        TaikyokuLogManager.LogDataOld = "2020/01/02 3:04:05,0,0,0_2020/01/02 03:04:05,5,1,-1_1,2,3_";
        TaikyokuLogManager.LogData = "2024/05/01 21:03:44,0,0,1_nonsense,1,1,1_";
        Assert.Equal(
            [(-1, 0), (5, -1), (0, 1)], TaikyokuLogManager.GetKyokumenLogData().Select(static game => ((int)game.playerType, game.result)));
        TaikyokuLogManager.SetKyokumenLogData(new TaikyokuLogData(new DateTime(2024, 5, 2, 1, 2, 3), PlayerType.Cpu3, 0, TaikyokuLogData.WIN));
        Assert.EndsWith("_2024/05/02 01:02:03,3,0,0_", TaikyokuLogManager.LogData, StringComparison.Ordinal);
        SaveData.TakeoverRecordGameRecord(3, """{"level":3,"win":4,"lose":1,"draw":0,"rate":0}""");
        Assert.Equal(new RecordDataJson(3, 5, 1), RecordManager.BoardWrite()[3]);
    }
}
