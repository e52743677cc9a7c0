using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Tests.Shell;

public class TitleTests : GameTest
{
    [Fact]
    public void WhatBecomesKnownLaterTakesItsPlaceAndLeavesNoHole()
    {
        using var game = Start(KnownPlayer());
        game.Wait(.1);
        float Lowest() => game.App.Scenes.Root!.Tree().OfType<UiTile>().Max(static tile => tile.Y);
        float before = Lowest();
        UiCard? banner = new(0, 0, 0, 0);
        TitleHooks.Banner = () => banner;
        TitleManager.ShowMenu();
        // The cards give up what the banner needs beyond the free room.
        Assert.Equal(656, banner.Width);
        Assert.InRange(Lowest(), Math.Max(before, banner.Y + banner.Height), 1124);
        banner = null;
        TitleManager.ShowMenu();
        Assert.Equal(before, Lowest());
        game.Press(Stage.Key.Escape);
        game.Wait(.3);
        Assert.True(game.App.Scenes.Root!.Tree().OfType<ExitDialog>().Single().IsOpen);
    }

    [Fact]
    public void AFeatureThatFailsKeepsNobodyFromTheOthers()
    {
        var told = new List<string>();
        TitleHooks.Entering += static () => throw new InvalidOperationException("broken on purpose");
        TitleHooks.Entering += () => told.Add("entering");
        TitleHooks.AfterEvents += () => told.Add("messages");
        using var game = Start(KnownPlayer());
        game.Wait(.2);
        Assert.Equal(["entering", "messages"], told);
        ExpectErrors("broken on purpose");
    }
}
