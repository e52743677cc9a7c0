/*
 * Plays stages and the tutorial in the whole headless game and compares what is left behind: the
 * save data, the rows the server has received and the texts on the screen. Solving brings the game
 * to a stage, and its preparing callback changes the save data before the stage selection opens.
 * Moves are then made by clicks, and NextBoard waits until TsumeMode.Current is another object and
 * its problem is set up. Whatever was read from the former mode or problem is out of date after
 * that.
 */
using System.Text.Json;
using Shogi.Game.Art.Board;
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Tsume;

/// <summary>A numbered stage from its tile to its result.</summary>
public class StagePlayTests : GameTest
{
    /// <summary>
    /// Read anew at each use because every board brings its own mode. The cast fails during the
    /// tutorial, which has another mode.
    /// </summary>
    private static StageMode Mode => (StageMode)TsumeMode.Current!;

    /// <summary>
    /// Stage 9 is failed, repeated and solved, then stage 10 is solved: three plays with two
    /// solved. Enter repeats the stage after a failure and goes on to the next one after a success.
    /// </summary>
    [Fact]
    public void EnterLeadsFromStageToStageAndEverythingIsCounted()
    {
        using var game = Solving.AtStages(static () =>
        {
            SaveData.SetStageClear(1, 8);
            StageSelectManager.CurrentTabIndex = 1;
            DailyMissionManager.dailyMissionDtos =
                [.. new[] { 4, 5, 6 }.Select(static type => new DailyMissionDto(type, 0, (DailyMissionDto.MissionType)type, 9, 0, 1))];
        });
        game.NextBoard(() => game.Press(Key.Enter));
        game.Fail();
        game.Wait(.3);
        Assert.False(game.Find<UiButton>("tsume.next").Enabled);
        // The rate at the result leaves out the play that has just ended. It is absent after the
        // first play and 0 % after the second, which knows only the failure; the history at the
        // end counts both plays and shows 50%.
        Assert.True(game.Shows(Localization.GetText("tsume.rate", "-")));
        game.NextBoard(() => game.Press(Key.Enter));
        game.Solve();
        // This stay at the result is what the server later receives as 2, cut to whole seconds;
        // the shorter stays before and after it arrive as 0.
        game.Wait(2.2);
        Assert.True(game.Shows(Localization.GetText("tsume.rate", "0 %")));
        game.Tap(60, 400);
        game.NextBoard(() => game.Press(Key.Enter));
        game.Solve();
        game.Tap("tsume.stages");
        game.WaitForScene(Scene.StageSelect);

        Assert.True(game.Find<StageNode>("stage.11").IsNext);
        Assert.True(game.Shows("ステージ100 到達率 0.000%"));
        Assert.Equal((0, 10, 2, 3, "1,9", 1),
            (Difficulty.Easy.Cleared(), Difficulty.Normal.Cleared(), SaveData.TsumeClearCount, SaveData.DailyTsumeBattleCount,
                SaveData.IncorrectStageHistory, SaveData.BeginnerInduction));
        // Two of the missions advance with the two solved stages, and the failed play adds
        // nothing.
        Assert.Equal([2, 2, 0], Enumerable.Range(1, 3).Select(SaveData.GetDailyMissionProgress));
        // A result of 0 means solved and 1 means failed.
        Assert.Equal(["1 9 1", "1 9 0", "1 10 0"], Server.History("InsertGameStage", "difficult", "number", "result"));
        Assert.Equal(["0", "2", "0"], Server.History("InsertTsumeShogiPlayingTime", "stay_result_time"));
        Assert.Empty(Server.History("InsertDailyTsume"));
        // Moves in a problem must not enter the statistics of games against the computer.
        Assert.Equal((0, 0), (Enumerable.Range(1, 15).Sum(SaveData.GetCpuKomaCount), Enum.GetValues<SaveData.HishaSuziType>().Sum(SaveData.GetCpuHishaSuziCount)));
        // Events that any start or screen produces are filtered out. What is left shows that stage
        // 10 is reported and stage 9 is not.
        Assert.Equal(["3te_10"], File.ReadLines(EventFile.Location).Select(static line => JsonDocument.Parse(line).RootElement.GetProperty("event").GetString())
            .Where(static name => name is not ("first_open" or "login" or "app_open" or "screen_view")));
        game.Tap("tsume.history");
        game.Wait(.3);
        Assert.True(game.Shows("正解率 50%"));
    }

