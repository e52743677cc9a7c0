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

    private static DateTime NextPlayDateTime => DateTimeConverter.StringToDateTime(SaveData.PlayNextStackShogiDateTime);

    public static void StartStackShogiEvent(StackShogiEventDto record)
    {
        (DiamondPriceOnContinue, DiamondPriceToShortenCoolTime, SecondsToPlayNextStackShogi) = (record.continue_price, record.shorten_cooltime_price, record.cooltime_seconds);
        StartDateTime = ServerZone.ToDevice(DateTimeConverter.StringToDateTime(record.start_datetime));
        EndDateTime = ServerZone.ToDevice(DateTimeConverter.StringToDateTime(record.end_datetime));
        if (NextPlayDateTime <= StartDateTime) (SaveData.BestScoreOnStackShogi, SaveData.PlayCountStackShogi) = (0, 0);
    }

    /// <summary>A game has ended, or was given up.</summary>
    public static void SetCoolTime() => SaveData.PlayNextStackShogiDateTime =
        DateTimeConverter.DateTimeNow().AddSeconds(SaveData.PlayCountStackShogi < FreeRetry ? 0 : SecondsToPlayNextStackShogi).ToPattern();
}
