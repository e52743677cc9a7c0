/*
 * Draws named sprites by walking their trees of steps. Draw and TakeDyesOf go through Guard, which
 * finds the sprite, restores the canvas and turns a fault into a log entry. Take hands dyes, pass
 * and depth down the tree, and cuts and strokes end in Mark, which paints them or, while
 * measuring, only notes their boxes. The wanted pass and the work spent start afresh with each
 * pass drawn, but dyes taken with TakeDyesOf stay, so they must be taken before the sprites that
 * need them.
 */
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Art.Sprites;

/// <summary>
/// Lays the flat pieces of coloured paper that sprites describe. A sprite that is at fault, or asks for more work than any picture needs,
/// is logged once and left unfinished.
/// </summary>
public sealed class SpritePainter(SKCanvas canvas) : IDisposable
{
    /// <summary>
    /// The budget of one pass over a sprite. A step costs 1, as do 8 points of a path; a shadow
    /// costs 40000 / 1500 = 26 and a layer 40000 / 100 = 400.
    /// </summary>
    private const int MostSteps = 40_000;
    private const int MostShadows = 1500;
    private const int MostLayers = 100;
    private const int PointsAStep = 8;
    private const int Deepest = 64;
    private const float ShadowDrop = 2.2f;
    private const byte Pale = 0xD8;

