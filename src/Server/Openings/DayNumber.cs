namespace Shogi.Server.Openings;

/// <summary>Dates as the tables of sums hold them: 20260131.</summary>
internal static class DayNumber
{
    public static int Of(DateTime date) => date.Year * 10000 + date.Month * 100 + date.Day;

    public static DateTime Date(int day) => new(day / 10000, day / 100 % 100, day % 100);
}