    /// <summary>
    /// 2100 is the last stage of this set, so its next button stays disabled even after a success.
    /// Solving 2001 again raises the count of solved problems to 2 but leaves the progress at 2100.
    /// </summary>
    [Fact]
    public void AnEarlierStageLowersNothingAndTheLastHasNoNext()
    {
        using var game = Solving.AtStage(Difficulty.Easy, 2100);
        game.Solve();
        game.Wait(.3);
        Assert.False(game.Find<UiButton>("tsume.next").Enabled);
        game.Tap("tsume.stages");
        game.WaitForScene(Scene.StageSelect);
        game.NextBoard(() => game.Tap("stage.2001"));
        game.Solve();
        Assert.Equal((2100, 2), (Difficulty.Easy.Cleared(), SaveData.TsumeClearCount));
    }

    [Fact]
    public void ATakeBackIsPaidOnlyWhenItHappensAndNeverReachesBehindTheStart()
    {
        using var game = Solving.AtStage(Difficulty.Hard, 1, static () => (SaveData.Diamond, SaveData.HitHaveKey) = (12, 0));
        // Kept as text, so that the position after the take back can be compared with it.
        string start = Solving.Problem.gameProgram.kyokumen.Print();
        // Before the first move there is nothing to take back, and right after a move the reply is
        // still due. Both refusals must come without payment.
        Assert.Equal(PaidResult.Busy, Mode.Matta.UseDiamondButtonOnMatta());
        game.Play(Solving.Move(right: true), wait: false);
        Assert.Equal((PaidResult.Busy, 12), (Mode.Matta.UseDiamondButtonOnMatta(), SaveData.Diamond));

        game.WaitFor(() => Solving.Problem.WaitsForPerson);
        game.Tap("board.matta");
        game.Tap("matta.diamond");
        game.WaitFor(() => Solving.Problem.WaitsForPerson);
        // The take back costs 5 of the 12 diamonds and removes the move together with its reply.
        // The board is then at its start, where no further take back is offered.
        Assert.Equal((start, 7, false), (Solving.Problem.gameProgram.kyokumen.Print(), SaveData.Diamond, Solving.Problem.CanMatta));
        game.Solve();
        Assert.Equal(["0 6 1 1"], Server.History("InsertGameStage", "result", "play_count", "matta_count", "matta_count_day"));
    }

    [Fact]
    public void ABoughtAnswerFollowsTheDefenceAndStaysFree()
    {
        // Four diamonds are one short of the price, and the list of bought answers already holds
        // ten stages.
        using var game = Solving.AtStage(Difficulty.Normal, 57, static () => (SaveData.Diamond, SaveData.TsumeShowedAnswerStage) = (4, "0,1_0,2_0,3_0,4_0,5_0,6_0,7_0,8_0,9_0,10"));
        game.Tap("tsume.answer");
        game.Tap("tsume.answer.pay");
        Assert.Equal((4, false), (SaveData.Diamond, Solving.Problem.Answer.IsOpen));
        SaveData.Diamond = 9;
        // The dialog is closed and opened again so that it shows the new amount.
        game.TapEach("tsume.answer.cancel", "tsume.answer");
        Assert.Contains(Localization.GetText("1264", StageMode.AnswerPrice, 9), game.Texts());
        game.Tap("tsume.answer.pay");
        // The text holds one sign for each move still to come: 3 at first, and 1 after the hinted
        // move and its reply.
        for (int left = 3; left > 0; left -= 2)
        {
            game.WaitFor(() => Solving.Problem.HintTe is not null);
            Assert.Equal(left, Solving.Problem.Answer.Text.Count(static sign => sign is '▲' or '△'));
            game.Play(Solving.Problem.HintTe!.Value);
        }
        // The new entry 1,57 pushes out the oldest, 0,1, so the list stays at ten. The price was
        // paid once, 9 - 5 = 4.
        Assert.Equal((true, 4, "0,2_0,3_0,4_0,5_0,6_0,7_0,8_0,9_0,10_1,57"), (Solving.Problem.Solved, SaveData.Diamond, SaveData.TsumeShowedAnswerStage));
        Assert.Equal(["2 1 57"], Server.History("InsertDiamondUse", "type_id", "tsume_difficult", "tsume_number"));

        game.NextBoard(() => game.Tap("tsume.again"));
        // After a wrong move the answer is still free, as the stage is in the list, but there is
        // no mate to show and therefore no hint.
        game.Play(Solving.Move(right: false));
        game.Tap("tsume.answer");
        game.Wait(.4);
        Assert.Equal((true, null, 4), (game.Shows("詰みはありません"), Solving.Problem.HintTe, SaveData.Diamond));
        game.Fail();
        // The second play opened the answer as well, but found no mate there, and is recorded as
        // 0.
        Assert.Equal(["1", "0"], Server.History("InsertGameStage", "answer"));
    }

