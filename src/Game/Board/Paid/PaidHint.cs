using System.Collections;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Stage;
using static Shogi.Game.Backend.GameHistory;

namespace Shogi.Game.Board;

/// <summary>
/// Hints that cost something, on any board that offers them. Diamonds or a clip are used up in the moment in which the hint is shown: one that
/// a move overtakes, or that has no answer, costs nothing.
/// </summary>
public sealed class PaidHint(GameMoveController game)
{
    /// <summary>Diamonds for a hint.</summary>
    public static int HintPrice => SaveData.PriceHint;

    /// <summary>Time until the next hint for a clip; none when it can be had now.</summary>
    public static TimeSpan? HintVideoRest
    {
        get
        {
            var last = DateTimeConverter.StringToDateTime(SaveData.HintVideoLastUseTime);
            if (last == default) return null;
            var rest = last.AddSeconds(SaveData.HintVideoCoolTimeSeconds) - LoginTimer.NowDateTime;
            // A last use that lies in the future was written by a wrong clock.
            return rest <= TimeSpan.Zero || rest.TotalSeconds > SaveData.HintVideoCoolTimeSeconds ? null : rest;
        }
    }

    public GameMoveController Game => game;

    /// <summary>A clip has been watched whose hint was not shown yet.</summary>
    public bool IsOwed { get; private set; }

    /// <summary>Gives a hint for diamonds.</summary>
    public PaidResult UseDiamondOnHint()
    {
        if (!Balances.Covers(ItemType.Diamond, HintPrice)) return PaidResult.Short;
        bool asked = game.OnShowHint(show => Balances.Spend(ItemType.Diamond, HintPrice, new Reason((int)DiamondUseType.Hint, game.OpponentLevel, game.gameTurn), () =>
        {
            show();
            return true;
        }));
        return asked ? PaidResult.Done : PaidResult.Busy;
    }

    /// <summary>Offers a clip for a hint, or gives the hint that is owed for one.</summary>
    public PaidResult HintVideoShow()
    {
        if (!IsOwed && HintVideoRest is not null) return PaidResult.Limit;
        if (!game.CanShowHint) return PaidResult.Busy;
        if (IsOwed) game.OnShowHint(UseClip);
        else AdReward.Instance.RewardStart(() => game.Run(GiveReward()));
        return PaidResult.Done;
    }

    private IEnumerator GiveReward()
    {
        IsOwed = true;
        yield return Wait.Until(() => game.CanShowHint);
        if (IsOwed) game.OnShowHint(UseClip);
    }

    private void UseClip(Action show)
    {
        show();
        IsOwed = false;
        SaveData.HintVideoLastUseTime = LoginTimer.NowDateTime.ToPattern();
        InsertVideo(VideoType.Hint, game.OpponentLevel, game.gameTurn);
    }
}
