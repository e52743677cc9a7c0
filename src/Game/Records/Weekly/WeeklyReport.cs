using System.Diagnostics.CodeAnalysis;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Keeps this week's games and last week's. A week runs from Monday to Sunday by the machine's own clock.</summary>
public static class WeeklyReport
{
    /// <summary>So many games of one kind make a report.</summary>
    public const int minPlayNum = 5;

    /// <summary>The two aside matter when a clock was wrong, or is.</summary>
    public enum WeekType
    {
        Last,
        Current,
        Aside,
        FurtherAside,
    }

    public static DateTime GetThisMonday()
    {
        var today = DateTimeConverter.DateTimeNow().Date;
        return today.AddDays(-(((int)today.DayOfWeek + 6) % 7));
    }

    public static DateTime GetLastMonday() => GetThisMonday().AddDays(-7);

    public static void AddWeeklyData(WeeklyGame game)
    {
        var week = ThisWeek();
        SetWeeklyData(WeekType.Current, game.Computer
            ? week with { Normal = [.. week.Normal, new((int)game.Result, game.Result == Outcome.Won ? game.Level : -1, game.Opening)] }
            : week with { Online = [.. week.Online, new((int)game.Result, game.RateFluctuation, game.Opening)] });
    }

    /// <summary>True when the week before this one had games enough for a report.</summary>
    public static bool TryGetLastWeeklyData([NotNullWhen(true)] out WeeklyData? week)
    {
        ThisWeek();
        week = GetWeeklyData(WeekType.Last);
        return week is not null && week.mondayDateTime == GetLastMonday() && Math.Max(week.Online.Count, week.Normal.Count) >= minPlayNum;
    }

    /// <summary>For developers: this week's games become last week's too, and their report is due.</summary>
    public static void ElapseWeek()
    {
        if (GetWeeklyData(WeekType.Current) is not { } week) return;
        SetWeeklyData(WeekType.Last, week with { mondayDateTime = WeekBefore(week.mondayDateTime) });
        SaveData.WeeklyReportDateTime = WeekBefore(SaveData.WeeklyReportDateTime);

        static DateTime WeekBefore(DateTime date) => date.Year == 1 ? date : date.AddDays(-7);
    }

    /// <summary>None for a text that can't be read; it is given up, so that it is in nobody's way a second time.</summary>
    private static WeeklyData? GetWeeklyData(WeekType type)
    {
        string text = SaveData.GetWeeklyReportData((int)type);
        if (WeeklyData.Read(text) is { } week) return week;
        SetWeeklyData(type, WeeklyData.Empty());
        if (text.Length == 0) return WeeklyData.Empty();
        Log.Error("週間データが不正");
        return null;
    }

    private static void SetWeeklyData(WeekType type, WeeklyData week) => SaveData.SetWeeklyReportData((int)type, week.Write());

    /// <summary>A week that is over becomes the last one. None is lost to a clock that is wrong for a while: the four latest are kept.</summary>
    private static WeeklyData ThisWeek()
    {
        var (monday, stored) = (GetThisMonday(), GetWeeklyData(WeekType.Current));
        if (stored?.mondayDateTime == monday) return stored;
        WeeklyData?[] known = [stored, GetWeeklyData(WeekType.Last), GetWeeklyData(WeekType.Aside), GetWeeklyData(WeekType.FurtherAside)];
        List<WeeklyData> weeks = [.. known.OfType<WeeklyData>().Where(static week => week.mondayDateTime != default)
            .DistinctBy(static week => week.mondayDateTime).OrderByDescending(static week => week.mondayDateTime)];
        var current = Take(week => week.mondayDateTime == monday) ?? WeeklyData.Empty(monday);
        SetWeeklyData(WeekType.Current, current);
        SetWeeklyData(WeekType.Last, Take(week => week.mondayDateTime < monday) ?? Any());
        SetWeeklyData(WeekType.Aside, Any());
        SetWeeklyData(WeekType.FurtherAside, Any());
        return current;

        WeeklyData Any() => Take(static _ => true) ?? WeeklyData.Empty();

        WeeklyData? Take(Predicate<WeeklyData> fits)
        {
            var week = weeks.Find(fits);
            if (week is not null) weeks.Remove(week);
            return week;
        }
    }
}
