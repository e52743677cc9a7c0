using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A number or a short word in vermilion around a point, usually a card's corner (-10, +6). Without text nothing is drawn.</summary>
public class UiBadge : Node
{
    public UiBadge(float x, float y, TextSource text)
    {
        SetBox(x, y, 0, 0);
        Text = text;
    }

    public TextSource Text { get; set => Change(ref field, value); }

    public static float WidthOf(string text) => Math.Max(30, Fonts.Width(text, 18, Font.SansBold) + 16);

    public static void Draw(SKCanvas canvas, string text, float x, float y)
    {
        if (text.Length == 0) return;
        float width = WidthOf(text);
        canvas.FillRound(SKRect.Create(x - width / 2 - 2, y - 17, width + 4, 34), 17, Palette.Paper);
        canvas.FillRound(SKRect.Create(x - width / 2, y - 15, width, 30), 15, Palette.Shu);
        canvas.Write(text, x, y, 18, Palette.White, TextAlign.Centre, Font.SansBold);
    }

    protected override void Draw(SKCanvas canvas) => Draw(canvas, Text.ToString(), 0, 0);
}
