using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Draws nodes for a gallery page as the running game would.</summary>
public static class ComponentsStage
{
    public static void Draw(
        SKCanvas canvas, Action<Node> build, GroundStyle ground = GroundStyle.Washi, TextLanguage language = TextLanguage.Japanese)
    {
        using var game = new Headless(new SceneRegistry());
        (Ground.Style, Fonts.Language) = (ground, language);
        try
        {
            build(game.App.Persistent);
            // Motions that begin with the screen come to rest.
            game.Wait(.55);
            game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
        }
        finally
        {
            (Ground.Style, Fonts.Language) = (GroundStyle.Washi, TextLanguage.Japanese);
        }
    }
}
