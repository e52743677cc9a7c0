/*
 * Plays the drawing of a fortune as one timed sequence over a dialog. Open starts Stages, which
 * moves the box, the piece and the sparks through Play and runs a callback at two points: after
 * the shaking, and after the dialog has closed. DivineManager draws the fortune in the first and
 * opens the slip with it in the second, so their order must stay.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The box is shaken, and a blank piece rises from it. A click, Enter or the back key hurries it on.</summary>
public sealed class DivineAnimation : DialogOpenClose
{
    private const double Shaking = 1.1, Rising = .7, Pause = .5;
    private const float Tilt = 7, Radius = 316, Rise = 132;

    private readonly Node _box, _piece, _sparks;
    private readonly Action _shaken, _risen;
    private bool _hurried;

    public DivineAnimation(Action shaken, Action risen) : base(.72f)
    {
        (_shaken, _risen) = (shaken, risen);
        // Stays true once set, so one press skips what is left of all stages and not just the
        // current one.
        Back = () => _hurried = true;
        Frame.Add(new Picture(360 - Radius, 640 - Radius, 2 * Radius, 2 * Radius, static (canvas, box) =>
        {
            canvas.GoldDisc(box.MidX, box.MidY, Radius);
            canvas.Foot(box.MidX - 20, box.MidY + 262, 136, 22, .22);
        }));
        _sparks = Frame.Add(new Picture(190, 350, 400, 200, DrawSparks) { Alpha = 0, KeepPicture = true });
        _box = Frame.Add(new Node(220, 320, 280, 600) { Rotation = Tilt, PivotY = .6f });
        _box.Add(new Picture(0, 140, 280, 460, static (canvas, _) => FortuneArt.Box(canvas, 140, 220, 1.15f)) { KeepPicture = true });
        // What is below the front of the hole is inside the box.
        _piece = _box.Add(new Node(70, 40, 140, 160) { Clip = true }).Add(new Picture(0, 28 + Rise, 140, 150, static (canvas, box) =>
        {
            using (canvas.At(box.MidX, 72)) PieceArt.DrawBlank(canvas, PieceCode.King, 128);
        }));
        Frame.Add(new Button(0, 0, App.CanvasWidth, App.CanvasHeight) { Name = "fortune.box", Clicked = Back }).Attach<FirstFocus>();
    }

    public override void Open()
    {
        base.Open();
        Run(Stages());
    }

    private static void DrawSparks(SKCanvas canvas, SKRect box)
    {
        foreach (var (x, y, radius) in ((float, float, float)[])[(86, 72, 24), (36, 132, 14), (128, 26, 12), (312, 66, 28), (360, 136, 15), (272, 22, 11)])
            canvas.Spark(x, y, radius);
    }

    private IEnumerator Stages()
    {
        yield return Play(Shaking, t =>
        {
            // Four swings inside a half wave that is zero at both ends, so the box starts and
            // stops at Tilt. At t = .4375 swing is about -.98: the box leans to -1.8 degrees and
            // is lifted to Y 306.
            float swing = MathF.Sin(t * 4 * MathF.Tau) * MathF.Sin(t * MathF.PI);
            (_box.Rotation, _box.Y) = (Tilt + 9 * swing, 320 - 14 * MathF.Abs(swing));
        });
        _shaken();
        // The piece starts at Y 160, the height of its clipping node and so out of sight, and
        // stops at 28.
        yield return Play(Rising, t => (_piece.Y, _sparks.Alpha) = (28 + Rise * (1 - Ease.Out(t)), t));
        yield return Play(Pause, static _ => { });
        Close();
        _risen();
    }

    private IEnumerator Play(double seconds, Action<float> pose)
    {
        for (double time = 0; time < seconds && !_hurried; time += App.Current.Clock.RealDelta)
        {
            pose((float)(time / seconds));
            yield return null;
        }
        // Also reached when hurried, so a skipped stage still takes its final pose and Stages goes
        // on to both callbacks.
        pose(1);
    }
}
