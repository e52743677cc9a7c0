using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// What a person could read and aim at, for those who play in a person's place. Texts are taken from what the nodes really draw, so no widget has
/// to tell its own.
/// </summary>
public static class Sight
{
    /// <summary>Every text and every named node that is shown, the hindmost first.</summary>
    public static List<Sighting> All(App app)
    {
        var root = app.SceneLayer.Parent!;
        var shown = Shown(root).ToList();
        var order = shown.Index().ToDictionary(static pair => pair.Item, static pair => pair.Index);
        var seen = new List<Sighting>();
        using var reader = new Reader();
        foreach (var node in shown)
        {
            reader.Found.Clear();
            reader.SetMatrix(node.CanvasMatrix);
            if (node.Name.Length > 0) reader.Read(node.Name, node.Box);
            node.DrawAlone(reader);
            foreach (var (text, box) in reader.Found)
            {
                var middle = new SKPoint(box.MidX, box.MidY);
                var target = root.Hit(middle);
                bool under = target is not null && order.GetValueOrDefault(target, int.MaxValue) > order[node] && !Upwards(target).Contains(node);
                seen.Add(new Sighting(node, text, box, target, under || Upwards(node).Any(above => above.Clip && !above.CanvasBox.Contains(middle))));
            }
        }
        return seen;
    }

    /// <summary>The one that a person would mean by a text or a name: free before covered, what can be pressed before a heading, then the foremost.</summary>
    public static Sighting? Find(App app, Func<string, bool> matches) => All(app)
        .Where(seen => matches(seen.Text))
        .OrderBy(static seen => !seen.Covered).ThenBy(static seen => seen.Target is Widget)
        .Select(static seen => (Sighting?)seen).LastOrDefault();

    private static IEnumerable<Node> Shown(Node node) => node.Active && node.Alpha > 0 ? node.Children.SelectMany(Shown).Prepend(node) : [];

    private static IEnumerable<Node> Upwards(Node? node)
    {
        for (; node is not null; node = node.Parent) yield return node;
    }

    /// <summary>A canvas that keeps the texts drawn on it and nothing else.</summary>
    internal sealed class Reader() : SKNoDrawCanvas(App.CanvasWidth, App.CanvasHeight)
    {
        public List<(string Text, SKRect Box)> Found { get; } = [];

        public void Read(string text, SKRect box)
        {
            if (text.Length > 0) Found.Add((text, TotalMatrix.MapRect(box)));
        }
    }
}
