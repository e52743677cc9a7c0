using Shogi.Game.AI;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

/// <summary>Games on this machine.</summary>
public sealed class LocalGameFeature : Feature
{
    public override IEnumerable<Screen> Screens =>
    [
        new(Scene.NormalTikyokuSetup, static root => root.Add(new NormalTikyokuSetupScreen())),
        new(Scene.NormalGame, static root => root.Add(NormalGameScreen.Start()), SoundName.Bgm.BGM_Taikyoku),
    ];

    public override void Start(App app)
    {
        OpeningBookManager.Start();
        GameController.FileInterruptedGame();
    }
}
