using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>What is seen while the start waits for the server.</summary>
internal sealed class StartScreen : Node
{
    public StartScreen() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        Add(new TitleCurtain());
        Add(new UiLoading(257, 620, 206, 206, Localization.Label("common.loading")));
    }
}
