using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Finds, in what is to be seen at one moment, what a story in the real window speaks of.</summary>
/// <param name="textOfKey">The text that a key stands for now; null for what is no key.</param>
public sealed partial class SightSearch(App app, Func<string, string?> textOfKey)
{
    public List<Sighting> All { get; } = Sight.All(app, static node => [.. node.Spots, .. Classes(node)]);

    /// <summary>
    /// Everything that goes by a text key, a text, a node's name or class, or a spot's name; the one that a person would mean first.
    /// "B@A" is the B nearest to A, "B#2" the second B in reading order.
    /// </summary>
    /// <param name="values">What must stand for {0}, {1} … of a key's text. Anything may stand for those that are left out.</param>
    public List<Sighting> Find(string what, params string[] values)
    {
        if (Nearest().Match(what) is { Success: true } near && Find(near.Groups[2].Value) is [var anchor, ..])
            return [.. Find(near.Groups[1].Value, values).OrderBy(seen => seen.Covered != anchor.Covered).ThenBy(seen => Distance(seen.Box, anchor.Middle)).Take(1)];
        if (Numbered().Match(what) is { Success: true } numbered && Find(numbered.Groups[1].Value, values) is [_, ..] several)
        {
            var inOrder = several.Where(static seen => !seen.Covered).OrderBy(static seen => MathF.Round(seen.Box.Top / 8)).ThenBy(static seen => seen.Box.Left);
            return [.. inOrder.Skip(int.Parse(numbered.Groups[2].Value, CultureInfo.InvariantCulture) - 1).Take(1)];
        }
        var pattern = textOfKey(what) is { } text ? Pattern(text, values) : null;
        return [.. Sight.BestFirst(All.Where(seen => pattern?.IsMatch(seen.Text) ?? seen.Text == what))];
    }

    private static IEnumerable<Spot> Classes(Node node)
    {
        for (var type = node.GetType(); type != typeof(Node); type = type.BaseType!) yield return new(type.Name.Split('`')[0], node.Box);
    }

    private static float Distance(SKRect box, SKPoint point)
    {
        float x = Math.Max(0, Math.Max(box.Left - point.X, point.X - box.Right)), y = Math.Max(0, Math.Max(box.Top - point.Y, point.Y - box.Bottom));
        // What stands at the other end of the row is nearer than what stands right below.
        return x + 20 * y;
    }

    private static Regex Pattern(string text, string[] values)
    {
        // The parts are words and numbers of gaps by turns.
        var parts = Gap().Split(text).Select((part, i) => i % 2 == 0 ? Regex.Escape(part)
            : values.ElementAtOrDefault(int.Parse(part, CultureInfo.InvariantCulture)) is { } value ? Regex.Escape(value) : ".*");
        return new Regex($"^{string.Concat(parts)}$", RegexOptions.Singleline);
    }

    [GeneratedRegex("^([^@]+)@(.+)$")]
    private static partial Regex Nearest();

    [GeneratedRegex("^(.+)#([1-9][0-9]?)$")]
    private static partial Regex Numbered();

    [GeneratedRegex(@"\{([0-9]+)[^}]*\}")]
    private static partial Regex Gap();
}