    private static readonly SKColor ShadowColour = Palette.Rgb(0x2A1A0C, .24);
    private static readonly SKColor PaleEdge = Palette.Shadow.Fade(.13);
    private static readonly SKMaskFilter ShadowBlur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.8f);

    private readonly SKPaint _paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    private readonly SKPaint _shadow = new() { IsAntialias = true, Color = ShadowColour, MaskFilter = ShadowBlur };
    /// <summary>
    /// Null while painting; a list, even an empty one, means that marks are only measured.
    /// </summary>
    private List<SKRect>? _marked;
    private Dyes? _dyes;
    private Pass _wanted;
    private int _work;

    /// <summary>The box that "edge" and "anchor" mean.</summary>
    public SKSize Size { get; init; }

    /// <summary>How long what moves has been moving.</summary>
    public double Seconds { get; init; }

    /// <summary>Where a drawing would leave marks; empty when it leaves none. Much quicker than drawing it.</summary>
    public static SKRect Measure(Action<SpritePainter> draw)
    {
        // A pack may hold pictures much wider than a figure.
        const int room = 4000;
        using var nowhere = new SKNoDrawCanvas(2 * room, 2 * room);
        // Puts the origin in the middle, so that marks up to 4000 to the left or above still lie
        // on the canvas and aren't clipped away.
        nowhere.Translate(room, room);
        using var painter = new SpritePainter(nowhere) { _marked = [] };
        draw(painter);
        // Without this check, Aggregate would throw on an empty list.
        if (painter._marked.Count == 0) return SKRect.Empty;
        var all = painter._marked.Aggregate(SKRect.Union);
        all.Offset(-room, -room);
        return all;
    }

    /// <summary>All that is drawn from now on knows the dyes in this sprite's first line: so hands take the colour of the head.</summary>
    public void TakeDyesOf(string name) => Guard(name, sprite => _dyes = (_dyes ?? Dyes.Common).With(sprite.Drawing.Dyes));

    /// <summary>A sprite by itself: what is behind first, then the rest as it is written.</summary>
    public void Draw(string name)
    {
        Draw(name, Pass.Behind);
        Draw(name, Pass.OnSkin | Pass.Front);
    }

    public void Draw(string name, Pass pass) => Guard(name, sprite =>
    {
        (_wanted, _work) = (pass, 0);
        // Whatever is not put in another pass by the sprite itself counts as Front.
        Take(sprite.Drawing, _dyes ?? Dyes.Common, Pass.Front, 0);
    });

    public void Dispose()
    {
        _paint.Dispose();
        _shadow.Dispose();
    }

    private static Sprite Need(string name) => SpriteStore.Find(name) ?? throw new FormatException($"No sprite \"{name}\"");

    private void Guard(string name, Action<Sprite> use)
    {
        if (SpriteStore.FindToDraw(name) is not { } sprite) return;
        // A fault can leave Take between a Save and its Restore, so the count is kept to undo
        // however many are still open.
        int saved = canvas.Save();
        try { use(sprite); }
        catch (FormatException fault)
        {
            if (!sprite.Reported) Log.Error($"The sprite {name} can't be drawn: {fault.Message}");
            sprite.Reported = true;
        }
        canvas.RestoreToCount(saved);
    }

    private void Spend(int steps)
    {
        _work += steps;
        if (_work > MostSteps) throw new FormatException("It is too much work");
    }

    private void Take(Step step, Dyes dyes, Pass pass, int depth)
    {
        Spend(1);
        // This also stops a sprite that uses itself, directly or through others.
        if (++depth > Deepest) throw new FormatException("It is nested too deeply");
        // Blocks, dyes, uses and places are walked even when the pass isn't wanted, since a step
        // inside may switch to one that is. Clipped, tiled, faded and moving steps are skipped
        // whole, with whatever passes they hold.
        bool wanted = _wanted.HasFlag(pass);
        switch (step)
        {
            case Cut cut when wanted:
                Mark(cut.Shape, cut.Ink, dyes, SKPaintStyle.Fill, cut.Shadow);
                break;
            case Stroke stroke when wanted:
                (_paint.StrokeWidth, _paint.StrokeCap) = (stroke.Width, stroke.Cap);
                Mark(stroke.Shape, stroke.Ink, dyes, SKPaintStyle.Stroke, shadow: false);
                break;
            case Block block:
                foreach (var inner in block.Steps) Take(inner, dyes, pass, depth);
                break;
            case Dyed dyed:
                Spend(dyed.Dyes.Length);
                Take(dyed.Body, dyes.With(dyed.Dyes), pass, depth);
                break;
            case InPass other:
                Take(other.Body, dyes, other.Pass, depth);
                break;
            case Used used:
                var drawing = Need(dyes.SpriteName(used.Name)).Drawing;
                Spend(used.Dyes.Length + drawing.Dyes.Length);
                // Every given dye is mixed from the names in force at the place of use, not from
                // its neighbours, so two names can be swapped.
                var given = used.Dyes.Aggregate(dyes, (known, dye) => known.With(dye, meaning: dyes));
                // The sprite's own dyes are defaults: those that the user has given are left out,
                // and the rest may build on the given ones.
                Take(drawing.Body, given.With(drawing.Dyes.Where(own => !used.Dyes.Any(dye => dye.Name == own.Name))), pass, depth);
                break;
            case Placed placed:
                foreach (var place in placed.Places) At(place, placed.Body);
                break;
            case Anchored anchored:
                // The anchor is a share of the box: .5 and .5 mean its middle.
                At(SKMatrix.CreateTranslation(anchored.X * Size.Width, anchored.Y * Size.Height), anchored.Body);
                break;
            case Clipped clipped when wanted:
                canvas.Save();
                canvas.ClipPath(PathOf(clipped.Shape, dyes), clipped.Side, antialias: true);
                Take(clipped.Body, dyes, pass, depth);
                canvas.Restore();
                break;
            // Tiles fill whatever the clip leaves open, so when measuring they would cover the
            // whole huge canvas and tell nothing of the figure.
            case Tiled tiled when wanted && _marked is null:
                foreach (var place in Tiles(tiled)) At(place, tiled.Body);
                break;
            case Faded faded when wanted:
                Through(faded.Opacity, SKMatrix.Identity, faded.Body);
                break;
            case Moving moving when wanted:
                float share = (float)((Seconds / moving.Seconds + moving.Phase) % 1);
                // A drift fades in over the first quarter of its round and out over the last,
                // which hides the jump back to its start: at a share of .1 the opacity is .4. A
                // spin turns evenly through X degrees, and any other motion swings by up to X
                // degrees to both sides.
                if (moving.Motion == Motion.Drift)
                    Through(Math.Min(1, 4 * Math.Min(share, 1 - share)), SKMatrix.CreateTranslation(moving.X * share, moving.Y * share), moving.Body);
                else At(SKMatrix.CreateRotationDegrees(moving.X * (moving.Motion == Motion.Spin ? share : MathF.Sin(share * MathF.Tau))), moving.Body);
                break;
        }

        void At(SKMatrix place, Step body)
        {
            canvas.Save();
            canvas.Concat(place);
            Take(body, dyes, pass, depth);
            canvas.Restore();
        }

        void Through(float opacity, SKMatrix place, Step body)
        {
            Spend(MostSteps / MostLayers);
            using var veil = Art.Draw.Fill(SKColors.Black.Fade(opacity));
            // The body is blended as one picture; fading its parts singly would let them show
            // through each other.
            canvas.SaveLayer(veil);
            At(place, body);
            canvas.Restore();
        }
    }

    /// <summary>One more all around, since a motif reaches beyond its own place.</summary>
    private IEnumerable<SKMatrix> Tiles(Tiled tiled)
    {
        if (!canvas.GetLocalClipBounds(out var area)) yield break;
        for (float row = MathF.Floor(area.Top / tiled.Height); row <= area.Bottom / tiled.Height + 1; row++)
        {
            Spend(1);
            // Odd rows start half a tile further left, like bricks. Abs is needed because the
            // remainder of a negative odd row is -1.
            for (float column = MathF.Floor(area.Left / tiled.Width) - Math.Abs(row % 2) / 2; column <= area.Right / tiled.Width + 1; column++)
                yield return SKMatrix.CreateTranslation(column * tiled.Width, row * tiled.Height);
        }
    }

    private void Mark(Shape shape, Ink ink, Dyes dyes, SKPaintStyle style, bool shadow)
    {
        var path = PathOf(shape, dyes);
        Spend(path.PointCount / PointsAStep);
        if (_marked is not null)
        {
            // A stroke reaches half its width beyond the path.
            float rim = style == SKPaintStyle.Stroke ? _paint.StrokeWidth / 2 : 0;
            // Boxes are kept in canvas pixels, after all transforms, so that they can be united;
            // what the clip hides doesn't count.
            var box = SKRect.Intersect(canvas.TotalMatrix.MapRect(SKRect.Inflate(path.TightBounds, rim, rim)), canvas.DeviceClipBounds);
            if (!box.IsEmpty) _marked.Add(box);
            return;
        }
        if (shadow)
        {
            Spend(MostSteps / MostShadows);
            // The light comes from above, however the piece is turned.
            var matrix = canvas.TotalMatrix;
            // The shift is applied after the matrix, in pixels, so it has to be scaled by hand to
            // keep its proportion to the figure.
            canvas.SetMatrix(matrix.PostConcat(SKMatrix.CreateTranslation(0, ShadowDrop * canvas.PixelsPerUnit())));
            canvas.DrawPath(path, _shadow);
            canvas.SetMatrix(matrix);
            // White would melt into the paper that it is shown on.
            if (dyes.Mix(ink.Tints[0]) is { Red: > Pale, Green: > Pale, Blue: > Pale }) canvas.StrokePath(path, PaleEdge, 1.6f);
        }
        using var gradient = ink.Tints.Length > 1 ? Gradient(ink, dyes, path.TightBounds) : null;
        _paint.Style = style;
        // The paint's alpha also weakens a shader, so a gradient needs an opaque colour here; its
        // tints carry their own opacity.
        _paint.Color = gradient is null ? dyes.Mix(ink.Tints[0]) : SKColors.Black;
        // Set even when null, or a plain shape would keep the gradient of the one before, as they
        // share the paint.
        _paint.Shader = gradient;
        canvas.DrawPath(path, _paint);
    }

    private static SKShader Gradient(Ink ink, Dyes dyes, SKRect box)
    {
        SKColor[] colours = [.. ink.Tints.Select(dyes.Mix)];
        return ink.Flow switch
        {
            Flow.Down => Art.Draw.Gradient(0, box.Top, 0, box.Bottom, colours),
            Flow.Across => Art.Draw.Gradient(box.Left, 0, box.Right, 0, colours),
            _ => SKShader.CreateRadialGradient(new SKPoint(box.MidX, box.MidY), Math.Max(box.Width, box.Height) / 2, colours, SKShaderTileMode.Clamp),
        };
    }

    private SKPath PathOf(Shape shape, Dyes dyes)
    {
        switch (shape)
        {
            case Outline outline:
                // This path belongs to the parsed sprite and is used again at the next drawing, so
                // callers must not dispose or change it.
                return outline.Path;
            case Borrowed borrowed:
                // The other sprite has to open with a filled outline. One that itself begins with
                // a borrowed shape or an edge is refused, so borrowing can't go round in circles.
                return Need(dyes.SpriteName(borrowed.Name)).Drawing.Body is Block { Steps: [Cut { Shape: Outline first }, ..] }
                    ? first.Path
                    : throw new FormatException($"\"{borrowed.Name}\" doesn't begin with a shape");
            default:
                var (inset, radius) = (Edge)shape;
                using (var builder = new SKPathBuilder())
                {
                    // A size of 100 by 50 with an inset of 5 gives a box from (5,5) to (95,45).
                    builder.AddRoundRect(SKRect.Inflate(SKRect.Create(Size), -inset, -inset), radius, radius);
                    return builder.Detach();
                }
        }
    }
}
