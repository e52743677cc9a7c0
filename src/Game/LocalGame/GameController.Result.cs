using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Online;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.LocalGame;

// What follows a game: the next one, and the ways on.
public sealed partial class GameController
{
    private int _tempTeban, _tempLevel;
    private Func<DialogOpenClose>? _prompt;

    /// <summary>A prompt to rate the game is to be shown, or is being shown.</summary>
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
        AdInterstitial.Show(static () => SceneChanger.SceneChangeStart(Scene.NormalGame, SceneChanger.FadeTime));
    }

    public static void SettingButton() => AdInterstitial.Show(static () => SceneChanger.SceneChangeStart(Scene.NormalTikyokuSetup));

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

    /// <summary>The result is on the screen: a prompt that is due may lie over it.</summary>
    public void OpenRatePrompt() => Interlocked.Exchange(ref _prompt, null)?.Invoke().OpenOnce(() => rateDialog = false);

    private void RememberChoices() => (_tempTeban, _tempLevel) = (SaveData.senteTypeOriginal, SaveData.cpuLevelOriginal);

    /// <summary>At most one of the prompts comes after a game.</summary>
    private void AskForRating(bool won)
    {
        _prompt = RateDialog.RateCheck(won);
        if (RateDialog2.Initialize(won, allow: _prompt is null, static () => TaikyokuLogManager.GetKyokumenLogData().Count())) _prompt = static () => new RateDialog2();
        rateDialog = _prompt is not null;
        OnlineInductionDialog.Initialize(cpuLevel, won, mayOpen: () => !beforeResult && !rateDialog);
    }
}
