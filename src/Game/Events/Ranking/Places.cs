using Shogi.Game.Ui;

namespace Shogi.Game.Events;

/// <summary>Places in the cup and in the ranking.</summary>
public static class Places
{
    /// <summary>Of scores that come best first. Equal ones share a place: 1, 2, 2, 4.</summary>
    public static int[] For(IEnumerable<int> scores)
    {
        List<int> all = [.. scores];
        return [.. all.Select(score => all.IndexOf(score) + 1)];
    }

    public static string Of(int place) => Localization.GetText("1458", Ordinals.InWords(place));
}
