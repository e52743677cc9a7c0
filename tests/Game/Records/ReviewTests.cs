/*
 * Checks the replay of saved records and the review of played games: stepping, the graph, playing
 * on from a position, saving and the way back. Replay puts a record in slot 1 and opens it from
 * there; Review opens one that lies in no slot. Both return the stage, which the caller disposes
 * of, and the screen's game. That game belongs to its screen, so a test that changes the scene
 * must find the new one before it reads the turn or the record.
 */
using Shogi.Game.AI;
using Shogi.Game.Board;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Game.Tests.LocalGame;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Records;

public class ReviewTests : GameTest
{
    /// <summary>The first player gives a bishop away with the third move.</summary>
    private const string Blunder = "7776FU3334FU8833UM2233KA2726FU8384FU";

    /// <summary>
    /// The record must be saved before KifuPlayGo, which takes the number of a slot.
    /// </summary>
    private static (Headless Stage, KifuPlay Game) Replay(KifuLocalUserData record)
    {
        var stage = LocalTable.Start();
        KifuLocalUserDataManager.KifuSave(record, "a");
        KifuPlaySetUpManager.KifuPlayGo(1);
        stage.WaitForScene(Scene.KifuPlay);
        return (stage, stage.Find<KifuPlayScreen>().Game);
    }

    /// <summary>
    /// Fake players with the value 500 stand in for the opponent. As the record is in no slot, it
    /// can still be saved from the review.
    /// </summary>
    private static (Headless Stage, KansouGameController Game) Review(KifuLocalUserData record)
    {
        var stage = LocalTable.Start(static profile => profile.SetInt("BGConfSave", -1), new FakePlayers { Value = 500 });
        KansouGameController.Open(record.ToKifuData()!);
        stage.WaitForScene(Scene.KansouGame);
        return (stage, stage.Find<KansouGameScreen>().Game);
    }

    [Fact]
    public void AReviewKeepsAllFormationsThatOneMoveBuilt()
    {
        string[] castle = ["7776FU", "6766FU", "7968GI", "6877GI", "4958KI", "5867KI", "6978KI", "8879KA", "7968KA", "5969OU", "6979OU", "7988OU"];
        // The other side's rook goes to and fro between the castle's moves, so the first player
        // can make all twelve while the sides still take turns.
        var (stage, game) = Review(SampleGames.Slot(string.Concat(castle.Select(static (move, i) => move + (i % 2 == 0 ? "8272HI" : "7282HI")))));
        using var _ = stage;
        game.UserKifuConfirmButton("castle");
        // Both formations must be listed, not only the first that is found.
        Assert.Equal([201, 204], KifuLocalUserData.FromJson(SaveData.UserKifuLoad(1))!.senkeiUsedIDList);
    }

    [Fact]
    public void EveryWayOfSteppingLeadsWhereItSays()
    {
        var (stage, game) = Replay(SampleGames.Slot(SampleGames.SidePawn));
        using var _ = stage;
        var slider = stage.Find<Slider>();
        // Hold needs the place of the button itself, as it presses with the pointer and not by
        // name.
        var next = stage.Find<UiButton>("step.next").CanvasBox;
        (Action Do, int Turn)[] steps =
        [
            (() => stage.Press(Key.Left), 0), (() => stage.Press(Key.Right), 1), (() => stage.Press(Key.End), 30), (() => stage.Tap("step.back"), 29),
            (() => stage.Press(Key.Home), 0), (() => Wheel(-2), 2), (() => Wheel(.5f), 2), (() => Wheel(.5f), 1), (() => stage.Tap(slider), 15),
            (() => Type("７"), 7), (() => stage.Press(Key.Right), 8), (() => Type("999"), 30), (() => stage.Tap("step.first"), 0), (Hold, 3),
            (() => stage.Tap("step.next"), 4), (() => stage.Tap("replay.restart"), 4), (() => stage.Press(Key.End), 4), (() => Wheel(-1), 4),
        ];
        // The steps run on one game, each from the turn the last one left. Two half notches make
        // one step back, a tap on the slider's middle gives 15 of 30, a full-width digit is read,
        // and 999 ends at 30. Once replay.restart has opened the set-up, keys and wheel must leave
        // turn 4 alone.
        foreach (var (place, (step, turn)) in steps.Index())
        {
            step();
            stage.Step();
            // The place is compared with itself only so that a failure names the step.
            Assert.Equal((place, turn, turn), (place, game.gameTurn, (int)slider.Value));
        }

        // Negative notches go forward, positive ones back.
        void Wheel(float notches) => stage.App.Input.Wheel(new(360, 500), notches);

        void Type(string number)
        {
            stage.Tap("move.number");
            stage.Type(number);
            stage.Press(Key.Enter);
        }

        // Keeps the button down for .78 seconds, in which the stepping repeats and leads from turn
        // 0 to 3.
        void Hold()
        {
            stage.App.Input.PointerDown(0, new(next.MidX, next.MidY));
            stage.Wait(.78);
            stage.App.Input.PointerUp(0, new(next.MidX, next.MidY));
        }
    }

