namespace Shogi.Server.Events;

/// <summary>One of an endless row of periods in wall time. Being a rule, the calendar needs nobody to feed it and is the same on every server.</summary>
/// <param name="Number">Rises by one from each period to the next.</param>
/// <param name="Next">The start of the next one.</param>
internal readonly record struct Period(int Number, DateTime Start, DateTime Next)
{
    /// <summary>A Monday, so that periods of whole weeks begin on one.</summary>
    private static readonly DateTime First = new(1970, 1, 5);

    /// <summary>Its last second.</summary>
    public DateTime End => Next.AddSeconds(-1);

    public static Period OfDays(DateTime time, int days)
    {
        int number = (time - First).Days / days;
        return new(number + 1, First.AddDays(number * days), First.AddDays((number + 1) * days));
    }

    public static Period OfMonth(DateTime time)
    {
        var start = new DateTime(time.Year, time.Month, 1);
        return new((time.Year - First.Year) * 12 + time.Month, start, start.AddMonths(1));
    }

    /// <summary>Whose turn it is among some that take turns.</summary>
    public T Turn<T>(IReadOnlyList<T> takers) => takers[Number % takers.Count];
}
