using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>What a person sees at one moment. Texts are taken down as they are drawn, so it doesn't matter what draws them.</summary>
public sealed partial class Sight
{
    private readonly List<Seen> _all = [];
    private readonly Dictionary<Node, int> _order = [];
    private readonly Node _root;
    private readonly Func<string, string?> _textOfKey;

    /// <param name="textOfKey">The text that a key stands for now; null for what is no key.</param>
    public Sight(App app, Func<string, string?> textOfKey)
    {
        (_root, _textOfKey) = (app.Root, textOfKey);
        foreach (var node in _root.Tree()) _order[node] = _order.Count;
        using var canvas = new SKNoDrawCanvas(App.CanvasWidth, App.CanvasHeight);
        try { Walk(_root, canvas, 1); }
        finally { TextLayout.Drawn = null; }
    }

    /// <summary>In the order of drawing.</summary>
    public IReadOnlyList<Seen> All => _all;

    /// <summary>
    /// Everything that goes by a text key, a text, a node's name or class, or a spot's name; the best first: what isn't covered, and of that
    /// the topmost. "B@A" is the B nearest to A, "B#2" the second B in reading order.
    /// </summary>
    /// <param name="values">What must stand for {0}, {1} … of a key's text. Anything may stand for those that are left out.</param>
    public List<Seen> Find(string what, params string[] values)
    {
        if (Nearest().Match(what) is { Success: true } near && Find(near.Groups[2].Value) is [var anchor, ..])
            return [.. Find(near.Groups[1].Value, values).OrderBy(IsCovered).ThenBy(seen => Distance(seen.Box, anchor.Middle)).Take(1)];
        if (Numbered().Match(what) is { Success: true } numbered && Find(numbered.Groups[1].Value, values) is [_, ..] several)
        {
            var inOrder = several.Where(seen => !IsCovered(seen)).OrderBy(static seen => MathF.Round(seen.Box.Top / 8)).ThenBy(static seen => seen.Box.Left);
            return [.. inOrder.Skip(int.Parse(numbered.Groups[2].Value, CultureInfo.InvariantCulture) - 1).Take(1)];
        }
        var pattern = _textOfKey(what) is { } text ? Pattern(text, values) : null;
        // Of two equal texts the one on a button is meant, not the heading above it.
        return [.. _all.Where(seen => pattern?.IsMatch(seen.Name) ?? seen.Name == what).Reverse().OrderBy(IsCovered).ThenBy(seen => Under(seen) is not Widget)];
    }

    /// <summary>Something that takes the pointer lies over it: a dialog, a menu, the black between two scenes.</summary>
    public bool IsCovered(Seen seen) => Under(seen) is { } top && _order[top] > _order[seen.Node] && !Above(top).Contains(seen.Node);

    /// <summary>A click on its middle would be taken.</summary>
    public bool IsReady(Seen seen) =>
        Under(seen) is { } top && !IsCovered(seen) && !Above(seen.Node).Concat(Above(top)).Any(static node => node is { Inert: true } or Widget { Enabled: false });

    /// <summary>What a click on its middle goes to.</summary>
    public Node? Under(Seen seen) => _root.Hit(seen.Middle);

    private static IEnumerable<Node> Above(Node node)
    {
        for (Node? at = node; at is not null; at = at.Parent) yield return at;
    }

    private static float Distance(SKRect box, SKPoint point)
    {
        // What stands in the same row is nearer than what stands right below.
        float x = Math.Max(0, Math.Max(box.Left - point.X, point.X - box.Right)), y = Math.Max(0, Math.Max(box.Top - point.Y, point.Y - box.Bottom));
        return x + 20 * y;
    }

    private static Regex Pattern(string text, string[] values)
    {
        // The parts are words and numbers of gaps by turns.
        var parts = Gap().Split(text).Select((part, i) => i % 2 == 0 ? Regex.Escape(part)
            : values.ElementAtOrDefault(int.Parse(part, CultureInfo.InvariantCulture)) is { } value ? Regex.Escape(value) : ".*");
        return new Regex($"^{string.Concat(parts)}$", RegexOptions.Singleline);
    }

    private void Walk(Node node, SKCanvas canvas, float alpha)
    {
        alpha *= node.Alpha;
        if (!node.Active || alpha < .25f) return;
        int saved = canvas.Save();
        node.Enter(canvas);
        string state = node.Shows;
        if (node.Name.Length > 0) Note(node.Name, node.Box, state);
        for (var type = node.GetType(); type != typeof(Node); type = type.BaseType!) Note(type.Name.Split('`')[0], node.Box, state);
        foreach (var spot in node.Spots) Note(spot.Name, spot.Box, spot.State.Length > 0 ? spot.State : state);
        TextLayout.Drawn = Written;
        node.DrawOwn(canvas, over: false);
        foreach (var child in node.Children) Walk(child, canvas, alpha);
        TextLayout.Drawn = Written;
        node.DrawOwn(canvas, over: true);
        canvas.RestoreToCount(saved);

        // What is written into a picture of its own has no place on the canvas.
        void Written(SKCanvas on, string text, SKRect box)
        {
            if (on == canvas && text.Length > 0) Note(text, box, state);
        }

        void Note(string name, SKRect box, string what)
        {
            box = canvas.TotalMatrix.MapRect(box);
            SKRect open = canvas.DeviceClipBounds;
            // A label may stand at a point, without a size.
            box.Inflate(box.Width < 1 ? .5f : 0, box.Height < 1 ? .5f : 0);
            if (open.IntersectsWith(box)) _all.Add(new Seen(node, name, SKRect.Intersect(box, open), what));
        }
    }

    [GeneratedRegex("^([^@]+)@(.+)$")]
    private static partial Regex Nearest();

    [GeneratedRegex("^(.+)#([1-9][0-9]?)$")]
    private static partial Regex Numbered();

    [GeneratedRegex(@"\{([0-9]+)[^}]*\}")]
    private static partial Regex Gap();
}
