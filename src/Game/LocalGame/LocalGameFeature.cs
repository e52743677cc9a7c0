/*
 * Registers the set-up and the game under their scenes and, at start-up, starts the opening book
 * and files the game that the last run left.
 */
using Shogi.Game.AI;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

/// <summary>Games on this machine.</summary>
/// <param name="lobby">Builds the online tab of the set-up.</param>
public sealed class LocalGameFeature(Func<Node> lobby) : Feature
{
    public override IEnumerable<Screen> Screens =>
    [
        new(Scene.NormalTikyokuSetup, root => root.Add(new NormalTikyokuSetupScreen(lobby))),
        new(Scene.NormalGame, static root => root.Add(NormalGameScreen.Start()), SoundName.Bgm.BGM_Taikyoku),
    ];

    public override void Start(App app)
    {
        OpeningBookManager.Start();
        // Must run before a new game can be paused, which would overwrite SaveData.GamePause.
        GameController.FileInterruptedGame();
    }
}
