/*
 * Drives small motion, timer, scroll and button components frame by frame and compares the node
 * they act on with expected values. The constructor loads a scene that holds nothing but an
 * EscapeManager and hangs one node in it; tests attach a component to that node or add others
 * under the root. Time moves only when a test steps the game, mostly through Frames, and pictures
 * are judged by reading a captured pixel. Many checks stand a few frames either side of a limit,
 * so a change of pace shows up.
 */
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests;

/// <summary>The small components that move, hide and end a node.</summary>
public class MotionTests : GameTest
{
    /// <summary>
    /// xUnit builds a new instance for every case, so game, root and node are never shared between
    /// tests.
    /// </summary>
    private readonly Headless _game;
    private readonly Node _root, _node;

    public MotionTests()
    {
        var scenes = new SceneRegistry();
        scenes.Add("Empty", static root => root.Attach<EscapeManager>());
        _game = new Headless(scenes);
        // Root can be read only after a scene is loaded, hence the order here.
        _game.App.Scenes.Load("Empty");
        _root = _game.App.Scenes.Root!;
        _node = _root.Add(new Node(0, 0, 100, 100));
    }

    public override void Dispose()
    {
        // The game goes first, while what the base class set up still stands.
        _game.Dispose();
        base.Dispose();
    }

    /// <summary>The value after each further quarter of a second.</summary>
    [Theory]
    [InlineData("flash", .29f, .59f, .88f, .82f, .53f)]
    [InlineData("flash that rests", .59f, 1f, .82f, .5f, .76f)]
    [InlineData("scale", .5f, 1f, 1f, .5f, 1f)]
    [InlineData("position", 12.5f, 15.8f, 3.3f, 8.3f, 20f)]
    [InlineData("rotate", -20f, -40f, -60f, -80f, -100f)]
    public void ASwingKeepsItsPace(string kind, params float[] values)
    {
        (Component Motion, Func<float> Value, float Near) swing = kind switch
        {
            "flash" => (new EZFlash(), () => _node.Alpha, .03f),
            "flash that rests" => (new EZFlash { StartValue = 127, EndValue = 999, Speed = 2, Wait = true, WaitTime = .25f }, () => _node.Alpha, .06f),
            "scale" => (new EZScale { StartValue = .5f, EndValue = 1.25f, Speed = 2 }, () => _node.ScaleY, .08f),
            "position" => (new EZPosition { EndVec = new(20, 0) }, () => _node.X, 1),
            _ => (new EZRotate(), () => _node.Rotation, .1f),
        };
        _node.Attach(swing.Motion);
        foreach (float value in values)
        {
            // Fifteen frames are a quarter of a second at 60 a second, so the values belong to
            // .25, .5, .75, 1 and 1.25 seconds. The rotation, for example, loses 20 degrees each
            // time, or 80 a second.
            Frames(15);
            Assert.Equal(value, swing.Value(), swing.Near);
        }
    }

    [Fact]
    public void AFlipBookGoesRoundAndAGradationBeginsAgainWhileABrushStays()
    {
        var book = _node.Attach(new FrameEffect([Blank, Blank, Blank], .24));
        MaskedPicture again = _root.Add(new MaskedPicture(0, 0, 100, 10, Red)), once = _root.Add(new MaskedPicture(0, 10, 100, 10, Red));
        again.Attach(new AlphaGradation(again));
        once.Attach(new AppearBrush(once));
        Frames(30);
        // Half a second holds two whole pictures of .24 seconds, so index 2 shows. After 65
        // frames, 1.08 seconds, four have passed, and 4 modulo 3 gives 1.
        Assert.Equal(2, book.NowFrame);
        Assert.Equal((true, false, true, false), (IsRed(10, 5), IsRed(90, 5), IsRed(10, 15), IsRed(90, 15)));
        Frames(35);
        Assert.Equal(1, book.NowFrame);
        // The gradation has started over, so its middle is bare again, while the brush has reached
        // the far end and stays there.
        Assert.Equal((false, true), (IsRed(50, 5), IsRed(95, 15)));
    }

    [Fact]
    public void TimersAndLimitsHideAndEndTheirNodes()
    {
        _node.Attach(new TimerActiveFalseObject());
        Node mortal = _root.Add(new Node()), drifting = _root.Add(new Node(249, -449, 1, 1));
        mortal.Attach(new DestroyObject(1.5));
        drifting.Attach(new DestroyObjectDistance());
        // The second round shows that the timer counts afresh once the node is made active again.
        // It hides the node between 58 and 62 frames, about one second. The mortal node, due after
        // 90 frames, must still live when round two begins at frame 62.
        for (int round = 0; round < 2; round++)
        {
            Assert.True(mortal.Alive && drifting.Alive);
            _node.Active = true;
            Frames(58);
            Assert.True(_node.Active);
            Frames(4);
            Assert.False(_node.Active);
        }
        // One unit further than the starting -449 is enough to end the node within a frame.
        drifting.Y = -450;
        Frames(1);
        Assert.False(mortal.Alive || drifting.Alive);
    }

