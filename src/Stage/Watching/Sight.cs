using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// What a person could read and aim at, for those who play in a person's place. Texts are taken from what the nodes really draw, so no widget has
/// to tell its own.
/// </summary>
public static class Sight
{
    /// <summary>Every text and every named node that is shown, the hindmost first.</summary>
    /// <param name="spots">What else to list of each node.</param>
    public static List<Sighting> All(App app, Func<Node, IEnumerable<Spot>>? spots = null)
    {
        var root = app.Root;
        var shown = Shown(root).ToList();
        var order = shown.Index().ToDictionary(static pair => pair.Item, static pair => pair.Index);
        var seen = new List<Sighting>();
        using var reader = new Reader();
        foreach (var node in shown)
        {
            reader.Found.Clear();
            reader.SetMatrix(node.CanvasMatrix);
            if (node.Name.Length > 0) reader.Read(node.Name, node.Box);
            foreach (var spot in spots?.Invoke(node) ?? []) reader.Read(spot.Name, spot.Box, spot.State);
            node.DrawOwn(reader, over: false);
            node.DrawOwn(reader, over: true);
            foreach (var (text, box, state, layout) in reader.Found)
            {
                var middle = new SKPoint(box.MidX, box.MidY);
                var target = root.Hit(middle);
                bool under = target is not null && order.GetValueOrDefault(target, int.MaxValue) > order[node] && !Upwards(target).Contains(node);
                bool cutOff = Upwards(node).Any(above => (above.Clip || above == root) && !above.CanvasBox.Contains(middle));
                seen.Add(new Sighting(node, text, box, target, under || cutOff, state.Length > 0 ? state : node.Shows, layout));
            }
        }
        return seen;
    }

    /// <summary>The one that a person would mean by a text, or by the name of a node or a spot.</summary>
    public static Sighting? Find(App app, Func<string, bool> matches) =>
        BestFirst(All(app, static node => node.Spots).Where(seen => matches(seen.Text))).Select(static seen => (Sighting?)seen).FirstOrDefault();

    /// <summary>Free before covered, what can be pressed before a heading, then the foremost.</summary>
    internal static IEnumerable<Sighting> BestFirst(IEnumerable<Sighting> all) =>
        all.Reverse().OrderBy(static seen => seen.Covered).ThenBy(static seen => seen.Target is not Widget);

    private static IEnumerable<Node> Shown(Node node) => node.Active && node.Alpha > 0 ? node.Children.SelectMany(Shown).Prepend(node) : [];

    internal static IEnumerable<Node> Upwards(Node? node)
    {
        for (; node is not null; node = node.Parent) yield return node;
    }

    /// <summary>A canvas that keeps the texts drawn on it and nothing else.</summary>
    internal sealed class Reader() : SKNoDrawCanvas(App.CanvasWidth, App.CanvasHeight)
    {
        public List<(string Text, SKRect Box, string State, TextLayout? Layout)> Found { get; } = [];

        public void Read(string text, SKRect box, string state = "", TextLayout? layout = null)
        {
            if (text.Length > 0) Found.Add((text, TotalMatrix.MapRect(box), state, layout));
        }
    }
}
