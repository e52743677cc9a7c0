using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>A scene as a feature offers it.</summary>
/// <param name="Name">One of <see cref="Scene"/>.</param>
/// <param name="Fill">Puts controller and layout on the scene's root.</param>
/// <param name="Music">It goes on where the scene before had the same.</param>
public sealed record Screen(string Name, Action<Node> Fill, SoundName.Bgm Music = SoundName.Bgm.BGM_Title)
{
    public void Build(Node root)
    {
        SoundManager.CallBGM(Music);
        root.Attach<EscapeManager>();
        Fill(root);
    }
}
