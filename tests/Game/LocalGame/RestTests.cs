/*
 * Checks that the screen asks for no redrawing while it stands still: at the table with and
 * without a running clock, and on the set-up screen.
 */
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.LocalGame;

/// <summary>Nothing is drawn while the person thinks, unless a clock runs.</summary>
public class RestTests : GameTest
{
    [Theory]
    [InlineData(0, false)]
    [InlineData(30, true)]
    public void TheTable(int clock, bool drawn)
    {
        using var stage = LocalTable.Start();
        (SaveData.cpuLevelOriginal, SaveData.CPUTimeLimit) = (3, clock);
        stage.Begin();
        stage.Wait(2.5);
        stage.Move("77", "76");
        // Six seconds let the computer's answer and its animations finish, so that only the clock
        // can still cause a change.
        stage.Wait(6);
        Assert.Equal(drawn, ChangesWithin(stage, 1));
    }

    [Fact]
    public void TheChoices()
    {
        using var stage = LocalTable.Start();
        stage.App.Scenes.Load(Scene.NormalTikyokuSetup);
        stage.Wait(2);
        Assert.False(ChangesWithin(stage, 1));
    }

    /// <summary>
    /// Draws once to start from a clean picture, then lets time pass without drawing, so Dirty
    /// shows whether anything changed meanwhile.
    /// </summary>
    private static bool ChangesWithin(Headless stage, double seconds)
    {
        using var surface = SKSurface.Create(new SKImageInfo(72, 128));
        stage.App.Draw(surface.Canvas, 72, 128);
        stage.Wait(seconds);
        return stage.App.Dirty;
    }
}
