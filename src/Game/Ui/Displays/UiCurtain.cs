/*
 * Paints a cloth of five panels across the canvas, with a shadow, folds, slits and a line near the
 * hem. Cloth builds the outline, which Draw uses three times: for the shadow, for the fill and as
 * the clip for the details. The nested component runs one short tween that changes the shared
 * _sway, from which both the outline and the slits take their lower ends.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The shop curtain along the top. Its hem sways once when the screen begins.</summary>
public class UiCurtain : Node
{
    private const int Panels = 5;
    /// <summary>
    /// Room below the cloth for its shadow, which is moved down by 5 and blurred.
    /// </summary>
    private const float ShadowRoom = 26;

    private readonly float _length;
    /// <summary>
    /// The share of the length that the slit part takes: .28 of 104 puts its top at about 75, .25
    /// of 256 at 192.
    /// </summary>
    private readonly float _slit;
    private float _sway;

    /// <param name="length">104 for a header, 256 on the title.</param>
    public UiCurtain(float length = 104) : base(0, 0, App.CanvasWidth, length + ShadowRoom)
    {
        (_length, _slit) = (length, length > 200 ? .25f : .28f);
        KeepPicture = true;
        Attach(new Draught());
    }

    protected override void Draw(SKCanvas canvas)
    {
        bool red = Ground.Style == GroundStyle.Ai;
        float top = _length * (1 - _slit), width = Width / Panels;
        using var cloth = Cloth(width);
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7))
        using (var shadow = Art.Draw.Fill(Palette.Shadow.Fade(.30)))
        {
            shadow.MaskFilter = blur;
            canvas.Save();
            canvas.Translate(0, 5);
            canvas.DrawPath(cloth, shadow);
            canvas.Restore();
        }
        using (var shader = Art.Draw.Gradient(0, 0, 0, _length, Palette.Rgb(red ? 0x64201Au : 0x1D3153), Palette.Rgb(red ? 0x84302Au : 0x2A426A)))
        using (var paint = Art.Draw.Fill(Palette.White))
        {
            paint.Shader = shader;
            canvas.DrawPath(cloth, paint);
        }
        // The clip must come before the folds and slits, as the slits run to 6 below the length
        // and would otherwise stick out under the hem.
        canvas.Save();
        canvas.ClipPath(cloth, SKClipOperation.Intersect, true);
        for (int i = 0; i < Panels; i++)
        {
            // Each panel hangs in a soft fold.
            var fold = Art.Draw.Gradient(i * width, 0, (i + 1) * width, 0,
                SKColors.Black.Fade(.13), Palette.White.Fade(.05), Palette.White.Fade(.02), SKColors.Black.Fade(.10));
            Shade(canvas, SKRect.Create(i * width, top, width, _length), fold);
        }
        var dye = Palette.Rgb(red ? 0x7C2C26u : 0x263D64);
        Shade(canvas, SKRect.Create(0, top - 2, Width, 16), Art.Draw.Gradient(0, top - 2, 0, top + 14, dye, dye.Fade(0)));
        for (int i = 1; i < Panels; i++)
        {
            float x = i * width;
            using var builder = new SKPathBuilder();
            builder.MoveTo(x, top + 6);
            builder.LineTo(x + 1.8f + _sway, _length + 6);
            builder.LineTo(x - 1.8f + _sway, _length + 6);
            builder.Close();
            using var slit = builder.Detach();
            canvas.FillPath(slit, Palette.Rgb(red ? 0x2E0C08u : 0x0E1A2E, .85));
        }
        canvas.Line(0, _length - 10, Width, _length - 10, Palette.White.Fade(.22), 1.2f);
        canvas.Restore();
    }

    /// <summary>
    /// Goes down the right side and then back along the hem from right to left. The two outer
    /// corners stay still while the inner ones move with _sway. A panel's curve starts and ends 3
    /// above the length and its control point is 5 below, so it hangs to 1 below.
    /// </summary>
    private SKPath Cloth(float width)
    {
        float hem = _length - 3;
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, -4);
        builder.LineTo(Width, -4);
        builder.LineTo(Width, hem);
        for (int i = Panels; i > 0; i--)
        {
            float left = (i - 1) * width + (i > 1 ? _sway : 0);
            builder.QuadTo((i - .5f) * width + _sway, _length + 5, left + (i > 1 ? 1.5f : 0), hem);
            if (i > 1) builder.LineTo(left - 1.5f, hem);
        }
        builder.Close();
        return builder.Detach();
    }

    /// <summary>
    /// Takes over the shader and disposes it, so callers pass a fresh one each time.
    /// </summary>
    private static void Shade(SKCanvas canvas, SKRect area, SKShader shader)
    {
        using (shader)
        using (var paint = Art.Draw.Fill(Palette.White))
        {
            paint.Shader = shader;
            canvas.DrawRect(area, paint);
        }
    }

    private sealed class Draught : Component
    {
        protected override void Start()
        {
            var curtain = (UiCurtain)Node;
            // The swing dies away to exactly 0: about 2.25 at a quarter of the time, -.75 at three
            // quarters.
            Tween.RunReal(curtain, .5, Ease.Linear, t => curtain.Change(ref curtain._sway, 3 * MathF.Sin(t * MathF.Tau) * (1 - t)));
        }
    }
}
