/*
 * Turns a ring of eight fading pieces by one place every tenth of a second, so a full round takes
 * .8 seconds. The endless routine Turn moves _step on, and Draw derives each piece's strength from
 * it.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>Eight small pieces that take turns around a point.</summary>
internal sealed class Spinner : Node
{
    private readonly SKColor _colour;
    private int _step;

    public Spinner(float x, float y, SKColor colour) : base(x - 24, y - 24, 48, 48)
    {
        _colour = colour;
        Run(Turn());
    }

    protected override void Draw(SKCanvas canvas)
    {
        for (int i = 0; i < 8; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 45, 24, 24);
            // The piece just behind _step is the strongest: at step 3, piece 2 gives 7 and so 1,
            // while piece 3 gives 0 and so .25.
            canvas.FillPath(Art.Draw.Svg("M24 2l2.8 1.5L28 11h-8l1.2-7.5Z"), _colour.Fade(.25 + .75 * ((i - _step + 8) % 8) / 7));
            canvas.Restore();
        }
    }

    private IEnumerator Turn()
    {
        while (true)
        {
            yield return Wait.RealSeconds(.1);
            // The routine lives on while the spinner is hidden, but the step stands still.
            if (ActiveInTree) Change(ref _step, (_step + 1) % 8);
        }
    }
}
