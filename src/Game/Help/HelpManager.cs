using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Help;

/// <summary>Which section of the help is open, how far a beginner has come, and the ways in and out.</summary>
public sealed class HelpManager
{
    private const float Fade = .4f;

    public HelpManager()
    {
        SaveData.DisplayedHelp = true;
        IsFirstVisit = SaveData.OpenFirstHelp;
        SaveData.OpenFirstHelp = false;
        bool fromLesson = HasLessons && HelpJosekiLearnParent.currentTabType != HelpJosekiLearnParent.TabType.None;
        ChangeHelpMode(helpMode is HelpModeType.Top or HelpModeType.Normal ? HelpModeType.Top : fromLesson ? HelpModeType.Joseki : helpMode, report: false);
    }

    /// <summary>From where help was opened, or where it was left for. The numbers are reported.</summary>
    public enum TransitionType { Home = 1, OfflineTaikyoku, ToNormal, BasicSetting, BeginnerMission }

    /// <summary>The three sections in the order in which they are best read, the menu, and the way on to a game.</summary>
    public enum HelpModeType { Koma = 1, Rule, Joseki, Top, Normal }

    public static TransitionType transitionType { get; private set; } = TransitionType.Home;

    /// <summary>It outlives the screen, so that the way back from a lesson ends in the list.</summary>
    public static HelpModeType helpMode { get; private set; } = HelpModeType.Top;

    public static bool HasLessons => ServerSave.IsShowJoseki == 1;

    /// <summary>What to do next: the first section that lies beyond all those seen, and after them a game.</summary>
    public static HelpModeType Next => SaveData.HelpProcess switch
    {
        <= 0 => HelpModeType.Koma,
        1 => HelpModeType.Rule,
        2 when HasLessons => HelpModeType.Joseki,
        _ => HelpModeType.Normal,
    };

    public bool IsFirstVisit { get; }

    /// <summary>Another section is shown.</summary>
    public event Action? Changed;

    public static void Open(TransitionType from, HelpModeType section = HelpModeType.Top)
    {
        (transitionType, helpMode) = (from, section);
        HelpJosekiLearnParent.currentTabType = section == HelpModeType.Joseki ? HelpJosekiLearnParent.TabType.General : HelpJosekiLearnParent.TabType.None;
        // Help leads to the set-up and that to the help again: the way back from a lesson must end here all the same.
        BackButton.Forget(Scene.Help);
        SceneChanger.SceneChangeStart(Scene.Help, Fade);
    }

    public static void TapNormalButton()
    {
        TitleState.TitleGameModeType = 0;
        (transitionType, helpMode) = (TransitionType.ToNormal, HelpModeType.Normal);
        HelpJosekiLearnParent.currentTabType = HelpJosekiLearnParent.TabType.None;
        Report();
        SceneChanger.SceneChangeStart(Scene.NormalTikyokuSetup);
    }

    public void ChangeHelpMode(HelpModeType mode, bool report = true)
    {
        helpMode = mode;
        if (mode <= HelpModeType.Joseki) SaveData.HelpProcess = Math.Max(SaveData.HelpProcess, (int)mode);
        SaveData.SetShownHelpMode((int)mode, 1);
        if (report && ServerSave.HelpHst == 1) Report();
        Changed?.Invoke();
    }

    public void TapBackButton()
    {
        if (transitionType != TransitionType.BeginnerMission && helpMode != HelpModeType.Top)
        {
            ChangeHelpMode(HelpModeType.Top, ServerSave.HelpBackHst == 1);
            return;
        }
        helpMode = HelpModeType.Top;
        HelpJosekiLearnParent.currentTabType = HelpJosekiLearnParent.TabType.None;
        BackButton.BackScene();
    }

    private static void Report() => GameHistory.InsertBeginnerHelpHistory((int)helpMode, (int)transitionType);
}
