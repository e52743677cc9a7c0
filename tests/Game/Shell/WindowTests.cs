/*
 * Looks at what reaches the window and what the player is told of trouble with the profile.
 * Pictures are drawn without a window, through Glass or into a bitmap, and judged by their pixels.
 */
using Shogi.Game.LocalGame;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Stage.Tests;
using SkiaSharp;

namespace Shogi.Game.Tests.Shell;

/// <summary>What the game makes of its window and its profile folder.</summary>
public class WindowTests : GameTest
{
    [Fact]
    public void ARunningClockPaintsLittleAndLeavesNoStalePixel()
    {
        using var game = Start(KnownPlayer());
        using var glass = new Glass(game, new SKSizeI(700, 800));
        CPUTimer.TimeLimitSetting = 1;
        foreach (string what in (string[])["title.computer", "setup.persons", "setup.start"]) game.Tap(what);
        game.Wait(4);
        game.Tap("7g");
        game.Tap("7f");
        // Lets the repainting caused by the moves pass. The next watch sees the running clock
        // alone, which must paint something, but little.
        glass.Watch(1.5);
        Assert.InRange(glass.Watch(2), .001, .1);
        game.Tap("3c");
        glass.Watch(.7);
        // The last seconds are called out, and the plate turns red.
        game.Wait(20);
        glass.Watch(4);
    }

    [Fact]
    public void TheChosenGroundGoesOnDimmedBesideTheCanvas()
    {
        using var game = Start(KnownPlayer());
        game.WaitForScene(Scene.Title);
        game.Step();
        var washi = Beside();
        // The ground must stand out from the plain bar by at least 40 and yet stay dimmed, at 200
        // or less.
        Assert.InRange(washi.Red, game.App.BarColor.Red + 40, 200);
        Ground.Style = GroundStyle.Ai;
        Assert.True(Beside().Blue > Beside().Red && washi.Blue < washi.Red);

        SKColor Beside()
        {
            using var bitmap = new SKBitmap(640, 360);
            using var canvas = new SKCanvas(bitmap);
            game.App.Draw(canvas, bitmap.Width, bitmap.Height);
            // The picture is wide enough to leave room at the sides, so the left edge at half
            // height lies outside the canvas.
            return bitmap.GetPixel(0, 180);
        }
    }

    [Fact]
    public void EachTroubleWithTheProfileIsSaidOnceAndNeverStopsAGame()
    {
        var profile = new TroubledProfile { Troubles = { ProfileTrouble.Damaged, ProfileTrouble.ReadOnly } };
        using var game = Start(profile);
        foreach (string text in (string[])["profile.damaged.text", "profile.readonly.text"])
        {
            game.WaitFor(() => game.Shows(text));
            game.Tap("common.close");
        }
        foreach (string what in (string[])["common.skip", "title.computer", "setup.start", "7g"]) game.Tap(what);
        // This trouble begins during a game: its message must leave the board in view, go by
        // itself, and not return though the trouble stays in the list.
        profile.Troubles.Add(ProfileTrouble.NotSaving);
        game.Wait(1);
        Assert.True(game.Shows("profile.full") && game.Shows("7f"));
        game.Wait(10);
        Assert.False(game.Shows("profile.full"));
    }

    /// <summary>
    /// IPreferences is named again beside the base class because the explicit Troubles below
    /// requires it.
    /// </summary>
    private sealed class TroubledProfile : MemoryPreferences, IPreferences
    {
        public List<ProfileTrouble> Troubles { get; } = [];

        IReadOnlyList<ProfileTrouble> IPreferences.Troubles => Troubles;
    }
}
