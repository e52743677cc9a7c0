using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Tsume;

/// <summary>Ten problems against the clock. It is handed from board to board and ends with the last who holds it.</summary>
public sealed class DailyRun
{
    public const int DailyStageMax = 10, Reward = 3;

    /// <summary>Seconds of a problem until its answer is free.</summary>
    private const double AnswerWait = 60;

    /// <summary>Draws one problem from each of the categories 1 to 10.</summary>
    public DailyRun(Difficulty set, Random random)
    {
        Difficulty = set;
        var stages = StageManager.GetCategoryDirect(set).Index().ToLookup(static entry => entry.Item, entry => new TsumeShogiStage(set, entry.Index + 1));
        Stages = [.. Enumerable.Range(1, DailyStageMax).Select(category => stages[category].ElementAt(random.Next(stages[category].Count())))];
    }

    public Difficulty Difficulty { get; }

    public IReadOnlyList<TsumeShogiStage> Stages { get; }

    /// <summary>The problem being played, from 0.</summary>
    public int DailyNowTurn { get; private set; }

    public bool IsDailyFinalProblem => DailyNowTurn == DailyStageMax - 1;

    /// <summary>The day on which the last problem was solved.</summary>
    public DateTime DoneOn { get; private set; }

    public double DailyTimer { get; private set; }

    /// <summary>Seconds until the answer may be seen.</summary>
    public double DailyAnsweredTimer { get; private set; } = AnswerWait;

    public void Pass(double seconds) => (DailyTimer, DailyAnsweredTimer) = (DailyTimer + seconds, Math.Max(0, DailyAnsweredTimer - seconds));

    public void Advance() => (DailyNowTurn, DailyAnsweredTimer) = (DailyNowTurn + 1, AnswerWait);

    /// <summary>Stamps today and pays for it. False when today has its stamp already.</summary>
    public bool DailyItemGet()
    {
        var today = DoneOn = LoginTimer.NowDateTime.Date;
        if (DailyStamp.IsDone(today)) return false;
        new DailyStamp(Difficulty, (float)DailyTimer).Save(today);
        SaveData.DailyTsumeClearCount++;
        DailyMissionManager.AddProgress(DailyMissionDto.MissionType.PlayDailyTsume, 1);
        Balances.Grant(ItemType.Sakin, Reward, new Reason((int)GameHistory.SakinGetType.Calendar));
        TsumeReports.DailyEnd(this, finished: true);
        return true;
    }
}
