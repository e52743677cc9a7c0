/*
 * Shows a round owl badge for the length of the entrance: the node sleeps until the assistant
 * raises Entering, then a linear tween hands Pose a time from 0 to 1, and Pose alone sets opacity,
 * scale and place.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>Zevovu rises over the board when it is called, and sinks to its button.</summary>
internal sealed class ZevovuEntrance : Node
{
    private const float Size = 400, Top = 409;

    public ZevovuEntrance(ZevovuAssistant assistant) : base(160, Top, Size, Size)
    {
        (Active, Inert) = (false, true);
        assistant.Entering += () => Tween.Run(this, ZevovuAssistant.Entrance, Ease.Linear, Pose, () => Active = false);
    }

    protected override float KeptMargin => 40;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.ShadowRound(Box, Size / 2, 6, 10, .3);
        canvas.FillCircle(Size / 2, Size / 2, Size / 2, Palette.FujiTint);
        canvas.StrokeCircle(Size / 2, Size / 2, Size / 2 - 3, Palette.Fuji, 6);
        canvas.Owl(Size / 2 - 16, Size / 2, 230, fan: true);
    }

    private void Pose(float time)
    {
        // The first fifth of the time brings it in and the last three tenths take it away. At .5
        // coming is 1 and going is 0, so it rests at full size.
        float coming = Ease.Out(Math.Min(1, time / .2f)), going = Ease.In(Math.Max(0, time - .7f) / .3f);
        (Active, Alpha) = (true, coming * (1 - going * going));
        // At the end this is 1 * .17, so the 400 shrink to 68.
        ScaleX = ScaleY = (.7f + .3f * coming) * (1 - .83f * going);
        (X, Y) = (160 - 114 * going, Top + 583 * going);
    }
}
