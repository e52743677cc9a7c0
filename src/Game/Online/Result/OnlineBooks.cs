using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Events;
using Shogi.Game.Missions;
using Shogi.Game.Openings;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>What a finished game changes and whom it is told to, step by step. All steps run in one frame, so the profile gets all of them or none.</summary>
/// <param name="record">None when the line was lost.</param>
public sealed class OnlineBooks(OnlineGameController game, Outcome outcome, KifuData? record)
{
    /// <summary>In the list of results: the player's line was lost.</summary>
    private const int Disconnected = 3;

    /// <summary>Shorter games say nothing about openings; and the one formation that is reported by whoever plays it.</summary>
    private const int OpeningsFrom = 50, ReportedByBoth = 43;

    private readonly OnlineDto _enemy = game.Enemy;

    public Outcome Outcome => outcome;
    public KifuData? Record => record;
    public int Moves { get; } = game.log.Count;

    /// <summary>As the hub told it before the game.</summary>
    public int FountainTotal { get; } = game.Match.ShishiodoshiNowPoint;

    public int OldRank { get; } = SaveData.OnlineRank;
    public int OldRate { get; } = SaveData.OnlineRate;
    public int EnemyOldRank { get; } = game.Enemy.rank;
    public int EnemyOldRate { get; } = game.Enemy.rate;

    /// <summary>The name under which the hub has stored the game.</summary>
    public string PlayId { get; private set; } = "";

    /// <summary>The card frames that the new rank has earned.</summary>
    public IReadOnlyList<int> NewFrames { get; private set; } = [];

    /// <summary>The sakin for a game in a handicap room: 0 when it was too short, none in any other room.</summary>
    public int? HandicapReward { get; private set; }

    /// <summary>The last of the dialogs that follow the result has been closed.</summary>
    public bool IsAnnounced { get; internal set; }

    private IEnumerable<Action> Steps =>
    [
        CountGame,
        () => game.Zevovu.GameEnded(outcome),
        OnlineManager.ResultBooked,
        static () => AvatarManager.SendAvatarData(),
        () => ServerSave.OnlineMatchingRateSelectLastUserId = _enemy.generate_id ?? "",
        .. game.FriendMode ? [] : RatedSteps,
        NamePlayers,
        OnlineServer.UpdateAll,
        ReportOpenings,
    ];

    /// <summary>Among friends nothing is at stake.</summary>
    private IEnumerable<Action> RatedSteps =>
    [
        GrantHandicapReward,
        LogResult,
        Rate,
        GrantFrames,
        CountResult,
        () => DailyMissionManager.AddProgress(DailyMissionDto.MissionType.PlayOnline, 1),
        AddToTotals,
        () => RankingManager.RankingScorePlusCheck(outcome == Outcome.Won),
        () => CupEventManager.ReportGame(outcome, Moves),
        () =>
        {
            if (outcome == Outcome.Won) DrawerBox.NoteWin();
        },
        Penalise,
    ];

    public void Enter()
    {
        foreach (var step in Steps) Log.Guard("エラー終了", step);
        SaveData.Store.FlushSoon();
    }

    private void CountGame()
    {
        SaveData.OnlinePlayIdCount++;
        OnlineManager.PlayIdCount++;
        PlayId = OnlineManager.PlayId;
        SaveData.DailyOnlineBattleCount++;
        if (SaveData.BeginnerInduction == 0) SaveData.BeginnerInduction = 1;
    }

    private void GrantHandicapReward()
    {
        if (record is null || game.Match.CurrentRoomType != 1 || SaveData.KomaochiReward <= 0) return;
        HandicapReward = Moves >= ServerSave.MinimumGettingKomaochiRewardMoveCount ? SaveData.KomaochiReward : 0;
        Balances.Grant(ItemType.Sakin, HandicapReward.Value, new Reason((int)GameHistory.SakinGetType.Komaochi));
    }

    private void LogResult()
    {
        SaveData.OnlineBattleLog = $"{EnemyOldRank}_{(record is null ? Disconnected : (int)outcome)}";
        string[] earlier = (_enemy.log_battle ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        _enemy.log_battle = string.Concat(earlier.TakeLast(9).Append($"{OldRank}_{(int)Rating.Mirrored(outcome)}").Select(static entry => entry + ","));
    }

    private void Rate()
    {
        (SaveData.OnlineRate, _enemy.rate) = game.RatesAfter(outcome);
        SaveData.OnlineBestRate = Math.Max(SaveData.OnlineBestRate, SaveData.OnlineRate);
        (SaveData.OnlineRank, _enemy.rank) = (MyPageData.NowRankGet.index, MyPageData.RateToRankIndex(_enemy.rate));
    }

    /// <summary>They stay noted until they have been announced, here or on the title.</summary>
    private void GrantFrames()
    {
        NewFrames = BattleCardFrameGetDialog.GetNewGetFrameID();
        if (NewFrames.Count > 0) BattleCardFrameGetDialog.BattleCardRewardID = string.Join('_', NewFrames);
    }

    private void CountResult()
    {
        SaveData.OnlineCountAll++;
        SaveData.SocialOnlineCountAll++;
        _enemy.count_all++;
        if (outcome == Outcome.Lost) _enemy.count_win++;
        _enemy.win_consective = outcome == Outcome.Lost ? _enemy.win_consective + 1 : 0;
        if (outcome != Outcome.Won)
        {
            SaveData.OnlineWinConsective = SaveData.OnlineWinConsectiveTotleTe = 0;
            return;
        }
        SaveData.OnlineCountWin++;
        SaveData.OnlineBestWinConsective = Math.Max(SaveData.OnlineBestWinConsective, ++SaveData.OnlineWinConsective);
        foreach (int opening in game.senkeiUsedIDList) SaveData.SenkeiWinCountSaveRecord(opening, SaveData.SenkeiWinCountLoad(opening) + 1);
    }

    private void AddToTotals()
    {
        SaveData.OnlineTotleCount++;
        SaveData.OnlineTotleTe += Moves;
        SaveData.OnlineWinConsectiveTotleTe += Moves;
        SaveData.OnlineTotleOute += game.maxOuteCountRecode[game.PersonSide];
        SaveData.OnlineTotleEnemyOute += game.maxOuteCountRecode[1 - game.PersonSide];
    }

    private void Penalise()
    {
        if (record is null) DisconnectWarning.PenaltySet();
    }

    private void NamePlayers()
    {
        if (record is not null) (record.player1Name, record.player1level, record.player2Name, record.player2level) = (SaveData.UserName, OldRank, _enemy.name ?? "", EnemyOldRank);
    }

    private void ReportOpenings()
    {
        var ids = game.senkeiUsedIDList;
        if (ids.Count == 0) return;
        if (Moves >= OpeningsFrom && (game.isSente || ids.Where(static id => id < 200).Take(3).Contains(ReportedByBoth)))
            Senkei.SendSenkei(_enemy.generate_id ?? "", SaveData.OnlineRate, _enemy.rate, PlayId, (int)outcome, ids, !game.isIbisha, !game.isIbisha_Enemy);
        SenkeiRate.SendSenkeiRate(ids, outcome == Outcome.Won);
    }
}
