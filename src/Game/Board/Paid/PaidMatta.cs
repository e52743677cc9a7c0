using System.Collections;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using static Shogi.Game.Backend.GameHistory;

namespace Shogi.Game.Board;

/// <summary>
/// Take-backs that cost something, on any board that offers them. Each is tested first, done, and only then charged. The board calls
/// <see cref="MattaLimits.Start"/> when its game begins.
/// </summary>
public sealed class PaidMatta(GameMoveController game, MattaSpot spot)
{
    /// <summary>Diamonds for a take-back.</summary>
    public const int mattaPrice = 5;

    private readonly (DiamondUseType Diamond, VideoType Video) _report =
        spot == MattaSpot.Stage ? (DiamondUseType.TsumeMatta, VideoType.TsumeMatta) : (DiamondUseType.Matta, VideoType.Matta);

    public MattaSpot Spot => spot;

    /// <summary>A take-back would start now.</summary>
    public bool CanTakeBack => game.CanMatta && !game.mattaButtonGuard;

    /// <summary>Takes back for one of the items held.</summary>
    public PaidResult UseHaveMattaButton()
    {
        if (MattaLimits.RemainingMattaNum <= 0) return PaidResult.Limit;
        if (SaveData.HitHaveKey <= 0) return PaidResult.Short;
        if (!TakeBack()) return PaidResult.Busy;
        SaveData.HitHaveKey--;
        Count();
        return PaidResult.Done;
    }

    /// <summary>Takes back for diamonds.</summary>
    public PaidResult UseDiamondButtonOnMatta()
    {
        if (MattaLimits.RemainingMattaNum <= 0) return PaidResult.Limit;
        if (!Balances.Covers(ItemType.Diamond, mattaPrice)) return PaidResult.Short;
        if (!Balances.Spend(ItemType.Diamond, mattaPrice, new Reason((int)_report.Diamond), TakeBack)) return PaidResult.Busy;
        Count();
        return PaidResult.Done;
    }

    /// <summary>Offers a clip for a take-back.</summary>
    public PaidResult VideoShow()
    {
        if (MattaLimits.RemainingMattaNum <= 0) return PaidResult.Limit;
        if (!CanTakeBack) return PaidResult.Busy;
        AdReward.Instance.RewardStart(() => game.Run(GiveReward()));
        return PaidResult.Done;
    }

    /// <summary>What a clip has earned is kept until it can be given.</summary>
    private IEnumerator GiveReward()
    {
        while (!TakeBack()) yield return null;
        Count();
        bool local = spot == MattaSpot.Normal;
        InsertVideo(_report.Video, local ? game.OpponentLevel : 0, local ? game.gameTurn : 0);
    }

    private bool TakeBack() => CanTakeBack && game.Matta();

    private void Count()
    {
        MattaLimits.Use(spot);
        SaveData.Store.FlushSoon();
    }
}
