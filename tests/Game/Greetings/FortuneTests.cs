/*
 * Tests the daily fortune from the draw to the countdown until the next one. The draw takes its
 * numbers from Greeted.Dice, so a test fixes the grade, the fortune and the roll of the
 * suggestion. The tests then follow the gift, its doubling by a clip, the suggestion to play and
 * the wait of eight hours. Time is moved through LoginTimer, the server's zone or the saved time
 * of the draw.
 */
using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Tests.Greetings;

public class FortuneTests : GameTest
{
    /// <summary>
    /// The rolls mark the borders of the grades: up to 69, 70 to 93, 94 to 98, and 99. The ID is a
    /// hundred times the grade plus the index, so roll 93 with index 4 gives 104. The names run on
    /// through the grades: the second begins at 1015, the third at 1025, and 302 is 1034.
    /// </summary>
    [Theory]
    [InlineData(69, 14, 14, "1014", RecommendMode.Normal)]
    [InlineData(70, 0, 100, "1015", RecommendMode.Normal)]
    [InlineData(93, 4, 104, "1019", RecommendMode.Online)]
    [InlineData(94, 3, 203, "1028", RecommendMode.Normal)]
    [InlineData(98, 0, 200, "1025", RecommendMode.Tsume)]
    [InlineData(99, 2, 302, "1034", RecommendMode.Normal)]
    public void ARollPicksTheGradeAndASecondTheFortune(int roll, int index, int id, string name, RecommendMode mode)
    {
        // The first number the dice give is the roll, the second the index; the 0 in front is for
        // the suggestion.
        var divine = Divine.Draw(new Greeted.Dice(0, roll, index));
        Assert.Equal((id, name, mode), (divine.Id, divine.fortune, divine.recommendMode));
    }

    [Fact]
    public void EveryFortuneHasItsOwnFiveLinesInEveryLanguage()
    {
        string[] keys = [.. Divine.All.SelectMany(static divine => new[] { divine.fortune, divine.battleText, divine.growthText, divine.spiritText, divine.strategyText })];
        // Thirty-five fortunes with five lines each make 175. An untranslated line, or one used
        // twice, lowers the count for that language.
        foreach (var language in (Language.LANGUAGE[])[Language.LANGUAGE.Japanese, Language.LANGUAGE.English, Language.LANGUAGE.Chinese])
            Assert.Equal(175, keys.Select(key => Localization.Table.Find(key, language)).Where(static text => text != "").Distinct().Count());
    }

