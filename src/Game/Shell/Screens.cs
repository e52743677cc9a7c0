using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>The one list of the game's scenes.</summary>
public static class Screens
{
    public const string First = "Title";

    public static SceneRegistry All()
    {
        var scenes = new SceneRegistry();
        Add("Title", static root => root.Add(new TestScreen()));
        return scenes;

        void Add(string name, Action<Node> build) => scenes.Add(name, root =>
        {
            root.Attach<EscapeManager>();
            build(root);
        });
    }
}
