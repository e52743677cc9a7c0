using Shogi.Game.Board;
using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Shell;

/// <summary>
/// The first steps of a new player: a few questions, asked once. That they are over is told by <see cref="SaveData.BGConf"/>, which is -2
/// until then; an answer is stored the moment it is given.
/// </summary>
public sealed class BasicSettingManager
{
    public const int PageCount = 4;

    private const int NotFinished = -2, FinishedWithoutChoice = -1;
    private const int NeverChosen = 2;
    private const int NoMissions = -1, MissionsAsBeginner = 1, MissionsByHelp = 2;

    private static bool choosing;

    private Action? _closeAction;

    /// <summary>The help, marks and moves, as it was before the player said to be new to the game.</summary>
    private (bool Marks, bool Moves)? _ownHelp;

    /// <summary>Something that the questions show has changed.</summary>
    public event Action? Changed;

    public int page { get; private set; }
    public bool IsOpen { get; private set; }

    /// <summary>Nobody has answered on this machine before.</summary>
    public bool IsNew { get; private set; }

    /// <summary>Some help for beginners is on.</summary>
    public static bool CheckBeginnerMissionActive => SaveData.BegConf1Target != 0 || SettingManager.MoveHelp;

    /// <summary>Takes from the server's settings which help with the moves is offered.</summary>
    public static void SetMoveDisplay()
    {
        var offered = ServerSave.MoveArrow == 1 ? MoveDisplaySettingType.Arrow
            : ServerSave.MoveBalloon == 1 ? MoveDisplaySettingType.Balloon
            : MoveDisplaySettingType.None;
        if (offered == MoveDisplay.MoveType) return;
        bool help = SettingManager.MoveHelp;
        MoveDisplay.MoveType = offered;
        // The settings may arrive while the question is open: its answer counts for the help that is offered now.
        if (choosing) SettingManager.MoveHelp = help;
    }

    /// <summary>Asks a new player. <paramref name="closeAction"/> runs when the questions are over, at once when there are none.</summary>
    public void Initialize(Action? closeAction)
    {
        page = 0;
        if (SaveData.BGConf != NotFinished)
        {
            closeAction?.Invoke();
            return;
        }
        _closeAction = closeAction;
        IsOpen = choosing = true;
        IsNew = SaveData.BegConf1Target == NeverChosen;
        if (IsNew) SaveData.BegConf2DisplayPosCanMoveKoma = SaveData.BegConf2MoveArrow = 0;
        SettingManager.BegginerSettingOnOffAll(false);
        FirstDayActivities.AddFirstDayActivitiesData(FirstDayActivities.ActivitiesType.FirstPage, 1);
        SetMissions(NoMissions);
        Changed?.Invoke();
    }

    /// <summary>The player is new to the game: all help is switched on.</summary>
    public void MoveToPage2()
    {
        if (page != 0) return;
        _ownHelp ??= (SaveData.BegConf1Target == 1, SettingManager.MoveHelp);
        SettingManager.BegginerSettingOnOffAll(true);
        SetMissions(MissionsAsBeginner);
        NextButton();
    }

    /// <summary>The player knows the game: what the other answer has switched on, if it came first, goes back to what it was.</summary>
    public void KnownButton()
    {
        if (_ownHelp is var (marks, moves))
        {
            _ownHelp = null;
            ChangeHelp(() =>
            {
                SettingManager.BegConf1Change(marks);
                SettingManager.BegConf2Change(moves);
            });
        }
        NextButton();
    }

    public void NextButton()
    {
        page++;
        if (page < PageCount) FirstDayActivities.AddFirstDayActivitiesData((FirstDayActivities.ActivitiesType)page, 1);
        else SkipButton();
        Changed?.Invoke();
    }

    public void BackButton()
    {
        if (page == 0) return;
        page--;
        Changed?.Invoke();
    }

    /// <summary>Ends the questions; what was answered so far stays.</summary>
    public void SkipButton()
    {
        Finish();
        Close();
        FirstDayActivities.CheckWebRequest();
    }

    /// <summary>Leaves for the settings. The next title goes on where this one would have.</summary>
    public void SettingButton()
    {
        Finish();
        choosing = false;
        SceneChanger.SceneChangeStart(Scene.Setting);
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = choosing = false;
        if (!CheckBeginnerMissionActive) SetMissions(NoMissions);
        Changed?.Invoke();
        _closeAction?.Invoke();
        _closeAction = null;
    }

    public void BegConf1Change(bool on) => ChangeHelp(() => SettingManager.BegConf1Change(on));

    public void BegConf2Change(bool on) => ChangeHelp(() => SettingManager.BegConf2Change(on));

    public void BegginerSettingOnOffAll(bool on) => ChangeHelp(() => SettingManager.BegginerSettingOnOffAll(on));

    public void PredictChange(bool on)
    {
        SettingManager.PredictConfChange(on);
        Changed?.Invoke();
    }

    public void BackroundToggleChange(BackGroundManager.BGType type)
    {
        SettingManager.BackroundToggleChange(type);
        Changed?.Invoke();
    }

    private static void Finish()
    {
        if (SaveData.BGConf == NotFinished) SaveData.BGConf = FinishedWithoutChoice;
        SaveData.Store.FlushSoon();
    }

    private static void SetMissions(int type) => SaveData.BeginnerMissionActiveType = type;

    private void ChangeHelp(Action change)
    {
        change();
        SetMissions(CheckBeginnerMissionActive ? MissionsByHelp : NoMissions);
        Changed?.Invoke();
    }
}
