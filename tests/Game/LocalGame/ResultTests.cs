/*
 * Ends games by resignation or by a direct call of GameEnd and checks the screen that follows: who
 * is named as winner, which dialogs open or close, and where the keys and buttons lead. Sit starts
 * a game at a given level and handicap and waits until the introduction is over. The tests then
 * act by taps and key presses, and wait between steps because dialogs and scenes need time to
 * change.
 */
using System.Reflection;
using Shogi.Game.Board;
using Shogi.Game.LocalGame;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.LocalGame;

/// <summary>What a player sees and can do when a game has ended.</summary>
public class ResultTests : GameTest
{
    private static (Headless Stage, GameController Game) Sit(int level, int teai = 0)
    {
        var stage = LocalTable.Start();
        (SaveData.cpuLevelOriginal, SaveData.TeaiSetting) = (level, teai);
        var game = stage.Begin();
        stage.Wait(2.5);
        return (stage, game);
    }

    [Fact]
    public void BetweenTwoPersonsTheWinnerIsNamedAndNothingIsCountedAgainstTheComputer()
    {
        var (stage, game) = Sit(-1);
        using var _ = stage;
        var before = Counters();
        foreach (string move in (string[])["77 76", "33 34", "88 33", "22 33"])
        {
            stage.Move(move[..2], move[3..]);
            stage.Wait(.5);
            // Only the third move, the bishop taking on 33, enters the promotion zone and raises
            // the question.
            if (game.komaNariCheck) game.AnswerPromotion(true);
            stage.Wait(1);
        }
        game.Resignation();
        stage.Wait(1);
        // After four moves the first player is to move again, so the resignation is theirs and the
        // second player wins.
        Assert.True(stage.Shows("後手の勝ち"));
        Assert.Equal((4, (int)Outcome.Lost), (game.log.Count, game.Finished!.Kifu.result));
        Assert.Equal(before, Counters());
        for (var language = Language.LANGUAGE.Japanese; language <= Language.LANGUAGE.Chinese; language++)
            Assert.NotEqual(Localization.Table.Find("common.guest", language), Localization.Table.Find("161", language));

        // Reflection takes in every public property with "Cpu" in its name, so a new counter named
        // that way is covered without a change here. The piece and rook counts are read through
        // methods, which it would miss. The names in the strings show which counter moved.
        static string[] Counters() =>
        [
            .. typeof(SaveData).GetProperties().Where(IsCounter).Select(static value => $"{value.Name} {value.GetValue(null)}"),
            $"pawn {SaveData.GetCpuKomaCount(1)} rook {SaveData.GetCpuHishaSuziCount(0)}",
        ];

        // The comparison is by case, so names that have only "cpu" or "CPU", such as
        // cpuLevelOriginal and CPUTimeLimit, are left out.
        static bool IsCounter(PropertyInfo value) => value.Name.Contains("Cpu", StringComparison.Ordinal);
    }

    [Fact]
    public void TheEndClosesAnOpenQuestionAndEnterPlaysAgain()
    {
        var (stage, game) = Sit(3);
        using var _ = stage;
        stage.Tap("home");
        stage.Wait(.5);
        // The dialog is looked up while it is open, and the same object is asked after the end
        // whether it has closed.
        var question = stage.Find<MessageDialog>("play.leave");
        game.GameEnd(new(EndReason.Mate, 0));
        stage.Wait(5);
        Assert.False(question.Active);
        stage.Press(Key.Enter);
        // The pattern also lets Instance be null while the scene changes; the wait goes on until a
        // game that hasn't ended is there.
        stage.WaitFor(() => GameMoveController.Instance is { gameEnd: false });
    }

    [Theory]
    [InlineData("home", "play.leave.no", 7)]
    [InlineData("board.resign", "play.resign.no", 7)]
    public void ADoubleClickOnKeepPlayingDoesNotMoveThePieceThatWasChosen(string tool, string answer, int file)
    {
        var (stage, game) = Sit(3);
        using var _ = stage;
        stage.TapSquare($"{file}7");
        stage.Tap(tool);
        stage.Wait(.5);
        var ahead = stage.Find<BoardView>().PlaceOf(game.Panel(KyokumenUtil.ConvertPos($"{file}6")));
        // The clicks must hit both the button and the square in front of the chosen pawn, so they
        // go to the middle of the area the two share. If a new layout parts them, the next
        // assertion fails instead of the test passing without meaning.
        ahead.Intersect(stage.Find<UiButton>(answer).CanvasBox);
        Assert.False(ahead.IsEmpty);
        // The first click closes the question, and the second, a tenth of a second later, falls on
        // the square beneath. Were it taken as a move, the pawn would step from 77 to 76 and the
        // log would hold an entry.
        for (int click = 0; click < 2; click++)
        {
            stage.Tap(ahead.MidX, ahead.MidY);
            stage.Wait(.1);
        }
        stage.Wait(1);
        Assert.Equal((0, false), (game.log.Count, stage.Shows(answer)));
    }

    [Fact]
    public void EscapePutsTheRatingOff()
    {
        var (stage, game) = Sit(3);
        using var _ = stage;
        (ServerSave.StorePageText, SaveData.AppRateCount) = ("https://example.org", 99);
        game.Resignation();
        stage.Wait(1);
        Assert.True(stage.Shows("rate.title"));
        // The first Escape puts the rating away; the other two show that further presses don't
        // bring it back.
        for (int i = 0; i < 3; i++)
        {
            stage.Press(Key.Escape);
            stage.Wait(1);
            Assert.False(stage.Shows("rate.title"));
        }
        Assert.Equal((0, 0), (SaveData.AppRateCount, SaveData.AppRateFlg));
    }

    [Fact]
    public void TheWayToTheProblemsLeavesTheHandicapBehind()
    {
        var (stage, game) = Sit(3, teai: 5);
        using var _ = stage;
        game.Resignation();
        stage.Wait(1);
        stage.Tap("title.tsume");
        stage.WaitForScene(Scene.StageSelect);
        // The handicap in force is back to 0 for the problems, while the saved choice stays 5.
        Assert.Equal((0, 5), (Kyokumen.TeaiInForce, Kyokumen.SaveTeaiConfig));
    }
}
