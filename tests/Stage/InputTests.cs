/*
 * Checks who receives presses, drags, clicks and keys when nodes overlap, move focus or outlive a
 * scene. The tests build nodes under App.Persistent of a Headless game and send input through its
 * helpers or straight to App.Input. What was heard is read from a log, from the focused node or
 * from its index in a list. The nodes lie in canvas coordinates, so the order of adding and the
 * boxes decide each expected result.
 */
using SkiaSharp;

namespace Shogi.Stage.Tests;

public class InputTests
{
    private sealed class Target(string name, List<string> log, bool drags = false) : Node
    {
        protected override void OnPointerDown(PointerEvent e) => log.Add(name + " down");
        protected override void OnPointerUp(PointerEvent e) => log.Add(name + " up");
        protected override void OnPointerCancel() => log.Add(name + " cancel");
        /// <summary>
        /// The answer decides whether a drag stays with this node or is offered further up, as the
        /// row and its list show.
        /// </summary>
        protected override bool TakesDrag(PointerEvent e) => drags;
    }

    [Fact]
    public void TheTopmostNodeGetsThePressAndADragGoesToWhoTakesIt()
    {
        using var game = new Headless(new SceneRegistry());
        var log = new List<string>();
        var list = game.App.Persistent.Add(new Target("list", log, drags: true) { Touchable = true });
        list.SetBox(100, 100, 400, 400);
        // Mirroring and a half turn together flip the row upside down, so the press is found only
        // if the hit test goes through the row's transform.
        var row = list.Add(new Target("row", log) { Touchable = true, ScaleX = -1, Rotation = 180 });
        row.SetBox(0, 0, 400, 80);
        // Added last, it lies over the list, but while inactive it lets presses through. Once
        // active it takes them, and being a plain Node it logs nothing.
        var cover = game.App.Persistent.Add(new Node(0, 0, 720, 1280) { Touchable = true, Active = false });

        game.Tap(120, 120);
        Assert.Equal(["row down", "row up"], log);
        log.Clear();
        game.Drag(new SKPoint(120, 120), new SKPoint(120, 200));
        // The row gets the press first. As it takes no drag, it is cancelled before the list is
        // given a press of its own, so no node sees an up without a down.
        Assert.Equal(["row down", "row cancel", "list down", "list up"], log);
        log.Clear();
        cover.Active = true;
        game.Tap(120, 120);
        Assert.Empty(log);
    }

    /// <summary>
    /// Three clicks follow one another quickly, and the second counts as half of a double click.
    /// "stays" drops it and hears clicks one and three. "repeats" has a Held action, so all three
    /// count. "goes" turns inert after the first; the second falls on the button below and is
    /// dropped, and the third reaches it as "b".
    /// </summary>
    [Theory]
    [InlineData("stays", "a a")]
    [InlineData("repeats", "a a a")]
    [InlineData("goes", "a b")]
    public void TheSecondHalfOfADoubleClickMeetsOnlyWhatIsMadeForIt(string kind, string heard)
    {
        using var game = new Headless(new SceneRegistry());
        var log = new List<string>();
        game.App.Persistent.Add(new Button(0, 0, 200, 200) { Clicked = () => log.Add("b") });
        var above = game.App.Persistent.Add(new Button(0, 0, 200, 200) { Held = kind == "repeats" ? static () => { } : null });
        above.Clicked = () =>
        {
            log.Add("a");
            above.Inert = kind == "goes";
        };
        for (int click = 0; click < 3; click++)
        {
            // The tap moves down by one pixel a time, which must not keep two clicks from being a
            // pair.
            game.Tap(100, 100 + click);
            game.Wait(.25);
        }
        Assert.Equal(heard, string.Join(' ', log));
    }

