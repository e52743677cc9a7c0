/*
 * Checks dialogs, redrawing and ground colours on a headless app, with components put straight on
 * its persistent page instead of a loaded scene. Each test reads the outcome through taps, the
 * Dirty flag or captured pixels.
 */
using Shogi.Game.Tests.Gallery;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests;

public class ComponentsTests : GameTest
{
    [Fact]
    public void ADialogCoversTheScreenAndItsButtonsCloseIt()
    {
        using var game = new Headless(new SceneRegistry());
        var page = game.App.Persistent;
        int beneath = 0, closed = 0;
        page.Add(new UiButton(100, 100, 200, 72, "下") { Clicked = () => beneath++ });
        var dialog = page.Add(new UiDialog(40, 400, 640, 400, "中断しますか？"));
        dialog.Closed += () => closed++;
        var yes = dialog.Sheet.Add(new UiButton(32, 300, 280, 72, "はい") { Clicked = dialog.Close });
        dialog.Open();
        game.Wait(.3);
        // The point lies inside the button beneath but above the sheet, which starts at 400, so
        // only the dialog's cover can stop the tap.
        game.Tap(200, 130);
        Assert.Equal(0, beneath);
        game.Press(Key.Tab);
        Assert.Same(yes, game.App.Input.Focus);
        game.Tap(yes);
        // The second tap meets a dialog already closing and must not raise Closed again.
        game.Tap(yes);
        game.Wait(.6);
        game.Tap(200, 130);
        Assert.Equal((1, 1), (closed, beneath));
    }

    [Fact]
    public void AScreenAtRestIsNotDrawnAgain()
    {
        using var game = new Headless(new SceneRegistry());
        BackgroundSheet.Build(game.App.Persistent, BackgroundSheet.Japanese);
        game.Wait(1);
        using (game.App.Capture())
        using (var surface = SKSurface.Create(new SKImageInfo(540, 960))) game.App.Draw(surface.Canvas, 540, 960);
        // The frame is drawn before this wait, so Dirty afterwards could only come from something
        // still moving.
        game.Wait(2);
        Assert.False(game.App.Dirty);
    }

    [Fact]
    public void WhatLiesOnTheGroundFollowsItAndWhatLiesOnPaperDoesNot()
    {
        Ground.Style = GroundStyle.Washi;
        using var game = new Headless(new SceneRegistry());
        // Set again after the start, so the test begins from Washi whatever the start did to this
        // static value.
        Ground.Style = GroundStyle.Washi;
        var page = game.App.Persistent;
        page.Add(new UiGround());
        var onGround = page.Add(new UiText(40, 40, "地"));
        page.Add(new UiCard(32, 100, 600, 200));
        var onCard = page.Add(new UiText(60, 200, "紙"));
        SKColor Corner()
        {
            using var image = game.App.Capture();
            using var pixels = image.PeekPixels();
            // This pixel is outside the card, which ends at 632 across and 300 down, so it shows
            // the ground.
            return pixels.GetPixelColor(700, 900);
        }
        var light = Corner();
        var ink = Tone.Text.On(onGround);
        try
        {
            Ground.Style = GroundStyle.Urushi;
            Assert.True(game.App.Dirty);
            Assert.True(Corner().Red < light.Red - 100);
            Assert.Equal(Ground.Text, Tone.Text.On(onGround));
            Assert.Equal(ink, Tone.Text.On(onCard));
        }
        finally
        {
            // The style is static and outlives the test, so it is put back even when a check
            // fails.
            Ground.Style = GroundStyle.Washi;
        }
    }
}
