/*
 * Checks how scenes change, how the ways back find their target, and how dialogs close and take
 * the Escape key. The scenes here hold little more than an EscapeManager, so only the navigation
 * itself is at work. SceneChanger fades and remembers names, SceneLoader and SceneChange work with
 * covers, and BackButton keeps a stack of its own. The tests mix these roads and step the clock to
 * look at the screen in the middle of a change.
 */
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

public class NavigationTests : GameTest
{
    /// <summary>
    /// The first name is the scene the game begins in, so at least one is needed. Scenes that a
    /// test wants to reach have to be named here as well.
    /// </summary>
    private static Headless Start(params string[] names)
    {
        var scenes = new SceneRegistry();
        foreach (string name in names) scenes.Add(name, static root => root.Attach<EscapeManager>());
        var game = new Headless(scenes);
        // The changer sits on the persistent node, because it has to outlive the scenes it
        // replaces.
        game.App.Persistent.Attach<SceneChanger>();
        game.App.Scenes.Load(names[0]);
        // The back stack is static, so what an earlier test left on it has to go.
        BackButton.StackReset();
        game.Step();
        return game;
    }

    [Fact]
    public void AChangeFadesOutAndInAndTheLaterOfTwoIsOnlyRemembered()
    {
        using var game = Start("Title", "Setting", "Record");
        SceneChanger.SceneChangeStart("Setting");
        SceneChanger.SceneChangeStart("Record");
        game.Wait(.15);
        Assert.Equal("Title", game.App.Scenes.Active);
        // After .15 seconds the curtain is still closing over the old scene. The scene changes
        // before .25 seconds have passed.
        Assert.InRange(ScreenFadeManager.Instance.Alpha, .5f, .9f);
        game.Wait(.1);
        // The second call came too late to change the screen but still moved the names on: Setting
        // was already the current name, so it became the last one and Record the current one.
        Assert.Equal(("Setting", "Record", "Setting"), (game.App.Scenes.Active, SceneChanger.NowSceneName, SceneChanger.LastSceneName));
        game.Wait(.3);
        Assert.Equal(0, ScreenFadeManager.Instance.Alpha);
    }

    /// <summary>Each row: the road, then the scenes that the back buttons lead to. A star marks a change with a long fade, b is the back stack.</summary>
    [Theory]
    [InlineData("Setting Record", "back:Setting back:Title back:Title")]
    [InlineData("Setting *Help", "back:Title")]
    [InlineData("NormalTikyokuSetup *NormalGame", "b:Title")]
    [InlineData("AvatarShop AvatarTry", "b:AvatarShop back:Title")]
    [InlineData("AvatarShop AvatarTry", "back:AvatarShop b:Title b:Title")]
    public void BackLeadsOutAndNeverInCircles(string road, string back)
    {
        using var game = Start("Title", "Setting", "Record", "Help", "NormalTikyokuSetup", "NormalGame", "AvatarShop", "AvatarTry");
        foreach (string step in road.Split(' '))
        {
            // A scene left with a long fade isn't returned to: Setting *Help goes back to Title,
            // while Setting Record goes back to Setting.
            if (step[0] == '*') SceneChanger.SceneChangeStart(step[1..], .4f);
            else SceneChanger.SceneChangeStart(step);
            game.Wait(.8);
            Assert.Equal(step.TrimStart('*'), game.App.Scenes.Active);
        }
        foreach (string step in back.Split(' '))
        {
            // Both ways back share one road in the last two rows, so each has to notice what the
            // other did. In the last row the second b finds nothing further back and stays on
            // Title.
            if (step.StartsWith("back", StringComparison.Ordinal)) SceneChanger.SceneBack();
            else BackButton.BackScene();
            game.Wait(.8);
            Assert.Equal(step.Split(':')[1], game.App.Scenes.Active);
        }
    }

    [Fact]
    public void TheOtherRoadQueuesOneChangeAndLeavesNoCurtain()
    {
        using var game = Start("Title", "Maintenance", "Setting");
        Assert.Equal(0, ScreenFadeManager.Instance.Alpha);
        // Compared at the end, this count shows whether a cover was left on the persistent node.
        int objects = game.App.Persistent.Children.Count;
        SceneLoader.ChangeScene("Maintenance", new FadeInOut());
        game.Wait(.1);
        // Both requests arrive while the change to Maintenance is running. The screen has to end
        // on the later one, Setting.
        SceneLoader.ChangeScene("Title", new FadeInOut());
        SceneLoader.ChangeScene("Setting", new FadeInOut());
        game.WaitFor(() => game.App.Scenes.Active == "Setting", 3);
        SceneLoader.FirstScene("Title", new FadeInOut());
        // FirstScene changes within the call, so no frame is needed before this check.
        Assert.Equal("Title", game.App.Scenes.Active);
        game.Wait(.05);
        // An ordinary change on its way gives way to it, and one cover to the next.
        SceneChanger.SceneChangeStart("Setting");
        game.Wait(.05);
        SceneLoader.FirstScene("Maintenance", new FadeInOut());
        game.WaitFor(() => !SceneLoader.IsActive, 3);
        // Had the change to Setting survived, it would show up in this half second.
        game.Wait(.5);
        Assert.Equal("Maintenance", game.App.Scenes.Active);
        Assert.Equal(0, ScreenFadeManager.Instance.Alpha);
        Assert.Equal(objects, game.App.Persistent.Children.Count);
    }

