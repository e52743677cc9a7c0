using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

public class LeftoverTests : GameTest
{
    /// <summary>Every screen of the game, one after another, a thousand changes long: nothing may hold on to one that was left.</summary>
    [Fact]
    public void AThousandScreensLeaveNothingBehind()
    {
        var scenes = Features.Scenes();
        using var game = new Headless(scenes);
        Features.Begin(game.App);
        game.WaitFor(() => game.App.Scenes.Active == BackButton.BaseScene);
        game.Wait(1);
        string[] names = [.. scenes.Names.Where(static name => name != Scene.Start)];
        foreach (string name in names) Visit(name);
        Visit(BackButton.BaseScene);
        // What the title sets going on each visit is over by then.
        game.Wait(2);
        var before = game.App.Load;
        var left = new List<(string Name, WeakReference Root)>();
        for (int i = 0; i < 1000; i++) left.Add((names[i % names.Length], Visit(names[i % names.Length])));
        Visit(BackButton.BaseScene);
        game.Wait(2);
        Assert.Equal(before, game.App.Load);
        GC.Collect();
        Assert.Equal([], left.Where(static scene => scene.Root.IsAlive).Select(static scene => scene.Name).Distinct());

        WeakReference Visit(string name)
        {
            game.App.Scenes.Load(name);
            for (int frame = 0; frame < 3; frame++) game.Step();
            return new WeakReference(game.App.Scenes.Root);
        }
    }
}