    [Fact]
    public void TabAndArrowsStayInsideTheModalNode()
    {
        using var game = new Headless(new SceneRegistry());
        var outside = game.App.Persistent.Add(new Node(0, 0, 100, 50) { Focusable = true });
        var dialog = game.App.Persistent.Add(new Node(100, 100, 400, 400) { Modal = true });
        var left = dialog.Add(new Node(0, 0, 100, 50) { Focusable = true });
        var right = dialog.Add(new Node(200, 10, 100, 50) { Focusable = true });
        game.Press(Key.Tab);
        Assert.Same(left, game.App.Input.Focus);
        game.Press(Key.Right);
        Assert.Same(right, game.App.Input.Focus);
        // Right is the last focusable node in the dialog, so Tab wraps to left instead of leaving
        // for outside.
        game.Press(Key.Tab);
        Assert.Same(left, game.App.Input.Focus);
        dialog.Active = false;
        game.Step();
        game.Press(Key.Tab);
        Assert.Same(outside, game.App.Input.Focus);
    }

    [Fact]
    public void AnArrowDoesNotJumpOverAWideNeighbour()
    {
        using var game = new Headless(new SceneRegistry());
        var nodes = ((SKRect[])[new(0, 0, 200, 50), new(0, 60, 700, 260), new(0, 270, 200, 320), new(220, 270, 420, 320)])
            .Select(box => game.App.Persistent.Add(new Node(box.Left, box.Top, box.Width, box.Height) { Focusable = true })).ToList();
        game.Press(Key.Tab);
        // From the wide node 1, whose middle is at 350, Down goes to node 3 with its middle at 320
        // rather than to node 2 at 100. Node 1 must also be met on the way back up.
        int[] way = [.. ((Key[])[Key.Down, Key.Down, Key.Left, Key.Up, Key.Up]).Select(key =>
        {
            game.Press(key);
            return nodes.IndexOf(game.App.Input.Focus!);
        })];
        Assert.Equal([1, 3, 2, 1, 0], way);
    }

    /// <summary>Over a row of two there is one of three.</summary>
    [Fact]
    public void LeftAndRightStayInTheirRow()
    {
        using var game = new Headless(new SceneRegistry());
        var nodes = ((SKRect[])[new(0, 0, 230, 50), new(240, 0, 470, 50), new(480, 0, 710, 50), new(0, 60, 350, 110), new(360, 70, 710, 120)])
            .Select(box => game.App.Persistent.Add(new Node(box.Left, box.Top, box.Width, box.Height) { Focusable = true })).ToList();
        game.App.Input.SetFocus(nodes[3]);
        // Left at node 3 and Right at nodes 4 and 2 find nothing in the row and stay. Up from 4
        // (middle 535) goes to 2 (595) rather than 1 (355). Down from 1 has middles 180 away on
        // both sides, 175 and 535; node 3 wins, and it begins 10 higher than node 4.
        int[] way = [.. ((Key[])[Key.Left, Key.Right, Key.Right, Key.Up, Key.Right, Key.Left, Key.Down]).Select(key =>
        {
            game.Press(key);
            return nodes.IndexOf(game.App.Input.Focus!);
        })];
        Assert.Equal([3, 4, 4, 2, 2, 1, 3], way);
    }

    [Fact]
    public void WhatOutlivesASceneIsNeitherHeldNorTypedIntoAfterIt()
    {
        var scenes = new SceneRegistry();
        scenes.Add("next", static _ => { });
        using var game = new Headless(scenes);
        int clicks = 0;
        var field = game.App.Persistent.Add(new Field());
        var button = game.App.Persistent.Add(new Button(0, 200, 100, 50) { Clicked = () => clicks++ });
        game.App.Input.PointerMove(0, new SKPoint(50, 225));
        game.App.Input.PointerDown(0, new SKPoint(50, 225));
        game.App.Input.SetFocus(field);
        // The button is still held and the field is being edited here. Loading a scene must end
        // both, although the two nodes stay alive, so the release below is no click.
        game.App.Scenes.Load("next");
        Assert.Equal((false, false), (button.Pressed, field.Editing));
        game.App.Input.PointerUp(0, new SKPoint(50, 225));
        Assert.Equal(0, clicks);
    }

    private sealed class Field() : TextField(0, 0, 200, 72);
}
