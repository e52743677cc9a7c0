using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

// Take-backs and hints, which cost something.
public sealed partial class GameController
{
    private bool _videoHintFlg;

    public PaidMatta PaidMatta { get; }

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

    /// <summary>Gives a hint for diamonds.</summary>
    public PaidResult UseDiamondOnHint()
    {
        if (!Balances.Covers(ItemType.Diamond, HintPrice)) return PaidResult.Short;
        bool bought = Balances.Spend(ItemType.Diamond, HintPrice, new Reason(1, cpuLevel, log.Count), () => OutOfTime is null && OnShowHint());
        return bought ? PaidResult.Done : PaidResult.Busy;
    }

    /// <summary>Offers a clip for a hint.</summary>
    public PaidResult HintVideoShow()
    {
        if (HintVideoRest is not null) return PaidResult.Limit;
        if (!CanShowHint) return PaidResult.Busy;
        AdReward.Instance.RewardStart(() => _videoHintFlg = true);
        return PaidResult.Done;
    }

    /// <summary>What a clip has earned is kept until it can be given.</summary>
    private void GiveRewards()
    {
        PaidMatta.GiveReward();
        if (_videoHintFlg && CanShowHint && OnShowHint())
        {
            _videoHintFlg = false;
            SaveData.HintVideoLastUseTime = LoginTimer.NowDateTime.ToPattern();
            EconomyHooks.InsertVideo(new VideoUse("ヒント", 4, cpuLevel, log.Count));
        }
    }
}
