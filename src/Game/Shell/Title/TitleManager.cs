using System.Collections;
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Events;
using Shogi.Game.Help;
using Shogi.Game.Online;
using Shogi.Game.Records;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using TsumeNavigationType = Shogi.Game.Backend.GameHistory.TsumeNavigationType;
using static Shogi.Game.Help.FirstDayActivities;

namespace Shogi.Game.Shell;

/// <summary>The hub of the game: what happens each time a player comes to the title, and where its buttons lead.</summary>
public sealed class TitleManager : Component
{
    /// <summary>Master data are looked for at most once in so many seconds.</summary>
    internal const double MasterCoolTime = 20;

    private const int BeginnerDays = 5;

    /// <summary>From where the player came to the offer of the tutorial.</summary>
    private static TsumeNavigationType tsumeNavigationType;

    /// <summary>What is new in this version is being shown; the pop-ups wait for that.</summary>
    private bool _readsUpdate;

    /// <summary>Fetches the live content; the screen connects those who take it.</summary>
    public UserEventManager userEventManager { get; } = new();

    public WaitActionManager waitActionManager { get; } = new();
    public LoginBonusManager loginBonusManager { get; } = new();
    public NewsManager newsManager { get; } = new();
    public GachaEventManager gachaEventManager { get; } = new();
    public IncentiveManager2 incentiveManager { get; } = new();
    public FurikomaManager furikomaManager { get; } = new();
    public TagLikeReward tagLikeReward { get; } = new();

    /// <summary>The first steps of a new player; absent when the screen has none.</summary>
    public BasicSettingManager? basicSettingManager { get; set; }

    /// <summary>The questions of the title, set by its screen.</summary>
    public ExitDialog? GameEscapeDialog { get; set; }
    public MessageDialog? tutorialDialog { get; set; }
    public BattleCardFrameGetDialog? battleCardFrameGetDialog { get; set; }
    internal TitleMissions? Missions { get; set; }

    /// <summary>A player who has finished a first game and is shown the way to the help, once.</summary>
    public bool BeginnerInduction { get; private set; }

    /// <summary>New here, and help was never opened.</summary>
    public bool BeginnerIcon { get; private set; }

    /// <summary>To play online: the set-up of a game, or an opponent at once.</summary>
    public static void OnlineGameStartButton()
    {
        if (ServerSave.TitleGameButtonType == 1) SetUp(1);
        else OnlineEntry.FromTitle();
        FirstDayActivities.AddAction(ActionType.Online);
    }

    public static void PracticeNormalTaikyoku()
    {
        SetUp(0);
        FirstDayActivities.AddAction(ActionType.Normal);
    }

    /// <summary>To the mating problems. The first time a tutorial is offered.</summary>
    public void StageSelectTutorial(TsumeNavigationType from)
    {
        if (SaveData.StageSelectTutorial != 0 || tutorialDialog is null)
        {
            StageSelect(from);
            return;
        }
        tsumeNavigationType = from;
        SaveData.StageSelectTutorial = 1;
        SaveData.Store.FlushSoon();
        tutorialDialog.Open();
    }

    public static void TutorialAnswer(bool yes)
    {
        if (yes)
        {
            GameHistory.InsertTsumeNavigationHistory(tsumeNavigationType);
            TutorialMode.Start();
            return;
        }
        SaveData.IsFirstFavoritesHelp = false;
        StageSelect(tsumeNavigationType);
    }

    public static void StageSelect(TsumeNavigationType from)
    {
        FirstDayActivities.AddAction(ActionType.Stage);
        GameHistory.InsertTsumeNavigationHistory(from);
        SceneChanger.SceneChangeStart(Scene.StageSelect);
    }

    /// <summary>To the records. While the pay for likes waits, the button brings that instead.</summary>
    public void KifuPlay()
    {
        if (!MaintenanceChecker.CanOpen(MaintenanceChecker.CheckType.Kifu)) return;
        if (tagLikeReward.tagLikeGetCoinNum > 0) tagLikeReward.OnlineTagLikeGet();
        else Open(Scene.KifuplaySetUp, noted: true);
    }

    public static void Record() => Open(Scene.Record);

    public static void Setting() => Open(Scene.Setting, noted: true);

    /// <summary>To the settings for beginners.</summary>
    public static void MoveBeginnerSettingScene()
    {
        SettingManager.BeginnerInitializeFlg = true;
        Open(Scene.Setting);
    }

    public static void Help()
    {
        FirstDayActivities.AddAction(ActionType.Help);
        HelpManager.Open(HelpManager.TransitionType.Home);
    }

    public static void HelpFromBasicSetting()
    {
        FirstDayActivities.AddAction(ActionType.Help);
        HelpManager.Open(HelpManager.TransitionType.BasicSetting);
    }

    public static void MyPageButton() => Open(Scene.MyPage, noted: true);

    public static void AvatarChangeSceneButton() => Open(Scene.AvatarChange);

    public static void AvatarShopButton() => Open(Scene.AvatarShop, noted: true);

    public static void StartStackShogiButton() => Open(Scene.StackShogi);

    public static void GoToEvent(EventEndingSoonDialog.EventType kind)
    {
        switch (kind)
        {
            case EventEndingSoonDialog.EventType.StackShogi: StartStackShogiButton(); break;
            case EventEndingSoonDialog.EventType.GachaAvatar: AvatarShopButton(); break;
            default: OnlineGameStartButton(); break;
        }
    }

