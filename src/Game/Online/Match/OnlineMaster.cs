namespace Shogi.Game.Online;

/// <summary>What a new player's wins bring on top of the rating's own change.</summary>
public static class OnlineMaster
{
    public const int RateAdjustmentNumFirst = 3, RateAdjustmentNumSecond = 19, RateAdjustmentPointFirst = 200, RateAdjustmentPointSecond = 100;

    public static int RateAdjustmentPoint(int playCount) => playCount > RateAdjustmentNumFirst ? RateAdjustmentPointSecond : RateAdjustmentPointFirst;
}
