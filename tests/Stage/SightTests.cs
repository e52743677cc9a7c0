/*
 * Checks the search that finds drawn texts and widgets on the stage by a text key or a widget
 * name. One page with a button, a label, a scrolled list and toggles is built and then changed
 * step by step. Look makes a new search after each change, so every assert sees the page as it is
 * then.
 */
using SkiaSharp;

namespace Shogi.Stage.Tests;

public class SightTests
{
    /// <summary>
    /// The placeholders stand for any text; arguments given to Find, in order, narrow them down.
    /// </summary>
    private static readonly Dictionary<string, string> Texts = new() { ["left"] = "{0} left (of {1})", ["yes"] = "Yes" };

    [Fact]
    public void TextsAreFoundWhereTheyAreDrawnAndOnlyWhileTheyAreSeen()
    {
        using var game = new Headless(new SceneRegistry());
        var root = game.App.Persistent;
        var button = root.Add(new Button(100, 100, 200, 80) { KeepPicture = true });
        button.Add(new Picture(0, 0, 200, 80, static (canvas, _) => TextLayout.Of("Yes", new TextFormat(20)).Draw(canvas, 80, 40, SKColors.Black)));
        root.Add(new Label { Text = "Yes", X = 100, Y = 40 });
        var list = root.Add(new ScrollView(0, 400, 300, 100));
        for (int i = 0; i < 3; i++)
        {
            // Rows of 60 in a view of 100: row 0 shows whole, row 1 in part, and row 2 begins at
            // 120 and is out of sight.
            list.Content.Add(new Label { Text = $"{i} left (of 3)" }).SetBox(0, i * 60, 200, 60);
            list.Content.Add(new Toggle { On = i == 1 }).SetBox(220, i * 60, 60, 60);
        }

        var yes = Look().Find("yes")[0];
        Assert.True(button.CanvasBox.Contains(yes.Box) && yes.Ready);
        // What was added later, and so lies further up, comes first.
        Assert.Equal(["1 left (of 3)", "0 left (of 3)"], Look().Find("left").Where(static seen => !seen.Covered).Select(static seen => seen.Text));
        Assert.Single(Look().Find("left", "1"));
        // The second argument must fit too, and the rows say "of 3".
        Assert.Empty(Look().Find("left", "1", "4"));
        Assert.Equal("on", Look().Find("Toggle@1 left (of 3)")[0].State);
        Assert.Equal("off", Look().Find("Toggle#1")[0].State);

        button.Enabled = false;
        Assert.False(Look().Find("yes")[0].Ready);
        root.Add(new ModalLayer());
        // A text under a modal layer is still found but marked as covered, whereas one with no
        // alpha, as below, is not found.
        Assert.True(Look().Find("yes")[0].Covered);
        list.Alpha = 0;
        Assert.Empty(Look().Find("left"));

        SightSearch Look() => new(game.App, Texts.GetValueOrDefault);
    }
}