    [Fact]
    public void ANodeKeepsItsPlaceOnTheCanvasWhenItsParentMovesOrItChangesItsLayer()
    {
        Node kept = _node.Add(new Node(30, 40, 10, 10)), effect = _node.Add(new Node(5, 6, 1, 1)), layer = _root.Add(new Node(200, 0, 1, 1) { Name = "Front" });
        kept.Attach<KeepWorldPosition>();
        effect.Attach(new ParticleSortingLayer("Front"));
        Frames(1);
        (_node.X, _node.ScaleX, _node.Rotation) = (300, 2, 30);
        Frames(1);
        Assert.Equal(0, SKPoint.Distance(new(30, 40), kept.Position()), .01f);
        // The effect now hangs under the layer at x 200, yet its place on the canvas is still (5,
        // 6).
        Assert.Equal((layer, new SKPoint(5, 6)), (effect.Parent, effect.Position()));

        var below = kept.ToCanvas(new(5, 5)) + new SKPoint(0, 50);
        kept.LookAt2D(below);
        // Rotation is relative to the parent, which is turned by 30, so 60 makes 90 on the canvas:
        // straight down, as y grows downwards.
        Assert.Equal(60, kept.Rotation, .01f);
        kept.LookAt2D(below, facesUp: true);
        // EulerAngles counts on the canvas. Facing with the upper edge adds a quarter turn to the
        // 90 from before, giving 180.
        Assert.Equal(180, kept.EulerAngles(), .01f);
    }

    [Fact]
    public void AButtonChangesClipsInTurnButNotWhileOnePlays()
    {
        var animator = _node.Attach(new Animator(new AnimationClip("in", .5), new AnimationClip("out", .5)));
        var button = new AnimationChangeButton(animator, "in", "out");
        List<string> played = [];
        for (int i = 0; i < 3; i++)
        {
            button.OnClick();
            // If this second click counted, the first round would already end in "out". The 31
            // frames below outlast the clip's 30, so the next round's click is accepted.
            button.OnClick();
            played.Add(animator.State);
            Frames(31);
        }
        Assert.Equal(["in", "out", "in"], played);
    }

    [Theory]
    [InlineData(AnimationMotionObject.ActionType.None, "first", true, false)]
    [InlineData(AnimationMotionObject.ActionType.TapSecond, "second", false, false)]
    [InlineData(AnimationMotionObject.ActionType.TapSecondLoop, "second", true, false)]
    [InlineData(AnimationMotionObject.ActionType.TapSecondMany, "second", false, true)]
    [InlineData(AnimationMotionObject.ActionType.TapSecondManyLoop, "second", true, true)]
    public void ATapChangesToTheSecondClip(AnimationMotionObject.ActionType action, string clip, bool repeats, bool countsAgain)
    {
        var animator = _node.Attach(new Animator(new AnimationClip("first", 1), new AnimationClip("second", 1)));
        var motion = _node.Attach(new AnimationMotionObject(animator, "second") { actionType = action, loopType = AnimationMotionObject.LoopType.Loop, AnimationSpeed = 2 });
        animator.Play("first");
        motion.Tap();
        // At speed 2 the clip of one second takes 30 frames. After 45 a clip that plays once is
        // finished, which it would not be at speed 1, and a repeating one stands in mid-lap, so a
        // time of 0 after the next tap can only mean a restart.
        Frames(45);
        Assert.Equal((clip, !repeats), (animator.State, animator.Finished));
        motion.Tap();
        Assert.Equal(countsAgain, animator.NormalisedTime == 0);
    }

    [Fact]
    public void AnOpeningSetsOffBothFiguresAndGoesWithItsClip()
    {
        string effects = "";
        var animator = _node.Attach(new Animator(new AnimationClip("open", 1.5)));
        // Each callback appends its letter, so the string records both order and count: the first
        // has run by frame 50, the second by frame 60. The node hides after the clip's end at
        // frame 90.
        _node.Attach(new AnimationActiveFalseToObject(animator) { RefreshEffects = (() => effects += "p", () => effects += "e") });
        animator.Play("open");
        Frames(50);
        Assert.Equal("p", effects);
        Frames(10);
        Assert.Equal(("pe", true), (effects, _node.Active));
        Frames(32);
        Assert.False(_node.Active);
    }

    [Fact]
    public void TheBackKeySlidesAPanelInAndOutButNotOnItsWayOrAfterTheGame()
    {
        bool ended = false;
        var dim = _root.Add(new Node());
        var panel = _node.Attach(new AnimationDialog(new(0, 0), new(-100, 0)) { OpenActiveObjes = [dim], GameEnd = () => ended });
        // Attaching alone moves the node to the shut place and hides the nodes listed in
        // OpenActiveObjes.
        Assert.Equal((-100, false), (_node.X, dim.Active));
        _game.Press(Key.Escape);
        Frames(14);
        Assert.Equal(-50, _node.X, 5f);
        // Pressed halfway, this must neither turn the slide round nor be kept for later: 20 frames
        // on, the panel is fully open.
        _game.Press(Key.Escape);
        Frames(20);
        Assert.Equal((0, true, true), (_node.X, dim.Active, panel.IsOpen));
        ended = true;
        _game.Press(Key.Escape);
        panel.Open();
        // A slide is over within about 34 frames, so each wait of 35 lets one finish. The last
        // Escape therefore meets a panel at rest and must not open it.
        Frames(35);
        _game.Press(Key.Escape);
        Frames(35);
        Assert.Equal((-100, false, false), (_node.X, dim.Active, panel.IsOpen));
    }