    [Fact]
    public void AnAsynchronousChangeComesBehindItsCoverAndIsDroppedDuringAnother()
    {
        using var game = Start("Title", "Maintenance", "Setting");
        SceneChange.FadeInOutAsync("Maintenance");
        // This call falls into the running change and is dropped, not queued: a second later the
        // screen is still on Maintenance.
        SceneChange.FadeInOutAsync("Setting");
        game.Wait(.1);
        Assert.Equal("Title", game.App.Scenes.Active);
        game.Wait(1);
        Assert.Equal(("Maintenance", false), (game.App.Scenes.Active, SceneLoader.IsActive));
        SceneLoader.ChangeSceneAsync("Setting");
        // Even without a cover the scene doesn't change within the call, only in a later frame.
        Assert.Equal("Maintenance", game.App.Scenes.Active);
        game.Wait(.1);
        Assert.Equal("Setting", game.App.Scenes.Active);
        SceneChange.FadeIn(0);
        Assert.Equal("Title", game.App.Scenes.Active);
    }

    [Theory]
    [InlineData(99)]
    [InlineData((int)Game.Store.ShogiSingleton.SceneName.Record)]
    public void ASceneNumberThatIsNotThereLeavesTheScreenAsItIs(int number)
    {
        using var game = Start("Title", "Setting");
        // 99 is no scene number at all, while Record has a number but isn't registered in this
        // game. Both must throw before a fade begins.
        Assert.Throws<ArgumentException>(() => SceneChanger.SceneChangeStart(number));
        game.Wait(.5);
        Assert.Equal(0, ScreenFadeManager.Instance.Alpha);
        // A change that works right afterwards shows that the refused one left nothing pending.
        SceneChanger.SceneChangeStart((int)Game.Store.ShogiSingleton.SceneName.Setting);
        game.Wait(.5);
        Assert.Equal("Setting", game.App.Scenes.Active);
    }

    [Theory]
    [InlineData(false, .5)]
    [InlineData(true, 1 / 3.0)]
    public void ADialogEndsInItsTimeAndTheLastWordCounts(bool fast, double seconds)
    {
        using var game = Start("Title");
        var dialog = game.App.Scenes.Root!.Add(new DialogOpenClose { Fast = fast });
        dialog.Open();
        game.Wait(.3);
        double began = game.App.Clock.RealTime;
        // Open asks for a return while the dialog goes, and the second Close takes that back.
        // Neither may restart the time, which runs from the first Close.
        dialog.Close();
        dialog.Open();
        dialog.Close();
        game.WaitFor(() => !dialog.Active, 1);
        Assert.InRange(game.App.Clock.RealTime - began, seconds - .001, seconds + .04);
    }

    [Fact]
    public void TheBackKeyPassesADialogThatIsNoLongerSeen()
    {
        using var game = Start("Title");
        int escaped = 0;
        EscapeManager.Instance!.EscapeAction += () => escaped++;
        DialogOpenClose[] dialogs = [game.App.Scenes.Root!.Add(new DialogOpenClose()), game.App.Scenes.Root!.Add(new DialogOpenClose())];
        foreach (var dialog in dialogs) dialog.Open();
        // Closing takes .5 seconds and the presses come .2 apart, so the first dialog is still
        // fading when the second and third arrive. They must pass it: two presses close the two
        // dialogs and the third reaches EscapeAction.
        for (int i = 0; i < 3; i++)
        {
            game.Wait(.2);
            game.Press(Key.Escape);
        }
        Assert.Equal((false, 1), (dialogs.Any(static dialog => dialog.IsOpen), escaped));
    }

    [Fact]
    public void AScreenThatFailsToBuildLeavesAWayBack()
    {
        ExpectErrors("once", "twice");
        using var game = Start("Title", "Record");
        // The scene throws only after its managers and the dialog are in place, so a half-built
        // screen stays up with enough on it to go back.
        game.App.Scenes.Registry.Add("Broken", static root =>
        {
            root.Attach<EscapeManager>();
            root.Attach<Returner>();
            root.Add(new DialogOpenClose()).Closed += static () => throw new InvalidOperationException("twice");
            throw new InvalidOperationException("once");
        });
        SceneChanger.SceneChangeStart("Broken");
        game.Wait(.5);
        Assert.Single(game.Errors);
        // The dialog is open when the scene is left, so the end of the scene raises Closed, and
        // its handler throws the second error.
        game.App.Scenes.Root!.Children.OfType<DialogOpenClose>().Single().Open();
        // Even an end that fails lets the next screen come.
        SceneChanger.SceneBack();
        game.Wait(.5);
        Assert.Equal(("Title", 2), (game.App.Scenes.Active, game.Errors.Count));
        SceneChanger.SceneChangeStart("Record");
        game.Wait(.5);
        Assert.Equal("Record", game.App.Scenes.Active);
    }

    [Fact]
    public void ADialogClosesOnceAndComesBackWhenAskedWhileItGoes()
    {
        using var game = Start("Title");
        int closed = 0, escaped = 0;
        EscapeManager.Instance!.EscapeAction += () => escaped++;
        var dialog = game.App.Scenes.Root!.Add(new DialogOpenClose());
        dialog.Closed += () => closed++;
        dialog.Open();
        game.Wait(.3);
        game.Press(Key.Escape);
        dialog.Close();
        // Opening a dialog that is on its way out doesn't turn it round. It first goes completely
        // and raises Closed once, then opens again: nothing at .45 seconds, both done at .55.
        dialog.Open();
        game.Wait(.45);
        Assert.Equal((0, false), (closed, dialog.IsOpen));
        game.Wait(.1);
        Assert.Equal((1, true), (closed, dialog.IsOpen));
        dialog.Close();
        game.Wait(.6);
        Assert.False(dialog.Active);
        game.Press(Key.Escape);
        Assert.Equal((2, 1), (closed, escaped));
        dialog.Open();
        // An open dialog that is destroyed still reports its end, so whoever waits for Closed
        // isn't left waiting.
        dialog.Destroy();
        Assert.Equal(3, closed);
    }
}
