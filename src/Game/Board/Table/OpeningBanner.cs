/*
 * Shows announced formations one at a time on a cloth that unrolls, stays and fades. Announce puts
 * each into a queue and starts ShowAll if the banner is idle; ShowAll empties the queue, then
 * hides the banner. Active serves both as visibility and as the sign that this loop is running.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>Unrolls across the board with the name of what the player has just built. Several names come one after the other; taps go through.</summary>
public sealed class OpeningBanner : Node
{
    private const double Unrolling = .22, Staying = 1.2, Fading = .3;

    private readonly Queue<Formation> _waiting = [];
    private readonly Node _roll;
    private readonly UiText _name, _echo;

    public OpeningBanner(OpeningWatch openings, SKRect board) : base(board.MidX - Cloth.Length / 2, board.MidY - Cloth.Breadth / 2, Cloth.Length, Cloth.Breadth)
    {
        (Inert, Active) = (true, false);
        _roll = Add(new Cloth());
        (_name, _echo) = (Add(NewName()), Add(NewName()));
        openings.Announced += Announce;
    }

    private static UiText NewName() =>
        new(Cloth.Length / 2, Cloth.Breadth / 2, "", 48, Palette.Rgb(0xFFF5E2), TextAlign.Centre, Font.SerifBold, 420) { Fit = TextFit.OneLine };

    private void Announce(Formation formation)
    {
        // The event can still call this after the banner has gone, and then nothing may be
        // started.
        if (!Alive) return;
        _waiting.Enqueue(formation);
        // While the loop runs, a new name only waits in the queue. A second loop would animate the
        // same nodes at the same time.
        if (!Active) Run(ShowAll());
    }

    private IEnumerator ShowAll()
    {
        Active = true;
        while (_waiting.TryDequeue(out var formation))
        {
            _name.Text = _echo.Text = Language.Pick(formation.Names);
            _name.Tracking = _echo.Tracking = Language.IsEnglish ? 0 : 4;
            (Alpha, _echo.Alpha) = (1, 0);
            // The cube holds the lettering back until the cloth is nearly open: at t = .5 the
            // cloth has half its length, but the name's alpha is only .125.
            yield return Tween.RunReal(this, Unrolling, Ease.Out, t => (_roll.ScaleX, _name.Alpha) = (t, t * t * t));
            yield return Wait.RealSeconds(Staying);
            // The echo, hidden until now, starts at .7 and grows to 1.4 times its size while the
            // banner's own Alpha falls to 0.
            yield return Tween.RunReal(this, Fading, Ease.Linear, t => (Alpha, _echo.Alpha, _echo.ScaleX, _echo.ScaleY) = (1 - t, .7f, 1 + .4f * t, 1 + .4f * t));
        }
        // Reached only with the queue empty; the next announcement then starts a new loop.
        Active = false;
    }

    private sealed class Cloth() : Node(0, 0, Length, Breadth)
    {
        public const float Length = 564, Breadth = 86;

        protected override float KeptMargin => 28;

        protected override void Draw(SKCanvas canvas)
        {
            var outline = Art.Draw.Svg("M32 0H532L564 43 532 86H32L0 43Z");
            // The cloth tapers to a point at each end, so the shadow is 12 shorter there and
            // rounded by 43, half the breadth.
            canvas.ShadowRound(SKRect.Inflate(Box, -12, 0), 43, 5, 7, .34);
            using var dye = Art.Draw.Gradient(0, 0, 0, Breadth, Palette.Rgb(0x2A426A), Palette.Rgb(0x1D3153));
            using var paint = Art.Draw.Fill(Palette.White);
            paint.Shader = dye;
            canvas.DrawPath(outline, paint);
            canvas.StrokePath(Art.Draw.Svg("M36 7H528L555 43 528 79H36L9 43Z"), Palette.GoldOnDark, 2);
            canvas.FillPath(Art.Draw.Svg("M46 32 54 43 46 54 38 43ZM518 32 526 43 518 54 510 43Z"), Palette.GoldOnDark);
        }
    }
}
