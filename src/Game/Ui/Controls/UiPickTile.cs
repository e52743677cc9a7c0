/*
 * Shows a choice as a rounded paper tile with a picture above a strip that bears its name. Draw
 * lays shadow and paper, the preview fills the space above the strip, and DrawOver paints strip,
 * outline, check mark and focus ring. The tile's size drives the picture's, through OnResized.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A choice that shows what it means, with its name below. Put several into a <see cref="ToggleGroup"/>.</summary>
public class UiPickTile : Toggle, IPaper
{
    private const float Strip = 36;
    private const float Radius = 14;

    private readonly TextSource _text;
    private readonly Picture _preview;

    /// <param name="preview">Draws into the part above the name; it is called once and kept.</param>
    public UiPickTile(float x, float y, float width, float height, TextSource text, Action<SKCanvas, SKRect> preview)
    {
        _text = text;
        // Made with no size, since OnResized gives it one; that uses _preview, so the picture has
        // to exist before SetBox.
        _preview = Add(new Picture(0, 0, 0, 0, (canvas, box) =>
        {
            canvas.Save();
            // Box is the tile's, not the picture's, so the upper corners are rounded and the edge
            // towards the strip stays straight.
            canvas.ClipRound(Box, Radius);
            preview(canvas, box);
            canvas.Restore();
        })
        { KeepPicture = true });
        SetBox(x, y, width, height);
    }

    protected override float KeptMargin => 13;

    protected override void OnResized() => _preview.SetBox(0, 0, Width, Height - Strip);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.ShadowRound(Box, Radius, 2, 3, .16);
        canvas.FillRound(Box, Radius, Palette.Paper);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipRound(Box, Radius);
        // One unit higher than the strip, with the clip cutting off the excess: at a height of 200
        // it runs from 164 to 201 and ends at 200.
        canvas.FillRound(SKRect.Create(0, Height - Strip, Width, Strip + 1), 0, On ? Palette.Ai : Hovered ? Palette.White : Palette.Paper);
        canvas.Restore();
        canvas.Write(_text.ToString(), Width / 2, Height - Strip / 2, 20, On ? Palette.White : Palette.Ink, TextAlign.Centre, On ? Font.SansBold : Font.Sans, Width - 12);
        var outline = !On ? Surfaces.SheetLine : Ground.IsDarkUnder(this) ? Palette.GoldOnDark : Palette.Ai;
        canvas.StrokeRound(Box, Radius, outline, On ? 4 : 1.5f);
        if (On) canvas.RoundCheck(Width - 20, 20);
        if (FocusSeen) canvas.FocusRing(Box, Radius);
    }
}
