namespace Shogi.Server.Events;

/// <summary>A text of the content in the three languages.</summary>
internal sealed record Wording(string Ja, string En, string Zh)
{
    /// <summary>As the rows of events number them.</summary>
    public static IEnumerable<int> Languages => [1, 2, 3];

    public string In(int language) => language switch { 1 => Ja, 2 => En, _ => Zh };
}
