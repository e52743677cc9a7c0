/*
 * Walks a new player through the dialog of first settings and checks what is stored at the end. A
 * road is a line of words, and Press turns each word into a tap on a control of the page that is
 * showing. The profile outlives the game, so a second start on it shows that the questions don't
 * come back.
 */
using Shogi.Game.Art;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

public class FirstStepsTests : GameTest
{
    /// <summary>What a person presses, and what is stored then: background, marks, arrows, confirmation, missions.</summary>
    [Theory]
    [InlineData("new next next next", -1, 1, 1, 0, 1)]
    [InlineData("known next next next", -1, 0, 0, 0, -1)]
    [InlineData("known skip", -1, 0, 0, 0, -1)]
    [InlineData("new help next twice next night back next next", 0, 0, 1, 1, 2)]
    [InlineData("known help skip", -1, 1, 0, 0, 2)]
    [InlineData("new next twice back back known next next next", -1, 0, 0, 1, -1)]
    [InlineData("known help back new back new help back known skip", -1, 1, 0, 0, 2)]
    public void ANewPlayerIsAskedOnceAndTheAnswersStay(string road, int background, int marks, int arrows, int confirm, int missions)
    {
        var profile = new Profile();
        using (var game = Start(profile))
        {
            game.Wait(.4);
            // Before the first answer the background is -2. Leaving it alone ends at -1, and the
            // night tile at 0.
            Assert.Equal((-2, false), (SaveData.BGConf, Game.Events.UserEventManager.UserEventShown));
            // Going back keeps earlier answers. In the last row help is turned on under known, and
            // it is still on after a detour through new, so marks end at 1.
            foreach (string step in road.Split(' ')) Press(game, step);
            game.Wait(.7);
            Assert.Null(Dialog(game));
            Assert.Equal((background, marks, arrows, confirm, missions),
                (SaveData.BGConf, SaveData.BegConf1Target, SaveData.BegConf2MoveArrow, SaveData.PredictConf, SaveData.BeginnerMissionActiveType));
            Assert.True(Game.Events.UserEventManager.UserEventShown);
        }
        var before = profile.Lines;
        using var second = Start(profile);
        second.Wait(.5);
        Assert.Null(Dialog(second));
        Assert.True(Game.Events.UserEventManager.UserEventShown);
        // Except shows only lines that are new or have changed, so the second start may write its
        // login count and nothing else.
        Assert.Equal(["DailyLoginCountSave=2"], profile.Lines.Except(before));
    }

    [Fact]
    public void EnterLeadsThroughEveryPage()
    {
        using var game = Start();
        game.Wait(.4);
        Press(game, "known");
        // The tap on known has already used one page, so Enter is pressed PageCount - 1 times.
        for (int page = 1; page < BasicSettingManager.PageCount; page++) game.Press(Key.Enter);
        game.Wait(.7);
        Assert.Null(Dialog(game));
    }

    private static BasicSettingDialog? Dialog(Headless game) =>
        game.All<BasicSettingDialog>().FirstOrDefault(static dialog => dialog.ActiveInTree);

    private static void Press(Headless game, string step)
    {
        // Nodes that aren't showing are left out first, because the steps pick controls by their
        // place among those of the current page. A step without an open dialog fails here.
        var shown = Dialog(game)!.Tree().Where(static node => node.ActiveInTree).ToList();
        game.Tap(step switch
        {
            "new" => shown.OfType<UiHeroCard>().First(),
            "known" => shown.OfType<UiHeroCard>().Last(),
            "next" => shown.OfType<UiButton>().First(static button => button.Kind == ButtonKind.Primary),
            "back" => shown.OfType<UiButton>().First(static button => button.Icon == Icon.Back),
            "skip" => shown.OfType<UiButton>().First(static button => button.Kind == ButtonKind.Quiet),
            "help" => shown.OfType<UiToggle>().ElementAt(1),
            "twice" => shown.OfType<UiPickTile>().Last(),
            "night" => shown.OfType<UiPickTile>().ElementAt(1),
            _ => throw new ArgumentException(step),
        });
        // The page needs a moment to change before the next step looks for its controls.
        game.Wait(.1);
    }
}
