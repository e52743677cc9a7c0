using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Tsume;

/// <summary>Invites a player who has lost against the computer to the help, once in a lifetime.</summary>
public sealed class TutorialInductionDialog(Action help) : MessageDialog(
    Localization.Label("tsume.induction"), Localization.Label("tsume.induction.text"),
    new(Localization.Label("common.close")), new(Localization.Label("tsume.induction.go"), ButtonKind.Primary, help))
{
    /// <summary>An invitation waits for the title.</summary>
    public static bool isShow { get; set; }

    public static bool IsShowTutorial() => isShow && !SaveData.DisplayedTutorialInduction;

    /// <summary>Whoever goes elsewhere than to the title or into another game has other plans.</summary>
    public static void SceneChanging(string scene) => isShow &= scene is Scene.Title or Scene.NormalTikyokuSetup;

    public override void Open()
    {
        (SaveData.DisplayedTutorialInduction, isShow) = (true, false);
        base.Open();
    }
}
