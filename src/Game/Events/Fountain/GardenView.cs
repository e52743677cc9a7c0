/*
 * Stacks the layers of GardenArt as nodes, so that the tube, the bird and the water can change
 * while the rest stands still. Water runs its own endless loop from the start; Tip drives the tube
 * and the bird once and tells Water through Drips and Splash what the tube is doing.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>The garden alive: the stream flows, a drop falls now and then, and at the end of a lap the tube tips.</summary>
internal sealed class GardenView : Node
{
    public const double TipTime = .5, PourTime = .4, KnockTime = .18;

    private const float Tipped = 14;

    private readonly Node _tube;
    private readonly Picture _sparrow;
    private readonly Water _water;

    public GardenView(float x, float y) : base(x, y, 608, 380)
    {
        // Needed for the flight, which ends with the bird above the top edge.
        Clip = true;
        Add(new Picture(0, 0, Width, Height, static (canvas, box) =>
        {
            using (canvas.Within(box, 16)) GardenArt.Behind(canvas);
            canvas.StrokeRound(box, 16, Palette.Line, 1.5f);
        })
        { KeepPicture = true });
        // The box is centred on the axle, and the tube is drawn from its middle.
        _tube = Add(new Picture(GardenArt.Axle.X - 220, GardenArt.Axle.Y - 34, 440, 68, static (canvas, box) =>
        {
            using (canvas.At(box.MidX, box.MidY)) GardenArt.Tube(canvas);
        })
        { Rotation = GardenArt.Resting, KeepPicture = true });
        Add(new Picture(0, 0, Width, Height, static (canvas, _) => GardenArt.Before(canvas)));
        _water = Add(new Water());
        _sparrow = Add(new Picture { Rotation = GardenArt.Resting });
        Fly(0);
    }

    /// <summary>Tips, pours and knocks back on the stone; ends with the knock.</summary>
    public IEnumerator Tip(Action pours)
    {
        // Not waited for: the bird takes 1.1 seconds, about as long as tip, pour and knock
        // together (1.08).
        Tween.Run(this, 1.1, Ease.Linear, Fly);
        _water.Drips = false;
        yield return Tween.Run(this, TipTime, Ease.In, t => _tube.Rotation = float.Lerp(GardenArt.Resting, Tipped, t));
        pours();
        yield return Tween.Run(this, PourTime, Ease.Linear, t => _water.Splash = t);
        yield return Tween.Run(this, KnockTime, Ease.In, t => _tube.Rotation = float.Lerp(Tipped, GardenArt.Resting, t));
        _water.Drips = true;
        // A rebound of up to 2 degrees that Tip doesn't wait for, so the caller goes on at the
        // knock.
        Tween.Run(this, .2, Ease.Linear, t => _tube.Rotation = GardenArt.Resting + 2 * MathF.Sin(t * MathF.PI));
    }

    private void Fly(float way)
    {
        // The climb grows with way to the power 1.5, slow at first: at .25 the bird is 42.5 across
        // but just 29 up. At 0 the middle of the box is Perch.
        _sparrow.SetBox(GardenArt.Perch.X - 50 + 170 * way, GardenArt.Perch.Y - 70 - 230 * way * MathF.Sqrt(way), 100, 140);
        _sparrow.Paint = (canvas, box) =>
        {
            using (canvas.At(box.MidX, box.MidY)) GardenArt.Sparrow(canvas, MathF.Abs(MathF.Sin(way * 22)));
        };
    }

    /// <summary>All that moves by itself, in one small node: only that is painted anew.</summary>
    private sealed class Water : Node
    {
        /// <summary>
        /// Fall is a share of the drop's cycle, .42 of 1.4 seconds. DropEvery is twice FlowTime, so
        /// when _time wraps, the stream also ends a whole round and doesn't jump.
        /// </summary>
        private const float DropEvery = 1.4f, Fall = .3f, FlowTime = .7f, Frame = 1 / 30f;

        private float _time;

        public Water() : base(370, 104, 140, 200) => Run(Flow());

        public bool Drips { get; set; } = true;

        /// <summary>How far the tube's water has gone into the basin, 0 to 1.</summary>
        public float Splash { get; set => Change(ref field, value); }

        protected override void Draw(SKCanvas canvas)
        {
            // Undoes the node's own place, so that what follows uses garden coordinates.
            using var garden = canvas.At(-X, -Y);
            GardenArt.Stream(canvas, _time / FlowTime % 1);
            float cycle = _time / DropEvery % 1;
            // With the tube tipped away, the stream falls on towards the basin.
            if (!Drips) canvas.Ink("M406 164C409 180 411 210 412 248", 0x7FA9D2, 7);
            else if (cycle < Fall) GardenArt.Drop(canvas, 440, 190 + 90 * cycle * cycle / (Fall * Fall), 15);
            else Rings(canvas, (cycle - Fall) / (1 - Fall));
            if (Splash is <= 0 or >= 1) return;
            Rings(canvas, Splash);
            for (int drop = -3; drop <= 3; drop++)
                GardenArt.Drop(canvas, 444 + drop * 17 * Splash, 282 - (230 - 30 * Math.Abs(drop)) * Splash * (1 - Splash), 20 * (1 - Splash / 2));
        }

        private static void Rings(SKCanvas canvas, float age)
        {
            using var line = Art.Draw.Stroke(Palette.White.Fade(.9 * (1 - age)), 1.8f);
            // At age .5 the radii are 28 and 13, flattened to match the basin.
            foreach (float radius in (float[])[4 + 48 * age, 26 * age]) canvas.DrawOval(440, 285, radius, radius * .22f, line);
        }

        private IEnumerator Flow()
        {
            while (true)
            {
                yield return Wait.Seconds(Frame);
                Change(ref _time, (_time + Frame) % DropEvery);
            }
        }
    }
}
