namespace Shogi.Server.Events;

/// <summary>Drawers and fountain take turns, two weeks each. The number of the fortnight is the event's id.</summary>
internal readonly record struct Fortnight(Period Period)
{
    private const int Days = 14;

    public int Id => Period.Number;
    public bool HasDrawers => Id % 2 == 1;
    public Fortnight Next => Of(Period.Next);
    public Fortnight Previous => Of(Period.Start.AddSeconds(-1));

    /// <summary>A game takes an event to run strictly between its two times, so they lie a second outside it.</summary>
    public string Before => ServerClock.Text(Period.Start.AddSeconds(-1));
    public string After => ServerClock.Text(Period.Next);

    public static Fortnight Of(DateTime time) => new(Period.OfDays(time, Days));

    /// <summary>Whose turn it is among the sets of its kind.</summary>
    public T Turn<T>(IReadOnlyList<T> sets) => sets[Id / 2 % sets.Count];
}
