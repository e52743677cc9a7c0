using System.Collections;
using System.Globalization;
using Shogi.Game.Board;
using Shogi.Game.Missions;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.LocalGame;

// The end of the game and the books that are kept about it.
public sealed partial class GameController
{
    /// <summary>Seconds for which the clock that ran out is shown.</summary>
    public const double TimeUpShown = 5;

    private Verdict? _unfinished;

    /// <summary>0 won, 1 lost, 2 draw, -1 before the end.</summary>
    private int resultType => (int?)Outcome ?? -1;

    /// <summary>The side whose clock has run out, while that is shown.</summary>
    public int? OutOfTime { get; private set; }

    /// <summary>The game as it is shared, saved and reviewed; none without moves.</summary>
    public FinishedGame? Finished { get; private set; }

    public override bool CanResign => base.CanResign && OutOfTime is null;

    public override bool CanMatta => base.CanMatta && OutOfTime is null;

    public override bool AcceptsInput => base.AcceptsInput && OutOfTime is null;

    public override Outcome? GameEnd(Verdict verdict)
    {
        if (gameEnd) return null;
        GamePauseDelete();
        cpuTimer.Stop();
        if (verdict.Reason != EndReason.Mate || lastMovedNode is not { } node) return CommonGameEnd(verdict);
        gameEnd = waitAnime = true;
        _unfinished = verdict;
        Run(LastCheck(node));
        return verdict.For(PersonSide);
    }

    /// <summary>Shows the check that ended the game before the result.</summary>
    private IEnumerator LastCheck(PanelNode node)
    {
        yield return node.PlayOuteAnime();
        FinishEnding();
    }

    /// <summary>Ends a game whose last check is still being shown.</summary>
    private void FinishEnding()
    {
        if (_unfinished is { } verdict) CommonGameEnd(verdict);
    }

    /// <summary>The one whose clock has run out loses, whatever is tried meanwhile.</summary>
    private IEnumerator TimeUp(int side)
    {
        CancelAction();
        DropSelection();
        OutOfTime = side;
        Touch();
        yield return Wait.Seconds(TimeUpShown);
        OutOfTime = null;
        GameEnd(new(EndReason.TimeUp, side));
    }

    private Outcome? CommonGameEnd(Verdict verdict)
    {
        _unfinished = null;
        if (base.GameEnd(verdict) is not { } outcome) return null;

        bool computerFirst = playerTypes[0] != PlayerType.Player;
        var opponent = playerTypes[computerFirst ? 0 : 1];
        if (!gameSetting.shidouMode)
        {
            int logged = outcome switch { Rules.Outcome.Won => TaikyokuLogData.WIN, Rules.Outcome.Lost => TaikyokuLogData.LOSE, _ => TaikyokuLogData.DRAW };
            TaikyokuLogManager.SetKyokumenLogData(new TaikyokuLogData(DateTimeConverter.DateTimeNow(), opponent, computerFirst ? 1 : 0, logged));
        }
        var game = Describe(verdict);
        if (log.Count > 0)
        {
            Finished = game;
            kifuLocalUserData = KifuLocalUserDataManager.Saver(KifuLocalUserData.Of(game.Kifu, game.Openings, mattaSendFlg));
            GameReports.SendKifu(game);
        }
        Count();
        GamePauseDelete();
        GameReports.ResultDataSend(game);
        AskForRating(gameEndWinEffect);
        if (gameEndWinEffect) GameReports.NoteLevel("win", cpuLevel);
        CountResult(outcome);
        if (!IsAtOneTable) DailyMissionManager.AddProgress(DailyMissionDto.MissionType.PlayCPU, 1);
        SaveData.Store.FlushSoon();
        Touch();
        return outcome;
    }

    private FinishedGame Describe(Verdict verdict)
    {
        var mates = checkmateList.Take(3).ToArray();
        string checkmate = string.Join(',', mates.Select(static (mate, i) => string.Create(CultureInfo.InvariantCulture, $"{i + 1}_{mate.Start}_{mate.Depth}")));
        var kifu = RecordOfGame(verdict, checkmate);
        (kifu.player1Name, kifu.player1level, kifu.player2Name, kifu.player2level) = (SaveData.UserName, SaveData.OnlineRank, "CPU", cpuLevel);
        return new FinishedGame(
            kifu, mattaCount, checkmate, mates.Length == 0 ? 0 : mates[0].Depth, [.. senkeiUsedIDList], !ibishaChack ? -1 : isIbisha ? 1 : 0);
    }

    /// <summary>
    /// What every game against the computer adds to, however it ended. Nothing is added before the end or from any other board, so that games that
    /// are left leave no trace in these figures.
    /// </summary>
    private void Count()
    {
        if (SaveData.BeginnerInduction == 0) SaveData.BeginnerInduction = 1;
        if (IsAtOneTable) return;
        SaveData.DailyCpuBattleCount++;
        SaveData.TotalCpuCount++;
        SaveData.CpuCountAll++;
        SaveData.CpuTotleTe += log.Count;
        SaveData.CpuTotleOute += maxOuteCountRecode[PersonSide];
        SaveData.CpuTotleEnemyOute += maxOuteCountRecode[1 - PersonSide];
        SaveData.CpuTotleThinkTime += (float)_thinkTime;
        if (hishaSuzi is { } file) SaveData.SetCpuHishaSuziCount(file, SaveData.GetCpuHishaSuziCount(file) + 1);
        foreach (int opening in senkeiUsedIDList) SaveData.SetCpuSenkeiCount(opening, SaveData.GetCpuSenkeiCount(opening) + 1);
        foreach (var (piece, moves) in log.Where((_, turn) => turn % 2 == PersonSide).CountBy(static te => (int)te.koma % 16))
        {
            SaveData.SetCpuKomaCount(piece, SaveData.GetCpuKomaCount(piece) + moves);
            SaveData.OnlineTotleKomaUseCount += moves;
        }
    }

    /// <summary>Wins and streaks. Between two persons nobody has won against the computer.</summary>
    private void CountResult(Outcome outcome)
    {
        if (cpuLevel < 0) return;
        if (outcome == Rules.Outcome.Won)
        {
            SaveData.CpuCountWin++;
            SaveData.CpuWinConsective++;
            SaveData.CpuBestWinConsective = Math.Max(SaveData.CpuBestWinConsective, SaveData.CpuWinConsective);
            foreach (int opening in senkeiUsedIDList) SaveData.SetCpuSenkeiWinCount(opening, SaveData.GetCpuSenkeiWinCount(opening) + 1);
            DailyMissionManager.AddProgress(DailyMissionDto.MissionType.ClearCPU, 1);
            return;
        }
        SaveData.CpuWinConsective = 0;
        if (outcome == Rules.Outcome.Lost) TutorialInductionDialog.isShow = true;
    }
}
