using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Online;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

// What follows a game: the next one, and the ways on.
public sealed partial class GameController
{
    private int _tempTeban, _tempLevel;

    /// <summary>The first prompt to rate the game is to be shown.</summary>
    public bool rateDialog { get; private set; }

    public bool CanReview => Finished is not null && log.Count <= KansouGameController.kansouMaxTurn;

    /// <summary>"13戦　8勝5敗" against the level chosen for the next game. Draws are not counted.</summary>
    public static string RecordText(int level)
    {
        var record = RecordManager.BoardWrite().ElementAtOrDefault(level);
        return $"{record.win + record.lose}{Localization.GetText("269")}\u3000{record.win}{Localization.GetText("22")}{record.lose}{Localization.GetText("23")}";
    }

    /// <summary>The same players once more, as they are seated now.</summary>
    public static void RetryButton()
    {
        TaikyokuSetUpManager.TeaiConfirm();
        SceneChanger.SceneChangeStart(Scene.NormalGame, SceneChanger.FadeTime);
    }

    public static void SettingButton() => SceneChanger.SceneChangeStart(Scene.NormalTikyokuSetup);

    public static void TsumeNavigateButton()
    {
        GameHistory.InsertTsumeNavigationHistory(GameHistory.TsumeNavigationType.NormalBattle);
        Kyokumen.SetTeaiStatus(false, 0);
        SceneChanger.SceneChangeStart(Scene.StageSelect);
    }

    /// <summary>To the review. The choices for the next game become those of the game that is looked at.</summary>
    public void KansousenMode()
    {
        if (!gameEnd || !CanReview) return;
        SaveData.senteTypeOriginal = _tempTeban;
        SaveData.cpuLevelOriginal = _tempLevel;
        Kyokumen.SaveTeaiConfig = Teai;
        TaikyokuSetUpManager.BattleSetUp();
        var game = Finished!.Kifu;
        // The copy keeps how the game ended, for the export of what the review saves.
        KansouGameController.Open(new KifuData(
            0, [.. game.kifu], game.level, game.result, -1, game.time, game.count, game.order, game.unique, -1, "", game.insertDataTtime, "", game.teai));
    }

    public void DisplayPostSNS()
    {
        if (Finished is { } game) PostSNSController.DisplayPostSNS(game.Kifu, practice: true);
    }

    public void RatePositive()
    {
        (SaveData.AppRateFlg, SaveData.FirstAppRateFlg) = (1, 1);
        CloseRateDialog();
        if (ServerSave.StorePage is { } page) App.Current.Host.Open(page);
    }

    public void RateNegative()
    {
        SaveData.AppRateFlg = 1;
        CloseRateDialog();
    }

    public void RateNeutral()
    {
        SaveData.AppRateCount = 0;
        CloseRateDialog();
    }

    private void CloseRateDialog()
    {
        rateDialog = false;
        SaveData.Store.FlushSoon();
    }

    private void RememberChoices() => (_tempTeban, _tempLevel) = (SaveData.senteTypeOriginal, SaveData.cpuLevelOriginal);

    /// <summary>At most one of the prompts comes after a game.</summary>
    private void AskForRating(bool won)
    {
        LocalGameHooks.RateDialog2(won, !RateCheck(resultType));
        OnlineInductionDialog.Initialize(cpuLevel, won, mayOpen: () => !beforeResult && !rateDialog);
    }

    private bool RateCheck(int result)
    {
        SaveData.AppRateCount++;
        SaveData.SecondAppRateCount++;
        if (SaveData.AppRateFlg == 0 && SaveData.AppRateCount >= ServerSave.RateDialogShowCount)
            return rateDialog = ServerSave.StorePage is not null;
        return SaveData.FirstAppRateFlg == 0 && LocalGameHooks.SecondRateDialog(result);
    }
}