    protected override void Awake()
    {
        if (LoadingOverlay.Instance is { Active: true } loading)
        {
            Log.Warning("loadingObjectオフ");
            loading.Active = false;
        }
        if (LoginTimer.TitleLoadMasterCoolTime <= 0)
        {
            LoginTimer.TitleLoadMasterCoolTime = MasterCoolTime;
            MasterDataController.Load();
        }
        MainManager.Instance?.Connect();
        GeneralController.GeneralGet();
        BackButton.StackReset();
        BeginnerInduction = SaveData.BeginnerInduction == 1;
        if (BeginnerInduction) SaveData.BeginnerInduction = 2;
        var (installed, now) = (DateTimeConverter.StringToDateTime(SaveData.InstallTime), DateTimeConverter.DateTimeNow());
        BeginnerIcon = installed != default && !SaveData.DisplayedHelp && !PastStamp.IsImpossible(installed, now) && (now - installed).TotalDays < BeginnerDays;
    }

    protected override void Start()
    {
        EscapeManager.Instance!.EscapeAction += () =>
        {
            // The key was meant for the pop-up that is about to come.
            if (!waitActionManager.IsBetween) GameEscapeDialog?.Open();
        };
        Enter();
    }

    protected override void Step()
    {
        if (!TitleState.OnlineTimerLoginFlg || WaitActionManager.IsUnseen) return;
        TitleState.OnlineTimerLoginFlg = false;
        _readsUpdate |= UpdateContentsDialog.Initialize(() => _readsUpdate = false);
    }

    private void Enter()
    {
        if (basicSettingManager is null) userEventManager.UserEventGet();
        else basicSettingManager.Initialize(userEventManager.UserEventGet);
        Kyokumen.SetTeaiStatus(false, 0);
        TipsManager.TipsCheck();
        Matching.FriendReset();
        // A game that is still running comes before a new one.
        if (!OnlineManager.Initialize() && TitleState.OnlineForceStart) OnlineGameStartButton();
        TitleState.OnlineForceStart = false;
        Run(TsumeFeature.TitleEntered());
        Run(AfterGetMstGeneral());
        Run(AfterGetUserEvent());
    }

    private IEnumerator AfterGetUserEvent()
    {
        // The settings too: the login bonus comes with them, and they may answer later than the events.
        yield return Wait.Until(static () => UserEventManager.UserEventShown && GeneralController.IsLoadEnd);
        while (TitleState.OnlineTimerLoginFlg || _readsUpdate) yield return null;
        Tell(BeginnerMissionManager.SendActivities);
        Tell(KifuPlaySetUpManager.SendActivities);
        Tell(WeeklyReportView.SendActions);
        Tell(TsumeReports.SendActions);
        waitActionManager.Initialize([.. PopUps(), new(static () => true, gachaEventManager.TakeTurn)]);
    }

    /// <summary>In the order in which they come.</summary>
    private PopUp[] PopUps() =>
    [
        new(MarketInduction.IsShowMarketInduction, static next => new MarketInduction().OpenOnce(next)),
        new(LoginBonusManager.IsShowLoginBonus, next => loginBonusManager.Login(LoginBonusManager.LoginTime, next)),
        new(static () => !Online.ResumeSequence.SequenceActive && RateDialogTitle.IsShowRate(), static next => new RateDialogTitle().OpenOnce(next)),
        new(TutorialInductionDialog.IsShowTutorial, static next => new TutorialInductionDialog(Help).OpenOnce(next)),
        new(static () => BattleCardFrameGetDialog.IsShowBattleCard, next => battleCardFrameGetDialog!.Open(null, next)),
        new(() => newsManager.IsShowNews(NewsManager.NewsSpot.Title), newsManager.Open),
        new(IncentiveManager2.IsShowAppIncentive, next => IncentiveManager2.ShowDilog(incentiveManager, next)),
        new(WeeklyReportDialog.IsShowWeeklyReport, WeeklyReportDialog.Open),
        .. Missions?.PopUps ?? [],
        new(() => userEventManager.Reminder.IsDue, userEventManager.Reminder.Open),
        new(() => userEventManager.Events.HasNews, userEventManager.Events.OpenNews),
        new(static () => CupEventManager.IsShowRewardDialog, static next => CupEventManager.OpenRewardDialog(false, next)),
    ];

    private static IEnumerator AfterGetMstGeneral()
    {
        yield return Wait.Until(static () => GeneralController.IsLoadEnd);
        BasicSettingManager.SetMoveDisplay();
        FirstDayActivities.CheckWebRequest();
        Tell(KansouUse.Send);
        PushMessagingController.InitializePushMessaging();
    }

    /// <summary>A feature that fails is logged and keeps nobody from the others.</summary>
    private static void Tell(Action feature) => Log.Guard("A feature failed on the title", feature);

    private static void SetUp(int mode)
    {
        TitleState.TitleGameModeType = mode;
        SceneChanger.SceneChangeStart(Scene.NormalTikyokuSetup);
    }

    private static void Open(string scene, bool noted = false)
    {
        if (noted) FirstDayActivities.AddAction(ActionType.Others);
        SceneChanger.SceneChangeStart(scene);
    }
}
