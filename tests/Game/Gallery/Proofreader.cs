using System.Text.RegularExpressions;
using Shogi.Game.Shell;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Reads every text that a screen really draws, also what is scrolled out of sight, and tells what a person would stumble over.</summary>
internal static class Proofreader
{
    /// <summary>Side marks and the numbers along a scale are drawn so small on purpose.</summary>
    private const float SmallestMark = 17, SmallestScale = 15;

    private const float Slack = 1.5f, LeastContrast = 2.1f;

    /// <summary>What the players of the pages have typed, and where their files go. It stays as it is in every language.</summary>
    private static readonly string[] Typed =
    [
        "あおい", "さくらもち", "銀冠の翁", "こまち", "と金太郎", "小林子", "矢倉で勝った一局", "横歩取りの練習", "父と対局", "はじめての勝ち", "ちょうど十文字の人",
        "<b>\u202E{0}", "<color=red>", Path.GetTempPath(),
    ];

    public static IEnumerable<string> Read(App app, SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        Sighting[] texts = [.. Sight.All(app).Where(static seen => seen.Layout is not null && !string.IsNullOrWhiteSpace(seen.Text))];
        List<string> faults = [];
        foreach (var seen in texts)
            faults.AddRange(Faults(seen, texts, pixels).Select(fault => $"\"{seen.Text.ReplaceLineEndings("\\n")}\" of {seen.Node.GetType().Name} {fault}"));
        return faults.Distinct();
    }

    private static IEnumerable<string> Faults(Sighting seen, Sighting[] texts, SKPixmap pixels)
    {
        var layout = seen.Layout!;
        if (layout.Size < (layout.Shrunk ? TextLayout.SmallestSize : seen.Text.All(char.IsAsciiDigit) ? SmallestScale : SmallestMark) - .05f) yield return $"is only {layout.Size:0.0} high";
        string own = Typed.Aggregate(seen.Text, static (text, typed) => text.Replace(typed, "", StringComparison.Ordinal));
        if (layout.CutsWord && own == seen.Text && Language.NowLanguage == Language.LANGUAGE.English) yield return "is broken inside a word";
        if (Spelling.Fault(own, Language.NowLanguage) is { } spelling) yield return spelling;
        if (Regex.IsMatch(own, @"\{\d") || (own.Contains('.') && Localization.Table.Rows.ContainsKey(own))) yield return "is not filled in";
        if (Limits(seen).FirstOrDefault(limit => Crosses(seen, limit)) is { } crossed) yield return $"runs over the edge of {crossed.GetType().Name}";
        if (seen.Covered || Upwards(seen.Node).Any(static node => node.Alpha < 1 || node.Rotation != 0)) yield break;
        foreach (var other in texts.TakeWhile(other => other != seen).Where(other => !other.Covered && other.Text != seen.Text && Sheet(other) == Sheet(seen)))
            if (SKRect.Inflate(Ink(seen), -Slack, -Slack).IntersectsWith(Ink(other))) yield return $"runs into \"{other.Text.ReplaceLineEndings("\\n")}\"";
        if (Contrast(Ink(seen), pixels) is < LeastContrast and var contrast) yield return $"is faint, {contrast:0.0} to 1";
    }

    /// <summary>The box of a text without the air above its first line and below its last, and without what is scrolled away.</summary>
    private static SKRect Ink(Sighting seen)
    {
        var ink = SKRect.Inflate(seen.Box, 0, -(seen.Layout!.LineHeight - seen.Layout.Size * .9f) / 2 * seen.Box.Height / seen.Layout.Height);
        return !seen.Covered && Upwards(seen.Node).OfType<ScrollView>().FirstOrDefault() is { } list ? SKRect.Intersect(ink, list.CanvasBox) : ink;
    }

    /// <summary>What a text must stay inside of: the paper that it lies on, whatever clips it, and the canvas. A list may cut it above and below.</summary>
    private static IEnumerable<Node> Limits(Sighting seen)
    {
        foreach (var node in Upwards(seen.Node))
        {
            if (node is ScrollView or PageView or BannerSlideController) yield break;
            if (node is IPaper || node.Clip || node.KeepPicture || node.Parent is null) yield return node;
            if (node is IPaper) yield break;
            if (node is not DialogOpenClose && PaperBeside(node, seen.Middle) is { } paper) yield return paper;
        }
    }

    private static bool Crosses(Sighting seen, Node limit)
    {
        var (ink, box) = (Ink(seen), limit.CanvasBox);
        // A badge sits on the upper edge of a card.
        if (limit is IPaper && seen.Layout is { Size: 18, LineCount: 1 } && Math.Abs(ink.MidY - box.Top) <= 10) return false;
        return box.IntersectsWith(SKRect.Inflate(ink, -Slack, -Slack)) && !SKRect.Inflate(box, Slack, Slack).Contains(ink);
    }

    private static Node? PaperBeside(Node node, SKPoint point) =>
        node.Parent?.Children.TakeWhile(sibling => sibling != node).LastOrDefault(sibling => sibling is IPaper && sibling.Active && sibling.CanvasBox.Contains(point));

    /// <summary>The paper that a text is written on. Texts on different ones may lie over each other, as a balloon does over a board.</summary>
    private static Node? Sheet(Sighting seen) => Upwards(seen.Node).FirstOrDefault(static node => node is IPaper and not UiButton);

    /// <summary>Between the darkest and the lightest point of a place.</summary>
    private static float Contrast(SKRect place, SKPixmap pixels)
    {
        var box = SKRectI.Intersect(SKRectI.Round(place), pixels.Rect);
        float darkest = 1, lightest = 0;
        var bytes = pixels.GetPixelSpan();
        for (int y = box.Top; y < box.Bottom; y++)
        {
            for (int x = box.Left; x < box.Right; x++)
            {
                // Green is the second byte in either order, and most of what the eye takes for brightness.
                float green = bytes[y * pixels.RowBytes + 4 * x + 1] / 255f;
                (darkest, lightest) = (Math.Min(darkest, green), Math.Max(lightest, green));
            }
        }
        return (MathF.Pow(lightest, 2.2f) + .05f) / (MathF.Pow(darkest, 2.2f) + .05f);
    }

    private static IEnumerable<Node> Upwards(Node? node)
    {
        for (; node is not null; node = node.Parent) yield return node;
    }
}
