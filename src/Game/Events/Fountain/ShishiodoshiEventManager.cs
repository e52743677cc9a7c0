using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The fountain that all players fill together: which event runs and how it stands.</summary>
public static class ShishiodoshiEventManager
{
    /// <summary>Null while none runs. It follows the player's own games, so that a rematch goes on from the last result.</summary>
    public static FountainState? State { get; private set; }

    /// <summary>Takes the fountain of a fetch; without a record there is none.</summary>
    public static void UserEventSet(ShishiodoshiEventDto? record, DateTime serverTime)
    {
        End();
        if (record is null || Choose(record, serverTime) is not { } master) return;
        State = FountainState.Of(master, record);
        (EventTimers.ShishiodoshiEventNow, EventTimers.ShishiodoshiEventRestTimer) = (true, (EventPeriod.Of(master).End - serverTime).TotalSeconds);
    }

    /// <summary>Adds the player's points of a game. Null when no fountain runs any more, or none ran when the game began.</summary>
    /// <param name="startAllPoint">The total that the hub told before the game.</param>
    internal static FountainState? AddGame(bool win, int startAllPoint)
    {
        if (startAllPoint < 0 || EventTimers.ShishiodoshiEventRestTimer < 0) End();
        SaveData.ShishiodoshiGetPoint = win ? FountainPoints.Win : FountainPoints.Other;
        return State = State?.AfterGame(startAllPoint, SaveData.ShishiodoshiGetPoint);
    }

    internal static FountainState? TakeBoost(ShishiodoshiEventDto? record)
    {
        SaveData.ShishiodoshiGetPoint = 0;
        return State = State is null || record is null ? State : FountainState.Of(State.Event, record);
    }

    public static void End() => (State, EventTimers.ShishiodoshiEventNow) = (null, false);

    internal static ShishiodoshiEventMaster? Choose(ShishiodoshiEventDto record, DateTime serverTime) => record.shishiodoshiEventMasterList?.Find(row =>
        row.language == UserEventManager.LanguageCode && row.max_point > 0 && EventPeriod.Of(row).Admits(serverTime, row.app_ver));
}