    [Fact]
    public void InEnglishTheAnswerNamesTheSquaresAsItsBoardDoes()
    {
        using var game = Solving.AtStage(Difficulty.Normal, 57, static () =>
        {
            (SaveData.Diamond, SaveData.LanguageKey) = (9, (int)Language.LANGUAGE.English);
            Language.SetLanguage();
        });
        game.Tap("tsume.answer");
        game.Tap("tsume.answer.pay");
        game.WaitFor(() => Solving.Problem.HintTe is not null);
        // The square is added after the Japanese move, with a letter for the rank, so 3一 becomes
        // 3a. A drop names its target only, a move on the board both squares. The spaces at the
        // end belong to the text.
        Assert.Equal("▲3一金打 3a  △1一玉 2a-1a  ▲1二銀打 1b  ", Solving.Problem.Answer.Text);
    }

    [Fact]
    public void AClipUnlocksTheAnswerOnlyAtItsEndAndCanBeSwitchedOff()
    {
        // 0 offers the clip and 1 withdraws it, as the end of this check shows.
        using var game = Solving.AtStage(Difficulty.Easy, 1, static () => ServerSave.IsOnTsumeShogiHintByVideo = 0);
        game.Tap("tsume.answer");
        game.Tap("tsume.answer.video");
        game.Wait(1);
        // The clip is broken off after a second and must not unlock anything. The second clip runs
        // to its end, which is why the later wait has a longer limit and the server receives one
        // row, not two.
        AdReward.Instance.Stop();
        game.Wait(1);
        Assert.False(Mode.IsAnswerFree);
        game.Tap("tsume.answer");
        game.Tap("tsume.answer.video");
        game.WaitFor(() => Solving.Problem.HintTe is not null, 40);
        Assert.Equal(["9"], Server.History("InsertVideo", "type_id"));
        game.Tap("tsume.answer.close");
        Assert.Null(Solving.Problem.HintTe);

        game.Solve();
        ServerSave.IsOnTsumeShogiHintByVideo = 1;
        game.NextBoard(() => game.Tap("tsume.next"));
        game.Tap("tsume.answer");
        game.Wait(.3);
        Assert.Equal((true, false), (game.Shows("tsume.answer.pay"), game.Shows("tsume.answer.video")));
    }

    [Fact]
    public void ANextStageThatCannotBeReadChangesNothingAndABadPositionLeadsToTheTitle()
    {
        ExpectErrors("Failed to load Addressable: 1Te_2", "読み込み時エラー0,1001", "1001ステージ読み込み失敗");
        using var game = Solving.AtStage(Difficulty.Easy, 1000);
        // Made only after stage 1000 has been read from the real files. The copy starts without
        // any block, so stage 1001, the first record of 1Te_2, can't be found.
        using var problems = new DamagedProblems();
        game.Solve();
        game.Tap("tsume.next");
        game.Wait(.6);
        Assert.True(game.Shows("tsume.unreadable"));
        problems.Write("1Te_2", "no comma");
        game.Tap("tsume.next");
        // The copy has no block 1Te_1 either, so repeating stage 1000 must manage without reading
        // it from there.
        game.NextBoard(() => game.Tap("tsume.again"));
        game.Solve();
        Assert.Equal((1000, 1000), (Mode.Played.StageNumber, Difficulty.Easy.Cleared()));

        // This record has its comma and can be split, but its position has two ranks instead of
        // nine. The failure therefore comes later, and the way out is the title.
        problems.Write("1Te_2", "1,9/9 b -");
        game.Tap("tsume.next");
        game.WaitForScene(Scene.Title);
        Assert.Null(GameMoveController.Instance);
    }

