using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>
/// What each setting does when a person changes it: it is stored and takes effect at once. The settings screen, the first steps and the
/// board's own dialog bind their controls here. What a control shows is read from the store.
/// </summary>
public static class SettingManager
{
    /// <summary>The settings screen opens at its end, where the help for beginners is.</summary>
    public static bool BeginnerInitializeFlg { get; set; }

    /// <summary>The moves of the pieces are explained, in the way that is offered now.</summary>
    public static bool MoveHelp
    {
        get => (MoveDisplay.MoveType == MoveDisplaySettingType.Arrow ? SaveData.BegConf2MoveArrow : SaveData.BegConf2DisplayPosCanMoveKoma) == 1;
        set
        {
            if (MoveDisplay.MoveType == MoveDisplaySettingType.Arrow) SaveData.BegConf2MoveArrow = value ? 1 : 0;
            else SaveData.BegConf2DisplayPosCanMoveKoma = value ? 1 : 0;
        }
    }

    /// <summary>Both helps for beginners are on.</summary>
    public static bool AllBeginnerHelp => SaveData.BegConf1Target == 1 && MoveHelp;

    private static GameSetting Setting => ShogiSingleton.instance.gameSetting;

    public static void HintAILevelChenge(int level) => Setting.hintAILevel = level;

    public static void KentouAILevelChenge(int level) => Setting.kentouAILevel = level;

    public static void KaisetsuAILevelChenge(int level) => Setting.kaisetsuAILevel = level;

    public static void SoundKomaChenge(bool on)
    {
        Setting.soundKoma = on;
        SoundManager.SettingChengeSE(on);
    }

    public static void SoundBGMChenge(bool on)
    {
        Setting.soundBGM = on;
        SoundManager.SettingChengeBGM(on);
    }

    public static void MovesMarkChenge(bool on)
    {
        Setting.movesMark = on;
        ShowOnBoard();
    }

    public static void GoAbleMarkChenge(int style)
    {
        Setting.goAbleMark = style;
        ShowOnBoard();
    }

    public static void MoveSpeedChenge(int speed) => Setting.moveSpeed = speed;

    public static void NotSleepChenge(bool on)
    {
        Setting.notSleep = on;
        ShogiSingleton.instance.SleepSetting(on);
    }

    public static void OutePrintLineChenge(bool on)
    {
        Setting.outeLinePrint = on;
        ShowOnBoard();
    }

    public static void SituationGageChenge(bool on)
    {
        Setting.situationGauge = on;
        ShowOnBoard();
    }

    public static void NoticeDivineChange(bool on) => SaveData.NoticeDivine = on ? 1 : 0;

    public static void NoticeReturnChange(bool on) => SaveData.NoticeReturn = on ? 1 : 0;

    public static void OnlineSenkeiEffectChange(bool on) => SaveData.OnlineSenkeiEffect = on;

    public static void OfflineSenkeiEffectChange(bool on) => SaveData.OfflineSenkeiEffect = on;

    /// <summary>Every label follows; what else depends on the language listens to <see cref="Localization.Changed"/>.</summary>
    public static void LocalizeToggleChange(Language.LANGUAGE language)
    {
        SaveData.LanguageKey = (int)language;
        SaveData.Store.FlushSoon();
        Language.SetLanguage();
        _ = Backend.PushMessagingController.SubscribeLocalizationTopic((int)Language.NowLanguage);
    }

    public static void ChangeToggleOfLooksOfKoma(int design)
    {
        SaveData.LooksOfKoma = design;
        if ((PieceStyle)design is not (PieceStyle.Kinki or PieceStyle.Minase)) SaveData.HaveUsedDefaultKoma = design;
        SaveData.Store.FlushSoon();
        ShowOnBoard();
    }

    public static void ChangeToggleOfLooksOfBoard(int design)
    {
        SaveData.LooksOfBoard = design;
        ShowOnBoard();
    }

    public static void DailyTsumeToggleChange(int length) => SaveData.DailyTsumeSetting = length;

    public static void BegConf1Change(bool on)
    {
        SaveData.BegConf1Target = on ? 1 : 0;
        ShowOnBoard();
    }

    public static void BegConf2Change(bool on)
    {
        MoveHelp = on;
        ShowOnBoard();
    }

    public static void BegginerSettingOnOffAll(bool on)
    {
        BegConf1Change(on);
        BegConf2Change(on);
    }

    public static void PredictConfChange(bool on) => SaveData.PredictConf = on ? 1 : 0;

    /// <summary>To the set-up of a game, with the handicap of the last one.</summary>
    public static void NormalTaikyoku()
    {
        Kyokumen.SetTeaiStatus(true, Kyokumen.SaveTeaiConfig);
        SceneChanger.SceneChangeStart(Scene.NormalTikyokuSetup);
    }

    public static void BackroundToggleChange(BackGroundManager.BGType type)
    {
        SaveData.BGConf = (int)type;
        BackGroundManager.Apply();
    }

    /// <summary>The settings may be open over a board.</summary>
    private static void ShowOnBoard()
    {
        GameMoveController.Instance?.OuteLine();
        GameMoveController.Instance?.CheckTarget();
        App.Redraw();
    }
}
