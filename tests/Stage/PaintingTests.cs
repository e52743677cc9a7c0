/*
 * Checks how much of the window is painted while nodes move, and that nothing stale stays behind.
 * Parts builds a small scene and runs a routine that changes it by frame number, while a Glass
 * watches the game for some seconds. The figure Watch returns is 0 when nothing is painted and 1
 * when everything is. A last theory checks the arithmetic that fits canvas and background to a
 * window.
 */
using System.Collections;
using SkiaSharp;

namespace Shogi.Stage.Tests;

public class PaintingTests
{
    /// <summary>
    /// The canvas of 720 by 1280 is fitted to the height and fills about 300 of the 500 columns, so
    /// the surround shows on both sides.
    /// </summary>
    private static readonly SKSizeI Window = new(500, 533);

    /// <summary>
    /// Each motion depends on the parts and the frame number n alone and is called once a frame. An
    /// entry added here becomes a case of the theory through Names, with its key as the argument.
    /// </summary>
    private static readonly Dictionary<string, Action<Parts, int>> Motions = new()
    {
        ["a text that grows and shrinks beyond its box"] = static (parts, n) => parts.Label.Text = new string('W', n % 9) + n,
        ["a shadow that jumps"] = static (parts, n) => parts.Card.X = n * 37 % 200,
        ["a kept drawing that turns"] = static (parts, n) => parts.Card.Rotation = n * 7,
        ["a fade"] = static (parts, n) => parts.Card.Alpha = n % 11 / 10f,
        ["blinking"] = static (parts, n) => parts.Card.Active = n % 6 < 3,
        ["through a clip"] = static (parts, n) => (parts.Group.Clip, parts.Card.Y) = (true, n * 13 % 300 - 100),
        ["in a faded group"] = static (parts, n) => (parts.Group.Alpha, parts.Card.X) = (.5f, n % 50),
        ["in a kept picture"] = static (parts, n) => (parts.Group.KeepPicture, parts.Card.X) = (true, n % 50),
        ["in a hidden group"] = static (parts, n) => (parts.Group.Active, parts.Card.X) = (false, n % 50),
        ["nodes that come and go"] = static (parts, n) =>
        {
            // The first frame already destroys the card that Parts made, so this motion works with
            // cards of its own from then on.
            parts.Group.DestroyChildren();
            parts.Group.Add(new Card { X = n * 23 % 150 });
        },
        ["two far apart, one over the edge"] = static (parts, n) => (parts.Card.X, parts.Label.X) = (n % 50, 640 + n % 100),
    };

