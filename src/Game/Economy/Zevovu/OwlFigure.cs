/*
 * Draws the owl in a box around the given point. The constructor starts an endless coroutine that
 * flips _blinks, on for .12 seconds and off for 4.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Economy;

/// <summary>Zevovu with its fan, around a point. It blinks now and then.</summary>
public sealed class OwlFigure : Node
{
    private bool _blinks;

    public OwlFigure(float x, float y, float size) : base(x - size * .9f, y - size * .55f, size * 1.8f, size * 1.1f) => Run(Blink());

    protected override float KeptMargin => 4;

    protected override void Draw(SKCanvas canvas) => canvas.Owl(Width / 2, Height / 2, Height / 1.1f, fan: true, _blinks);

    private IEnumerator Blink()
    {
        while (true)
        {
            yield return Wait.Seconds(_blinks ? .12 : 4);
            // Outside the active tree no blink begins, but one under way still ends.
            if (ActiveInTree || _blinks) Change(ref _blinks, !_blinks);
        }
    }
}
