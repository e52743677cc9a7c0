using System.Collections;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The result comes in steps, by itself or as fast as the player wants it.</summary>
public sealed class Presentation(OnlineGameController game)
{
    private const double AfterLastMove = 2, StepTime = 4;

    private Routine? _timer;

    public enum Step
    {
        Board,

        /// <summary>The big word alone.</summary>
        Cover,
        Rank,

        /// <summary>Both players and the ways on.</summary>
        Sheet,
    }

    public Step Shown { get; private set; }

    public bool IsFirstWin => !game.FriendMode && game.rateFluctuation > 0 && SaveData.OnlineCountWin == 1;

    /// <summary>The next rank, when it is within reach.</summary>
    public MyPageData.Rank? NearRank => !game.FriendMode && MyPageData.RankMaster.FirstOrDefault(static rank => rank.rate > SaveData.OnlineRate) is { index: > 0 } next
        && SaveData.OnlineRate - next.rate < game.rateFluctuation && SaveData.OnlineRate >= next.rate - ServerSave.RankUpBalloonPoint ? next : null;

    /// <summary>Then the last move has a show of its own, which takes the place of the cover.</summary>
    public static bool IsPlayedOut(Verdict verdict) => verdict.Reason is EndReason.Mate or EndReason.MoveLimit;

    public void Begin(Verdict verdict)
    {
        if (IsPlayedOut(verdict)) _timer = game.Run(NextAfter(AfterLastMove));
        else Next();
    }

    public void Next()
    {
        if (Shown == Step.Sheet) return;
        _timer?.Stop();
        Shown = Shown switch
        {
            Step.Board when !IsPlayedOut(game.Verdict!.Value) => Step.Cover,
            Step.Board or Step.Cover when !game.FriendMode => Step.Rank,
            _ => Step.Sheet,
        };
        if (Shown != Step.Sheet) _timer = game.Run(NextAfter(StepTime));
        game.Touch();
    }

    private IEnumerator NextAfter(double seconds)
    {
        yield return Wait.Seconds(seconds);
        _timer = null;
        Next();
    }
}