    public static TheoryData<string> Names => [.. Motions.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void WhatKeepsChangingIsPaintedAloneAndLeavesNothingBehind(string motion)
    {
        using var game = new Headless(new SceneRegistry());
        using var glass = new Glass(game, Window);
        var parts = new Parts(game.App);
        var moving = parts.Run(n => Motions[motion](parts, n));
        // The first watch lets the painting settle on what moves, and its figure is dropped. The
        // second is measured, and may paint at most .3 of the window.
        glass.Watch(.7);
        Assert.InRange(glass.Watch(.7), 0, .3);

        // Things that happen once, also to what is painted alone.
        foreach (var once in (Action[])[parts.Group.BringToFront, () => parts.Label.Parent!.SendToBack(), parts.Veil.Destroy, () => parts.Group.Add(parts.Label)])
        {
            once();
            glass.Watch(.2);
        }
        moving.Stop();
        glass.Watch(.5);
        // After half a second to settle, a scene at rest must paint nothing at all.
        Assert.Equal(0, glass.Watch(1));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ADrawingThatFollowsAnotherNodeWithoutBeingToldIsNotLeftBehind()
    {
        using var game = new Headless(new SceneRegistry());
        using var glass = new Glass(game, Window);
        var parts = new Parts(game.App);
        // This picture reads Card.X while it draws, but nobody tells it that the value has
        // changed. Its trace can only be right if the whole window is painted, hence the 1 below.
        game.App.Persistent.Add(new Picture(0, 1100, 720, 20, (canvas, _) => Fill(canvas, SKRect.Create(parts.Card.X, 0, 20, 20), SKColors.Red)));
        parts.Run(n => parts.Card.X = n);
        Assert.Equal(1, glass.Watch(2));
    }

    [Fact]
    public void AShortMotionInASelfContainedNodeHasOnlyItsBoxPainted()
    {
        using var game = new Headless(new SceneRegistry());
        using var glass = new Glass(game, Window);
        var parts = new Parts(game.App);
        var slot = game.App.Persistent.Add(new Slot());
        var card = slot.Add(new Card());
        glass.Watch(.1);
        // The card runs from -50 to 250 and so over both edges of the slot, which cuts it off.
        Tween.Run(card, .2, Ease.Linear, t => card.X = 300 * t - 50);
        // The slot's box of 250 by 100 is less than 2 percent of the window. The lower bound makes
        // sure that something was painted at all.
        Assert.InRange(glass.Watch(.2), .001, .1);

        // The slot's own move, and a change while a text that lies over it is being painted alone.
        slot.Y = 650;
        // At Y 650 the slot reaches down to 750 and now lies under the label at X 80, Y 700.
        glass.Watch(.1);
        var counting = parts.Run(n => parts.Label.Text = $"{n}");
        glass.Watch(.8);
        counting.Stop();
        glass.Watch(.05);
        card.X = 0;
        glass.Watch(.05);
        parts.Run(n => parts.Label.Text = $"{n}");
        glass.Watch(.3);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Left and top are shares of the window, the cover is in canvas units. For 768 by 1024 the
    /// scale is 1024 / 1280 = .8, so the canvas is 576 wide and leaves 96 / 768 = .125 at the left.
    /// The window then measures 960 by 1280 units, and a background of 9 to 16 has to be 960 by
    /// 1706.67 to cover it.
    /// </summary>
    [Theory]
    [InlineData(1080, 2400, 0, .1f, 900, 1600)]
    [InlineData(768, 1024, .125f, 0, 960, 1706.67f)]
    [InlineData(1920, 1080, .3418f, 0, 2275.56f, 4045.43f)]
    public void TheCanvasFitsTheWindowAndTheBackgroundCoversIt(int width, int height, float left, float top, float coverWidth, float coverHeight)
    {
        var viewport = AdjustAspect.Adjust(new SKSize(width, height));
        var cover = AdjustBackground.Cover(new SKSize(width, height), AdjustBackground.screenSize);
        // The tolerance is a thousandth of the expected value, so an expected 0 has to be met
        // exactly.
        Assert.Equal([left, top, coverWidth, coverHeight], [viewport.Left, viewport.Top, cover.Width, cover.Height], static (a, b) => Math.Abs(a - b) <= a / 1000);
    }

    private static void Fill(SKCanvas canvas, SKRect box, SKColor colour, float blur = 0)
    {
        using var soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        using var paint = new SKPaint { Color = colour, MaskFilter = soft };
        canvas.DrawRect(box, paint);
    }

    private sealed class Card() : Node(20, 20, 100, 60)
    {
        /// <summary>
        /// Draw goes beyond the box: the shadow lies 20 lower and its blur of 10 fades out over
        /// about 30 more, some 50 in all. A larger shadow needs a larger margin, or a kept drawing
        /// would be cut off.
        /// </summary>
        protected override float KeptMargin => 60;

        protected override void Draw(SKCanvas canvas)
        {
            Fill(canvas, SKRect.Create(15, 20, Width, Height), SKColors.Black, blur: 10);
            Fill(canvas, Box, SKColors.Orange);
        }
    }

    private sealed class Slot : Node
    {
        public Slot() : base(60, 900, 250, 100) => Clip = true;

        /// <summary>
        /// The claim holds because Clip is set: a child that moves outside the box paints nothing
        /// there.
        /// </summary>
        protected override bool SelfContained => true;
    }

    /// <summary>A card in a group and a label, on a ground and under a veil.</summary>
    private sealed class Parts
    {
        public Parts(App app)
        {
            // The order of adding is the order of painting: ground, group, label, veil. The label
            // has a parent of its own so that a test can send that parent to the back.
            app.Surround = new AdjustBackground(static canvas => canvas.DrawColor(SKColors.Wheat));
            app.Persistent.Add(new Picture(0, 0, 720, 1280, static (canvas, box) => Fill(canvas, box, SKColors.White)));
            Group = app.Persistent.Add(new Node(100, 200, 300, 150));
            Card = Group.Add(new Card());
            Label = app.Persistent.Add(new Node()).Add(new Label { Text = "Time", X = 80, Y = 700, Size = 40 });
            Veil = app.Persistent.Add(new Picture(150, 0, 60, 1280, static (canvas, box) => Fill(canvas, box, SKColors.Blue.WithAlpha(120))));
        }

        public Node Group { get; }
        public Node Card { get; }
        public Label Label { get; }
        public Node Veil { get; }

        public Routine Run(Action<int> eachFrame)
        {
            // The routine belongs to Persistent and not to the parts, so hiding or destroying a
            // card does not stop its motion.
            return App.Current.Persistent.Run(Steps());

            IEnumerator Steps()
            {
                for (int n = 0; ; n++)
                {
                    eachFrame(n);
                    yield return null;
                }
            }
        }
    }
}