    /// <summary>
    /// The two zones lie 24 hours apart, in both directions. A wait reckoned in the server's local
    /// time would be a day too long or already over.
    /// </summary>
    [Theory]
    [InlineData(13, -11)]
    [InlineData(-11, 13)]
    public void AServerInAnotherZoneNeitherShortensNorLengthensTheWait(int drawnIn, int askedIn)
    {
        MoveServer(drawnIn);
        var game = Start(KnownPlayer());
        DailyFortune.Draw(new Greeted.Dice(0, 0, 0));
        MoveServer(askedIn);
        using var next = Restart(game);
        Assert.InRange(DailyFortune.Remaining.TotalHours, 7.9, 8.1);
        // A flight to the west, or a clock that was ahead.
        SaveData.DivineTime = Noon.AddHours(11).ToPattern();
        next.App.Scenes.Load(Scene.Title);
        next.Step();
        Assert.InRange(DailyFortune.Remaining.TotalHours, 7.9, 8.1);

        static void MoveServer(int hours)
        {
            // The running server is fetched before it goes away, and its options change while it
            // is away, so it comes back in the new zone.
            var server = Server.Running;
            Server.Away = true;
            server.Options = server.Options with { Zone = TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(hours), null, null) };
            Server.Away = false;
        }
    }

    [Fact]
    public void ADrawPaysOnceAndThenTheCardCountsDownAndShowsItAgain()
    {
        Server.Setting(35, "string1", "1");
        using var game = Start(KnownPlayer());
        // Roll 99 and index 1 give fortune 301, named 1033. At .9 the slip has no suggestion,
        // unlike at .5 in the tests below.
        game.Fortune().Dice = new Greeted.Dice(.9f, 99, 1);
        game.Tap("695");
        game.WaitFor(() => game.Top() is FortuneSlip);
        game.Wait(.6);
        Assert.Equal((2, true, false, false), (SaveData.Diamond, game.Shows("1033"), game.Shows("fortune.follow"), game.Shows("fortune.double")));
        Assert.Equal(["FortuneSlip", "DivineRewardDialog"], game.CloseAll());
        // The countdown starts at eight hours and has lost its first second by now.
        Assert.Contains(game.Texts(), static text => text.StartsWith("07:59:", StringComparison.Ordinal));

        // A clip that is closed early earns nothing, and the offer stays.
        game.Tap("fortune.card");
        game.Tap("fortune.double");
        game.Tap("fortune.watch");
        game.Wait(1);
        Game.Economy.AdReward.Instance.Stop();
        game.Wait(1);
        Assert.Equal(2, SaveData.Diamond);
        game.Tap("fortune.double");
        game.Tap("fortune.watch");
        game.WaitFor(() => game.Top() is DivineRewardDialog, 40);
        game.Tap("common.close");
        game.Wait(.6);
        // The finished clip pays the two diamonds a second time and takes the offer away.
        Assert.Equal((4, false), (SaveData.Diamond, game.Shows("fortune.double")));
        game.CloseAll();
        // The three rows carry 301: 300 for the grade and 1 for the index.
        Assert.Equal(["0 301 0", "0 301 1", "1 301 0"], Server.History("InsertDrawDivineHistory", "draw_type", "divine_result", "play_video"));

        // This leaves 3599 seconds, which read 59:59, or 59:58 if the clock ticks on during the
        // step.
        LoginTimer.Advance(DailyFortune.Remaining.TotalSeconds - 3599);
        game.Step();
        Assert.Contains(game.Texts(), static text => text is "59:59" or "59:58");
        LoginTimer.Advance(DailyFortune.Remaining.TotalSeconds);
        // Moving the clock doesn't free the draw by itself; the game has to run on for a moment
        // before the card offers it again.
        Assert.False(DailyFortune.CanDraw);
        game.Wait(1.1);
        Assert.True(game.Shows("695"));
    }

    [Theory]
    [InlineData(0, Scene.NormalTikyokuSetup, "online", "title.online")]
    [InlineData(2, Scene.NormalTikyokuSetup, "normal", "title.computer")]
    [InlineData(1, Scene.StageSelect, "tsume", "title.tsume")]
    public void ASuggestionTakesTheGiftAlongAndMarksItsCard(int index, string scene, string mode, string card)
    {
        Server.Setting(35, "string1", "1");
        var player = KnownPlayer();
        // With a server address saved, the fortune that suggests online play can be followed.
        // AtHomeNoFortuneSuggestsToPlayOnline leaves the address out.
        player.SetText("ServerSave", Server.Running.Address.ToString());
        using var game = Start(player);
        SaveData.StageSelectTutorial = 1;
        game.Fortune().Dice = new Greeted.Dice(.5f, 0, index);
        game.Tap("fortune.card");
        game.Tap("fortune.follow");
        game.WaitForScene(scene);
        // The slip was left through its suggestion, so the gift is handed over in the scene it led
        // to, and can be doubled there.
        Assert.IsType<DivineRewardDialog>(game.Top());
        game.Tap("fortune.double");
        game.WaitFor(static () => SaveData.Sakin == 2, 40);
        // A gift in sakin leaves no row in this history, unlike the diamonds of
        // ADrawPaysOnceAndThenTheCardCountsDownAndShowsItAgain.
        Assert.Empty(Server.History("InsertDrawDivineHistory", "draw_type"));

        game.App.Scenes.Load(Scene.Title);
        Assert.Empty(game.CloseAll());
        // Both names must find the same card, which shows that the mark sits on the suggested way
        // to play.
        Assert.Same(game.Find<UiHeroCard>(card), game.Find<UiHeroCard>("fortune.suggested"));
        game.Tap(card);
        game.Step();
        // Splitting at the quotes makes the second text value the eighth piece: in
        // {"a":"b","c":"d"} it is d. The test therefore depends on the order of the fields in the
        // event file.
        Assert.Equal([$"pushed_recommend_dialog_{mode}", $"pushed_recommended_{mode}"],
            File.ReadLines(EventFile.Location).Select(static line => line.Split('"')[7]).Where(static name => name.StartsWith("pushed", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Index 0 suggests online play, which has no server here, so the slip offers nothing; index 1
    /// suggests tsume and stays.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void AtHomeNoFortuneSuggestsToPlayOnline(int index, bool suggests)
    {
        using var game = Start(KnownPlayer());
        game.Fortune().Dice = new Greeted.Dice(.5f, 0, index);
        game.Tap("fortune.card");
        game.WaitFor(() => game.Top() is FortuneSlip);
        game.Wait(.6);
        Assert.Equal(suggests, game.Shows("fortune.follow"));
    }
}
