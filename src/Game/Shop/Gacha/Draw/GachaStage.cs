/*
 * Sets the scene behind a draw: ground, disc, rays and box, each a picture painted around its own
 * origin and then only moved, turned or faded. GachaPerformance drives it in a fixed order: Rock
 * while it waits, Open, Clear once the pieces leave for their places, and Celebrate at the end.
 * The closed box and the open one with its loose lid are separate pictures, which Open swaps.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The lacquer box before its disc, at night. Each pose is a share from 0 to 1.</summary>
public sealed class GachaStage : Node
{
    private const float BoxSize = 1.22f, Radius = 330;

    /// <summary>
    /// LidOn is where GachaBox paints its own lid, 118 above the foot in units of the box. If the
    /// two differ, the lid jumps when the pictures are swapped.
    /// </summary>
    private static readonly SKPoint Foot = new(346, 1040), LidOn = new(346, 1040 - 118 * BoxSize), LidOff = new(470, 1186);

    private readonly Cutout _disc, _rays, _closed, _open, _lid, _leaf;

    public GachaStage() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new Picture(0, 0, Width, Height, static (canvas, _) => GroundArt.Draw(canvas, GroundStyle.Ai)) { KeepPicture = true });
        _disc = Add(new Cutout(360, 700, new("disc", SKRect.Create(-333, -333, 666, 666), static canvas => canvas.GoldDisc(0, 0, Radius))));
        _rays = Add(new Cutout(360, 700, new("rays", SKRect.Create(-Radius, -Radius, 2 * Radius, 540), DrawRays)) { Opacity = 0 });
        _closed = Add(new Cutout(Foot.X, Foot.Y, Large("closed box", SKRect.Create(-250, -290, 530, 340), static canvas => canvas.GachaBox(open: false))));
        _open = Add(new Cutout(Foot.X, Foot.Y, Large("open box", SKRect.Create(-250, -230, 530, 280), static canvas => canvas.GachaBox(open: true))) { Opacity = 0 });
        _lid = Add(new Cutout(LidOn.X, LidOn.Y, Large("lid", SKRect.Create(-200, -146, 424, 220), static canvas => canvas.GachaLid())) { Opacity = 0 });
        _leaf = Add(new Cutout(0, 0, new("leaf", SKRect.Create(720, 220), static canvas => canvas.GoldLeaf(SKRect.Create(0, -14, 720, 240), 0, 200, 5))) { Opacity = 0 });
    }

    public void Rock(double seconds, bool special)
    {
        // Each round is a swing and then a rest. Normally the swing takes 1 / 2.2 of 1.2 seconds,
        // about .55; a special box swings about .43 out of .6, tilts further and also hops.
        float round = (float)(seconds / (special ? .6 : 1.2) % 1), share = Math.Min(1, round * (special ? 1.4f : 2.2f));
        _closed.Turn = share < 1 ? (special ? 5 : 2) * MathF.Sin(share * MathF.Tau) : 0;
        _closed.Y = Foot.Y - (special ? 16 * MathF.Sin(share * MathF.PI) : 0);
    }

    public void Open(float share)
    {
        (_closed.Active, _open.Opacity, _lid.Opacity) = (false, 1, 1);
        // Up and over the right side, clear of what comes out.
        float way = share * share * (3 - 2 * share), arc = MathF.Sin(way * MathF.PI);
        // The arc is 0 at both ends, so the lid starts exactly at LidOn and lands exactly at
        // LidOff. Halfway it has covered a quarter of the straight line and is pushed out by the
        // full (130, -210), which puts it near (507, 759).
        _lid.Place = Cutout.Between(LidOn, LidOff, way * way) + new SKPoint(130 * arc, -210 * arc);
        (_lid.Turn, _lid.Size) = (-9 * way + 34 * arc, Cutout.Between(1, .92f, way));
        // The rays wait until share .225 and are full at .975.
        _rays.Opacity = _rays.Breadth = Ease.Out(Math.Clamp(share * 4 / 3 - .3f, 0, 1));
    }

    /// <summary>Makes room for the cards.</summary>
    public void Clear(float share)
    {
        foreach (var thing in (Cutout[])[_disc, _rays, _open, _lid]) (thing.Opacity, thing.Active) = (1 - share, share < 1);
    }

    public void Celebrate(float share) => _leaf.Opacity = share;

    /// <summary>
    /// The reach is measured before the scaling, in units of the stage; only paint works in units
    /// of the box.
    /// </summary>
    private static Motif Large(string key, SKRect reach, Action<SKCanvas> paint) => new(key, reach, canvas =>
    {
        canvas.Scale(BoxSize);
        paint(canvas);
    });

    private static void DrawRays(SKCanvas canvas)
    {
        canvas.ClipRound(new SKRect(-Radius, -Radius, Radius, Radius), Radius);
        canvas.Translate(0, 200);
        // Each ray turns by 19 before it is painted, so the nine lie from -76 to 76 degrees with
        // the fifth upright.
        canvas.RotateDegrees(-5 * 19);
        for (int ray = 0; ray < 9; ray++)
        {
            canvas.RotateDegrees(19);
            canvas.FillPath(Art.Draw.Svg("M0 0L-52-640H52Z"), Palette.Rgb(0xFFF8E0, .6));
        }
    }
}