    [Fact]
    public void TheTutorialIsOfferedOnceLeadsByTheHandAndKeepsNothing()
    {
        // Started directly, because Solving.AtStages marks the tutorial as seen and it would not
        // be offered.
        using var game = Start(KnownPlayer());
        // The player's own marks are set to other values than the tutorial uses. It must show dots
        // all the same and leave these settings as they are.
        var setting = ShogiSingleton.instance.gameSetting;
        (setting.goAbleMark, setting.movesMark) = (2, false);
        game.Tap("title.tsume");
        game.NextBoard(() => game.Tap("common.yes"));
        var problem = Solving.Problem;
        // While a page is open the board takes no clicks, so nothing gets selected.
        game.Tap("hand.G");
        Assert.Null(problem.selectNode);
        Assert.Equal(["222", "223", "224", "225"], game.Read());

        // Only one move is allowed, and it is not the silver's, so this click selects nothing.
        game.Touch(problem.handPanels[0][(int)KOMAINF.GI]);
        Assert.Equal((null, 1, ReachStyle.Dots), (problem.selectNode, problem.lastTeNum, problem.ReachMarks));
        Assert.Equal((2, false), (setting.goAbleMark, setting.movesMark));
        game.Play(problem.lastTeBuf[0], wait: false);
        game.Wait(3);
        // The replayed 104 moves and the player's own make 105. The reply waits until page 226 has
        // been read, which is why the move is played without waiting for it.
        Assert.Equal(105, problem.log.Count);
        Assert.Equal(["226"], game.Read());
        Assert.Equal(["227", "228"], game.Read());
        game.Play(Assert.Single(problem.lastTeBuf.ToArray()));
        Assert.True(problem.Solved);
        Assert.Equal(["229", "230", "231"], game.Read());
        game.WaitForScene(Scene.StageSelect);
        Assert.Equal((0, 0, 0), (SaveData.TsumeClearCount, SaveData.DailyTsumeBattleCount, SaveData.BeginnerInduction));
        Assert.Empty(Server.History("InsertGameStage"));
        Assert.EndsWith("@2,1", SaveData.FavoritesHelpActionsData, StringComparison.Ordinal);

        game.Tap("common.close");
        game.Wait(.6);
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Title);
        game.Tap("title.tsume");
        game.WaitForScene(Scene.StageSelect);
    }

    [Fact]
    public void ADeveloperSetsTheProgressAndStepsThroughStagesAndTheRecord()
    {
        using var game = Solving.AtStages(static () => Developer.DebugMode = true);
        game.Tap(game.Find<UiTextField>());
        game.Type("-7");
        game.Tap("developer.progress");
        game.Wait(1);
        // Whatever has been saved, the first stage is open.
        game.NextBoard(() => game.Tap("stage.1"));
        // Two steps forward and one back lead from stage 1 to 3 and then to 2.
        game.NextBoard(() => game.Tap("Icon.Fast"));
        game.NextBoard(() => game.Tap("Icon.Fast"));
        game.NextBoard(() => game.Tap("Icon.FastPrev"));
        Assert.Equal(2, Mode.Played.StageNumber);

        game.NextBoard(TutorialMode.Start);
        game.Read();
        game.WaitFor(() => Solving.Problem.WaitsForPerson);
        // The steps go back into the replayed record and forward again, even past move 104, where
        // the player's part begins.
        foreach (var (forward, moves) in ((bool, int)[])[(false, 103), (false, 102), (true, 103), (true, 104), (true, 105), (false, 104)])
        {
            game.Tap(forward ? "developer.next" : "developer.back");
            game.Wait(.5);
            Assert.Equal(moves, Solving.Problem.log.Count);
        }
    }

    [Fact]
    public void TheInvitationToTheHelpComesOnceAndOnlyOnTheDirectWayToTheTitle()
    {
        using var game = Start(KnownPlayer());
        foreach (var (way, invited) in ((string, bool)[])[(Scene.StageSelect, false), (Scene.NormalTikyokuSetup, true), (Scene.NormalTikyokuSetup, false)])
        {
            // The flag is raised before each round, so the last round stays without an invitation
            // because one has been shown, not because the flag is down.
            TutorialInductionDialog.isShow = true;
            foreach (string scene in (string[])[way, Scene.Title])
            {
                SceneChanger.SceneChangeStart(scene);
                game.WaitForScene(scene);
            }
            game.Wait(.5);
            Assert.Equal(invited, game.Shows("tsume.induction"));
        }
    }
}
