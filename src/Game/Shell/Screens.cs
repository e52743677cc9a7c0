using Shogi.Game.LocalGame;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>The one list of the game's scenes. The title shows a way to each of them that is here.</summary>
public static class Screens
{
    public static SceneRegistry All()
    {
        var scenes = new SceneRegistry();
        Add("Title", static root => root.Add(new TitleScreen(root.Attach<TitleManager>())));
        Add("Setting", static root => root.Add(new SettingScreen()));
        Add("MyPage", static root => root.Add(new MyPageScreen()));
        Add(SetUpManager.Scene, static root => root.Add(new NormalTikyokuSetupScreen()));
        Add(GameController.Scene, static root => root.Add(NormalGameScreen.Start()), SoundName.Bgm.BGM_Taikyoku);
        Add(MainManager.StartScene, static root => root.Add(new StartScreen()));
        return scenes;

        // The music goes on where the next scene has the same.
        void Add(string name, Action<Node> build, SoundName.Bgm music = SoundName.Bgm.BGM_Title) => scenes.Add(name, root =>
        {
            SoundManager.CallBGM(music);
            root.Attach<EscapeManager>();
            build(root);
        });
    }
}
