using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>A problem that a developer has set up. Nothing of it is kept or reported.</summary>
public sealed class TrialMode(TumeshogiData data) : TsumeMode(data)
{
    protected override int StageNumber => Game.Data.id;

    public static void Start(TumeshogiData data) => new TrialMode(data).Show();

    public override void Ended(bool solved) => UiToast.Show(Localization.Label(solved ? "tsume.solved" : "tsume.failed"));

    public override void Leave() => SceneChanger.SceneChangeStart(Scene.TumeshogiSetUp);

    protected override Node Begin() => new TrialScreen(this);

    /// <summary>With both hands, as in the tutorial: in a real game the defender doesn't hold all the rest.</summary>
    private sealed class TrialScreen(TrialMode mode) : ProblemScreen(mode, mode.Game.Data.te_num + "手詰", Icon.Back, TableGeometry.Tutorial);
}
