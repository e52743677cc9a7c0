using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Leads through the fortune on the title: box, slip, gift, and the way to play that it suggests.</summary>
public sealed class DivineManager(TitleManager title) : Component
{
    /// <summary>A suggestion was followed: the next title marks its card.</summary>
    private static bool showRecommendIcon;

    /// <summary>Only the card rolls it, so a draw that follows the login bonus always has its suggestion.</summary>
    private float displayRecommendModeRnd;

    /// <summary>The box or the slip.</summary>
    private DialogOpenClose? _stage;

    /// <summary><see cref="Recommended"/> has changed.</summary>
    public event Action? Suggested;

    public Random Dice { get; set; } = RandomProvider.GetThreadRandom();

    /// <summary>Set by <see cref="DivineAd"/>.</summary>
    public bool isFinishedImmersiveAdAnimation { get; set; }

    /// <summary>The card of the title that bears the mark.</summary>
    public RecommendMode? Recommended { get; private set; }

    /// <summary>Nobody is sent online where nobody else can come.</summary>
    private bool Suggests => displayRecommendModeRnd <= ServerSave.DisplayRecommendModeProb
        && !(Connection.IsHome && DailyFortune.Last.recommendMode == RecommendMode.Online);

    private bool IsShowing => _stage is { Alive: true, IsOpen: true };

    /// <summary>The next fortune can be drawn at once.</summary>
    public static void KujiDebug() => (SaveData.DivineTime, SaveData.HasDoubledDivineReward) = ("", 0);

    /// <summary>Makes the last fortune the first of its grade that suggests the next way to play.</summary>
    public static void ChangeRecommendModeDebug()
    {
        var last = DailyFortune.Last;
        SaveData.TodaysDivineID = Divine.All.First(other => other.Grade == last.Grade && (int)other.recommendMode == ((int)last.recommendMode + 1) % 3).Id;
        showRecommendIcon = true;
    }

    public void DirectDivineButton()
    {
        if (IsShowing) return;
        displayRecommendModeRnd = Dice.NextSingle() * 100;
        if (DailyFortune.CanDraw) DrawDivine();
        else Animation3Start(fresh: false);
    }

    public void DrawDivineOnLoginBonusClosed()
    {
        if (DailyFortune.CanDraw && !IsShowing) DrawDivine();
    }

    /// <summary>A card of the title was pressed.</summary>
    public void PlayOnlineOrTsumeOrNormalButton(RecommendMode mode)
    {
        if (mode == Recommended) EventFile.Note("pushed_recommended_" + Word(mode));
    }

    protected override void Start()
    {
        DailyFortune.CutWait();
        if (showRecommendIcon) EnableRecommendedMode();
    }

    private static string Word(RecommendMode mode) => mode.ToString().ToLowerInvariant();

    private void DrawDivine() => (_stage = new DivineAnimation(Animation2Start, () => Animation3Start(fresh: true))).OpenOnce();

    private void Animation2Start()
    {
        DailyFortune.Draw(Dice);
        if (!ImmersiveAdManager.NonAdCheck()) ImmersiveAdManager.RequestImmersiveInGameDisplayAd();
        FirstDayActivities.AddAction(FirstDayActivities.ActionType.Others);
        SoundManager.PlaySE(SoundName.Se.SE_Omikuji);
    }

    private void Animation3Start(bool fresh) => (_stage = new FortuneSlip(
        DailyFortune.Last,
        dismissed: () => OnFinishedAnimation3(fresh),
        follow: Suggests ? () => TapRecommendButton(fresh) : null,
        video: !fresh && DailyFortune.CanDouble ? OfferVideo : null)).OpenOnce();

    private void OnFinishedAnimation3(bool fresh)
    {
        _stage!.Close();
        if (fresh)
        {
            // Not at once: a dialog also closes when the game ends.
            new DivineRewardDialog().OpenOnce(() => After(.01, static () => DailyFortune.InsertHistory(secondLook: false)));
            return;
        }
        EnableRecommendedMode();
        DailyFortune.InsertHistory(secondLook: true);
    }

    private void OfferVideo() => DivineRewardDialog.OfferVideo(() =>
    {
        DailyFortune.InsertHistory(secondLook: false, video: true);
        if (_stage is FortuneSlip { Alive: true } slip) slip.HideVideo();
    });

    private void TapRecommendButton(bool fresh)
    {
        var mode = DailyFortune.Last.recommendMode;
        EventFile.Note("pushed_recommend_dialog_" + Word(mode));
        if (fresh) DivineRewardDialog.IsPending = true;
        else DailyFortune.InsertHistory(secondLook: true);
        _stage!.Close();
        showRecommendIcon = true;
        switch (mode)
        {
            case RecommendMode.Online: TitleManager.OnlineGameStartButton(); break;
            case RecommendMode.Normal: TitleManager.PracticeNormalTaikyoku(); break;
            default: title.StageSelectTutorial(GameHistory.TsumeNavigationType.Divine); break;
        }
    }

    private void EnableRecommendedMode()
    {
        showRecommendIcon = false;
        if (!Suggests) return;
        Recommended = DailyFortune.Last.recommendMode;
        Suggested?.Invoke();
    }
}
