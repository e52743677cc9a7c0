/*
 * Tests the test base itself: that checks derive from it, that logged and missing errors fail
 * them, that a restart drops all statics, and that covered widgets can't be clicked. Where the
 * base has to fail, a second instance is made inside the check and disposed by hand, so its
 * failure can be caught.
 */
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests;

/// <summary>What all other checks rely on.</summary>
public sealed class FixtureTests : GameTest
{
    /// <summary>
    /// A theory is found too, since its attribute derives from that of a fact.
    /// </summary>
    [Fact]
    public void EveryCheckStandsOnTheFixture() => Assert.DoesNotContain(typeof(GameTest).Assembly.GetTypes(), static type =>
        // The gallery stands on one of its own for each page.
        type != typeof(Gallery.ScreenGalleryTests) && !type.IsAssignableTo(typeof(GameTest)) && type.GetMethods().Any(static method => method.IsDefined(typeof(FactAttribute), false)));

    [Fact]
    public void AFailingStepAMissingTextAndAnErrorThatNeverCameFailTheCheck()
    {
        // Both instances listen to the same log, so the outer one must announce the two real
        // errors or it would fail as well. Only the inner one waits for words that never come.
        ExpectErrors("stumbled", "no.such.key");
        var check = new FixtureTests();
        check.ExpectErrors("never said");
        using (var game = Start(KnownPlayer()))
        {
            game.App.Scenes.Root!.Attach<Stumbler>();
            game.Step();
            Localization.GetText("no.such.key");
        }
        string told = Assert.ThrowsAny<Exception>(check.Dispose).Message;
        Assert.All(["stumbled", "no.such.key", "never said"], part => Assert.Contains(part, told, StringComparison.Ordinal));
    }

    [Fact]
    public void ARestartKeepsTheProfileAndNothingElse()
    {
        var first = Start(KnownPlayer());
        int told = 0;
        Balances.Grant(ItemType.Sakin, 7, default);
        // Subscribed after the first grant, so any count above 0 would mean that the handler
        // outlived the restart. The 8 is 7 from the kept profile and 1 granted afterwards.
        Balances.Changed += _ => told++;
        Developer.DebugMode = true;
        BackButton.ChangeScene(Scene.Setting);
        Forget();
        Assert.Equal((false, 0), (Developer.DebugMode, BackButton.Stack.Count));
        using var second = Restart(first);
        Balances.Grant(ItemType.Sakin, 1, default);
        Assert.Equal((8, 0), (SaveData.Sakin, told));
    }

    [Fact]
    public void WidgetsAreFoundByTheirTextUnlessADialogCoversThem()
    {
        using var game = Start(KnownPlayer());
        game.WaitForScene(Scene.Title);
        game.Press(Key.Escape);
        game.Wait(.6);
        Assert.False(game.Shows("title.setting"));
        // The tap keeps trying for three seconds before it throws; the second Escape then closes
        // the dialog.
        Assert.Throws<InvalidOperationException>(() => game.Tap("title.setting"));
        game.Press(Key.Escape);
        game.Tap("title.setting");
        game.WaitForScene(Scene.Setting);
        game.Tap("setting.board.walnut");
        Assert.True(game.Find<UiPickTile>("setting.board.walnut").On);
    }

    private sealed class Stumbler : Component
    {
        protected override void Step() => throw new InvalidOperationException("stumbled");
    }
}
