/*
 * Walks through the shell with simulated input: by Tab over the focusable nodes of a screen, by
 * taps on the title's buttons and back, and by typing into the name dialog. After each act the
 * tests wait for the scene, dialog or scrolling to settle before they look.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

/// <summary>Every screen of the shell by mouse and by keys alone.</summary>
public class WalkTests : GameTest
{
    [Theory]
    [InlineData("Title", true)]
    [InlineData("Title", false)]
    [InlineData("Setting", false)]
    [InlineData("MyPage", false)]
    [InlineData("NormalTikyokuSetup", false)]
    [InlineData("NormalGame", false)]
    public void TheKeyboardReachesEverythingAndBringsItIntoView(string scene, bool isNew)
    {
        using var game = Start(isNew ? new Profile() : KnownPlayer());
        if (scene != "Title") game.App.Scenes.Load(scene);
        game.Wait(.5);
        // While a modal node is open, the keys should stay inside it, so only its nodes count. The
        // last one in tree order is taken for the topmost.
        var top = game.App.Scenes.Root!.Tree().LastOrDefault(static node => node.Modal && node.ActiveInTree) ?? game.App.Scenes.Root;
        var all = top.Tree().Where(static node => node.Focusable && node.ActiveInTree).ToHashSet();
        Assert.NotEmpty(all);
        var reached = new HashSet<Node>();
        // There are exactly as many presses as nodes, so the counts at the end agree only if no
        // node got the focus twice.
        for (int i = 0; i < all.Count; i++)
        {
            game.Press(Key.Tab);
            game.Wait(.25);
            var focus = game.App.Input.Focus!;
            Assert.True(focus.CanvasBox is { Top: >= -2, Left: >= 0, Bottom: <= App.CanvasHeight, Right: <= App.CanvasWidth }, $"{focus.GetType().Name} is out of view");
            reached.Add(focus);
        }
        Assert.Equal(all.Count, reached.Count);
    }

    [Fact]
    public void EveryButtonOfTheTitleLeadsSomewhereAndEscapeLeadsBack()
    {
        using var game = Start(KnownPlayer());
        SaveData.StageSelectTutorial = 1;
        game.Wait(.3);
        Assert.Equal("sounds/BGM_Title", game.Sound.Music);
        // The patterns bind "and" before "or": the daily card is excluded from the hero cards
        // only, and title.player is let in by its name.
        int buttons = Buttons().Count;
        Assert.Equal(13, buttons);
        for (int i = 0; i < buttons; i++)
        {
            // Looked up again in each round, because the title has been left and entered since and
            // a kept list could hold nodes of the earlier scene.
            var button = Buttons()[i];
            game.Sound.Played.Clear();
            game.Tap(button);
            Assert.Equal(["sounds/SE_Button"], game.Sound.Played);
            game.Wait(1.2);
            Assert.NotEqual("Title", game.App.Scenes.Active);
            if (game.App.Scenes.Active is "Setting" or "MyPage") game.Press(Key.Escape);
            else SceneChanger.SceneBack();
            game.Wait(1);
            Assert.Equal("Title", game.App.Scenes.Active);
        }
        // The first Escape opens the exit dialog and the second closes it without quitting; the
        // third opens it again for the answer by keys.
        game.Press(Key.Escape);
        game.Wait(.4);
        game.Press(Key.Escape);
        game.Wait(.7);
        Assert.False(game.HasQuit);
        game.Press(Key.Escape);
        game.Wait(.4);
        // The first answer is to stay.
        game.Press(Key.Tab);
        // The second Tab moves on from staying to quitting, which Enter then confirms.
        game.Press(Key.Tab);
        game.Press(Key.Enter);
        Assert.True(game.HasQuit);

        // The rest, the daily problems among it, opens over the title.
        List<Button> Buttons() => [.. game.All<Button>().Where(static button =>
            button.ActiveInTree && button is UiTile or UiHeroCard and not Game.Tsume.DailyTitleCard or { Name: "title.player" })];
    }

    [Fact]
    public void ANameIsTakenUnlessItWouldBreakTheLists()
    {
        using var game = Start(KnownPlayer());
        game.App.Scenes.Load("MyPage");
        game.Wait(.3);
        game.Tap(game.All<UiButton>().First(static button => button.Icon == Icon.Pen));
        game.Wait(.4);
        // Both names go into the same dialog. The one with # is refused, so nothing is stored and
        // the field is marked wrong; the next one must clear the mark and close the dialog.
        foreach (var (typed, stored, open) in ((string, string, bool)[])[("あ#い", "", true), ("あお い", "あお い", false)])
        {
            // Selects what is in the field, so that the second name replaces the refused one.
            game.Press(Key.A, control: true);
            game.Type(typed);
            game.Press(Key.Enter);
            game.Wait(.7);
            Assert.Equal((stored, open), (SaveData.UserName, game.All<NameDialog>().Single().Active));
            Assert.Equal(open, game.All<UiTextField>().Single().Wrong);
        }
    }
}
