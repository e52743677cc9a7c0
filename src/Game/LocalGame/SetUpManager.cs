using Shogi.Game.Help;
using Shogi.Game.Online;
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

    /// <summary>The tab that the screen opens with: that of the game just played, the one asked for, or the last.</summary>
    public static bool OpensOnline => ServerSave.TitleGameButtonType != 1 ? SaveData.SetUpGameMode == 1 : SceneChanger.LastSceneName switch
    {
        Scene.NormalGame => false,
        Scene.OnlineGame => true,
        _ => TitleState.TitleGameModeType == 1,
    };

    /// <summary>Who comes back from another screen finds this tab again.</summary>
    public static void GameModeChange(bool online) => SaveData.SetUpGameMode = TitleState.TitleGameModeType = online ? 1 : 0;

    public static void GameStartButton()
    {
        if (SaveData.SetUpSelection != 0 && SaveData.SetUpGameMode == 1)
        {
            OnlineEntry.GameStartButton();
            return;
        }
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
