using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Lets the back key lead one screen back.</summary>
public sealed class Returner : Component
{
    public static void Back() => SceneChanger.SceneBack();

    protected override void Start() => EscapeManager.Instance!.EscapeAction += Back;
}
