using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Draws nodes for a gallery page as the running game would.</summary>
public static class ComponentsStage
{
    public static void Draw(SKCanvas canvas, Action<Node> build)
    {
        using var game = new Headless(new SceneRegistry());
        build(game.App.Persistent);
        // Motions that begin with the screen come to rest.
        game.Wait(.6);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
        Assert.Empty(game.Errors);
    }
}
