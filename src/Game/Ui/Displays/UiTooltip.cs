/*
 * Places a text box above a given point and draws its pointer down to it. The constructor fixes
 * width, place and pointer offset once; Draw then works in the node's own coordinates.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A remark whose pointer stands over a point.</summary>
public class UiTooltip : Node
{
    private const float PointerHeight = 12;

    private readonly TextSource _text;
    private readonly float _point;

    public UiTooltip(float x, float y, TextSource text, float width = 0, float height = 56)
    {
        _text = text;
        if (width <= 0) width = Math.Min(656, Fonts.Width(text.ToString(), 21) + 32);
        // Keeps 8 units from the canvas edges: x = 20 with width 200 gives left = 8, not -80.
        float left = Math.Clamp(x - width / 2, 8, Math.Max(8, App.CanvasWidth - 8 - width));
        SetBox(left, y - height - PointerHeight, width, height);
        // Keeps the pointer's base, 12 to each side, clear of the rounded corners; there x = 20
        // gives 24, not 12.
        _point = Math.Clamp(x - left, 24, width - 24);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(Box, 12, Palette.Ink);
        using var builder = new SKPathBuilder();
        builder.MoveTo(_point - 12, Height - 1);
        builder.LineTo(_point, Height + PointerHeight);
        builder.LineTo(_point + 12, Height - 1);
        builder.Close();
        using var pointer = builder.Detach();
        canvas.FillPath(pointer, Palette.Ink);
        canvas.Write(_text.ToString(), Width / 2, Height / 2, 21, Palette.Rgb(0xFFF8EA), TextAlign.Centre, max: Width - 30);
    }
}
