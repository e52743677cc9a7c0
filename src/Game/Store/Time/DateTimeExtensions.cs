/*
 * Writes dates in fixed patterns through DateTimeConverter, whose own culture supplies the
 * separators, so the machine's language doesn't alter them.
 */
namespace Shogi.Game.Store;

public static class DateTimeExtensions
{
    /// <summary>
    /// HH pads the hour, as in 09:05:00; TryRead's first form reads this back.
    /// </summary>
    public static string ToPattern(this DateTime date) => DateTimeConverter.DateTimeToString(date, "yyyy/MM/dd HH:mm:ss");
    public static string ToMinutePattern(this DateTime date) => DateTimeConverter.DateTimeToString(date, "yyyy/MM/dd HH:mm");
    public static string ToShortDatePattern(this DateTime date) => DateTimeConverter.DateTimeToString(date, "yyyy/MM/dd");
    /// <summary>
    /// Month and day go unpadded: 2024年3月5日.
    /// </summary>
    public static string ToLongDatePattern(this DateTime date) => DateTimeConverter.DateTimeToString(date, "yyyy年M月d日");
    public static string ToFullDateTimePattern(this DateTime date) => DateTimeConverter.DateTimeToString(date, "yyyy年M月d日 HH:mm:ss");
    public static string ToShortTimePattern(this DateTime date) => DateTimeConverter.DateTimeToString(date, "HH:mm");
    public static string ToLongTimePattern(this DateTime date) => DateTimeConverter.DateTimeToString(date, "HH:mm:ss");
}
