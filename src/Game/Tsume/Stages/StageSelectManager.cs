using System.Collections;
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The door to the numbered problems: tabs, pages, and the way into a stage.</summary>
public sealed class StageSelectManager : Component
{
    /// <summary>Stages on a page.</summary>
    public const int SplitNumber = 100;

    public const int FavoritesIndex = 3;

    /// <summary>Why the help on favourites was shown. The numbers are reported.</summary>
    public enum NavigateType
    {
        HelpButton = 1,
        Tutorial,
        First,
    }

    /// <summary>The set that is shown or was played last.</summary>
    public static Difficulty NowDifficulty { get; set; }

    /// <summary>A set, or <see cref="FavoritesIndex"/>.</summary>
    public static int CurrentTabIndex { get; set; }

    public static int MaxPage => StageManager.StageMax(NowDifficulty) / SplitNumber;

    /// <summary>The page with the stage that comes next.</summary>
    public static int PlayableMaxPage => Math.Clamp(NowDifficulty.Cleared() / SplitNumber + 1, 1, Math.Max(1, MaxPage));

    public int NowPage { get; private set; } = 1;

    public StageCompletionRateManager ReachRates { get; } = new();

    /// <summary>Another tab or page is to be seen.</summary>
    public event Action? Turned;

    public event Action? HelpWanted;

    /// <summary>Plays a stage unless it is still locked.</summary>
    public static void StageStart(TsumeShogiStage stage)
    {
        if (stage.IsOpen) StageMode.Start(stage);
        else UiToast.Show(Localization.Label("tsume.locked"), ToastKind.Failure, Icon.Lock);
    }

    public static void DebugUpdatePlayableStage(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int stage)) SaveData.SetStageClear((int)NowDifficulty, stage);
        SceneChanger.SceneChangeStart(Scene.StageSelect);
    }

    public TsumeShogiStage StageAt(int place) => new(NowDifficulty, (NowPage - 1) * SplitNumber + place + 1);

    public void ChangeTab(int tab)
    {
        CurrentTabIndex = tab;
        if (tab != FavoritesIndex) NowDifficulty = (Difficulty)tab;
        Turn(PlayableMaxPage);
    }

    public void RightButton() => Turn(Math.Min(NowPage + 1, MaxPage));

    public void LeftButton() => Turn(Math.Max(NowPage - 1, 1));

    /// <summary>Both jumps stop at the page of the next stage first.</summary>
    public void LastPageButton() => Turn(NowPage < PlayableMaxPage ? PlayableMaxPage : MaxPage);

    public void FirstPageButton() => Turn(NowPage > PlayableMaxPage ? PlayableMaxPage : 1);

    public void OpenFavoritesHelp() => ShowHelp(NavigateType.HelpButton);

    /// <summary>Once the screen is built.</summary>
    public void Enter()
    {
        ChangeTab(CurrentTabIndex);
        int forced = ServerSave.ForcedDisplayFavoritesHelp;
        if (SaveData.IsFirstFavoritesHelp && (Developer.DebugMode ? forced > 0 : forced == 1))
            ShowHelp(TsumeMode.Current is TutorialMode ? NavigateType.Tutorial : NavigateType.First);
        SaveData.IsFirstFavoritesHelp = false;
        Run(WebRequest());
    }

    private IEnumerator WebRequest()
    {
        int changes = TsumeFavorites.Changes;
        var request = TsumeServer.GetTsumeShogi();
        yield return request;
        if (request.Result is not { } reply)
        {
            Log.Warning("実践詰将棋サーバーデータ読み込み失敗");
            yield break;
        }
        ReachRates.Initialize(reply.tsumeStageUserDataDto);
        // A copy that was asked for before the last change is older than that change.
        if (changes == TsumeFavorites.Changes) TsumeFavorites.Initialize(reply.tsumeFavoritesDto);
    }

    private void ShowHelp(NavigateType why)
    {
        SaveData.FavoritesHelpActionsData = ActionLog.Count(SaveData.FavoritesHelpActionsData, (int)why, "実践詰将棋お気に入りヘルプ動向確認用データが不正");
        HelpWanted?.Invoke();
    }

    private void Turn(int page)
    {
        NowPage = page;
        Turned?.Invoke();
    }
}
