/*
 * Time figures compiled in as constants, so nothing can tune them during a run.
 */
namespace Shogi.Game.Store;

public static class LifeTimeSetting
{
    public const float DefaultUserHaveTime = 13;
    public const float OnePlayTime = 3;
    public const float OnePlayUseHaveTime = 6.5f;
    public const float DisconnectWaitMax = 4;
    public const float TimeRate = 1;
}
