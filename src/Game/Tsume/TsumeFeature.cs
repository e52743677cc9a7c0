using System.Collections;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The mating problems.</summary>
public sealed class TsumeFeature : Feature
{
    private const double UploadDelay = .5;

    private static bool sentTsumeStageProgress;

    public override IEnumerable<Screen> Screens =>
    [
        new(Scene.StageSelect, static root => root.Add(new StageSelectScreen()).Manager.Enter()),
        new(Scene.TumeshogiGame, TsumeMode.Build, SoundName.Bgm.BGM_Taikyoku),
        new(Scene.TumeshogiSetUp, static root => root.Add(new TumeshogiSetUpManager())),
    ];

    public override void Start(App app) => BackButton.Changing += TutorialInductionDialog.SceneChanging;

    /// <summary>For the title: lets go of the last problem and, until it has worked once, tells the server how far the player has come.</summary>
    public static IEnumerator TitleEntered()
    {
        TsumeMode.Current = null;
        TsumeshogiDataManager.UnloadCurrentAsset();
        if (sentTsumeStageProgress) yield break;
        yield return Wait.Seconds(UploadDelay);
        var upload = TsumeServer.UpdateUserTsumeStageProgress();
        yield return upload;
        sentTsumeStageProgress = upload.Result;
    }
}
