/*
 * Assembles the title: it attaches the managers, adds the visible parts and joins the two through
 * events. The constructor first builds the ground, the cards and the menu, then hands fortune,
 * banners, errands and gacha to that menu, and adds the dialogs last. Managers report changes
 * through events, whose handlers set dots, badges and tiles on the menu. Dialogs and missions are
 * also stored on the TitleManager, through which other code reaches them.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Stacking;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;
using TsumeNavigationType = Shogi.Game.Backend.GameHistory.TsumeNavigationType;

namespace Shogi.Game.Shell;

/// <summary>The title as it is seen, and the place where features put their parts on it.</summary>
internal sealed class TitleScreen : Node
{
    private readonly TitleManager _title;
    private readonly DailyTsumeManager _daily;

    public TitleScreen(TitleManager title) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        // Set first, because the Add methods called below read it.
        _title = title;
        Attach(title.userEventManager);
        Attach(title.waitActionManager);
        Attach(title.loginBonusManager);
        Attach(title.incentiveManager);
        _daily = Attach(new DailyTsumeManager { Stages = () => title.StageSelectTutorial(TsumeNavigationType.Home) });
        Add(new UiGround());
        Add(new TitleCurtain());
        Add(new PlayerCard(32, 274, 296, 74) { Name = "title.player", Clicked = TitleManager.MyPageButton });
        Add(new PurseCard(344, 274, 344, 74));
        var menu = Add(new TitleMenu(title, _daily));
        // Comes before AddErrands: the menu inserts the errands behind the fortune if there is
        // one, and otherwise behind the banners.
        AddFortune(menu);
        // Attach returns the component it was given, so its event can be subscribed to in the same
        // statement. The dot shows while there are coins to collect.
        Attach(title.tagLikeReward).Changed += () => menu.Replay.Dot = title.tagLikeReward.tagLikeGetCoinNum > 0;
        title.userEventManager.NewsArrived += Attach(title.newsManager).Initialize;

        // Takes the banners that exist now; the gacha banner follows them in AddGacha.
        foreach (var banner in title.userEventManager.Events.Banners) menu.Banners.Take(banner);
        title.userEventManager.Events.OnlineAsked += TitleManager.OnlineGameStartButton;
        title.userEventManager.Reminder.PlayAsked += TitleManager.GoToEvent;
        // The event is started with its record before the tile that leads to it appears.
        title.userEventManager.StackingArrived += (record, _) =>
        {
            StackShogiEventManager.StartStackShogiEvent(record);
            menu.AddStacking();
        };

        AddErrands(menu);
        AddGacha(menu);
        AddDialogs();
    }

    private void AddErrands(TitleMenu menu)
    {
        var (tosses, presents) = (Attach(_title.furikomaManager), Attach<PresentBox>());
        var toss = new Errand(Localization.Label("toss.title"), static canvas => canvas.TossSign(0, 0, 52)) { Clicked = tosses.TapFurikomaButton };
        var gifts = new Errand(Localization.Label("present.title"), PresentBox.DrawSign) { Clicked = presents.Open };
        // The dot is set only when the presents report a change, so it is off until then.
        presents.Changed += () => gifts.Dot = presents.HasNew;
        // Stored on the title as well, so that the pop-ups of the missions can be queued from
        // there.
        var missions = _title.Missions = Attach(new TitleMissions(this, _title, _daily));
        menu.Errands = new ErrandsCard(missions.Daily, missions.Beginner, toss, gifts);
    }

    private void AddGacha(TitleMenu menu)
    {
        var (gacha, events) = (Attach(_title.gachaEventManager), _title.userEventManager);
        events.GachaCleared += gacha.Clear;
        events.GachaHeld += gacha.Initialize;
        events.GachaEnded += gacha.EndGachaEvent;
        menu.Banners.Take(new GachaBanner(gacha) { Clicked = TitleManager.AvatarShopButton });
        // The badge is cleared again once the gacha no longer counts as new.
        gacha.Changed += () => menu.Shop.Badge = GachaEventManager.IsNew ? Localization.Label("gacha.badge") : TextSource.Empty;
    }

    private void AddFortune(TitleMenu menu)
    {
        var fortune = Attach(new DivineManager(_title));
        menu.Fortune = new FortuneCard(fortune);
        // Its suggestion leads off the title, so no other pop-up may lie below it: that would count as seen.
        _title.loginBonusManager.Dismissed += () => _title.waitActionManager.AddFirstWaitAction(() =>
        {
            // Runs inside the queue's own action, so the NextWaitAction that follows tries the
            // next pop-up at once. If this call has opened a dialog, the queue waits until that is
            // gone. Without passing on, the remaining pop-ups would stay in the queue.
            fortune.DrawDivineOnLoginBonusClosed();
            _title.waitActionManager.NextWaitAction();
        });
        // Each pass has its own mode and mark, so every handler keeps the pair it was made with.
        foreach (var (mode, card) in ((RecommendMode, UiHeroCard)[])[(RecommendMode.Online, menu.Online), (RecommendMode.Normal, menu.Computer), (RecommendMode.Tsume, menu.Tsume)])
        {
            // Reads the card's width, which the menu has already set in its constructor.
            var mark = card.Add(new UiBadge(card.Width - 56, 4, Localization.Label("fortune.suggested")) { Active = false });
            // All three marks hear the event, and those that don't match switch themselves off, so
            // an older suggestion does not remain.
            fortune.Suggested += () => mark.Active = fortune.Recommended == mode;
            // Added to the card's own action, which runs first; the fortune is then told which
            // mode was chosen.
            card.Clicked += () => fortune.PlayOnlineOrTsumeOrNormalButton(mode);
        }
    }

    private void AddDialogs()
    {
        if (Developer.DebugMode)
        {
            var tools = new DeveloperDialog();
            Add(new UiButton(16, 16, 72, 72, Icon.List) { Clicked = tools.Open });
            Add(tools);
        }
        Add(new DailyDialogs(_daily));
        _title.GameEscapeDialog = Add(new ExitDialog());
        _title.battleCardFrameGetDialog = Add(new BattleCardFrameGetDialog());
        // The back key does not close this one, so the player has to answer yes or no and
        // TutorialAnswer is told which.
        _title.tutorialDialog = Add(new MessageDialog(
            Localization.Label("title.tutorial"), Localization.Label("title.tutorial.text"),
            new(Localization.Label("common.no"), Chosen: static () => TitleManager.TutorialAnswer(false)),
            new(Localization.Label("common.yes"), ButtonKind.Primary, static () => TitleManager.TutorialAnswer(true)))
        { ClosesOnBack = false });
        // Has to exist before the dialog below, which is built on it.
        _title.basicSettingManager = new BasicSettingManager();
        Add(new BasicSettingDialog(_title.basicSettingManager));
        FullMaintenanceDialog.AddTo(this);
    }
}