    /// <summary>
    /// A value must lie below the scale: 299 would fit in 300, but -300 needs 900. Beyond the
    /// largest scale the value is cut, so 12000 is drawn at 9999.
    /// </summary>
    [Theory]
    [InlineData(0, 12000, 9999, 9999)]
    [InlineData(299, -300, 900, -300)]
    [InlineData(0, 0, 300, 0)]
    public void TheGraphTakesTheSmallestScaleThatHasRoom(int first, int second, int scale, int drawn)
    {
        using var stage = Start(KnownPlayer());
        var graph = new SituationGraphDialog(0, 0);
        // Only two values are to be drawn; were the 5000 counted, it would raise the scale.
        graph.Print([first, second, 5000], 2);
        Assert.Equal(scale, graph.Scale);
        Assert.Equal([first, drawn], graph.Values);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AfterAJumpTheGraphShowsTheMoveThatLost(int order)
    {
        var (stage, game) = Review(SampleGames.Slot(Blunder) with { order = order });
        using var _ = stage;
        stage.TapEach("step.last", "replay.graph");
        var values = stage.Find<SituationGraphDialog>().Values;
        Assert.Equal(6, values.Count);
        // The first value belongs to the position after one move, so the blunder in the third move
        // shows from index 2 on. The positions that the jump passed over must have values too.
        Assert.True(Math.Abs(values[1]) < 300 && values.Skip(2).All(static value => value < -500), string.Join(' ', values));
        // The graph is the first player's, the gauge the user's.
        Assert.Equal(order == 0 ? values[^1] : -values[^1], game.nowSituation);
        stage.Press(Key.Escape);
        stage.Step();
        Assert.True(stage.Shows("replay.end") && !stage.Find<UiButton>("replay.restart").Enabled);
    }

    [Fact]
    public void AGameIsReviewedAndSavedWithItsSideHandicapAndEnding()
    {
        using var stage = LocalTable.Start(static profile =>
        {
            profile.SetInt("cpuLevel", 3);
            profile.SetInt("senteType", 1);
        });
        SaveData.TeaiSetting = 2;
        var played = stage.Begin();
        // One move is played and the user can act, so the computer had the first move and the user
        // is side 1.
        stage.WaitFor(() => played.gameTurn == 1 && played.CanResign);
        // Side 1 is the one whose time ran out, hence the result 1, a loss for the user, in the
        // saved record.
        played.GameEnd(new(EndReason.TimeUp, 1));
        stage.TapEach("play.review", "step.next", "review.save");
        stage.Type("a");
        stage.TapEach("record.save.ok");
        Assert.False(stage.Find<UiButton>("review.save").Enabled);
        var saved = KifuLocalUserDataManager.KifuLoad(1)!;
        Assert.Equal((3, 1, 2, 1, 3), (saved.level, saved.order, saved.teai, saved.result, saved.unique));
        Assert.EndsWith("@1@2@4", SaveData.UseKansouData);
        stage.Press(Key.Escape);
        stage.WaitForScene(Scene.Title);
    }

    [Fact]
    public void PlayGoesOnFromAPositionAndIsSavedWhole()
    {
        var (stage, game) = Review(SampleGames.Slot(Blunder) with { order = 1 });
        using var _ = stage;
        SaveData.Diamond = 20;
        // Three of the six moves are kept. The user is second and is therefore to move after the
        // blunder.
        game.Record!.SkipToTurn(3);
        stage.TapEach("review.save");
        stage.Type("the record");
        stage.TapEach("record.save.ok", "replay.restart", "setup.start");
        // Asked right after the start, the paid take-back is refused and the diamonds stay at 20.
        Assert.Equal((PaidResult.Busy, 20), (game.PaidMatta.UseDiamondButtonOnMatta(), SaveData.Diamond));
        stage.TapEach("2b", "3c");
        stage.WaitFor(() => game.gameTurn == 5 && game.CanMatta);
        stage.TapEach("replay.graph");
        var values = stage.Find<SituationGraphDialog>().Values;
        // The third value is still that of the record's blunder; the fifth belongs to play with
        // the fake player of value 500.
        Assert.True(values is [_, _, < -500, _, -500], string.Join(' ', values));
        stage.TapEach("graph.close", "board.matta", "matta.diamond");
        stage.WaitFor(() => !game.mattaCyecling);
        // The take-back removes the reply and the own move together, from 5 to 3, and costs 5
        // diamonds.
        Assert.Equal((3, 15), (game.gameTurn, SaveData.Diamond));

        stage.TapEach("2a", "3c");
        stage.WaitFor(() => game.gameTurn == 5 && game.CanResign);
        stage.TapEach("board.resign", "play.resign.yes", "play.save");
        stage.Type("the other way");
        stage.TapEach("record.save.ok");
        var saved = KifuLocalUserDataManager.KifuLoadDirect(2)!;
        // The slot begins with the record's first three moves, followed by the knight's capture
        // that replaced the bishop's.
        Assert.StartsWith("7776FU3334FU8833UM2133KE", saved.kifu);
        Assert.Equal((5, 1, 1, 3, 1), (saved.count, saved.order, saved.result, saved.level, saved.int01));

        stage.TapEach("review.return");
        var again = stage.Find<KansouGameScreen>().Game;
        // The review is back with its six moves. It was saved before play went on, so it cannot be
        // saved again.
        Assert.Equal((3, 6, false), (again.gameTurn, again.Record!.Last, stage.Find<UiButton>("review.save").Enabled));
    }

    [Fact]
    public void AMateIsNotDrawnAtTheValueOfTheMoveThatWasTakenBack()
    {
        var (stage, game) = Review(SampleGames.Slot("7776FU6172KI8833UM4142KI3342UM5161OU1716FU"));
        using var _ = stage;
        game.Record!.SkipToTurn(6);
        stage.TapEach("replay.restart", "setup.start", "1g", "1f");
        stage.WaitFor(() => game.gameTurn == 8 && game.CanMatta);
        // The eight values include one for turn 7, which the take-back must not leave behind.
        Assert.Equal(8, game.GraphPoints.Count());
        game.Matta();
        stage.WaitFor(() => game.gameTurn == 6 && game.CanResign);
        stage.TapEach("hand.G", "5b");
        // The mate is the seventh move but gets no value of its own. A seventh point could only be
        // the old one, of the pawn move that was taken back.
        Assert.Equal((true, 6), (game.gameEnd, game.GraphPoints.Count()));
    }

    [Fact]
    public void TwoPersonsPlayOnFromAReplayAndComeBackToIt()
    {
        var (stage, replay) = Replay(SampleGames.Slot("5948OU3334FU7776FU") with { teai = 2 });
        using var _ = stage;
        stage.TapEach("step.next", "replay.restart", "setup.persons", "setup.start");
        stage.WaitForScene(Scene.KansouGame);
        var game = stage.Find<KansouGameScreen>().Game;
        stage.TapEach("8c", "8d");
        // The empty square shows that the handicap holds in the game that goes on. The second
        // player's pawn moves by the same taps, as both sit at one table.
        Assert.Equal((2, true, KOMAINF.EMPTY), (game.gameTurn, game.IsAtOneTable, game.gameProgram.kyokumen.Board[2][2]));
        stage.TapEach("board.resign", "play.resign.yes");
        Assert.False(stage.Shows("play.save"));
        stage.TapEach("review.return");
        // The return leads to the replay's own scene with a new game, so the old variable is
        // filled again.
        replay = stage.Find<KifuPlayScreen>().Game;
        Assert.Equal((1, 2), (replay.gameTurn, replay.Teai));
    }

    [Fact]
    public void WhoComesBackFromTheSetUpFindsTheRecordAndNotTheGameThatWentOnFromIt()
    {
        var (stage, _) = Replay(SampleGames.Slot(Blunder) with { level = -1, player1Name = "花子", player2Name = "太郎" });
        using var game = stage;
        stage.TapEach("step.next", "step.next", "replay.restart", "setup.computer", "setup.start");
        stage.WaitForScene(Scene.KansouGame);
        GiveUpAndComeBack();
        var review = stage.Find<KansouGameScreen>().Game;
        // Six moves and turn 2 are the record's. The save button is off because the record came
        // from a slot.
        Assert.Equal((false, 2, 6), (review.playMode, review.gameTurn, review.Record?.Last));
        Assert.True(stage.Shows("花子") && stage.Shows("太郎") && !stage.Find<UiButton>("review.save").Enabled);

        // A game that lies in no slot is still there to save.
        KansouGameController.Open(SampleGames.Slot().ToKifuData()!);
        stage.WaitForScene(Scene.KansouGame);
        stage.TapEach("replay.restart", "setup.start");
        GiveUpAndComeBack();
        Assert.Equal((5, true), (stage.Find<KansouGameScreen>().Game.Record?.Last, stage.Find<UiButton>("review.save").Enabled));

        // Finds the screen anew at each call, as the game that goes on may be on another screen
        // than before. Leaving by way of the set-up must end in the review.
        void GiveUpAndComeBack()
        {
            stage.WaitFor(() => stage.Find<KansouGameScreen>().Game.CanResign);
            stage.TapEach("board.resign", "play.resign.yes", "play.setup");
            stage.WaitForScene(Scene.NormalTikyokuSetup);
            stage.Press(Key.Escape);
            stage.WaitForScene(Scene.KansouGame);
        }
    }

    [Fact]
    public void EscapeInTheMoveNumberEndsOnlyTheTyping()
    {
        var (stage, game) = Review(SampleGames.Slot());
        using var _ = stage;
        stage.TapEach("step.next", "move.number");
        stage.Type("4");
        stage.Press(Key.Escape);
        // The 4 is dropped and the field shows the current turn again.
        Assert.Equal("1", stage.Find<TextField>("move.number").Text);
        // The key must reach the game now; if the field still had the focus, the turn would stay
        // at 1.
        stage.Press(Key.Right);
        Assert.Equal((2, false), (game.gameTurn, SceneChanger.IsChanging));
        stage.Press(Key.Escape);
        stage.WaitForScene(Scene.Title);
    }

    [Fact]
    public void NoGameGoesOnBeyondTheMoveLimit()
    {
        // Gives as many moves as the limit allows, and the pawn move added below is one more.
        string toAndFro = string.Concat(Enumerable.Repeat("5958OU5152OU5859OU5251OU", GameProgram.MoveLimit / 4));
        using var stage = Replay(SampleGames.Slot(toAndFro + "7776FU") with { level = -1 }).Stage;
        stage.TapEach("step.last");
        Assert.False(stage.Find<UiButton>("replay.restart").Enabled);
        // One step back leaves exactly the limit's moves, from where play can start; the next move
        // then ends the game.
        stage.TapEach("step.back", "replay.restart", "setup.start");
        stage.WaitForScene(Scene.KansouGame);
        stage.TapEach("replay.graph", "2g", "2f");
        Assert.Equal(EndReason.MoveLimit, stage.Find<KansouGameScreen>().Game.Verdict?.Reason);
    }

    [Fact]
    public void UsesAreKeptUntilTheServerHasThem()
    {
        var (first, _) = Review(SampleGames.Slot());
        Server.Away = true;
        first.TapEach("step.next", "step.next", "back");
        first.Settle();
        string uses = KansouUse.Review_session_id + "@1@2@5";
        // The use could not be sent, so it stays in the save data.
        Assert.Equal(uses, SaveData.UseKansouData);
        KifuPlaySetUpManager.AddActivitiesData(KifuPlaySetUpManager.ActionType.Transition);
        string activities = SaveData.KifuSetUpActivitiesData;
        Server.Away = false;
        // The restart takes over the first stage and its data, and this time the server answers.
        using var stage = Restart(first);
        stage.WaitFor(static () => SaveData.UseKansouData + SaveData.KifuSetUpActivitiesData == "");
        stage.Settle();
        // Exactly one row with the same text: nothing is lost while the server is away, and
        // nothing is sent twice.
        Assert.Equal([uses], Server.History("InsertNormalKansouHistory", "kansouData"));
        Assert.Equal([activities], Server.History("InsertKifuSetUpActivitiesHistory", "activities_data"));
    }

    [Fact]
    public void LeavingStopsTheEngine()
    {
        var (stage, game) = Replay(SampleGames.Slot(SampleGames.SidePawn));
        using var _ = stage;
        var analyzer = stage.App.Scenes.Root!.Find<KifuSituationAnalyzer>()!;
        Assert.True(analyzer.IsAnalyzing);
        game.Record!.SkipToGameEndTurn();
        stage.Press(Key.Escape);
        // Checked right after the key and before the list has come, so the engine must stop on
        // leaving and not only once the next scene is there.
        Assert.False(analyzer.IsAnalyzing);
        stage.WaitForScene(Scene.KifuplaySetUp);
    }

    [Theory]
    [InlineData(Scene.KifuPlay)]
    [InlineData(Scene.KansouGame)]
    public void WithoutARecordTheListIsShown(string scene)
    {
        using var stage = Start(KnownPlayer());
        // No record has been chosen, so neither scene has a game to show and the load ends at the
        // list.
        stage.App.Scenes.Load(scene);
        Assert.Equal(Scene.KifuplaySetUp, stage.App.Scenes.Active);
    }
}
