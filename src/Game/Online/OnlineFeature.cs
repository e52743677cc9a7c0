/*
 * Attaches the OnlineManager when the app starts and fills the online scene according to that
 * manager's state.
 */
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Games against people elsewhere.</summary>
public sealed class OnlineFeature : Feature
{
    public override IEnumerable<Screen> Screens => [new(Scene.OnlineGame, Fill, SoundName.Bgm.BGM_Taikyoku)];

    public override void Start(App app) => app.Persistent.Attach<OnlineManager>();

    private static void Fill(Node root)
    {
        // Without a match or a wait there is nothing to show here, so the title is loaded.
        if (OnlineManager.IsMatching) OnlineGameScreen.Seat(root, OnlineManager.Match!);
        else if (OnlineManager.IsWaiting) root.Add(new WaitingScreen(OnlineManager.Match!));
        else App.Current.Scenes.Load(Scene.Title);
    }
}
