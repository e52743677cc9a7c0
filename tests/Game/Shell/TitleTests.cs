/*
 * Checks that the title makes room for entries that appear late and closes up when they go.
 */
using Shogi.Game.Shell;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Shell;

public class TitleTests : GameTest
{
    [Fact]
    public void WhatBecomesKnownLaterTakesItsPlaceAndLeavesNoHole()
    {
        using var game = Start(KnownPlayer());
        var menu = game.Find<TitleMenu>();
        var errands = menu.Errands ??= new UiCard(0, 0, 0, 0);
        errands.Active = true;
        menu.Banners.Take(new UiCard(0, 0, 0, 0));
        game.Wait(.1);
        Assert.Equal((144, 832, 978), (menu.Online.Height, errands.Y, menu.Replay.Y));
        Assert.Equal(SKRect.Create(32, 688, 440, 128), menu.Banners.Shown!.CanvasBox);
        errands.Active = false;
        game.Step();
        // Without the errands the banner drops from 688 to their place at 832 and the online tile
        // grows from 144 to 216, so the replay can stay at 978.
        Assert.Equal((216, 832, 978), (menu.Online.Height, menu.Banners.Shown.CanvasBox.Top, menu.Replay.Y));
        game.Press(Key.Escape);
        game.Wait(.3);
        Assert.True(game.Find<ExitDialog>().IsOpen);
    }
}