    [Theory]
    [InlineData(false, 1, 400, 100, 375)]
    [InlineData(true, 200, 400, 200, 375)]
    [InlineData(false, 5, 950, 500, 900)]
    public void AnItemSlidesToTheMiddleAtItsSpeedAsFarAsTheEndAllows(bool horizontal, float speed, float place, float afterASecond, float end)
    {
        var view = _root.Add(new ScrollView(0, 0, 100, 100, horizontal));
        // Content of 1000 in a view of 100 can scroll to 900 at most. The item at 400 has its
        // middle at 425, less half the view gives 375; the one at 950 would need 925 and stops at
        // 900.
        view.Content.Add(new Node(0, 0, 1000, 1000));
        var item = view.Content.Add(new Node(place, place, 50, 50));
        view.Run(horizontal ? ScrollSet.AdjusHorizontalScroll(view, item, speed) : ScrollSet.AdjusVerticalScroll(view, item, speed));
        Frames(61);
        // Vertical speed counts in hundreds of units a second, 5 giving 500, but horizontal speed
        // in single units, 200 giving 200. The tolerance equals two frames of movement.
        Assert.Equal(afterASecond, view.Offset, afterASecond / 30);
        _game.Wait(3);
        Assert.Equal(end, view.Offset);
        view.Offset = 0;
        view.Run(horizontal ? ScrollSet.AdjusHorizontalWarp(view, item) : ScrollSet.AdjusVerticalWarp(view, item));
        Frames(2);
        Assert.Equal(end, view.Offset);
    }

    [Fact]
    public void TolerantButtonsGoByDistance()
    {
        int clicks = 0, seconds = 0;
        _root.Add(new ButtonRectSet(200, 200, 100, 100) { Clicked = () => clicks++ });
        // This drag covers 39 units and ends outside the button, the next covers 40 and stays
        // inside; together they may give only one click.
        _game.Drag(new(295, 250), new(334, 250));
        _game.Drag(new(210, 250), new(250, 250));
        _root.Add(new UIButtonCustom(400, 200, 100, 100) { Action = () => seconds++ });
        // The taps form two neighbouring pairs, 20 and 19 units apart, yet Action runs only once.
        foreach (float x in (float[])[410, 430, 449]) _game.Tap(x, 250);
        Assert.Equal((1, 1), (clicks, seconds));
    }

    [Fact]
    public void APictureFollowsTheLanguageAsFarAsItHasOneForIt()
    {
        var picture = _node.Add(new Picture(0, 0, 100, 100));
        picture.Attach(new LocalizationImage(picture, Blank, Red));
        // Two pictures serve three languages: language 2 shares the second one. Ending on 0 proves
        // that the picture also changes back.
        foreach (var (language, red) in ((int, bool)[])[(0, false), (1, true), (2, true), (0, false)])
        {
            SaveData.LanguageKey = language;
            Language.SetLanguage();
            Assert.Equal(red, IsRed(50, 50));
        }
    }

    [Fact]
    public void ACloneStandsWhereItsSourceDoesAndADelayedEndLeavesTheParentAtOnce()
    {
        (_node.Name, _node.X, _node.ScaleY) = ("row", 7, 2);
        var copy = _node.Clone(static () => new Node(), active: false)!;
        Assert.Equal(("row", 7, 2, false, _root), (copy.Name, copy.X, copy.ScaleY, copy.Active, copy.Parent));
        _node.Destroy(.5);
        // The node leaves its parent's children at once but stays alive for about 30 frames more;
        // after that Clone returns null.
        Assert.Equal([copy], _root.Children);
        Frames(28);
        Assert.True(_node.Alive);
        Frames(4);
        Assert.Null(_node.Clone(static () => new Node()));
    }

    private static void Blank(SKCanvas canvas, SKRect box)
    {
    }

    private static void Red(SKCanvas canvas, SKRect box)
    {
        using var paint = new SKPaint { Color = SKColors.Red };
        canvas.DrawRect(box, paint);
    }

    private bool IsRed(int x, int y)
    {
        using var image = _game.App.Capture();
        using var pixels = image.PeekPixels();
        // The comparison is exact, so a pixel blended with anything else does not count as red.
        return pixels.GetPixelColor(x, y) == SKColors.Red;
    }

    private void Frames(int count)
    {
        for (int i = 0; i < count; i++) _game.Step();
    }
}
