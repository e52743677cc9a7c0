using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>A cell of the errands card.</summary>
/// <param name="picture">Draws around (0,0), about 52 high.</param>
public sealed class Errand(TextSource label, Action<SKCanvas> picture) : Button, IPaper
{
    /// <summary>Its share of the card's width.</summary>
    public float Weight { get; init; } = 152;

    /// <summary>Something waits.</summary>
    public bool Dot { get; set => Change(ref field, value); }

    public string Badge { get; set => Change(ref field, value); } = "";

    /// <summary>A line under the label, such as the time that is left.</summary>
    public TextSource? Note { get; set => Change(ref field, value); }

    protected override string Shows => Dot ? "on" : Badge.Length > 0 ? Badge : "off";

    protected override float KeptMargin => 2;

    protected override int Look => HashCode.Combine(label.ToString(), Note?.ToString());

    protected override void Draw(SKCanvas canvas)
    {
        var face = SKRect.Inflate(Box, -6, -6);
        if (Hovered || Pressed) canvas.FillRound(face, 12, Pressed ? Palette.WashiDeep : Palette.Washi);
        // Where no cell has a note they all stand a little lower.
        float middle = Width / 2, lower = Parent!.Children.Any(static cell => cell is Errand { Active: true, Note: not null }) ? 0 : 10;
        using (canvas.At(middle, 38 + lower)) picture(canvas);
        canvas.Write(label.ToString(), middle, 83 + lower, 20, Palette.Ink, TextAlign.Centre, Font.SansBold, Width - 16, fit: TextFit.OneLine);
        canvas.Write(Note?.ToString() ?? "", middle, 109, 18, Palette.InkSoft, TextAlign.Centre, max: Width - 16, fit: TextFit.OneLine);
        UiBadge.Draw(canvas, Badge, middle + 44, 22 + lower);
        if (Dot)
        {
            canvas.FillCircle(middle + 38, 18 + lower, 11, Palette.Paper);
            canvas.FillCircle(middle + 38, 18 + lower, 9, Palette.Shu);
        }
        if (FocusSeen) canvas.StrokeRound(face, 12, Palette.Gold, 3);
    }
}
