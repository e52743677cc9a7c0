using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tsume;

/// <summary>An attempt at a numbered stage: take-backs, the answer for a price, the favourite mark, and what its end counts for.</summary>
public sealed class StageMode : TsumeMode
{
    /// <summary>Diamonds for the answer.</summary>
    public const int AnswerPrice = 5;

    private bool _answerUsed;
    private bool _left;

    public StageMode(TsumeShogiStage stage, TumeshogiData data) : base(data)
    {
        Played = stage;
        Matta = new PaidMatta(Game, MattaSpot.Stage);
    }

    public TsumeShogiStage Played { get; }

    public PaidMatta Matta { get; }

    /// <summary>The mark on the screen. A new one is registered when the player leaves.</summary>
    public bool IsFavorite { get; private set; }

    /// <summary>The first few stages tell what the mark is for.</summary>
    public bool InvitesFavorite { get; private set; }

    /// <summary>Of all who played this stage; none until the server has told it.</summary>
    public int? ClearRate { get; private set; }

    /// <summary>The answer has been paid for, now or on an earlier visit.</summary>
    public bool IsAnswerFree => _answerUsed || TsumeShogiStage.LoadTsumeStageData(SaveData.TsumeShowedAnswerStage).Contains(Played);

    public bool HasNext => Game.Solved == true && Played.Next().Exists;

    protected override int StageNumber => Played.StageNumber;

    /// <summary>Goes to a stage once its problem has been read. When it can't be, everything stays as it is.</summary>
    public static void Start(TsumeShogiStage stage, float fade = SceneChanger.FadeTime, Action? leaving = null) => ProblemLoader.Load(
        stage,
        data =>
        {
            leaving?.Invoke();
            StageSelectManager.NowDifficulty = stage.Difficulty;
            new StageMode(stage, data).Show(fade);
        },
        static () => UiToast.Fail("tsume.unreadable"));

    public void Reset()
    {
        ResultEnd();
        new StageMode(Played, Game.Data).Show(QuickFade);
    }

    public void NextStage()
    {
        if (HasNext) Start(Played.Next(), QuickFade, ResultEnd);
    }

    public override void Leave()
    {
        ResultEnd();
        AdInterstitial.Show(static () => SceneChanger.SceneChangeStart(Scene.StageSelect));
    }

    /// <summary>To be called when the player leaves: until then a new mark can be taken back.</summary>
    public void KeepFavorite()
    {
        if (IsFavorite) TsumeFavorites.Register(Played);
    }

    public void TapFavoriteButton()
    {
        if (IsFavorite)
            TsumeFavoritesRemoveDialog.Open(TsumeFavoritesRemoveDialog.DisplayType.Unregister, () =>
            {
                TsumeFavorites.Unregister(Played);
                Mark(false);
            });
        else if (TsumeFavorites.FavoritesNum < TsumeFavorites.FavoritesNumLimit) Mark(true);
        else
            TsumeFavoritesRemoveDialog.Open(TsumeFavoritesRemoveDialog.DisplayType.NumLimit, () =>
            {
                StageSelectManager.CurrentTabIndex = StageSelectManager.FavoritesIndex;
                Leave();
            });
    }

    public PaidResult AnswerShowByDiamonds()
    {
        if (!Balances.Covers(ItemType.Diamond, AnswerPrice)) return PaidResult.Short;
        var reason = new Reason((int)GameHistory.DiamondUseType.TsumiAnswer, Difficulty: (int)Played.Difficulty, Stage: Played.StageNumber);
        return Balances.Spend(ItemType.Diamond, AnswerPrice, reason, Game.Answer.Show) ? Unlock() : PaidResult.Busy;
    }

    public PaidResult AnswerShowByVideoButton()
    {
        if (!Game.Answer.CanShow) return PaidResult.Busy;
        AdReward.Instance.RewardStart(() =>
        {
            Unlock();
            GameHistory.InsertVideo(GameHistory.VideoType.TsumeAnswer);
            Game.Answer.Show();
        });
        return PaidResult.Done;
    }

    public override void Ended(bool solved)
    {
        if (solved) CountSolved();
        else IncorrectStageHistory.Add(Played);
        SaveData.DailyTsumeBattleCount++;
        CountAsPlayed();
        SaveData.Store.FlushSoon();
        TsumeReports.Attempt(this, _answerUsed);
        _ = ShowAndCountRate(solved);
        _ = TsumeServer.UpdateUserTsumeStageProgress();
    }

    protected override Node Begin()
    {
        MattaLimits.Start(MattaSpot.Stage);
        IsFavorite = TsumeFavorites.IsFavorite(Played);
        InvitesFavorite = SaveData.TsumeFavoriteInduction > 0;
        if (InvitesFavorite) SaveData.TsumeFavoriteInduction--;
        return new StageScreen(this);
    }

    private void CountSolved()
    {
        if (!Played.IsCleared)
        {
            Milestones.Note(Played);
            SaveData.SetStageClear((int)Played.Difficulty, Played.StageNumber);
        }
        SaveData.TsumeClearCount++;
        if (Played.Difficulty == Difficulty.Hard) DailyMissionManager.AddProgress(DailyMissionDto.MissionType.ClearTsumeShogi5, 1);
        if (Played.Difficulty == Difficulty.Normal) DailyMissionManager.AddProgress(DailyMissionDto.MissionType.ClearTsumeShogi3, 1);
        DailyMissionManager.AddProgress(DailyMissionDto.MissionType.ClearTsumeShogi, 1);
    }

    /// <summary>The rate shown is that of the plays before this one. It is counted even when the player has gone on meanwhile.</summary>
    private async Task ShowAndCountRate(bool solved)
    {
        if (await TsumeServer.GetStageWinRate(Played) is { stageWinRateList: [var counts, ..] })
        {
            ClearRate = ClearRates.Of(counts);
            Log.Info("全国の正答率は" + ClearRates.Text(ClearRate, " %"));
            Game.Touch();
        }
        await TsumeServer.UpdateStageWinRate(Played, lose: !solved);
    }

    private PaidResult Unlock()
    {
        if (!IsAnswerFree) SaveData.TsumeShowedAnswerStage = Played.AppendedTo(SaveData.TsumeShowedAnswerStage);
        _answerUsed = true;
        SaveData.Store.FlushSoon();
        return PaidResult.Done;
    }

    private void Mark(bool favorite)
    {
        IsFavorite = favorite;
        Game.Touch();
    }

    private void ResultEnd()
    {
        if (_left) return;
        _left = true;
        TsumeReports.PlayingTime(Game);
        KeepFavorite();
    }
}
