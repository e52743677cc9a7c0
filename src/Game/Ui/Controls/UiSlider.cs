/*
 * Draws a track, filled up to the current share, with a shogi piece standing on it as the thumb.
 * The colours depend on the ground below, on whether it is enabled, and on hover, press and focus.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A slider whose thumb is a piece. <c>middle</c> is the height of its track.</summary>
public class UiSlider : Slider
{
    /// <summary>
    /// Outline around its own origin, 36 wide at the foot and 40 high, so moving the origin places
    /// the piece.
    /// </summary>
    private const string Piece = "M0 -20 L14 -13 L18 20 L-18 20 L-14 -13Z";

    public UiSlider(float x, float middle, float width, float value = 0) : base(x, middle - 20, width, 40) => (TouchMargin, Value) = (18, value);

    /// <summary>
    /// At either end of the track half the piece, 18 units, sticks out of the box, with its blurred
    /// shadow beyond that.
    /// </summary>
    protected override float KeptMargin => 30;

    protected override int Look => Ground.IsDarkUnder(this) ? 1 : 0;

    protected override void Draw(SKCanvas canvas)
    {
        bool dark = Ground.IsDarkUnder(this);
        // The fill ends under the middle of the piece: a share of .25 on a width of 400 gives 100.
        float x = Width * Share;
        canvas.FillRound(SKRect.Create(0, 16, Width, 8), 4, dark ? Palette.White.Fade(.22) : Palette.Rgb(0xD2C5AC));
        canvas.FillRound(SKRect.Create(0, 16, x, 8), 4, !Enabled ? Palette.Border : dark ? Palette.Rgb(0x8FB0DC) : Palette.Ai);
        using var rounding = SKPathEffect.CreateCorner(4);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
        using var shadow = Art.Draw.Fill(Palette.Shadow.Fade(.35));
        using var wood = Art.Draw.Fill(Enabled ? Palette.Rgb(Pressed || Hovered ? 0xFBEBC8u : 0xF6E2B8) : Palette.OffFace);
        using var line = Art.Draw.Stroke(FocusSeen ? Palette.Gold : Enabled ? Palette.Rgb(0x8A6430) : Palette.Border, FocusSeen ? 4 : 1.8f);
        shadow.MaskFilter = blur;
        // Face and outline need the same corner rounding to fit each other; the shadow is blurred
        // and does without.
        wood.PathEffect = line.PathEffect = rounding;
        var piece = Art.Draw.Svg(Piece);
        canvas.Save();
        // The shadow is drawn 3 lower than the piece, which then goes up to 20, the middle of the
        // track.
        canvas.Translate(x, 23);
        canvas.DrawPath(piece, shadow);
        canvas.Translate(0, -3);
        canvas.DrawPath(piece, wood);
        canvas.DrawPath(piece, line);
        canvas.Restore();
    }
}
