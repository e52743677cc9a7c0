using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Lets the back key lead to the title.</summary>
public sealed class TitleReturner : Component
{
    public static void Title() => SceneChanger.SceneChangeStart(BackButton.BaseScene);

    protected override void Start() => EscapeManager.Instance!.EscapeAction += Title;
}
