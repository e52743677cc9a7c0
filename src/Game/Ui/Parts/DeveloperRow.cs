using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A narrow row of plain buttons at the foot of a screen, for developers only.</summary>
public sealed class DeveloperRow : Node
{
    public DeveloperRow(params (TextSource Text, Action Act)[] buttons) : base(0, 1246, App.CanvasWidth, 34)
    {
        float step = (Width - 10) / buttons.Length;
        foreach (var (i, (text, act)) in buttons.Index())
        {
            var button = Add(new Narrow(8 + i * step, step - 6, text) { Clicked = act, Radius = 8 });
            // A switch may say how it stands.
            button.Clicked += button.Invalidate;
        }
    }

    private sealed class Narrow(float x, float width, TextSource text) : UiButton(x, 0, width, 32, text, size: 18)
    {
        protected override float TextRoom => Width - 8;

        /// <summary>There is no room for a second line.</summary>
        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour) =>
            canvas.Write(Text.ToString(), face.MidX, face.MidY, Size, colour, TextAlign.Centre, Font.SansBold, TextRoom, fit: TextFit.OneLine);
    }
}
