using Shogi.Game.Board;
using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.LocalGame;

/// <summary>What the set-up screen does beside the choices: the way in and the ways on.</summary>
public static class SetUpManager
{
    private const float StartFade = .6f;

    /// <summary>Called when the screen is entered. No handicap is in force until a game starts.</summary>
    public static void Start()
    {
        TitleState.TitleLogin();
        Kyokumen.SetTeaiStatus(false, 0);
        TaikyokuSetUpManager.BattleSetUp();
    }

    public static void GameStartButton()
    {
        TaikyokuSetUpManager.TeaiConfirm();
        SaveData.RecommendHelp = false;
        ShogiSingleton.instance.gameSetting.shidouMode = false;
        SceneChanger.SceneChangeStart(Scene.NormalGame, StartFade);
    }

    public static void TapHelpButton()
    {
        SaveData.RecommendHelp = false;
        HelpManager.Open(HelpManager.TransitionType.OfflineTaikyoku);
    }
}
