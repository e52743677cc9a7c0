using System.Collections;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>One attempt of the daily run: the clocks run, a solved problem leads to the next and a failed one comes again.</summary>
public sealed class DailyMode(DailyRun run, TumeshogiData data) : TsumeMode(data)
{
    private const double Pause = 1.6;

    public DailyRun Run => run;

    /// <summary>The tenth problem has earned today's stamp and its reward.</summary>
    public bool Paid { get; private set; }

    /// <summary>The tenth problem is solved.</summary>
    public event Action? Finished;

    /// <summary>The next problem could not be read; <see cref="DailyNext"/> tries again.</summary>
    public event Action? Stuck;

    protected override int StageNumber => run.Stages[run.DailyNowTurn].StageNumber;

    public static void Start(Difficulty set)
    {
        try { Load(new DailyRun(set, RandomProvider.GetThreadRandom()), SceneChanger.FadeTime, Unreadable); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentOutOfRangeException)
        {
            Log.Error("The daily problems could not be drawn", exception);
            Unreadable();
        }

        static void Unreadable() => UiToast.Fail("tsume.unreadable");
    }

    public void DailyNext() => Load(run, 0, () => Stuck?.Invoke());

    public void AnswerShowDailyButton()
    {
        if (run.DailyAnsweredTimer <= 0) Game.Answer.Show();
    }

    public override void Step(double seconds)
    {
        if (!Game.gameEnd) run.Pass(seconds);
    }

    public override void Ended(bool solved)
    {
        CountAsPlayed();
        // At once: the game may be closed before the stamp is fetched.
        if (solved && run.IsDailyFinalProblem) Paid = run.DailyItemGet();
        Game.Run(DailyResultJudge(solved));
    }

    public override void Leave()
    {
        if (!run.IsDailyFinalProblem) TsumeReports.DailyEnd(run, finished: false);
        TitleReturner.Title();
    }

    protected override Node Begin() => new DailyScreen(this);

    private static void Load(DailyRun run, float fade, Action failed)
    {
        var stage = run.Stages[run.DailyNowTurn];
        Log.Info(FormattableString.Invariant($"<color=green>ステージ番号:{stage.StageNumber}</color>"));
        ProblemLoader.Load(stage, data => new DailyMode(run, data).Show(fade), failed);
    }

    private IEnumerator DailyResultJudge(bool solved)
    {
        yield return Wait.Seconds(Pause);
        if (solved && run.IsDailyFinalProblem)
        {
            Finished?.Invoke();
            yield break;
        }
        if (solved) run.Advance();
        DailyNext();
    }
}
