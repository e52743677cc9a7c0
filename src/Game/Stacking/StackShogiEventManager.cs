using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Stacking;

/// <summary>The period in which the tower may be played, and its prices. All times here are the device's.</summary>
public static class StackShogiEventManager
{
    /// <summary>So many games of a period follow each other without a wait.</summary>
    public const int FreeRetry = 3;

    public static int DiamondPriceToShortenCoolTime { get; private set; } = 2;
    public static int DiamondPriceOnContinue { get; private set; } = 4;
    public static int SecondsToPlayNextStackShogi { get; private set; } = 600;
    public static DateTime StartDateTime { get; private set; }
    public static DateTime EndDateTime { get; private set; }

    public static bool IsOver => EndDateTime < DateTimeConverter.DateTimeNow() && !Developer.DebugMode;

    /// <summary>How long it is until the next game; zero when it may start.</summary>
    public static TimeSpan RestTime => NextPlayDateTime - DateTimeConverter.DateTimeNow() is var rest && rest > TimeSpan.Zero ? rest : TimeSpan.Zero;

    /// <summary>In seconds.</summary>
    private static int WaitAfterGame => SaveData.PlayCountStackShogi < FreeRetry ? 0 : SecondsToPlayNextStackShogi;

    private static DateTime NextPlayDateTime => DateTimeConverter.StringToDateTime(SaveData.PlayNextStackShogiDateTime);

    public static void StartStackShogiEvent(StackShogiEventDto record)
    {
        (DiamondPriceOnContinue, DiamondPriceToShortenCoolTime, SecondsToPlayNextStackShogi) = (record.continue_price, record.shorten_cooltime_price, record.cooltime_seconds);
        StartDateTime = ServerZone.ToDevice(DateTimeConverter.StringToDateTime(record.start_datetime));
        EndDateTime = ServerZone.ToDevice(DateTimeConverter.StringToDateTime(record.end_datetime));
        if (SaveData.StackShogiPeriod != record.event_id) TurnTo(record.event_id);
        // A wait that began by a wrong clock is no longer than any other.
        var latest = DateTimeConverter.DateTimeNow().AddSeconds(SecondsToPlayNextStackShogi);
        if (NextPlayDateTime > latest) SaveData.PlayNextStackShogiDateTime = latest.ToPattern();
    }

    /// <summary>A game has ended, or was given up.</summary>
    public static void SetCoolTime() => SaveData.PlayNextStackShogiDateTime =
        DateTimeConverter.DateTimeNow().AddSeconds(WaitAfterGame).ToPattern();

    /// <summary>Each period has a best score and a count of its own. Those of the last other one are kept: it comes back when a clock was wrong.</summary>
    private static void TurnTo(int period)
    {
        var (before, best, count) = (SaveData.StackShogiPeriod, SaveData.BestScoreOnStackShogi, SaveData.PlayCountStackShogi);
        // A save of an earlier version doesn't say whose they are, but when the last game ended.
        bool fits = before == 0 && NextPlayDateTime.Ticks > 0 && NextPlayDateTime.AddSeconds(-WaitAfterGame) > StartDateTime;
        if (!fits)
        {
            (SaveData.BestScoreOnStackShogi, SaveData.PlayCountStackShogi) =
                Numbers.Split(SaveData.StackShogiOtherPeriod, '_') is [var other, var itsBest, var itsCount] && other == period ? (itsBest, itsCount) : (0, 0);
            SaveData.StackShogiOtherPeriod = Numbers.Join('_', before, best, count);
        }
        SaveData.StackShogiPeriod = period;
    }
}
